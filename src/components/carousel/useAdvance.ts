import { useState } from 'react';
import { AppState } from 'react-native';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { usePrefersReducedMotion } from '@/platform/movement';

type Holder = 'finger' | 'swipe' | 'keyboard';

interface Given {
  /** How long a slide stands. Without it nothing moves by itself. */
  everyMs?: number;
  /** What stands now: each change begins the time anew. */
  at: number;
  turn: () => void;
}

/**
 * Turns slides by itself: only while the screen is in front, never for those who want no movement, and not while a
 * finger or the keyboard's focus is on them.
 */
export function useAdvance({ everyMs, at, turn }: Given) {
  const canMove = !usePrefersReducedMotion() && !!everyMs;
  const [isPaused, setIsPaused] = useState(false);
  const [holders, setHolders] = useState<readonly Holder[]>([]);
  const moves = canMove && !isPaused && !holders.length;

  useWhileFocused(
    () => {
      if (!moves) return;
      const timer = setInterval(() => AppState.currentState !== 'background' && turn(), everyMs);
      return () => clearInterval(timer);
    },
    moves && `${everyMs} ${at}`,
  );

  const hold = (by: Holder) => () => setHolders(now => [...now.filter(other => other !== by), by]);
  const release = (by: Holder) => () => setHolders(now => now.filter(other => other !== by));
  return {
    canMove,
    isPaused,
    setIsPaused,
    /** For the view around the slides. */
    holders: {
      onTouchStart: hold('finger'),
      onTouchEnd: release('finger'),
      onTouchCancel: release('finger'),
      // The focus alone tells nothing: a touch leaves it behind.
      onKeyUp: hold('keyboard'),
      onBlur: release('keyboard'),
    },
    /** For the scroller. On a phone the view no longer gets the touch once a swipe has begun. */
    swipers: { onScrollBeginDrag: hold('swipe'), onScrollEndDrag: release('swipe') },
  };
}
