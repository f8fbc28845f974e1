import { showToast } from '@/base/navigation/overlays';
import { getLocalizedText } from '@/base/texts/text';

export const askToPressAgain = () => showToast('', getLocalizedText('Frame.pressAgain'));
