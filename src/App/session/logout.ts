import { authUserLogOut } from '@/App/network/authService';
import { handleAuthErrorMessage, handleAuthSentryMessage } from '@/App/network/errorTexts';
import type { ApiError } from '@/App/network/send';
import { errorMessageToast } from '@/App/network/toasts';
import { SESSION_EXPIRED } from '@/App/network/tokenCheck';
import { refreshTokenOf } from '@/App/network/tokenSelectors';
import { ask, isDropped } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { hideLoader, showLoader } from '@/App/store/slices/commonUI';
import { GA_SCREEN_NAME } from '@/common/analytics/names/screenNames';
import { forgetUser } from './forgetUser';
import { ensureGuestToken } from './guestToken';
import { removePushRegistration } from './pushRemoval';

export interface LogoutInputs {
  /** Under this name crash reporting hears of it; an entry of `SENTRY_LOG`. */
  sentryLogName?: string;
  /** The person is still signed in. */
  failureCallbackFunction?: () => void;
  /** One of these two ends every other logout. */
  guestTokenSuccessCallback?: () => void;
  guestTokenFailureCallback?: (error: unknown) => void;
}

const loggedInUser = () => store.getState().userReducer.loggedInUser;

/** Ends the person's push messages on this phone. */
export const callNotificationApi = () => removePushRegistration(loggedInUser());

/** Forgets the person and begins a guest's session. Never fails. */
export async function postLogoutDataReset(inputs: LogoutInputs = {}) {
  store.dispatch(showLoader());
  const outcome = await forgetUser({ sentryLogName: inputs.sentryLogName })
    .then(() => ensureGuestToken({ renew: true }))
    .then(
      () => inputs.guestTokenSuccessCallback,
      error => () => inputs.guestTokenFailureCallback?.(error),
    );
  store.dispatch(hideLoader());
  outcome?.();
}

/**
 * The logout that somebody asks for. When the server refuses it, the person stays signed in. Without a refresh token
 * the server has no session left to end, and nobody is kept in an account by that. Never fails.
 */
export async function logoutProcess(inputs: LogoutInputs = {}) {
  const refreshToken = loggedInUser().userId && refreshTokenOf(store.getState());
  store.dispatch(showLoader());
  try {
    if (refreshToken) await ask(authUserLogOut, { params: { refreshToken } });
  } catch (raised) {
    const error = raised as ApiError;
    store.dispatch(hideLoader());
    // An expired session ends by itself, with the sign-in as its last screen.
    if (error.errorCode !== SESSION_EXPIRED && !isDropped(error)) {
      handleAuthSentryMessage(GA_SCREEN_NAME.Logout, error, {});
      errorMessageToast(handleAuthErrorMessage(error));
    }
    inputs.failureCallbackFunction?.();
    return;
  }
  await Promise.all([callNotificationApi(), postLogoutDataReset(inputs)]);
}
