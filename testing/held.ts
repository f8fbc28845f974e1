import { fillHandle, persistor, type Store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';

/** A store that holds no more than this, for code that reads one through its handle. */
export const holdState = (state: object, dispatch: Store['dispatch'] = action => action) =>
  fillHandle({ getState: () => state as RootState, dispatch, subscribe: () => () => {} }, persistor);
