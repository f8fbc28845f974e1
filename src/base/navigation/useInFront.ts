import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/**
 * Begins something when the screen comes to the front and ends it when somebody leaves; and anew when `about` changes.
 * Unlike with `useIsFocused`, nothing is drawn again for that.
 */
export function useInFront(begin: () => void | (() => void), about?: unknown) {
  const navigation = useNavigation();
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
    if (navigation.isFocused()) enter();
    const stops = [navigation.addListener('focus', enter), navigation.addListener('blur', leave)];
    return () => {
      for (const stop of stops) stop();
      leave();
    };
  }, [navigation, about]);
}
