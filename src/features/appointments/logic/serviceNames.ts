import type { Extension } from 'fhir/r4';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import { joinLabels } from '@/components/visibility/joinLabels';

/** So long a name stands alone on its line. */
const LONG = 35;

export interface ServiceNames {
  name: string;
  /** The package that the services are part of. */
  partOf?: string;
  isPackage?: boolean;
  /** How many have no room in `name`. */
  more?: number;
}

/** What was booked together, in two lines. */
export function serviceNames(entries: readonly Extension[] = []): ServiceNames {
  const said = (entry: Extension, url: ExtensionUrlWithField<'valueString'>) => getExtension(entry.extension, url) ?? '';
  const isService = (entry: Extension) => said(entry, 'serviceType') === 'Services';
  const services = entries.filter(isService);
  const packages = entries.filter(entry => !isService(entry));
  const linked = services.flatMap(entry => said(entry, 'packageName') || []);
  const booked = [...services, ...packages].map(entry => said(entry, 'name'));

  const shown = (booked[0]?.length ?? 0) > LONG ? 1 : 2;
  const partOf = packages.length === 0 && linked.length === 1 ? linked[0] : undefined;
  if (partOf && booked.length === 1) return { name: booked[0]!, partOf };
  const name = joinLabels(...[...booked, ...linked].slice(0, shown));
  if (partOf) return { name, partOf };
  if (packages.length && !services.length) return { name, isPackage: true };
  const more = booked.length - shown;
  return more > 0 ? { name, more } : { name };
}
