import { Children, isValidElement, type ReactNode } from 'react';

/** The text inside of React elements, in one line. */
export const textContentOf = (children: ReactNode): string =>
  Children.toArray(children)
    .map(part =>
      isValidElement<{ children?: ReactNode }>(part) ? textContentOf(part.props.children) : String(part),
    )
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim();
