import { authUserLogOut } from '@/server/network/authService';
import { handleAuthErrorMessage, handleAuthSentryMessage } from '@/server/network/errorTexts';
import type { GuestAnswer } from '@/server/network/guestToken';
import { refreshTokens } from '@/server/network/refresh';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorMessageToast } from '@/server/network/toasts';
import { SESSION_EXPIRED } from '@/server/network/tokenCheck';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { sendRequest, isDropped } from '@/server/network/wrapper';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { bindToSession } from '@/base/helpers/sessionBound';
import { store } from '@/base/store/handle';
import { hideLoader, showLoader } from '@/base/store/slices/commonUI';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { forgetUser } from './forgetUser';
import { ensureGuestToken } from './guestToken';
import { leaveFormerScreens } from './loginRoute';
import { finishPushRemoval, leavePushList } from './pushList';

export interface LogoutInputs {
  /** Under this name crash reporting hears of it; an entry of `SENTRY_LOG`. */
  sentryLogName?: string;
  /** The server has refused: the person is still signed in. */
  failureCallbackFunction?: () => void;
  /** Otherwise one of these two is called, when the guest's session has begun or couldn't. */
  guestTokenSuccessCallback?: (answer?: GuestAnswer) => void;
  guestTokenFailureCallback?: (error: unknown) => void;
}

const loggedInUser = () => store.getState().userReducer.loggedInUser;

/** Ends the person's push messages on this phone, while their credential still serves. Never fails. */
export function callNotificationApi() {
  leavePushList(loggedInUser());
  return acrossSessions.within(SHORT_TIMEOUT_MS, finishPushRemoval()).catch(() => {});
}

/** Forgets the person and begins a guest's session. Never fails. */
export async function postLogoutDataReset(inputs: LogoutInputs = {}) {
  const forgotten = forgetUser({ sentryLogName: inputs.sentryLogName });
  // The guest's token can take a while, and until then the phone may be somebody else's.
  leaveFormerScreens();
  store.dispatch(showLoader());
  const outcome = await forgotten
    .then(() => ensureGuestToken({ renew: true }))
    .then(
      answer => () => inputs.guestTokenSuccessCallback?.(answer),
      error => () => inputs.guestTokenFailureCallback?.(error),
    );
  store.dispatch(hideLoader());
  outcome();
}

/** A getter, since the tokens can be renewed before the request goes out, and each can be used only once. */
const lastToken = {
  get refreshToken() {
    return refreshTokenOf(store.getState());
  },
};

/** The server has no session of theirs any more. */
const leave = (inputs: LogoutInputs) => Promise.all([callNotificationApi(), postLogoutDataReset(inputs)]);

/**
 * The server may have refused because the session is over: it was ended elsewhere, or the answer to an earlier logout was
 * lost. Then it gives no new tokens either, and the person is out as after an answer, not at the sign-in. Promises whether
 * they are out.
 */
const leaveIfOver = (inputs: LogoutInputs) =>
  new Promise<boolean>(resolve => {
    const expiredAccessToken = accessTokenOf(store.getState());
    const asked = { isRefreshTokenGrant: true, expiredAccessToken, ...lastToken } as const;
    const end = () => resolve(leave(inputs).then(() => true));
    void bindToSession(refreshTokens(asked, end)).then(() => resolve(false));
  });

/**
 * The logout that somebody asks for. When the server refuses it, the person stays signed in, unless their session is over
 * already. Without a refresh token the server has no session left to end, and nobody is kept in an account by that. Never
 * fails.
 */
export async function logoutProcess(inputs: LogoutInputs = {}) {
  const isSessionOpen = loggedInUser().userId && refreshTokenOf(store.getState());
  store.dispatch(showLoader());
  try {
    if (isSessionOpen) await sendRequest(authUserLogOut, { params: lastToken });
  } catch (raised) {
    const error = raised as ApiError;
    if (!isTransientError(error) && (await leaveIfOver(inputs))) return;
    store.dispatch(hideLoader());
    // An expired session ends by itself, with the sign-in as its last screen.
    if (error.errorCode !== SESSION_EXPIRED && !isDropped(error)) {
      handleAuthSentryMessage(GA_SCREEN_NAME.Logout, error, {});
      errorMessageToast(handleAuthErrorMessage(error));
    }
    inputs.failureCallbackFunction?.();
    return;
  }
  await leave(inputs);
}
