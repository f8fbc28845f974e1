import type { RootState } from '@/base/store/state';

export const REDUCER_COMMON_UISTATE = 'CommonUIReducer';
/** @public Pages outside this repository get the slice under this name. */
export const DIALOG_AS_REDUCER_NAME = 'dialog';

type State = { app: Partial<RootState['app']> };

/** Selects the slice with the dialogs, toasts and the manual loader. */
export const selectCommonUIStateReducer = (state: State) => state.app[REDUCER_COMMON_UISTATE];
export const selectDialogDataReducer = () => selectCommonUIStateReducer;

const emptyState = {};
/** @public Used by pages outside this repository, like the two selectors below. */
export const commonUISelectorData = (state: State) => selectCommonUIStateReducer(state);
/** @public */
export const commonUISelector = () => (state: State) => commonUISelectorData(state) ?? emptyState;
/** @public Pages outside this repository read `categoryTreeData` of this slice. */
export const categoryTreeDataReducer = () => commonUISelector();
