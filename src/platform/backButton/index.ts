import { BackHandler } from 'react-native';
import type { BackButton } from './types';

export const backButton: BackButton = {
  on(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
    return () => subscription.remove();
  },
  exit: () => BackHandler.exitApp(),
};
