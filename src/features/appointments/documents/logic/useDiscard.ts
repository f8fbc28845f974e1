/*
 * Removes all files of a list in one request. The ids that the request returns go to `drop`, so
 * the caller's list shrinks by exactly those.
 */
import { getLocalizedText } from '@/base/texts/text';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { deleteMultipleDocument } from '../data/documents';

/** Takes uploaded files away again. Those that stay can be deleted under the documents of the visit. */
export const useDiscard = (
  appointmentId: string,
  files: readonly StoredFile[],
  drop: (ids: string[]) => void,
) =>
  useMutation(async () => {
    // With no files there is nothing to ask for.
    if (!files.length) return;
    const params = files.map(({ id }) => ({ appointmentId, documentId: id }));
    try {
      const gone = await sendRequest(deleteMultipleDocument, { params });
      drop(gone);
      // Fewer ids than files means a partial success: of four files with three ids returned, one
      // stays listed and the user is told.
      if (gone.length < files.length) errorMessageToast(getLocalizedText('Button.alertMsg'));
    } catch (error) {
      errorToast(error);
    }
  }).mutate;
