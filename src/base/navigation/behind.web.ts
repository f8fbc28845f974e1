import type { ViewStyle } from 'react-native';

/**
 * A screen that isn't in front can't be seen, reached or heard. The browser keeps how it is laid out, so that it is
 * there at once when somebody returns. Older browsers know `visibility` alone.
 */
export const behind = { visibility: 'hidden', contentVisibility: 'hidden', zIndex: -1 } as ViewStyle;
