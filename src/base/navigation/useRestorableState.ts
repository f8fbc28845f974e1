import { NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useState, type Dispatch, type SetStateAction } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';

/** The values of the open screens. The key consists of the screen's key and the value's name. */
const currentValues = new Map<string, unknown>();
/** The values from an ended session, until their screen is rendered again. */
const restoredValues = new Map<string, unknown>();
onSessionEnd(() => restoredValues.clear());

/**
 * `useState` for input that the user shouldn't have to repeat: texts, choices, photos. If the server ends the session,
 * the screen has the same value again after the next sign-in. The name has to be unique on the screen.
 */
export function useRestorableState<Value>(
  name: string,
  initial: Value | (() => Value),
): [Value, Dispatch<SetStateAction<Value>>];
export function useRestorableState<Value>(
  name: string,
): [Value | undefined, Dispatch<SetStateAction<Value | undefined>>];
export function useRestorableState(name: string, initial?: unknown) {
  const key = `${use(NavigationRouteContext)?.key} ${name}`;
  const state = useState(() => {
    if (restoredValues.has(key)) return restoredValues.get(key);
    return typeof initial === 'function' ? initial() : initial;
  });
  const [value] = state;
  useEffect(() => {
    currentValues.set(key, value);
    // Each value is restored only once: if another screen gets the same key later, it begins with its initial value.
    restoredValues.delete(key);
    return () => void currentValues.delete(key);
  }, [key, value]);
  return state;
}

/** The values of all open screens, including restored screens that haven't been rendered yet. */
export const restorableValues = () => [...new Map([...restoredValues, ...currentValues])];

export function restoreValues(values: ReturnType<typeof restorableValues>) {
  for (const [key, value] of values) restoredValues.set(key, value);
}
