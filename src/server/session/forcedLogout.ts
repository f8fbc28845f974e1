import { ALERT_TOAST, ALERT_TOAST_INFORMATION } from '@/base/constants/app';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { acrossSessions } from '@/base/helpers/promises';
import { setGuestTokensDataAsync } from '@/base/helpers/sessionTokens';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog, openDialog } from '@/base/store/slices/commonUI';
import type { LoggedInUser } from '@/base/store/slices/user';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import type { ApiError } from '@/server/network/send';
import { forgetUser } from './forgetUser';
import { ensureGuestToken } from './guestToken';
import { navigateToLoginPage } from './loginRoute';
import { finishPushRemoval, schedulePushRemoval } from './pushRegistration';

const SHEETS_TIMEOUT_MS = 1000;

/** Reports to crash reporting, once in a run, which request has found the session expired. */
function reportTokenDetails({ primaryUserId }: LoggedInUser, cause: Partial<ApiError>) {
  const { reqURL = '', traceId = '' } = cause;
  if (!primaryUserId || !UserManager.getInstance().getSentryLogoutEvent()) return;
  // The query may contain a phone number or an address of the user.
  const [address] = reqURL.split('?');
  crashReports.message(
    `${SENTRY_LOG.TOKEN_DETAILS}UID: ${primaryUserId}, URL: ${address}, traceID: ${traceId}`,
  );
}

/** Asks the open sheets to close. If a sheet doesn't answer, the sign-in opens anyway. */
async function closeSheets() {
  let removeListener = () => {};
  const closed = new Promise<void>(resolve => {
    removeListener = deviceEvents.on('ModalClosed', () => resolve());
  });
  deviceEvents.emit('CloseAllModals');
  await acrossSessions.withTimeout(SHEETS_TIMEOUT_MS, closed).catch(() => {});
  removeListener();
}

/** The old session's token is no longer accepted, so the guest token is used to end the user's push messages. */
async function startGuestSession() {
  await ensureGuestToken({ renew: true });
  await setGuestTokensDataAsync(store.getState().velmocore.guestAccessToken?.data ?? {});
  const isSomebodySignedIn = Boolean(store.getState().userReducer.loggedInUser.userId);
  if (!isSomebodySignedIn) await finishPushRemoval();
}

async function signOutLocally(previousUser: LoggedInUser, cause: Partial<ApiError>) {
  const manager = UserManager.getInstance();
  const isSheetOpen = manager.getBottomModalState();
  reportTokenDetails(previousUser, cause);
  schedulePushRemoval(previousUser);
  const { isSplashProcessed, openedLink } = manager.values;
  const sentryLogName = isSplashProcessed ? undefined : SENTRY_LOG.CLEAR_TOKEN_SPLASH;
  await forgetUser({ keepsJourneys: true, sentryLogName });
  // The screen of the link that has started the app couldn't open yet. It opens after the sign-in.
  if (!isSplashProcessed) manager.setGuestDeeplinkData(openedLink);
  manager.setSentryLogoutEvent(false);
  store.dispatch(closeDialog());
  if (isSheetOpen) await closeSheets();
}

/** Tells the user why the sign-in has opened. */
function showReason() {
  const message = getLocalizedText('Session.hasEnded');
  store.dispatch(openDialog({ type: ALERT_TOAST, messageType: ALERT_TOAST_INFORMATION, message }));
}

/**
 * Signs the user out after the session has expired, and opens the sign-in, even if some of the steps fail. Calls
 * `onDone` when the sign-in is open.
 */
export function setContinueLogoutUser(onDone: () => void, cause: Partial<ApiError>) {
  const previousUser = store.getState().userReducer.loggedInUser;
  void signOutLocally(previousUser, cause)
    .catch(() => {})
    .then(navigateToLoginPage)
    .then(showReason)
    .finally(onDone)
    .then(startGuestSession)
    .catch(() => {
      // The user can sign in without a guest token, too.
    });
}
