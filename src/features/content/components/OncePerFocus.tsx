import type { ReactNode } from 'react';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useReportedPositions } from '@/components/visibility/useReportedPositions';

/** Calls `onSeen` when a block comes into view, once per visit of the screen. */
export function OncePerFocus({ onSeen, children }: { onSeen: () => void; children: ReactNode }) {
  const reportOnce = useReportedPositions();
  return <InViewPort onChange={isVisible => isVisible && reportOnce(0, onSeen)}>{children}</InViewPort>;
}
