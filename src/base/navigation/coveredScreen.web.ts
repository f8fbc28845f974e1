import type { ViewStyle } from 'react-native';

/**
 * The style of a screen that is covered by another one: users can neither see nor reach it, and screen readers skip it.
 * The browser keeps its layout, so that the screen appears immediately when the user returns. Older browsers only
 * support `visibility`.
 */
export const coveredScreen = { visibility: 'hidden', contentVisibility: 'hidden', zIndex: -1 } as ViewStyle;
