import { Children, isValidElement, type ReactNode } from 'react';

/** The words that stand in what is drawn, as one text. */
export const textContentOf = (drawn: ReactNode): string =>
  Children.toArray(drawn)
    .map(part =>
      isValidElement<{ children?: ReactNode }>(part) ? textContentOf(part.props.children) : String(part),
    )
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim();
