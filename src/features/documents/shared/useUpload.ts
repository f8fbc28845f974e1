import { handleErrorMessage } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast, getErrorText, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getUploadSuccessMsg } from './uploadResult';

export interface PickedFiles {
  files: PickedFile[];
  /** Other files were left out because they were too large. */
  someTooLarge?: boolean;
}

interface UploadService<Stored> {
  /** Returns the stored files. Files that can't be read aren't sent. `onError` gets the error of each file that failed. */
  send: (files: PickedFile[], onError: (error: unknown) => void) => Promise<Stored[]>;
  /** The user can send files that weren't stored again without picking them again. */
  keepsUnsent?: boolean;
  remove: (id: string) => Promise<unknown>;
  /** Called after each upload that has reached the server or failed. */
  report?: (hasFailed: boolean, reason?: string) => void;
}

/** Uploads and deletes files, one after the other, and shows the result to the user. */
export function useUpload<Stored>({ send, keepsUnsent, remove, report }: UploadService<Stored>) {
  /** Returns the stored files: an empty list if all have failed. */
  const upload = useMutation(async ({ files, someTooLarge }: PickedFiles): Promise<Stored[]> => {
    let refusal: ApiError | undefined;
    try {
      const stored = await send(files, error => {
        if (!isTransientError(error as ApiError)) refusal = error as ApiError;
      });
      if (!stored.length) {
        errorMessageToast(getLocalizedText('Button.alertMsg'));
        return [];
      }
      const missing = {
        someTooLarge,
        someLost: stored.length < files.length,
        keepsUnsent,
        reason: refusal && getErrorText(refusal),
      };
      const showToast = missing.someTooLarge || missing.someLost ? errorMessageToast : successToast;
      showToast(getUploadSuccessMsg(stored, missing));
      report?.(false);
      return stored;
    } catch (error) {
      // The user can't send a refused file again, so the reason for the refusal is shown first.
      errorToast(refusal ?? error);
      report?.(true, handleErrorMessage(error as ApiError));
      return [];
    }
  });

  /** Returns whether the file was deleted. */
  const deletion = useMutation(async (id: string) => {
    try {
      await remove(id);
      successToast(getLocalizedText('DocumentUpload.documentDeleted'));
      return true;
    } catch (error) {
      errorToast(error);
      return false;
    }
  });

  return {
    upload: upload.mutateAsync,
    remove: deletion.mutateAsync,
    isBusy: upload.isPending || deletion.isPending,
  };
}
