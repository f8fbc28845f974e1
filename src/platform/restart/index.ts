import { useSyncExternalStore } from 'react';
import { plainStorage } from '../storage';
import { reload } from './reload';

let acceptsTouches = true;
const listeners = new Set<() => void>();

/** Sets whether the app accepts touches: true from the start on, and false just before a restart. */
export function resetTouch(flag: boolean) {
  acceptsTouches = flag;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const useAcceptsTouches = () => useSyncExternalStore(subscribe, () => acceptsTouches);

const RESTART_KEY = 'isRestarted';

const noop = () => {};

let isRestarted = false;

/** Whether the app has restarted itself before this run. */
export const isAfterRestart = () => isRestarted;

/** Reads whether the app has restarted itself. The start calls this. */
export async function readRestart() {
  isRestarted = Boolean(await plainStorage.get(RESTART_KEY).catch(noop));
  if (isRestarted) await plainStorage.remove(RESTART_KEY).catch(noop);
}

/**
 * Restarts the app. Until then, the screen ignores touches. The returned promise never resolves, and only rejects if
 * the restart has failed.
 */
export async function restartApplication() {
  resetTouch(false);
  try {
    await plainStorage.set(RESTART_KEY, 'true').catch(noop);
    await reload();
    await new Promise(() => {});
  } catch (error) {
    resetTouch(true);
    void plainStorage.remove(RESTART_KEY).catch(noop);
    throw error;
  }
}
