/*
 * Gives its children the contexts of React Navigation with fixed values, so they can be shown
 * without a navigator.
 */
import { NavigationContext, NavigationRouteContext, PreventRemoveContext } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';

const noop = () => {};
/**
 * Callers expect `addListener` to return a function that unsubscribes, hence the nested one. No
 * event is ever sent.
 */
const navigation = { isFocused: () => true, addListener: () => noop } as never;
const route = { key: 'gallery', name: 'Gallery' };
const preventRemove = { preventedRoutes: {}, setPreventRemove: noop, notifyPreventRemove: noop };

/** For components that check whether their screen is focused: here it always is. */
export const FocusedScreen = ({ children }: PropsWithChildren) => (
  <NavigationContext value={navigation}>
    <NavigationRouteContext value={route}>
      <PreventRemoveContext value={preventRemove}>{children}</PreventRemoveContext>
    </NavigationRouteContext>
  </NavigationContext>
);
