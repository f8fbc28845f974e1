import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

type Answer = (...given: unknown[]) => void;

/** What open screens do with the answers of the screens above them, by the screen's key and a name. */
const answers = new Map<string, Answer>();

/** The function for a screen's parameters that calls the one at this place. */
export const screenCallbackAt = (place: string) =>
  Object.assign((...given: unknown[]) => answers.get(place)?.(...given), { place });

/** For a screen below that needs no answer. */
export const noScreenCallback = screenCallbackAt('');

/**
 * A function to hand to a screen that is opened over this one, such as a form. Unlike others it can be stored: after an
 * ended session both screens come back and are still connected.
 */
export function useScreenCallback<Given extends unknown[]>(name: string, act: (...given: Given) => unknown) {
  const place = `${use(NavigationRouteContext)?.key} ${name}`;
  const latest = useEffectEvent(act);
  useEffect(() => {
    answers.set(place, (...given) => void latest(...(given as Given)));
    return () => void answers.delete(place);
  }, [place]);
  return screenCallbackAt(place);
}
