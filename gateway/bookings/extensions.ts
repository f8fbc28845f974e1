import type { Extension } from 'fhir/r4';

type Record = { extension?: Extension[] };

/** Adds extensions to a record. They replace those with the same URL. */
export function withExtensions<R extends Record>(record: R, newExtensions: Extension[]): R {
  const otherExtensions = (record.extension ?? []).filter(
    ({ url }) => !newExtensions.some(extension => extension.url === url),
  );
  return { ...record, extension: [...otherExtensions, ...newExtensions] };
}
