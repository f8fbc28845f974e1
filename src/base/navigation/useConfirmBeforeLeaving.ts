import {
  useIsFocused,
  useNavigation,
  usePreventRemove,
  type NavigationAction,
} from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';

/**
 * Asks before somebody leaves the screen in front with something unfinished. It asks nothing when the screen isn't in
 * front, or when the session ends and the sign-in has to open.
 */
export function useConfirmBeforeLeaving(isDue: boolean, ask: (leave: NavigationAction) => void) {
  const { dispatch } = useNavigation();
  const hasEnded = useRef(false);
  useEffect(() => onSessionEnd(() => void (hasEnded.current = true)), []);
  const isInFront = useIsFocused();
  usePreventRemove(isDue && isInFront, ({ data: { action } }) =>
    hasEnded.current ? dispatch(action) : ask(action),
  );
}
