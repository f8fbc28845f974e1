import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

/** Hands a PDF file to its person: to keep, to print or to share. */
export const useDownload = () =>
  useMutation(async (address: string, name: string) => {
    try {
      const file = { name: `${name}.pdf`, type: 'application/pdf', from: { address } };
      const end = await outgoingFiles.save(file, true);
      if (end === 'notAllowed') showAlert('', getLocalizedText('Services.permissionError'));
    } catch (error) {
      errorToast(error);
    }
  });
