import { CommonActions, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { openRoute } from '@/base/navigation/ref';
import type { RouteName, Routes } from '@/base/navigation/routes';
import type { LoginJourneyParams } from './loginJourney';

/**
 * Returns the parameters of a step of the sign-in, and functions that open other steps. These functions do nothing once
 * the user has left the step, since they are often called after an answer of the server.
 */
export function useSignInStep<Name extends RouteName>() {
  const navigation = useNavigation();
  const route = useRoute();
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  const isCurrent = () => isMounted.current && navigation.getState()!.routes.at(-1)?.key === route.key;

  return {
    params: (route.params ?? {}) as LoginJourneyParams & NonNullable<Routes[Name]>,
    isCurrent,
    /** Opens another step, or a screen outside of the sign-in. */
    open(name: RouteName, params?: object) {
      if (isCurrent()) openRoute(name, params);
    },
    /** Replaces this step by another step. A screen outside of the sign-in replaces the whole sign-in. */
    replaceBy(name: RouteName, params?: object) {
      if (isCurrent()) navigation.dispatch(StackActions.replace(name, params));
    },
    /** Opens another step on top of this one, and closes those between the first step and this one. */
    openWithoutEarlierSteps(name: RouteName, params?: object) {
      if (!isCurrent()) return;
      const routes = navigation.getState()!.routes as { name: string }[];
      const remainingRoutes = [...new Set([routes[0]!, routes.at(-1)!])];
      const nextRoutes = [...remainingRoutes, { name, params }];
      navigation.dispatch(CommonActions.reset({ index: nextRoutes.length - 1, routes: nextRoutes }));
    },
    goBack: () => navigation.goBack(),
    /** Closes the sign-in. If there is no screen below it, the sign-in returns to its first step. */
    close() {
      const root = navigation.getParent();
      if (root?.canGoBack()) root.goBack();
      else navigation.dispatch(StackActions.popToTop());
    },
  };
}

export type SignInStep = ReturnType<typeof useSignInStep>;
