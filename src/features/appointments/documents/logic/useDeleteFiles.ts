/*
 * Deletes a list of uploaded files with one request, and passes the ids that come back to the
 * caller, who updates its own list.
 */
import { getLocalizedText } from '@/base/texts/text';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { deleteMultipleDocument } from '../data/documents';

/**
 * Deletes uploaded files that aren't saved. Files that can't be deleted now remain in the visit's list of documents.
 */
export const useDeleteFiles = (
  appointmentId: string,
  files: readonly StoredFile[],
  onDeleted: (ids: string[]) => void,
) =>
  useMutation(async () => {
    // An empty list needs neither a request nor a callback.
    if (!files.length) return;
    const params = files.map(({ id }) => ({ appointmentId, documentId: id }));
    try {
      const deletedIds = await sendRequest(deleteMultipleDocument, { params });
      onDeleted(deletedIds);
      // Some files may remain: with three files and two returned ids, two are reported as deleted
      // and a message appears.
      if (deletedIds.length < files.length) errorMessageToast(getLocalizedText('Button.alertMsg'));
    } catch (error) {
      errorToast(error);
    }
  }).mutateAsync;
