import type { ApiError } from '@/App/network/send';
import { store } from '@/App/store/handle';
import { UserManager } from '@/App/store/singletons/userManager';
import { closeDialog } from '@/App/store/slices/commonUI';
import { navigationRef } from '@/App/navigation/ref';
import { SENTRY_LOG } from '@/common/constants/crashReports';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { forgetUser } from './forgetUser';
import { ensureGuestToken } from './guestToken';
import { callNotificationApi, PATIENCE_MS } from './logout';
import { within } from './within';

const SHEETS_MS = 1000;

/** Once in a run crash reporting hears which request met the end of the session. */
function reportTokenDetails({ reqURL = '', traceId = '' }: Partial<ApiError>) {
  const { primaryUserId } = store.getState().userReducer.loggedInUser;
  if (!primaryUserId || !UserManager.getInstance().getSentryLogoutEvent()) return;
  // The query may hold a number or an address of the person.
  const url = reqURL.split('?')[0];
  crashReports.message(`${SENTRY_LOG.TOKEN_DETAILS}UID: ${primaryUserId}, URL: ${url}, traceID: ${traceId}`);
}

/** Asks the open sheets to close. One that doesn't answer keeps nobody from signing in. */
async function closeSheets() {
  let stop = () => {};
  const closed = new Promise<void>(resolve => {
    stop = deviceEvents.on('ModalClosed', () => resolve());
  });
  deviceEvents.emit('CloseAllModals');
  await within(SHEETS_MS, closed).catch(() => {});
  stop();
}

async function beginGuestSession() {
  try {
    await within(PATIENCE_MS, ensureGuestToken({ renew: true }));
    const { accessToken } = store.getState().velmocore.guestAccessToken!.data!;
    await saveValueToAsyncStorage(AsyncStorageKey.guestToken, accessToken);
  } catch {
    // Signing in works without it too.
  }
  UserManager.getInstance().setSentryLogoutEvent(false);
}

function navigateToLoginPage() {
  const manager = UserManager.getInstance();
  if (!navigationRef.isReady()) return manager.setIfNavigationFromDeeplink({ routeName: 'LoginSSO' });
  manager.setSplashProcessed(true);
  if (navigationRef.getCurrentRoute()?.name === 'LoginSSO') return;
  navigationRef.reset({ index: 0, routes: [{ name: 'LoginSSO' }] });
}

/** The end of a session that the server no longer knows. Whatever fails on the way, it leads to the sign-in. */
export async function setContinueLogoutUser(onDone: () => void, error: ApiError) {
  const isSheetOpen = UserManager.getInstance().getBottomModalState();
  try {
    reportTokenDetails(error);
    void callNotificationApi();
    await forgetUser({ keepsJourneys: true });
    store.dispatch(closeDialog());
    await beginGuestSession();
    if (isSheetOpen) await closeSheets();
  } finally {
    try {
      navigateToLoginPage();
    } finally {
      onDone();
    }
  }
}
