import type { RootState } from './state';

export interface Store {
  getState: () => RootState;
  dispatch: <Action extends { type: string }>(action: Action) => Action;
  subscribe: (listener: () => void) => () => void;
}

/** Hears of the path of a part of the store, and of what stands there on the device now. */
export type OutsideListener = (path: string, stored: unknown) => void;

/** How the stored state stands: restored yet, and written to the device. */
export interface Persistor {
  getState: () => { bootstrapped: boolean };
  subscribe: (listener: () => void) => () => void;
  flush: () => Promise<void>;
  /**
   * The next start finds the session and the preferences, and no cached answer that could break a screen again. Called
   * once more right after that start, it leaves not even them.
   */
  forgetAnswers: () => void;
  /** Puts aside what outlives a session, before that ends: only its account can read it. */
  seal: (account: string) => Promise<void>;
  /** Opens what an account has left here. It is in the store as soon as the function is called that this promises. */
  openSealed: (account: string) => Promise<() => void>;
  /** Another window of the browser has written a part. On a phone there is none. */
  onOutsideChange: (listener: OutsideListener) => void;
}

const missing = (): never => {
  throw new Error('The store is used before the application has created it.');
};

/**
 * The one store, for code outside screens. The start of the application fills it; nobody else imports the
 * module that does, or everything would depend on everything.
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
