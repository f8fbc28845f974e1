import { useState } from 'react';
import { AppState } from 'react-native';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { usePrefersReducedMotion } from '@/platform/movement';

type PauseReason = 'finger' | 'swipe' | 'keyboard';

interface Options {
  /** How long a slide is shown. Without a time, nothing moves by itself. */
  intervalMs?: number;
  /** The visible slide. Each change restarts the timer. */
  activeIndex: number;
  showNext: () => void;
}

/**
 * Shows the next slide after some time. It only does so while the screen is focused, never if the user prefers reduced
 * motion, and not while a finger or the keyboard focus is on the slides.
 */
export function useAutoplay({ intervalMs, activeIndex, showNext }: Options) {
  const canMove = !usePrefersReducedMotion() && !!intervalMs;
  const [isPaused, setIsPaused] = useState(false);
  const [pauseReasons, setPauseReasons] = useState<readonly PauseReason[]>([]);
  const isRunning = canMove && !isPaused && !pauseReasons.length;

  useWhileFocused(
    () => {
      if (!isRunning) return;
      const timer = setInterval(() => AppState.currentState !== 'background' && showNext(), intervalMs);
      return () => clearInterval(timer);
    },
    isRunning && `${intervalMs} ${activeIndex}`,
  );

  const pauseFor = (reason: PauseReason) => () =>
    setPauseReasons(previous => [...previous.filter(other => other !== reason), reason]);
  const resumeAfter = (reason: PauseReason) => () =>
    setPauseReasons(previous => previous.filter(other => other !== reason));
  return {
    canMove,
    isPaused,
    setIsPaused,
    /** For the view that contains the slides. */
    containerProps: {
      onTouchStart: pauseFor('finger'),
      onTouchEnd: resumeAfter('finger'),
      onTouchCancel: resumeAfter('finger'),
      // A focus event doesn't prove that a keyboard is used: a touch sets the focus, too.
      onKeyUp: pauseFor('keyboard'),
      onBlur: resumeAfter('keyboard'),
    },
    /** For the `ScrollView`. On a phone, the containing view gets no more touch events once the user swipes. */
    scrollViewProps: { onScrollBeginDrag: pauseFor('swipe'), onScrollEndDrag: resumeAfter('swipe') },
  };
}
