import type { ReactNode } from 'react';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useReportedPositions } from '@/components/visibility/useReportedPositions';

/** Tells that a block has come into view, once for each visit of the screen. */
export function OncePerFocus({ onSeen, children }: { onSeen: () => void; children: ReactNode }) {
  const reportOnce = useReportedPositions();
  return <InViewPort onChange={isVisible => isVisible && reportOnce(0, onSeen)}>{children}</InViewPort>;
}
