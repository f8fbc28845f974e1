import { useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { getLocalizedText } from '@/base/texts/text';

/**
 * Longer than an accidental double tap, but shorter than two intended presses, between which the user looks at the
 * screen.
 */
export const DOUBLE_PRESS_MS = 800;
/** Shorter for "Back": users leave several screens quickly, each with a button at the same position. */
const BACK_MS = 300;
/**
 * In points. An accidental second tap is closer to the first one than this, an intended one is usually further away.
 */
const MAX_DISTANCE = 24;

type Touch = Partial<Record<'pageX' | 'pageY' | 'timestamp' | 'timeStamp' | 'detail', number>>;

/** The position and time of a touch. Presses by a keyboard or a screen reader have no position. */
function getTouch(event: object | undefined) {
  const { nativeEvent = {} } = (event ?? {}) as { nativeEvent?: Touch };
  const { pageX: x = 0, pageY: y = 0, timestamp, timeStamp, detail } = nativeEvent;
  // The time of the touch itself: a busy app handles the second press late.
  const time = timestamp ?? timeStamp;
  return (x || y) && detail !== 0 && time !== undefined ? { x, y, time } : undefined;
}

let lastPress: { control: object; name: string; x: number; y: number; time: number } | undefined;

/**
 * Ignores the second press of an accidental double tap, which would press something that the first press has opened.
 * This can be the same button with another label: "Send" becomes "Go to home". Components that handle presses without
 * `Press` have to call this hook, too.
 */
export function useDoublePressFilter() {
  const [control] = useState({});
  return (event: GestureResponderEvent | object | undefined, name: string) => {
    const touch = getTouch(event);
    if (!touch) return true;
    if (lastPress && (lastPress.control !== control || lastPress.name !== name)) {
      const isSecondBack = lastPress.name === name && name === getLocalizedText('Header.back');
      const isNear = Math.hypot(touch.x - lastPress.x, touch.y - lastPress.y) < MAX_DISTANCE;
      if (isNear && touch.time - lastPress.time < (isSecondBack ? BACK_MS : DOUBLE_PRESS_MS)) return false;
    }
    lastPress = { control, name, ...touch };
    return true;
  };
}
