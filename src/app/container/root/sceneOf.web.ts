import type { ViewStyle } from 'react-native';

/** In a browser the screens of other tabs lie behind the one in front. They keep their place, but nobody tabs into them. */
export const sceneOf = (isInFront: boolean) =>
  ({ visibility: isInFront ? 'visible' : 'hidden' }) as ViewStyle;
