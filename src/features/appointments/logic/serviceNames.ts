import type { Extension } from 'fhir/r4';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import { joinLabels } from '@/components/visibility/joinLabels';

/** A longer name gets a line of its own. */
const MAX_SHARED_LENGTH = 35;

export interface ServiceNames {
  name: string;
  /** The package to which the services belong. */
  packageName?: string;
  isPackage?: boolean;
  /** How many further services `name` leaves out. */
  hiddenCount?: number;
}

/** Summarizes services that were booked together in two lines. */
export function serviceNames(entries: readonly Extension[] = []): ServiceNames {
  const getText = (entry: Extension, url: ExtensionUrlWithField<'valueString'>) =>
    getExtension(entry.extension, url) ?? '';
  const isService = (entry: Extension) => getText(entry, 'serviceType') === 'Services';
  const services = entries.filter(isService);
  const packages = entries.filter(entry => !isService(entry));
  const packageNames = services.flatMap(entry => getText(entry, 'packageName') || []);
  const names = [...services, ...packages].map(entry => getText(entry, 'name'));

  const visibleCount = (names[0]?.length ?? 0) > MAX_SHARED_LENGTH ? 1 : 2;
  const packageName = packages.length === 0 && packageNames.length === 1 ? packageNames[0] : undefined;
  if (packageName && names.length === 1) return { name: names[0]!, packageName };
  const name = joinLabels(...[...names, ...packageNames].slice(0, visibleCount));
  if (packageName) return { name, packageName };
  if (packages.length && !services.length) return { name, isPackage: true };
  const hiddenCount = names.length - visibleCount;
  return hiddenCount > 0 ? { name, hiddenCount } : { name };
}
