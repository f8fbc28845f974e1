import { I18nManager } from 'react-native';
import type { DirectionProps, ConvertScrollOffset, SetLayoutDirection, GetInputAlignment } from './types';

export const setLayoutDirection: SetLayoutDirection = rightToLeft => {
  // Both calls are needed: on a phone in Arabic, an English app would be mirrored unless this is disallowed.
  I18nManager.allowRTL(rightToLeft);
  I18nManager.forceRTL(rightToLeft);
};

export const directionProps: DirectionProps = rightToLeft => ({
  style: { flex: 1, direction: rightToLeft ? 'rtl' : 'ltr' },
});

/** The text alignment at the side where a line begins. */
export const textAlignStart = 'left';

/** Other texts follow the layout's direction. Inputs on iPhones don't, and don't support `start`. */
export const getInputAlignment: GetInputAlignment = rightToLeft => (rightToLeft ? 'right' : 'left');

// On phones, `x` is measured from the left in both directions.
export const convertScrollOffset: ConvertScrollOffset = (x, maxOffset, rightToLeft) =>
  rightToLeft ? maxOffset - x : x;
