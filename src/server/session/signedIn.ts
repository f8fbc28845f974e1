import { withTimeout } from '@/base/helpers/promises';

type Prepare = () => Promise<unknown>;
const needs = new Set<Prepare>();

/** For what the home needs at once after a sign-in. Read later, it would move the page under somebody's finger. */
export const beforeSignedIn = (prepare: Prepare) => void needs.add(prepare);

/** For how long a sign-in waits for that. */
const FIRST_SIGHT_MS = 600;

export const prepareFirstSight = () =>
  withTimeout(FIRST_SIGHT_MS, Promise.all([...needs].map(prepare => prepare()))).catch(() => {});

const listeners = new Set<() => void>();

/** Called once somebody is signed in and sees their first screen. Returns a function that ends this. */
export function afterSignIn(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const tellSignedIn = () => listeners.forEach(tell => tell());
