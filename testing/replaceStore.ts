import type { RootState } from '@/base/store/state';
import { connectStore, persistor, type Store } from '@/base/store/store';

/** Replaces the store with one that contains only this state, for code that reads the state through `store`. */
export const replaceStore = (state: object, dispatch: Store['dispatch'] = action => action) =>
  connectStore({ getState: () => state as RootState, dispatch, subscribe: () => () => {} }, persistor);
