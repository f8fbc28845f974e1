import { Platform } from 'react-native';

const LABEL_HEIGHT = 16;

/** On Android, the tab bar grows with large letters, and includes the space of the phone's own buttons below it. */
export const tabBarHeight = (bottomInset: number, letterScale: number) =>
  Platform.OS === 'ios' ? 84 : 74 + bottomInset + LABEL_HEIGHT * Math.max(0, letterScale - 1);
