import type { ReactNode } from 'react';

/** Renders its children if `isTrue` is truthy, and otherwise nothing, not even a 0 or an empty text. */
export const RNIFTrue = ({ isTrue, children }: { isTrue: unknown; children?: ReactNode }) =>
  isTrue ? children : null;

interface Choice {
  condition: unknown;
  renderIfTrue: ReactNode;
  renderIfFalse?: ReactNode;
}

/** Renders one of two views. */
export const RNConditional = ({ condition, renderIfTrue, renderIfFalse = null }: Choice) =>
  condition ? renderIfTrue : renderIfFalse;
