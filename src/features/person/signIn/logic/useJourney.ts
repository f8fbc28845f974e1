import { CommonActions, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { openRoute } from '@/base/navigation/ref';
import type { RouteName, Routes } from '@/base/navigation/routes';
import type { LoginJourneyParams } from './journey';

/**
 * The parameters of a step of the sign-in, and the functions that open the next one. These do nothing once the user has
 * left the step, since they are often called after an answer.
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
    /** Opens another step, or a screen outside of the sign-in. */
    open(name: RouteName, params?: object) {
      if (isHere()) openRoute(name, params);
    },
    /** Replaces this step by another. If the screen isn't a step, it replaces the whole sign-in. */
    replaceBy(name: RouteName, params?: object) {
      if (isHere()) navigation.dispatch(StackActions.replace(name, params));
    },
    /** Returns to the first step and opens another one on top of it. */
    restartAt(name: RouteName, params?: object) {
      if (!isHere()) return;
      const [first] = navigation.getState()!.routes as { name: string }[];
      navigation.dispatch(CommonActions.reset({ index: 1, routes: [first!, { name, params }] }));
    },
    goBack: () => navigation.goBack(),
    /** Closes the sign-in. If there is no screen below it, it returns to its first step. */
    close() {
      const root = navigation.getParent();
      if (root?.canGoBack()) root.goBack();
      else navigation.dispatch(StackActions.popToTop());
    },
  };
}

export type Journey = ReturnType<typeof useJourney>;
