import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { bindToSession } from '@/base/helpers/sessionBound';
import { hideLoader, showLoader } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { authUserLogOut } from '@/server/network/authService';
import { handleAuthErrorMessage, handleAuthSentryMessage } from '@/server/network/errorTexts';
import type { GuestTokenAnswer } from '@/server/network/guestToken';
import { refreshTokens } from '@/server/network/refresh';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { errorMessageToast } from '@/server/network/toasts';
import { SESSION_EXPIRED } from '@/server/network/tokenCheck';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { forgetUser } from './forgetUser';
import { ensureGuestToken } from './guestToken';
import { closePreviousScreens } from './loginRoute';
import { finishPushRemoval, schedulePushRemoval } from './pushRegistration';

export interface LogoutInputs {
  /** The name of the event for crash reporting; an entry of `SENTRY_LOG`. */
  sentryLogName?: string;
  /** Called if the server refuses: the user is still signed in. */
  failureCallbackFunction?: () => void;
  /** After a successful sign-out, one of these two is called when the guest session has started or failed to start. */
  guestTokenSuccessCallback?: (answer?: GuestTokenAnswer) => void;
  guestTokenFailureCallback?: (error: unknown) => void;
}

const loggedInUser = () => store.getState().userReducer.loggedInUser;

/** Ends the user's push messages on this phone, while the tokens are still valid. Never rejects. */
export function callNotificationApi() {
  schedulePushRemoval(loggedInUser());
  return acrossSessions.withTimeout(SHORT_TIMEOUT_MS, finishPushRemoval()).catch(() => {});
}

/** Deletes the user's data and starts a guest session. Never rejects. */
export async function postLogoutDataReset(inputs: LogoutInputs = {}) {
  const deletion = forgetUser({ sentryLogName: inputs.sentryLogName });
  // The guest token can take a while, and nobody should see the user's screens until then.
  closePreviousScreens();
  store.dispatch(showLoader());
  const callCallback = await deletion
    .then(() => ensureGuestToken({ renew: true }))
    .then(
      answer => () => inputs.guestTokenSuccessCallback?.(answer),
      error => () => inputs.guestTokenFailureCallback?.(error),
    );
  store.dispatch(hideLoader());
  callCallback();
}

/** This is a getter, because the tokens can be renewed before the request is sent, and each can be used only once. */
const currentToken = {
  get refreshToken() {
    return refreshTokenOf(store.getState());
  },
};

/** Signs out on this phone only, after the session at the server has ended. */
const signOutLocally = (inputs: LogoutInputs) =>
  Promise.all([callNotificationApi(), postLogoutDataReset(inputs)]);

/**
 * The server may have refused the sign-out because the session has already ended: on another device, or because the
 * answer to an earlier sign-out was lost. The server then also refuses new tokens, and the user is signed out as after
 * a successful request, instead of being sent to the sign-in. Resolves with whether the user is signed out.
 */
const signOutIfSessionEnded = (inputs: LogoutInputs) =>
  new Promise<boolean>(resolve => {
    const expiredAccessToken = accessTokenOf(store.getState());
    const params = { isRefreshTokenGrant: true, expiredAccessToken, ...currentToken } as const;
    const onRefused = () => resolve(signOutLocally(inputs).then(() => true));
    void bindToSession(refreshTokens(params, onRefused)).then(() => resolve(false));
  });

/**
 * Signs the user out. If the server refuses, the user stays signed in, unless the session has already ended. Without a
 * refresh token there is no session at the server, so no request is needed. Never rejects.
 */
export async function logoutProcess(inputs: LogoutInputs = {}) {
  const isSessionOpen = loggedInUser().userId && refreshTokenOf(store.getState());
  store.dispatch(showLoader());
  try {
    if (isSessionOpen) await sendRequest(authUserLogOut, { params: currentToken });
  } catch (thrown) {
    const error = thrown as ApiError;
    if (!isTransientError(error) && (await signOutIfSessionEnded(inputs))) return;
    store.dispatch(hideLoader());
    // An expired session ends by itself, and opens the sign-in.
    if (error.errorCode !== SESSION_EXPIRED && !isDropped(error)) {
      handleAuthSentryMessage(GA_SCREEN_NAME.Logout, error, {});
      errorMessageToast(handleAuthErrorMessage(error));
    }
    inputs.failureCallbackFunction?.();
    return;
  }
  await signOutLocally(inputs);
}
