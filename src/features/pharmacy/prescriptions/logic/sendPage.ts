import { customSentryLog } from '@/base/helpers/errorsLog';
import { getLocalizedText } from '@/base/texts/text';
import { WORD_MIME_TYPES, type PickedFile } from '@/components/picking/files';
import { isDocument, kindOf, nameOfFile } from '@/features/documents/shared/uploadPayload';
import { isTransientError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { getUploadedRxDetails, uploadRXPatientDocumentV1 } from '../../data/prescriptionUpload';

function mimeOf(file: PickedFile) {
  const kind = kindOf(file);
  if (isDocument(kind)) return WORD_MIME_TYPES[kind] ?? 'application/pdf';
  return file.mime ?? `image/${kind.replace('jpg', 'jpeg') || 'jpeg'}`;
}

/** The error for an answer without a stored page. */
export const notStored = () => ({
  data: { message: getLocalizedText('uploadRX.documentUploadFailed') },
});

interface About {
  /** What the pharmacists call such a page. */
  type: string;
  uploadedBy: string;
  /** The prescription's id, which comes with the first page. */
  erxId?: string | null;
  /** The ids of the pages that are stored already. */
  known: readonly string[];
}

/** Finds the page if only the answer of its upload was lost. Otherwise throws the error. */
async function findLostPage(error: unknown, { erxId, known }: About) {
  if (!erxId || !isTransientError(error as object)) throw error;
  const details = await sendRequest(getUploadedRxDetails, { params: { erxId } }).catch(() => undefined);
  const files = details?.files?.filter(({ fileId }) => !known.includes(fileId));
  if (!files?.length) throw error;
  return { erxId, files };
}

/** Sends a page of a prescription to the pharmacy. */
export async function sendPage(file: PickedFile, about: About) {
  const { type, uploadedBy, erxId } = about;
  const name = nameOfFile(file);
  const body = {
    files: { uri: file.uri, name, type: mimeOf(file) },
    request: JSON.stringify({ source: 'Pellio', uploadedBy, files: [{ name, type }] }),
    ...(erxId && { erxId }),
  };
  const params = { body, erxId: erxId || undefined };
  const answer = await sendRequest(uploadRXPatientDocumentV1, { params }).catch(error =>
    findLostPage(error, about),
  );
  const [stored] = answer?.files ?? [];
  if (!stored?.fileId) throw notStored();
  if (!answer.erxId) customSentryLog('@erxId not present', Object.keys(answer));
  const page = { id: stored.fileId, url: stored.uri, name, kind: kindOf(file) };
  return { page, erxId: answer.erxId || erxId || undefined };
}
