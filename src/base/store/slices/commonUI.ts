import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { createSelector } from 'reselect';
import type { StatePart } from '../parts';
import { createActionCreator, createDeltaAction } from '../signals';

type ViewLook = StyleProp<ViewStyle>;
type TextLook = StyleProp<TextStyle>;

/** A toast or a modal dialog, as the caller describes it. */
export interface DialogData {
  type?: string;
  title?: string;
  message?: string;
  messageType?: string;
  messageImage?: unknown;
  acceptBtnText?: string;
  onAcceptClick?: () => void;
  rejectBtnText?: string;
  onRejectClick?: () => void;
  /** The close button beside the title. */
  showCloseBtn?: boolean;
  /** Pressing outside the dialog closes it, unless this is false. */
  dissmissOnOverlay?: boolean;
  imageStyle?: object;
  customMessageStyle?: TextLook;
  customContainerStyle?: ViewLook;
  customTextContainer?: ViewLook;
  customTitleStyle?: TextLook;
  customeMessageStyle?: TextLook;
  customButtonStyle?: ViewLook;
  customDialogDividerStyle?: ViewLook;
  cutomDialogDividerTitleStyle?: ViewLook;
  cutomDialogButtonViewStyle?: ViewLook;
  acceptButtonTextStyle?: TextLook;
  rejectButtonTextStyle?: TextLook;
}

export interface CommonUI {
  /** A string and not a boolean, also in stored data. */
  isVisible: 'true' | 'false';
  dialogData: DialogData;
  loginDialog: boolean;
  categoryTreeData: unknown[];
  isFetching?: boolean;
}

const closedDialog = { isVisible: 'false', dialogData: {} } as const;

/** The action type and the reducer of each command. No worker handles these commands. */
const commands = {
  openDialog: ['OPEN_AS_DIALOG', (data: DialogData = {}) => ({ isVisible: 'true', dialogData: data })],
  closeDialog: ['CLOSE_AS_DIALOG', () => closedDialog],
  acceptDialog: ['ACCEPT_AS_DIALOG', () => closedDialog],
  rejectDialog: ['REJECT_AS_DIALOG', () => closedDialog],
  showLoader: ['SHOW_AS_LOADER', () => ({ isFetching: true })],
  hideLoader: ['HIDE_AS_LOADER', () => ({ isFetching: false })],
  showLoginDialog: ['SHOW_LOGIN_POPUP', () => ({ loginDialog: true })],
  hideLoginDialog: ['HIDE_LOGIN_POPUP', () => ({ loginDialog: false })],
  setCategoryTreeData: ['SET_CATEGORY_TREE', (data: unknown[]) => ({ categoryTreeData: data })],
} satisfies Record<string, [string, (data: never) => Partial<CommonUI>]>;

const getActionType = (name: keyof typeof commands) => createDeltaAction(commands[name][0]);

export const openDialog = createActionCreator<DialogData>(getActionType('openDialog'));
export const closeDialog = createActionCreator<void>(getActionType('closeDialog'));
export const showLoader = createActionCreator<void>(getActionType('showLoader'));
export const hideLoader = createActionCreator<void>(getActionType('hideLoader'));
export const showLoginDialog = createActionCreator<void>(getActionType('showLoginDialog'));
export const hideLoginDialog = createActionCreator<void>(getActionType('hideLoginDialog'));

const allClosed = { ...closedDialog, loginDialog: false, isFetching: false };

const initial: CommonUI = { ...closedDialog, loginDialog: false, categoryTreeData: [] };

export const commonUIPart: StatePart<CommonUI> = {
  path: ['app', 'CommonUIReducer'],
  initial,
  on: Object.fromEntries(
    Object.values(commands).map(([name, change]) => [
      createDeltaAction(name),
      (ui: CommonUI, { data }: { data?: unknown }) => ({ ...ui, ...change(data as never) }),
    ]),
  ),
  // The next user doesn't see a dialog or toast that was meant for the last one, and the loader disappears.
  reset: (ui, reason) =>
    reason === 'session' && (ui.isVisible === 'true' || ui.loginDialog || ui.isFetching)
      ? { ...ui, ...allClosed }
      : ui,
  // Dialogs that were open when the app was closed stay closed.
  restore: ui => ({ ...ui, ...allClosed }),
};

/** @public Whether any request is running, and the top-level key of each running request. */
export const isFetchingSelector = createSelector([(state: object) => state], state => {
  const fetchingKeys = Object.entries(state).flatMap(([key, slice]) =>
    Object.values<{ isFetching?: unknown } | null | undefined>(slice ?? {})
      .filter(entry => entry?.isFetching === true)
      .map(() => key),
  );
  return { fetching: fetchingKeys.length > 0, fetchingKeys };
});

declare module '@/base/store/state' {
  interface AppState {
    CommonUIReducer: CommonUI;
  }
}
