import type { DocumentReference } from 'fhir/r4';
import { getExtension, type UrlOf } from '@/base/helpers/fhir';

/** The kind of a file to which its patient hasn't given one yet. */
export const UNNAMED = 'waiting room';

/** A file as the viewer takes it. */
export interface Attached {
  /** "pdf", "doc", "docx"; anything else is a picture. */
  attachment: { contentType?: string; url?: string };
}

/** What the screens read of a stored file. Whatever the record lacks is empty. */
export function readDocument({ id = '', date = '', type, content }: DocumentReference) {
  const file = content?.[0];
  const kindSaid = type?.coding?.[0]?.display ?? '';
  return {
    id,
    date,
    title: file?.attachment.title ?? '',
    type: kindSaid === UNNAMED ? '' : kindSaid,
    kind: getExtension(file?.extension, 'fileType') ?? '',
    url: file?.attachment.url ?? '',
  };
}

export type StoredFile = ReturnType<typeof readDocument>;

export const toAttached = ({ kind, url }: Pick<StoredFile, 'kind' | 'url'>): Attached => ({
  attachment: { contentType: kind, url },
});

/** Documents that were confirmed together, under one title. */
export function readGroup({ id = '', date = '', content = [], extension }: DocumentReference) {
  const told = (url: UrlOf<'valueCoding'>) => getExtension(extension, url)?.display ?? '';
  return {
    id,
    date,
    content: content as Attached[],
    reocordType: told('recordType'),
    documentTitle: told('documentTitle'),
    noOfDocs: told('noOfDocs'),
  };
}

export type DocumentGroup = ReturnType<typeof readGroup>;
