import type { Extension } from 'fhir/r4';

type Record = { extension?: Extension[] };

/** The record with these extensions in place of those of the same address. */
export function withExtensions<R extends Record>(record: R, added: Extension[]): R {
  const kept = (record.extension ?? []).filter(({ url }) => !added.some(entry => entry.url === url));
  return { ...record, extension: [...kept, ...added] };
}
