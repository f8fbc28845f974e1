import type { ViewStyle } from 'react-native';

/** A phone takes the screens of other tabs away by itself. */
export const sceneOf = (_isInFront: boolean): ViewStyle => ({});
