import { NavigationContext, NavigationRouteContext, PreventRemoveContext } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

const nothing = () => {};
const inFront = { isFocused: () => true, addListener: () => nothing } as never;
const route = { key: 'gallery', name: 'Gallery' };
const leaving = { preventedRoutes: {}, setPreventRemove: nothing, notifyPreventRemove: nothing };

/** For components that ask whether their screen is in front: here it always is. */
export const InFront = ({ children }: PropsWithChildren) => (
  <NavigationContext value={inFront}>
    <NavigationRouteContext value={route}>
      <PreventRemoveContext value={leaving}>{children}</PreventRemoveContext>
    </NavigationRouteContext>
  </NavigationContext>
);
