import { createSelector } from 'reselect';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { createActionCreator, createDeltaAction } from '../signals';
import type { StatePart } from '../parts';

type Look = StyleProp<ViewStyle>;
type TextLook = StyleProp<TextStyle>;

/** A toast or a modal dialog, as its producer describes it. */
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
  /** Beside the title. */
  showCloseBtn?: boolean;
  /** A touch beside it closes it, unless this is false. */
  dissmissOnOverlay?: boolean;
  imageStyle?: object;
  customMessageStyle?: TextLook;
  customContainerStyle?: Look;
  customTextContainer?: Look;
  customTitleStyle?: TextLook;
  customeMessageStyle?: TextLook;
  customButtonStyle?: Look;
  customDialogDividerStyle?: Look;
  cutomDialogDividerTitleStyle?: Look;
  cutomDialogButtonViewStyle?: Look;
  acceptButtonTextStyle?: TextLook;
  rejectButtonTextStyle?: TextLook;
}

export interface CommonUI {
  /** A text, not a truth value, also in what is stored. */
  isVisible: 'true' | 'false';
  dialogData: DialogData;
  loginDialog: boolean;
  categoryTreeData: unknown[];
  isFetching?: boolean;
}

const closed = { isVisible: 'false', dialogData: {} } as const;

/** Each command with what it changes. No worker serves them. */
const commands = {
  openDialog: ['OPEN_AS_DIALOG', (data: DialogData = {}) => ({ isVisible: 'true', dialogData: data })],
  closeDialog: ['CLOSE_AS_DIALOG', () => closed],
  acceptDialog: ['ACCEPT_AS_DIALOG', () => closed],
  rejectDialog: ['REJECT_AS_DIALOG', () => closed],
  showLoader: ['SHOW_AS_LOADER', () => ({ isFetching: true })],
  hideLoader: ['HIDE_AS_LOADER', () => ({ isFetching: false })],
  showLoginDialog: ['SHOW_LOGIN_POPUP', () => ({ loginDialog: true })],
  hideLoginDialog: ['HIDE_LOGIN_POPUP', () => ({ loginDialog: false })],
  setCategoryTreeData: ['SET_CATEGORY_TREE', (data: unknown[]) => ({ categoryTreeData: data })],
} satisfies Record<string, [string, (data: never) => Partial<CommonUI>]>;

const command = (name: keyof typeof commands) => createDeltaAction(commands[name][0]);

export const openDialog = createActionCreator<DialogData>(command('openDialog'));
export const closeDialog = createActionCreator<void>(command('closeDialog'));
export const showLoader = createActionCreator<void>(command('showLoader'));
export const hideLoader = createActionCreator<void>(command('hideLoader'));
export const showLoginDialog = createActionCreator<void>(command('showLoginDialog'));
export const hideLoginDialog = createActionCreator<void>(command('hideLoginDialog'));

const nothingOpen = { ...closed, loginDialog: false, isFetching: false };

const initial: CommonUI = { ...closed, loginDialog: false, categoryTreeData: [] };

export const commonUIPart: StatePart<CommonUI> = {
  path: ['app', 'CommonUIReducer'],
  initial,
  on: Object.fromEntries(
    Object.values(commands).map(([name, change]) => [
      createDeltaAction(name),
      (ui: CommonUI, { data }: { data?: unknown }) => ({ ...ui, ...change(data as never) }),
    ]),
  ),
  // A dialog or toast for the last person isn't shown to the next one, and the loader doesn't go on.
  leave: (ui, who) =>
    who === 'session' && (ui.isVisible === 'true' || ui.loginDialog || ui.isFetching)
      ? { ...ui, ...nothingOpen }
      : ui,
  // What was open when the application ended stays closed.
  restore: ui => ({ ...ui, ...nothingOpen }),
};

/** @public Whether anything is on its way, and the top-level key of each request that is. */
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
