import { useSyncExternalStore } from 'react';
import { plainStorage } from '../storage';
import { reload } from './reload';

let taken = true;
const listeners = new Set<() => void>();

/** Says whether the application takes touches: true at the start, false just before a restart. */
export function resetTouch(flag: boolean) {
  taken = flag;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const useTouchTaken = () => useSyncExternalStore(subscribe, () => taken);

const MARK = 'isRestarted';

const ignore = () => {};

let isRestarted = false;

/** Whether this run follows a restart of the application's own. */
export const isAfterRestart = () => isRestarted;

/** For the start: finds out whether the application has started itself anew. */
export async function readRestart() {
  isRestarted = Boolean(await plainStorage.get(MARK).catch(ignore));
  if (isRestarted) await plainStorage.remove(MARK).catch(ignore);
}

/**
 * Starts the application afresh. What is on the screen until then takes no more touches, and what waits for this runs
 * on only when the restart has failed.
 */
export async function restartApplication() {
  resetTouch(false);
  try {
    await plainStorage.set(MARK, 'true').catch(ignore);
    await reload();
    await new Promise(() => {});
  } catch (error) {
    resetTouch(true);
    void plainStorage.remove(MARK).catch(ignore);
    throw error;
  }
}
