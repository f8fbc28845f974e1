import type { RootState } from './state';

export interface Store {
  getState: () => RootState;
  dispatch: (action: any) => any;
  subscribe: (listener: () => void) => () => void;
}

/** How the stored state stands: restored yet, and written to the device. */
export interface Persistor {
  getState: () => { bootstrapped: boolean };
  subscribe: (listener: () => void) => () => void;
  flush: () => Promise<void>;
}

const missing = (): never => {
  throw new Error('The store is used before the application has created it.');
};

/**
 * The one store, for code outside screens. The start of the application fills it; nobody else imports the
 * module that does, or everything would depend on everything.
 */
export const store: Store = { getState: missing, dispatch: missing, subscribe: missing };
export const persistor: Persistor = { getState: missing, subscribe: missing, flush: missing };

export function fillHandle(created: Store, itsPersistor: Persistor) {
  Object.assign(store, created);
  Object.assign(persistor, itsPersistor);
}
