import { NavigationContext } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

const inFront = { isFocused: () => true, addListener: () => () => {} } as never;

/** For components that ask whether their screen is in front: here it always is. */
export const InFront = ({ children }: PropsWithChildren) => (
  <NavigationContext value={inFront}>{children}</NavigationContext>
);
