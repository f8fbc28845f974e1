import { fillHandle, persistor, type Store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';

/** Replaces the store by one with only this state, for code that reads it through `store`. */
export const replaceStore = (state: object, dispatch: Store['dispatch'] = action => action) =>
  fillHandle({ getState: () => state as RootState, dispatch, subscribe: () => () => {} }, persistor);
