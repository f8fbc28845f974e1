import { createSelector } from 'reselect';
import type { CommonUI } from '@/base/store/slices/commonUI';
import type { RootState } from '@/base/store/state';

export const REDUCER_COMMON_UISTATE = 'CommonUIReducer';
/** The name under which the application's container receives the slice. */
export const DIALOG_AS_REDUCER_NAME = 'dialog';

type State = { app: Partial<RootState['app']> };
const nothing: Partial<CommonUI> = {};

/** The slice of dialogs, toasts and the manual loader. */
export const selectCommonUIStateReducer = (state: State) => state.app[REDUCER_COMMON_UISTATE];
export const commonUISelectorData = selectCommonUIStateReducer;
export const selectDialogDataReducer = () => selectCommonUIStateReducer;

export const commonUISelector = () => (state: State) => selectCommonUIStateReducer(state) ?? nothing;
export const categoryTreeDataReducer = commonUISelector;

export interface FetchingState {
  fetching: boolean;
  /** The top-level key of each request on its way, as often as it has one. */
  fetchingKeys: string[];
}

/** Whether anything in the whole store is on its way. */
export const isFetchingSelector = createSelector([(state: object) => state], (state): FetchingState => {
  const fetchingKeys = Object.entries(state).flatMap(([key, slice]) =>
    Object.values(slice ?? {})
      .filter(entry => (entry as { isFetching?: unknown } | null | undefined)?.isFetching === true)
      .map(() => key),
  );
  return { fetching: fetchingKeys.length > 0, fetchingKeys };
});
