import { ToastAndroid } from 'react-native';
import { getLocalizedText } from '@/base/texts/text';

export const askToPressAgain = () =>
  ToastAndroid.show(getLocalizedText('Frame.pressAgain'), ToastAndroid.SHORT);
