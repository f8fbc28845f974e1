import { Platform } from 'react-native';

const LABEL = 16;

/** On Android the tab bar grows with large letters, and by the phone's own keys below it. */
export const tabBarHeight = (bottomInset: number, letterScale: number) =>
  Platform.OS === 'ios' ? 84 : 74 + bottomInset + LABEL * Math.max(0, letterScale - 1);
