import { analyticsPasswordChanged, analyticsPasswordError } from '@/base/analytics/events/password';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/base/helpers/errors';
import { delay } from '@/base/helpers/promises';
import { resetToHome } from '@/base/navigation/home';
import { accountHolder } from '@/base/store/patient';
import { hideLoader, showLoader } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { authCreateEmailPassword, authUpdateEmailPassword } from '@/server/network/authService';
import { handleAuthSentryMessage } from '@/server/network/errorTexts';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { authErrorToast, isSilentError, successToast } from '@/server/network/toasts';
import { logoutProcess } from '@/server/session/logout';
import { readPasswordCreated, storePasswordCreated } from './passwordCreated';
import type { Passwords } from './passwordRules';

/** How long the toast of a success is shown. */
const TOAST_MS = 3000;

/**
 * The e-mail address of the account holder, who owns the password, even if another family member is the active patient.
 */
function getAccountEmail() {
  const state = store.getState();
  const profileEmail = accountHolder(state)?.telecom?.find(({ system }) => system === 'email')?.value;
  return profileEmail ?? state.userReducer.loggedInUser.email ?? '';
}

/** The report contains the screen and the error, but nothing about the user. */
function reportFailure(error: ApiError) {
  if (!isSilentError(error)) handleAuthSentryMessage(GA_SCREEN_NAME.Main_Settings, error);
  authErrorToast(error);
}

/**
 * Changes the password. The server then ends all sessions. This session ends after the user has read the success
 * message.
 */
export async function changePasswordAPICall({ current, next, repeated }: Passwords) {
  store.dispatch(showLoader());
  try {
    const { body } = await sendRequest(authUpdateEmailPassword, {
      params: {
        email: getAccountEmail(),
        currentPassword: current,
        newPassword: next,
        confirmPassword: repeated,
      },
    });
    analyticsPasswordChanged();
    // On some phones, the loader would cover the toast.
    store.dispatch(hideLoader());
    successToast(body?.message);
    await delay(TOAST_MS);
    await logoutProcess({
      sentryLogName: SENTRY_LOG.CLEAR_TOKEN_CHANGEPASSWORD,
      guestTokenSuccessCallback: resetToHome,
      guestTokenFailureCallback: resetToHome,
    });
  } catch (reason) {
    const error = reason as ApiError;
    reportFailure(error);
    if (isSilentError(error) || error.errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
    analyticsPasswordError(
      handleErrorMessage(error, { messageOnly: true }),
      errorType[error.errorCode] ?? errorType.default,
    );
  } finally {
    store.dispatch(hideLoader());
  }
}

/** Creates the first password of the account. False if the server refuses it. */
export async function createPasswordAPICall({ next, repeated }: Passwords) {
  try {
    const { body } = await sendRequest(authCreateEmailPassword, {
      params: { email: getAccountEmail(), confirmPassword: repeated, password: next },
    });
    storePasswordCreated(true);
    successToast(body?.message);
    return true;
  } catch (error) {
    // The service has accepted the request, and its message contains nothing that the user could do.
    if ((error as ApiError).isInAnswer) return true;
    reportFailure(error as ApiError);
    // An earlier attempt may have worked although its answer was lost. The settings then offer to change the password.
    void readPasswordCreated().catch(() => {});
    return false;
  }
}
