import type { ApiError } from '@/server/network/send';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog, openDialog } from '@/base/store/slices/commonUI';
import type { LoggedInUser } from '@/base/store/slices/user';
import { ALERT_TOAST, ALERT_TOAST_INFORMATION } from '@/base/constants/app';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { setGuestTokensDataAsync } from '@/base/helpers/sessionTokens';
import { getLocalizedText } from '@/base/texts/text';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { forgetUser } from './forgetUser';
import { ensureGuestToken } from './guestToken';
import { navigateToLoginPage } from './loginRoute';
import { finishPushRemoval, leavePushList } from './pushList';
import { acrossSessions } from '@/base/helpers/promises';

const SHEETS_MS = 1000;

/** Once in a run crash reporting hears which request met the end of the session. */
function reportTokenDetails({ primaryUserId }: LoggedInUser, cause: Partial<ApiError>) {
  const { reqURL = '', traceId = '' } = cause;
  if (!primaryUserId || !UserManager.getInstance().getSentryLogoutEvent()) return;
  // Its query may hold a number or an address of the person.
  const [address] = reqURL.split('?');
  crashReports.message(
    `${SENTRY_LOG.TOKEN_DETAILS}UID: ${primaryUserId}, URL: ${address}, traceID: ${traceId}`,
  );
}

/** Asks the open sheets to close. One that doesn't answer keeps nobody from signing in. */
async function closeSheets() {
  let stop = () => {};
  const closed = new Promise<void>(resolve => {
    stop = deviceEvents.on('ModalClosed', () => resolve());
  });
  deviceEvents.emit('CloseAllModals');
  await acrossSessions.within(SHEETS_MS, closed).catch(() => {});
  stop();
}

/** The expired session's token is no longer accepted, so the push messages are ended with the guest's. */
async function beginGuestSession() {
  await ensureGuestToken({ renew: true });
  await setGuestTokensDataAsync(store.getState().velmocore.guestAccessToken?.data ?? {});
  const isSomebodySignedIn = Boolean(store.getState().userReducer.loggedInUser.userId);
  if (!isSomebodySignedIn) await finishPushRemoval();
}

async function leave(former: LoggedInUser, cause: Partial<ApiError>) {
  const manager = UserManager.getInstance();
  const isSheetOpen = manager.getBottomModalState();
  reportTokenDetails(former, cause);
  leavePushList(former);
  const sentryLogName = manager.values.isSplashProcessed ? undefined : SENTRY_LOG.CLEAR_TOKEN_SPLASH;
  await forgetUser({ keepsJourneys: true, sentryLogName });
  manager.setSentryLogoutEvent(false);
  store.dispatch(closeDialog());
  if (isSheetOpen) await closeSheets();
}

/** Somebody who was in the middle of something learns why the sign-in is there. */
function explain() {
  const message = getLocalizedText('Session.hasEnded');
  store.dispatch(openDialog({ type: ALERT_TOAST, messageType: ALERT_TOAST_INFORMATION, message }));
}

/**
 * The end of a session that the server no longer knows. It leads to the sign-in, whatever becomes of its requests, and
 * calls `onDone` when it has.
 */
export function setContinueLogoutUser(onDone: () => void, cause: Partial<ApiError>) {
  const former = store.getState().userReducer.loggedInUser;
  void leave(former, cause)
    .catch(() => {})
    .then(navigateToLoginPage)
    .then(explain)
    .finally(onDone)
    .then(beginGuestSession)
    .catch(() => {
      // Signing in works without a guest's token too.
    });
}
