import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

/**
 * Calls `begin` when the screen comes to the front, and what that returns when somebody leaves; both again when `about`
 * changes. Unlike `useIsFocused` it doesn't draw anything anew. What is drawn outside the screens is always in front.
 */
export function useWhileFocused(begin: () => void | (() => void), about?: unknown) {
  const navigation = use(NavigationContext);
  const beginNow = useEffectEvent(begin);
  useEffect(() => {
    let end: (() => void) | undefined;
    const leave = () => {
      end?.();
      end = undefined;
    };
    const enter = () => {
      if (!end) end = beginNow() || (() => {});
    };
    if (navigation?.isFocused() ?? true) enter();
    const stops = [navigation?.addListener('focus', enter), navigation?.addListener('blur', leave)];
    return () => {
      for (const stop of stops) stop?.();
      leave();
    };
  }, [navigation, about]);
}
