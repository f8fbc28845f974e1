import { within } from '@/base/helpers/promises';

type Prepare = () => Promise<unknown>;
const needs = new Set<Prepare>();

/** Features say here what the home of somebody who signs in would otherwise show a moment later, under their finger. */
export const beforeSignedIn = (prepare: Prepare) => void needs.add(prepare);

/** So long a sign-in may take more for it. */
const FIRST_SIGHT_MS = 600;

export const prepareFirstSight = () =>
  within(FIRST_SIGHT_MS, Promise.all([...needs].map(prepare => prepare()))).catch(() => {});

const listeners = new Set<() => void>();

/** Features say here what they go on with once somebody is signed in and sees their first screen. */
export const afterSignIn = (listener: () => void) => void listeners.add(listener);

export const tellSignedIn = () => listeners.forEach(tell => tell());
