import { I18nManager } from 'react-native';
import type { DirectionProps, FromStart, TurnLayout, TypedSide } from './types';

export const turnLayout: TurnLayout = rightToLeft => {
  // Both switches: a phone set to Arabic mirrors an English application unless that is disallowed.
  I18nManager.allowRTL(rightToLeft);
  I18nManager.forceRTL(rightToLeft);
};

export const directionProps: DirectionProps = rightToLeft => ({
  style: { flex: 1, direction: rightToLeft ? 'rtl' : 'ltr' },
});

/** The alignment of text at the side where reading begins. */
export const textStart = 'left';

/** Other texts turn by themselves; an iPhone's inputs don't, and know no start. */
export const typedSide: TypedSide = rightToLeft => (rightToLeft ? 'right' : 'left');

// Phones count from the left in both directions.
export const fromStart: FromStart = (x, room, rightToLeft) => (rightToLeft ? room - x : x);
