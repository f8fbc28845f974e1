import type { Appointment, Extension } from 'fhir/r4';

type Record = { extension?: Extension[] };

export const textOf = ({ extension }: Record, url: string) =>
  extension?.find(entry => entry.url === url)?.valueString;

export const flagOf = ({ extension }: Record, url: string) =>
  extension?.find(entry => entry.url === url)?.valueBoolean === true;

/** The record with these extensions in place of those of the same address. */
export function withExtensions<R extends Record>(record: R, added: Extension[]): R {
  const kept = (record.extension ?? []).filter(({ url }) => !added.some(entry => entry.url === url));
  return { ...record, extension: [...kept, ...added] };
}

/** Texts stand as such, truth values as flags; what is missing is left out. */
export const extensions = (values: { [url: string]: string | boolean | undefined }): Extension[] =>
  Object.entries(values).flatMap(([url, value]) => {
    if (value === undefined) return [];
    return [typeof value === 'boolean' ? { url, valueBoolean: value } : { url, valueString: value }];
  });

export const actorOf = ({ participant }: Appointment, type: 'Patient' | 'Practitioner' | 'Location') =>
  participant?.find(({ actor }) => actor?.type === type)?.actor;
