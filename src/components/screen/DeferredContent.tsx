import { useDeferredValue, type PropsWithChildren } from 'react';

/**
 * The content of a screen that isn't visible at first. React renders it after the visible content, and can interrupt
 * this for a touch, so a long screen opens as fast as a short one.
 */
export function DeferredContent({ children }: PropsWithChildren) {
  return useDeferredValue(true, false) && children;
}
