import { randomUUID } from '@/platform/crypto';
import type { DocumentReference } from 'fhir/r4';
import { WORD, type PickedFile } from '@/components/picking/files';
import { fileContent } from '@/platform/fileContent';
import { UNNAMED } from './readDocument';

const DOCUMENT_KINDS = ['pdf', 'doc', 'docx'];
export const isDocument = (kind = '') => DOCUMENT_KINDS.includes(kind);

/** The file's own name at the end of its address. A browser can hand over the content itself in place of one. */
export const getFileName = ({ uri, path }: Partial<PickedFile>) => {
  const place = uri || path || '';
  return place.startsWith('data:') ? '' : place.split(/[\\/]/).at(-1)!;
};

/** Its own name, or a random one. */
export const nameOfFile = (file: PickedFile) =>
  file.fileName || file.name || getFileName(file) || randomUUID();

/** "pdf", "jpeg". */
export function kindOf({ type = '', mime, data }: PickedFile) {
  if (isDocument(type)) return type;
  return mime?.split('/')[1] ?? (data ? '' : type);
}

/** The same of a file that a service keeps under this MIME type. */
export const kindOfMime = (mime = '') =>
  Object.keys(WORD).find(kind => WORD[kind] === mime) ?? mime.split('/').at(-1)!;

/** What stands in a chosen file, and what it is called. Fails when it can't be read or is empty. */
export async function readPicked(file: PickedFile) {
  const content = (!isDocument(file.type) && file.data) || (await fileContent.readBase64(file.uri));
  if (!content) throw new Error('An empty file');
  return { content, kind: kindOf(file), title: nameOfFile(file) };
}

/** The chosen files as the service takes them. Those that can't be read are left out. */
export async function getUploadDocParmas(files: PickedFile[], appointmentId: string, patient: string) {
  const date = `${new Date().toISOString().slice(0, 19)}Z`;
  const toPayload = async (file: PickedFile): Promise<DocumentReference> => {
    const { content, kind, title } = await readPicked(file);
    return {
      resourceType: 'DocumentReference',
      extension: [
        { url: 'appointmentId', valueString: appointmentId },
        { url: 'fileType', valueString: kind },
      ],
      type: { coding: [{ display: UNNAMED }] },
      subject: { reference: patient, type: 'Patient' },
      date,
      content: [
        {
          attachment: {
            data: content,
            title,
          },
        },
      ],
      // The status is left out: the service sets it.
    } as DocumentReference;
  };
  const read = await Promise.allSettled(files.map(toPayload));
  return read.flatMap(end => (end.status === 'fulfilled' ? [end.value] : []));
}
