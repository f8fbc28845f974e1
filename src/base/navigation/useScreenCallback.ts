import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

type Callback = (...args: unknown[]) => void;

/** The callbacks of all open screens. The key consists of the screen's key and the callback's name. */
const callbacks = new Map<string, Callback>();

/** Creates the function for another screen's parameters. It calls the callback with this key. */
export const screenCallbackAt = (key: string) =>
  Object.assign((...args: unknown[]) => callbacks.get(key)?.(...args), { callbackKey: key });

/** A callback that does nothing, for screens whose result isn't needed. */
export const noScreenCallback = screenCallbackAt('');

/**
 * Returns a callback for the parameters of the next screen, for example a form. Unlike other functions, it can be
 * stored: when both screens are restored after an ended session, they are still connected.
 */
export function useScreenCallback<Args extends unknown[]>(
  name: string,
  callback: (...args: Args) => unknown,
) {
  const key = `${use(NavigationRouteContext)?.key} ${name}`;
  const latestCallback = useEffectEvent(callback);
  useEffect(() => {
    callbacks.set(key, (...args) => void latestCallback(...(args as Args)));
    return () => void callbacks.delete(key);
  }, [key]);
  return screenCallbackAt(key);
}
