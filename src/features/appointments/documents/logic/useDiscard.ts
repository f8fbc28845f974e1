import { getLocalizedText } from '@/base/texts/text';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { deleteMultipleDocument } from '../data/documents';

/** Takes uploaded files away again. Says whether all are gone: those that stay can be tried again. */
export const useDiscard = (
  appointmentId: string,
  files: readonly StoredFile[],
  drop: (ids: string[]) => void,
) =>
  useAct(async () => {
    if (!files.length) return true;
    const params = files.map(({ id }) => ({ appointmentId, documentId: id }));
    try {
      const gone = await ask(deleteMultipleDocument, { params });
      drop(gone);
      if (gone.length === files.length) return true;
      errorMessageToast(getLocalizedText('Button.alertMsg'));
    } catch (error) {
      errorToast(error);
    }
    return false;
  }).run;
