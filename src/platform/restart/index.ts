import { reloadAppAsync } from 'expo';
import { useSyncExternalStore } from 'react';
import { plainStorage } from '../storage';

let taken = true;
const listeners = new Set<() => void>();

/** Whether the application takes touches: true at the start, false just before a restart. */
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

/** Whether this run follows a restart of the application's own. Only the first who asks is told. */
export async function takeRestart() {
  try {
    const isRestarted = (await plainStorage.get(MARK)) !== null;
    if (isRestarted) await plainStorage.remove(MARK);
    return isRestarted;
  } catch {
    return false;
  }
}

/**
 * Starts the application afresh. What is on the screen until then takes no more touches, and what waits for this runs
 * on only when the restart has failed.
 */
export async function restartApplication() {
  resetTouch(false);
  try {
    await plainStorage.set(MARK, 'true').catch(() => {});
    await reloadAppAsync();
    await new Promise(() => {});
  } catch (error) {
    resetTouch(true);
    void takeRestart();
    throw error;
  }
}
