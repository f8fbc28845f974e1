import { useWhileFocused } from '@/base/navigation/useWhileFocused';

/** A slide that one only passes by hasn't been shown. */
const REST_MS = 500;

/** Tells which slide has come to rest before one's eyes, and tells it again when one returns to the screen. */
export const useRested = (at: number, onShow?: (index: number) => void) =>
  useWhileFocused(() => {
    if (at < 0) return;
    const timer = setTimeout(() => onShow?.(at), REST_MS);
    return () => clearTimeout(timer);
  }, at);
