import { StackActions, useNavigation, useRoute } from '@react-navigation/native';

/**
 * Returns a function that closes this screen, even if others are open above it: these stay open. Calling it twice is
 * safe.
 */
export function useClosePage() {
  const { dispatch, getState } = useNavigation();
  const { key } = useRoute();
  return () => {
    const stack = getState();
    if (stack?.routes.some(route => route.key === key))
      dispatch({ ...StackActions.pop(), source: key, target: stack.key });
  };
}
