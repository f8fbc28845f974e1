import type { ReactNode } from 'react';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';

/** Calls `onSeen` when a block comes into view, once per visit of the screen. */
export function OncePerFocus({ onSeen, children }: { onSeen: () => void; children: ReactNode }) {
  const reportOnce = useImpressionFilter();
  return <InViewPort onChange={isVisible => isVisible && reportOnce(0, onSeen)}>{children}</InViewPort>;
}
