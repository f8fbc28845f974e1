import type { DocumentReference } from 'fhir/r4';
import { WORD_MIME_TYPES, type PickedFile } from '@/components/picking/files';
import { randomUUID } from '@/platform/crypto';
import { fileContent } from '@/platform/fileContent';
import { UNNAMED_TYPE } from './readDocument';

const DOCUMENT_KINDS = ['pdf', 'doc', 'docx'];
export const isDocument = (kind = '') => DOCUMENT_KINDS.includes(kind);

/** The file name at the end of the URL. In a browser the URL may be the content itself, without a name. */
export const getFileName = ({ uri, path }: Partial<PickedFile>) => {
  const url = uri || path || '';
  return url.startsWith('data:') ? '' : url.split(/[\\/]/).at(-1)!;
};

/** The name of the file, or a random one. */
export const nameOfFile = (file: PickedFile) =>
  file.fileName || file.name || getFileName(file) || randomUUID();

/** The type of a picked file, for example "pdf" or "jpeg". */
export function kindOf({ type = '', mime, data }: PickedFile) {
  if (isDocument(type)) return type;
  return mime?.split('/')[1] ?? (data ? '' : type);
}

/** The type of a stored file with this MIME type. A type such as "pdf" stays the same. */
export const kindOfMime = (mime = '') =>
  Object.keys(WORD_MIME_TYPES).find(kind => WORD_MIME_TYPES[kind] === mime) ?? mime.split('/').at(-1)!;

/** Returns the content, the type and the name of a picked file. Throws if it can't be read or is empty. */
export async function readPickedFile(file: PickedFile) {
  const content = (!isDocument(file.type) && file.data) || (await fileContent.readBase64(file.uri));
  if (!content) throw new Error('An empty file');
  return { content, kind: kindOf(file), title: nameOfFile(file) };
}

/** The picked files in the format of the service. Files that can't be read are left out. */
export async function getUploadDocParmas(files: PickedFile[], appointmentId: string, patient: string) {
  const date = `${new Date().toISOString().slice(0, 19)}Z`;
  const toPayload = async (file: PickedFile): Promise<DocumentReference> => {
    const { content, kind, title } = await readPickedFile(file);
    return {
      resourceType: 'DocumentReference',
      extension: [
        { url: 'appointmentId', valueString: appointmentId },
        { url: 'fileType', valueString: kind },
      ],
      type: { coding: [{ display: UNNAMED_TYPE }] },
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
  const results = await Promise.allSettled(files.map(toPayload));
  return results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
}
