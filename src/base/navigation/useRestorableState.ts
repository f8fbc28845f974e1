import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useState, type Dispatch, type SetStateAction } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';

/** The values on the open screens, by the screen's key and the name of the value. */
const shown = new Map<string, unknown>();
/** Values from an ended session, until their screen is drawn again. */
const returned = new Map<string, unknown>();
onSessionEnd(() => returned.clear());

/**
 * `useState` for what would be work to do again: typed, chosen, photographed. When the server ends the session, its
 * person finds it on the same screen after the next sign-in. `name` is its own on that screen.
 */
export function useRestorableState<Value>(
  name: string,
  first: Value | (() => Value),
): [Value, Dispatch<SetStateAction<Value>>];
export function useRestorableState<Value>(
  name: string,
): [Value | undefined, Dispatch<SetStateAction<Value | undefined>>];
export function useRestorableState(name: string, first?: unknown) {
  const place = `${use(NavigationRouteContext)?.key} ${name}`;
  const state = useState(() => {
    if (returned.has(place)) return returned.get(place);
    return typeof first === 'function' ? first() : first;
  });
  const [value] = state;
  useEffect(() => {
    shown.set(place, value);
    // Used once: the next screen of this key begins anew.
    returned.delete(place);
    return () => void shown.delete(place);
  }, [place, value]);
  return state;
}

/** The values of all open screens, also of those that haven't been drawn yet. */
export const restorableValues = () => [...new Map([...returned, ...shown])];

export function restoreValues(kept: ReturnType<typeof restorableValues>) {
  for (const [place, value] of kept) returned.set(place, value);
}
