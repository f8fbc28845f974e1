import { StackActions, useNavigation, useRoute } from '@react-navigation/native';

/** Closes this page, also beneath others that have been opened over it: those stay. One that is closed already stays so. */
export function useClosePage() {
  const { dispatch, getState } = useNavigation();
  const { key } = useRoute();
  return () => {
    const stack = getState();
    if (stack?.routes.some(route => route.key === key))
      dispatch({ ...StackActions.pop(), source: key, target: stack.key });
  };
}
