import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

/** Downloads a PDF file, which the user can then save, print or share. The loader is visible meanwhile. */
export const useDownload = () =>
  useMutation(async (address: string, name: string) => {
    try {
      const file = { name: `${name}.pdf`, type: 'application/pdf', from: { address } };
      const result = await outgoingFiles.save(file, true);
      if (result === 'notAllowed') showAlert('', getLocalizedText('Services.permissionError'));
    } catch (error) {
      errorToast(error);
    }
  }, 'covering');
