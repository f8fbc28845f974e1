import type { DocumentReference } from 'fhir/r4';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';

/** The type of a file for which the patient hasn't entered one yet. */
export const UNNAMED_TYPE = 'waiting room';

/** A file in the format of the document viewer. */
export interface AttachedFile {
  /** "pdf", "doc" or "docx", or the MIME type of such a file. Any other value means a picture. */
  attachment: { contentType?: string; url?: string };
}

/** Returns the fields of a stored file that the screens use. Missing fields are empty. */
export function readDocument({ id = '', date = '', type, content }: DocumentReference) {
  const file = content?.[0];
  const typeName = type?.coding?.[0]?.display ?? '';
  return {
    id,
    date,
    title: file?.attachment.title ?? '',
    type: typeName === UNNAMED_TYPE ? '' : typeName,
    kind: getExtension(file?.extension, 'fileType') ?? '',
    url: file?.attachment.url ?? '',
  };
}

export type StoredFile = ReturnType<typeof readDocument>;

export const toAttachedFile = ({ kind, url }: Pick<StoredFile, 'kind' | 'url'>): AttachedFile => ({
  attachment: { contentType: kind, url },
});

/** Returns a group of documents that were confirmed together, with one title. */
export function readGroup({ id = '', date = '', content = [], extension }: DocumentReference) {
  const getText = (url: ExtensionUrlWithField<'valueCoding'>) => getExtension(extension, url)?.display ?? '';
  return {
    id,
    date,
    content: content as AttachedFile[],
    reocordType: getText('recordType'),
    documentTitle: getText('documentTitle'),
    noOfDocs: getText('noOfDocs'),
  };
}

export type DocumentGroup = ReturnType<typeof readGroup>;
