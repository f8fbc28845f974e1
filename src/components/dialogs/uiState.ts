import type { RootState } from '@/base/store/state';

export const REDUCER_COMMON_UISTATE = 'CommonUIReducer';
/** @public The name under which pages outside this repository are handed the slice. */
export const DIALOG_AS_REDUCER_NAME = 'dialog';

type State = { app: Partial<RootState['app']> };

/** The slice of dialogs, toasts and the manual loader. */
export const selectCommonUIStateReducer = (state: State) => state.app[REDUCER_COMMON_UISTATE];
export const selectDialogDataReducer = () => selectCommonUIStateReducer;

const none = {};
/** @public For pages outside this repository, as the two below. */
export const commonUISelectorData = (state: State) => selectCommonUIStateReducer(state);
/** @public */
export const commonUISelector = () => (state: State) => commonUISelectorData(state) ?? none;
/** @public Its `categoryTreeData` is what they read. */
export const categoryTreeDataReducer = () => commonUISelector();
