import { useWhileFocused } from '@/base/navigation/useWhileFocused';

/** A slide counts as shown after this time. Slides that the user only passes don't count. */
const REST_MS = 500;

/** Calls `onShow` with a slide that stays visible, and again when the user returns to the screen. */
export const useOnSlideShown = (activeIndex: number, onShow?: (index: number) => void) =>
  useWhileFocused(() => {
    if (activeIndex < 0) return;
    const timer = setTimeout(() => onShow?.(activeIndex), REST_MS);
    return () => clearTimeout(timer);
  }, activeIndex);
