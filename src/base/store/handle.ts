import type { RootState } from './state';

export interface Store {
  getState: () => RootState;
  dispatch: <Action extends { type: string }>(action: Action) => Action;
  subscribe: (listener: () => void) => () => void;
}

/** Gets the path of a part of the store, and its value on the device now. */
export type OutsideListener = (path: string, stored: unknown) => void;

/** How the stored state stands: restored yet, and written to the device. */
export interface Persistor {
  getState: () => { bootstrapped: boolean };
  subscribe: (listener: () => void) => () => void;
  flush: () => Promise<void>;
  /**
   * Called after a crash while drawing: the next start keeps session and preferences, but no cached answer that could
   * crash it again. After a second crash it loses those too.
   */
  forgetAnswers: () => void;
  /** Stores, encrypted for this account, what outlives its session. Call it before the session ends. */
  seal: (account: string) => Promise<void>;
  /** Reads what an account has left here. The function in the result puts it into the store. */
  openSealed: (account: string) => Promise<() => void>;
  /** Another window of the browser has written a part. On a phone there is none. */
  onOutsideChange: (listener: OutsideListener) => void;
}

const missing = (): never => {
  throw new Error('The store is used before the application has created it.');
};

/**
 * The store, for code outside screens. It is filled at the start: importing the module that creates it would make
 * everything depend on everything.
 */
export const store: Store = { getState: missing, dispatch: missing, subscribe: missing };
export const persistor: Persistor = {
  getState: missing,
  subscribe: missing,
  flush: missing,
  forgetAnswers: missing,
  seal: missing,
  openSealed: missing,
  onOutsideChange: missing,
};

export function fillHandle(created: Store, itsPersistor: Persistor) {
  Object.assign(store, created);
  Object.assign(persistor, itsPersistor);
}
