import type { DirectionProps, ConvertScrollOffset, SetLayoutDirection, GetInputAlignment } from './types';

export const setLayoutDirection: SetLayoutDirection = (rightToLeft, language) => {
  // Dialogs are rendered outside of the app's outermost view, and follow the direction of the page.
  document.documentElement.dir = rightToLeft ? 'rtl' : 'ltr';
  document.documentElement.lang = language;
};

export const directionProps: DirectionProps = rightToLeft => ({
  style: { flex: 1 },
  dir: rightToLeft ? 'rtl' : 'ltr',
});

/** The text alignment at the side where a line begins. In browsers, `left` would be the left side in Arabic, too. */
export const textAlignStart = 'start';

export const getInputAlignment: GetInputAlignment = () => 'start';

// In browsers, `x` is measured from the start, with negative numbers in a right-to-left layout.
export const convertScrollOffset: ConvertScrollOffset = (x, _, rightToLeft) => (rightToLeft ? -x : x);
