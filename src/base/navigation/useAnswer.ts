import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

type Answer = (...given: unknown[]) => void;

/** What the open screens do with the answers of those that lie over them, by the screen's key and a name there. */
const answers = new Map<string, Answer>();

/** Among the parameters of a screen it stands for the function that has this place. */
export const answerAt = (place: string) =>
  Object.assign((...given: unknown[]) => answers.get(place)?.(...given), { place });

/** The screen below has nothing to do but to be there again. */
export const noAnswer = answerAt('');

/**
 * What a screen that is opened over this one calls, such as a form in which something is typed. Both still know each
 * other when they come back after an ended session; with another function only the one below does.
 */
export function useAnswer<Given extends unknown[]>(name: string, act: (...given: Given) => unknown) {
  const place = `${use(NavigationRouteContext)?.key} ${name}`;
  const latest = useEffectEvent(act);
  useEffect(() => {
    answers.set(place, (...given) => void latest(...(given as Given)));
    return () => void answers.delete(place);
  }, [place]);
  return answerAt(place);
}
