import { authUserLogOut } from '@/App/network/authService';
import { handleAuthErrorMessage, handleAuthSentryMessage } from '@/App/network/errorTexts';
import { pushRegistration, sendPushRegistration } from '@/App/network/pushRegistration';
import type { ApiError } from '@/App/network/send';
import { SESSION_EXPIRED } from '@/App/network/tokenCheck';
import { refreshTokenOf, tokenRecordOf } from '@/App/network/tokenSelectors';
import { ask, isDropped } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { hideLoader, openDialog, showLoader } from '@/App/store/slices/commonUI';
import { ALERT_TOAST, ALERT_TOAST_ERROR } from '@/common/constants/app';
import { GA_SCREEN_NAME } from '@/common/constants/screenNames';
import { forgetUser } from './forgetUser';
import { ensureGuestToken } from './guestToken';
import { within } from './within';

/** How long a person waits for what a logout would like to do, but can do without. */
export const PATIENCE_MS = 5000;

export interface LogoutInputs {
  /** Under this name crash reporting hears of it; an entry of `SENTRY_LOG`. */
  sentryLogName?: string;
  /** The person is still signed in. */
  failureCallbackFunction?: () => void;
  /** One of these two ends every logout. */
  guestTokenSuccessCallback?: () => void;
  guestTokenFailureCallback?: (error: unknown) => void;
}

/** Takes this phone off the list of those that get the person's push messages. Never fails. */
export async function callNotificationApi() {
  // Read before anything is waited for: a reset may follow at once.
  const state = store.getState();
  const token = tokenRecordOf(state);
  const { loggedInUser } = state.userReducer;
  if (!loggedInUser.primaryUserId) return;
  try {
    await within(
      PATIENCE_MS,
      pushRegistration(loggedInUser, '').then(sent => sendPushRegistration(sent, token)),
    );
  } catch {
    // The next person to sign in on this phone takes its place on the list.
  }
}

/** Forgets the person and begins a guest's session. Never fails. */
export async function postLogoutDataReset(inputs: LogoutInputs = {}) {
  store.dispatch(showLoader());
  try {
    await forgetUser({ sentryLogName: inputs.sentryLogName });
    await within(PATIENCE_MS, ensureGuestToken({ renew: true }));
    inputs.guestTokenSuccessCallback?.();
  } catch (error) {
    inputs.guestTokenFailureCallback?.(error);
  } finally {
    store.dispatch(hideLoader());
  }
}

/** Without a refresh token there is no session left at the server, and nobody may be kept in an account by that. */
async function endServerSession() {
  const refreshToken = refreshTokenOf(store.getState());
  if (refreshToken) await ask(authUserLogOut, { requestParams: { refreshToken } });
}

/** The logout that somebody asks for. When the server refuses it, the person stays signed in. Never fails. */
export async function logoutProcess(inputs: LogoutInputs = {}) {
  store.dispatch(showLoader());
  try {
    if (store.getState().userReducer.loggedInUser.userId) await endServerSession();
  } catch (raised) {
    const error = raised as ApiError;
    store.dispatch(hideLoader());
    // An expired session ends by itself, with the sign-in as its last screen.
    if (error.errorCode !== SESSION_EXPIRED && !isDropped(error)) {
      handleAuthSentryMessage(GA_SCREEN_NAME.Logout, error, {});
      const message = handleAuthErrorMessage(error);
      store.dispatch(openDialog({ type: ALERT_TOAST, messageType: ALERT_TOAST_ERROR, message }));
    }
    inputs.failureCallbackFunction?.();
    return;
  }
  await Promise.all([callNotificationApi(), postLogoutDataReset(inputs)]);
}
