import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { downloads } from '@/platform/downloads';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';

/** Hands a PDF file to its person: to keep, to print or to share. */
export const useDownload = () =>
  useAct(async (address: string, name: string) => {
    try {
      const isSaved = await downloads.save(address, name);
      if (!isSaved) showAlert('', getLocalizedText('Services.permissionError'));
    } catch (error) {
      errorToast(error);
    }
  });
