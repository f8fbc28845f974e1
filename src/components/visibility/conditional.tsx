import type { ReactNode } from 'react';

/** Its children when `isTrue` holds; nothing otherwise, not even a 0 or an empty text. */
export const RNIFTrue = ({ isTrue, children }: { isTrue: unknown; children?: ReactNode }) =>
  isTrue ? children : null;

interface Choice {
  condition: unknown;
  renderIfTrue: ReactNode;
  renderIfFalse?: ReactNode;
}

/** One of two views. */
export const RNConditional = ({ condition, renderIfTrue, renderIfFalse = null }: Choice) =>
  condition ? renderIfTrue : renderIfFalse;
