import {
  useIsFocused,
  useNavigation,
  usePreventRemove,
  type NavigationAction,
} from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';

/**
 * Asks for confirmation before the user leaves the focused screen with unsaved changes. Doesn't ask if another screen
 * is focused, or if the session ends and the sign-in has to open.
 */
export function useConfirmBeforeLeaving(hasChanges: boolean, ask: (leave: NavigationAction) => void) {
  const { dispatch } = useNavigation();
  const hasSessionEnded = useRef(false);
  useEffect(() => onSessionEnd(() => void (hasSessionEnded.current = true)), []);
  const isFocused = useIsFocused();
  usePreventRemove(hasChanges && isFocused, ({ data: { action } }) =>
    hasSessionEnded.current ? dispatch(action) : ask(action),
  );
}
