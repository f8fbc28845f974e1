import { handleErrorMessage } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast, getErrorText, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getUploadSuccessMsg } from './uploadResult';

export interface Picked {
  files: PickedFile[];
  /** Others were left out for their size. */
  someTooLarge?: boolean;
}

interface Service<Stored> {
  /** Gives what has arrived. Files that can't be read aren't sent. `onLost` is told why one hasn't. */
  send: (files: PickedFile[], onLost: (error: unknown) => void) => Promise<Stored[]>;
  /** What hasn't arrived stays where it can be sent again. */
  keepsUnsent?: boolean;
  remove: (id: string) => Promise<unknown>;
  /** Told of each attempt that has reached the server or failed on the way. */
  report?: (hasFailed: boolean, reason?: string) => void;
}

/** Sends chosen files and takes them away again, one thing at a time, and says what came of it. */
export function useUpload<Stored>({ send, keepsUnsent, remove, report }: Service<Stored>) {
  /** Gives what is stored now: nothing when all has failed. */
  const upload = useMutation(async ({ files, someTooLarge }: Picked): Promise<Stored[]> => {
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
      const tell = missing.someTooLarge || missing.someLost ? errorMessageToast : successToast;
      tell(getUploadSuccessMsg(stored, missing));
      report?.(false);
      return stored;
    } catch (error) {
      // A file that was refused isn't offered again, so its reason comes first.
      errorToast(refusal ?? error);
      report?.(true, handleErrorMessage(error as ApiError));
      return [];
    }
  });

  /** Whether it is gone. */
  const discard = useMutation(async (id: string) => {
    try {
      await remove(id);
      successToast(getLocalizedText('DocumentUpload.documentDeleted'));
      return true;
    } catch (error) {
      errorToast(error);
      return false;
    }
  });

  return { upload: upload.mutate, remove: discard.mutate, isBusy: upload.isPending || discard.isPending };
}
