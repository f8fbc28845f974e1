import { resetToHome } from '@/base/navigation/home';
import { authCreateEmailPassword, authUpdateEmailPassword } from '@/server/network/authService';
import { handleAuthSentryMessage } from '@/server/network/errorTexts';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { logoutProcess } from '@/server/session/logout';
import { store } from '@/base/store/handle';
import { hideLoader, showLoader } from '@/base/store/slices/commonUI';
import { analyticsPasswordChanged, analyticsPasswordError } from '@/base/analytics/events/password';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { handleErrorMessage } from '@/base/helpers/errors';
import { readPasswordCreated, rememberPassword } from './passwordCreated';
import type { Passwords } from './passwordRules';
import { delay } from '@/base/helpers/promises';
import { accountHolder } from '@/base/store/patient';
import { authErrorToast, isSilentError, successToast } from '@/server/network/toasts';

/** How long the toast of a success is shown. */
const TOAST_MS = 3000;

/** The address that the password belongs to: the account holder's, whoever of the family is in use. */
function accountEmail() {
  const state = store.getState();
  const inProfile = accountHolder(state)?.telecom?.find(({ system }) => system === 'email')?.value;
  return inProfile ?? state.userReducer.loggedInUser.email ?? '';
}

/** The report names the screen and the refusal, never the person. */
function tellFailure(error: ApiError) {
  if (!isSilentError(error)) handleAuthSentryMessage(GA_SCREEN_NAME.Main_Settings, error);
  authErrorToast(error);
}

/** Changes the password. All sessions end with the old one, this one too, once its owner has read that it worked. */
export async function changePasswordAPICall({ current, next, repeated }: Passwords) {
  store.dispatch(showLoader());
  try {
    const { status, body } = await sendRequest(authUpdateEmailPassword, {
      params: {
        email: accountEmail(),
        currentPassword: current,
        newPassword: next,
        confirmPassword: repeated,
      },
    });
    analyticsPasswordChanged();
    if (status !== 200) return;
    // On some phones the loader would lie over the toast.
    store.dispatch(hideLoader());
    successToast(body?.message);
    await delay(TOAST_MS);
    await logoutProcess({
      sentryLogName: SENTRY_LOG.CLEAR_TOKEN_CHANGEPASSWORD,
      guestTokenSuccessCallback: resetToHome,
      guestTokenFailureCallback: resetToHome,
    });
  } catch (raised) {
    const error = raised as ApiError;
    tellFailure(error);
    if (isSilentError(error) || error.errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
    analyticsPasswordError(
      handleErrorMessage(error, { messageOnly: true }),
      errorType[error.errorCode] ?? errorType.default,
    );
  } finally {
    store.dispatch(hideLoader());
  }
}

/** Gives the account its first password. False when the server refuses it. */
export async function createPasswordAPICall({ next, repeated }: Passwords) {
  try {
    const { status, body } = await sendRequest(authCreateEmailPassword, {
      params: { email: accountEmail(), confirmPassword: repeated, password: next },
    });
    if (status === 200) {
      rememberPassword(true);
      successToast(body?.message);
    }
    return true;
  } catch (error) {
    // The service has taken the request, and says nothing that its owner could do about it.
    if ((error as ApiError).isInAnswer) return true;
    tellFailure(error as ApiError);
    // An earlier try may have worked though its answer was lost. Then the settings offer to change the password.
    void readPasswordCreated().catch(() => {});
    return false;
  }
}
