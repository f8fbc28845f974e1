import { useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { getLocalizedText } from '@/base/texts/text';

/** Longer than the two taps of an unsteady finger, shorter than two meant ones with a look in between. */
export const SAME_PRESS_MS = 800;
/** Several pages are left quickly, each by a button of its own in the same place. */
const BACK_MS = 300;
/** In points: a finger that trembles stays nearer than this, one that aims at something else goes further. */
const NEAR = 24;

type Touch = Partial<Record<'pageX' | 'pageY' | 'timestamp' | 'timeStamp' | 'detail', number>>;

/** Where and when somebody has touched. Keys and screen readers press without a place. */
function touchOf(event: object | undefined) {
  const { nativeEvent = {} } = (event ?? {}) as { nativeEvent?: Touch };
  const { pageX: x = 0, pageY: y = 0, timestamp, timeStamp, detail } = nativeEvent;
  // The touch's own time: a busy page handles a second press late.
  const at = timestamp ?? timeStamp;
  return (x || y) && detail !== 0 && at !== undefined ? { x, y, at } : undefined;
}

let last: { control: object; name: string; x: number; y: number; at: number } | undefined;

/**
 * Drops the second press of a trembling finger, which would press what the first one has opened. That can be the same
 * button under another name: "Send" becomes "Go to home". Whatever is pressed without `Press` asks this, too.
 */
export function useDoublePressFilter() {
  const [control] = useState({});
  return (event: GestureResponderEvent | object | undefined, name: string) => {
    const touch = touchOf(event);
    if (!touch) return true;
    if (last && (last.control !== control || last.name !== name)) {
      const isBackAgain = last.name === name && name === getLocalizedText('Header.back');
      const isNear = Math.hypot(touch.x - last.x, touch.y - last.y) < NEAR;
      if (isNear && touch.at - last.at < (isBackAgain ? BACK_MS : SAME_PRESS_MS)) return false;
    }
    last = { control, name, ...touch };
    return true;
  };
}
