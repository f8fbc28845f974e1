import { customSentryLog } from '@/base/helpers/errorsLog';
import { getLocalizedText } from '@/base/texts/text';
import { WORD_MIME_TYPES, type PickedFile } from '@/components/picking/files';
import { isDocument, kindOf, nameOfFile } from '@/features/documents/shared/uploadPayload';
import { isTransientError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { getUploadedRxDetails, uploadRXPatientDocumentV1 } from '../../data/prescriptionUpload';

function getMimeType(file: PickedFile) {
  const kind = kindOf(file);
  if (isDocument(kind)) return WORD_MIME_TYPES[kind] ?? 'application/pdf';
  return file.mime ?? `image/${kind.replace('jpg', 'jpeg') || 'jpeg'}`;
}

/** The error for a response without a stored page. */
export const createUploadError = () => ({
  data: { message: getLocalizedText('uploadRX.documentUploadFailed') },
});

interface UploadOptions {
  /** The pharmacy's name for this type of page. */
  type: string;
  uploadedBy: string;
  /** The prescription's id, which the server returns for the first page. */
  erxId?: string | null;
  /** The ids of the pages that are stored already. */
  storedIds: readonly string[];
}

/** Returns the page if it was stored, but the response was lost. Otherwise throws the error. */
async function findStoredPage(error: unknown, { erxId, storedIds }: UploadOptions) {
  if (!erxId || !isTransientError(error as object)) throw error;
  const details = await sendRequest(getUploadedRxDetails, { params: { erxId } }).catch(() => undefined);
  const files = details?.files?.filter(({ fileId }) => !storedIds.includes(fileId));
  if (!files?.length) throw error;
  return { erxId, files };
}

/** Uploads a page of a prescription to the pharmacy. */
export async function sendPage(file: PickedFile, options: UploadOptions) {
  const { type, uploadedBy, erxId } = options;
  const name = nameOfFile(file);
  const body = {
    files: { uri: file.uri, name, type: getMimeType(file) },
    request: JSON.stringify({ source: 'Pellio', uploadedBy, files: [{ name, type }] }),
    ...(erxId && { erxId }),
  };
  const params = { body, erxId: erxId || undefined };
  const answer = await sendRequest(uploadRXPatientDocumentV1, { params }).catch(error =>
    findStoredPage(error, options),
  );
  const [storedFile] = answer?.files ?? [];
  if (!storedFile?.fileId) throw createUploadError();
  if (!answer.erxId) customSentryLog('@erxId not present', Object.keys(answer));
  const page = { id: storedFile.fileId, url: storedFile.uri, name, kind: kindOf(file) };
  return { page, erxId: answer.erxId || erxId || undefined };
}
