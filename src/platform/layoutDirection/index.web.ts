import type { DirectionProps, FromStart, TurnLayout, TypedSide } from './types';

export const turnLayout: TurnLayout = (rightToLeft, language) => {
  // Dialogs stand outside the outermost view and follow the page.
  document.documentElement.dir = rightToLeft ? 'rtl' : 'ltr';
  document.documentElement.lang = language;
};

export const directionProps: DirectionProps = rightToLeft => ({
  style: { flex: 1 },
  dir: rightToLeft ? 'rtl' : 'ltr',
});

/** The alignment of text at the side where reading begins: here "left" would be left in Arabic too. */
export const textStart = 'start';

export const typedSide: TypedSide = () => 'start';

// Browsers count from the start, and from right to left with negative numbers.
export const fromStart: FromStart = (x, _, rightToLeft) => (rightToLeft ? -x : x);
