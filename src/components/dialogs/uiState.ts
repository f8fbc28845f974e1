import type { RootState } from '@/base/store/state';

export const REDUCER_COMMON_UISTATE = 'CommonUIReducer';

type State = { app: Partial<RootState['app']> };

/** The slice of dialogs, toasts and the manual loader. */
export const selectCommonUIStateReducer = (state: State) => state.app[REDUCER_COMMON_UISTATE];
export const selectDialogDataReducer = () => selectCommonUIStateReducer;
