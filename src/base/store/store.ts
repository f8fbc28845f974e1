import type { RootState } from './state';

export interface Store {
  getState: () => RootState;
  dispatch: <Action extends { type: string }>(action: Action) => Action;
  subscribe: (listener: () => void) => () => void;
}

/** Called with the path of a part of the store, and with its new value on the device. */
export type OtherWindowListener = (path: string, stored: unknown) => void;

/** Stores the state on the device. `bootstrapped` is true as soon as the stored state is restored. */
export interface Persistor {
  getState: () => { bootstrapped: boolean };
  subscribe: (listener: () => void) => () => void;
  flush: () => Promise<void>;
  /**
   * Call this after a crash during rendering: the next start keeps the session and the preferences, but no cached
   * answer that could cause the crash again. If the app crashes again soon, the session and the preferences are
   * deleted, too.
   */
  forgetAnswers: () => void;
  /** Stores the data that survives the session, encrypted for this account. Call this before the session ends. */
  seal: (account: string) => Promise<void>;
  /**
   * Reads the data that earlier sessions of this account have left. Call the returned function to put it into the
   * store.
   */
  openSealed: (account: string) => Promise<() => void>;
  /** Adds a listener for changes that another window of the browser has stored. On phones it is never called. */
  onOtherWindowChange: (listener: OtherWindowListener) => void;
}

const throwNotCreated = (): never => {
  throw new Error('The store is used before the application has created it.');
};

/**
 * The store, for code outside components. It is connected at the start: importing the module that creates the store
 * would lead to circular imports.
 */
export const store: Store = {
  getState: throwNotCreated,
  dispatch: throwNotCreated,
  subscribe: throwNotCreated,
};
export const persistor: Persistor = {
  getState: throwNotCreated,
  subscribe: throwNotCreated,
  flush: throwNotCreated,
  forgetAnswers: throwNotCreated,
  seal: throwNotCreated,
  openSealed: throwNotCreated,
  onOtherWindowChange: throwNotCreated,
};

export function connectStore(createdStore: Store, createdPersistor: Persistor) {
  Object.assign(store, createdStore);
  Object.assign(persistor, createdPersistor);
}
