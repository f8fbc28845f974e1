import { CommonActions, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { openRoute } from '@/base/navigation/ref';
import type { RouteName, Routes } from '@/base/navigation/routes';
import type { LoginJourneyParams } from './journey';

/**
 * Where a screen of the journey stands: what it was given, and the ways on and out. They are taken when an answer has
 * come, so none is taken any more once the person has left the screen.
 */
export function useJourney<Name extends RouteName>() {
  const navigation = useNavigation();
  const route = useRoute();
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  const isHere = () => isOpen.current && navigation.getState()!.routes.at(-1)?.key === route.key;

  return {
    params: (route.params ?? {}) as LoginJourneyParams & NonNullable<Routes[Name]>,
    isHere,
    /** Opens a step over this one, or a screen from outside over the whole journey. */
    open(name: RouteName, params?: object) {
      if (isHere()) openRoute(name, params);
    },
    /** Puts a step in the place of this one. A screen from outside takes the place of the whole journey. */
    replaceBy(name: RouteName, params?: object) {
      if (isHere()) navigation.dispatch(StackActions.replace(name, params));
    },
    /** Goes back to the first step and opens another one over it. */
    restartAt(name: RouteName, params?: object) {
      if (!isHere()) return;
      const [first] = navigation.getState()!.routes as { name: string }[];
      navigation.dispatch(CommonActions.reset({ index: 1, routes: [first!, { name, params }] }));
    },
    goBack: () => navigation.goBack(),
    /** Leaves the journey. Where nothing lies under it, it begins anew. */
    close() {
      const root = navigation.getParent();
      if (root?.canGoBack()) root.goBack();
      else navigation.dispatch(StackActions.popToTop());
    },
  };
}

export type Journey = ReturnType<typeof useJourney>;
