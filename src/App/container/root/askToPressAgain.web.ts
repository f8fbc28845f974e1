import { showToast } from '@/App/navigation/overlays';
import { getLocalizedText } from '@/common/texts/text';

export const askToPressAgain = () => showToast('', getLocalizedText('Frame.pressAgain'));
