import { useDeferredValue, type PropsWithChildren } from 'react';

/**
 * What lies below the first sight of a screen. It is drawn right after the first picture, in small steps that let a
 * touch through, so a long screen opens as fast as a short one.
 */
export function DeferredContent({ children }: PropsWithChildren) {
  return useDeferredValue(true, false) && children;
}
