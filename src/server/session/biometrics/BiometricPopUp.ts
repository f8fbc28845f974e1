import { useEffect } from 'react';
import { authVerifyBiometric } from '@/server/network/authService';
import { handleAuthSentryMessage } from '@/server/network/errorTexts';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { createEvent } from '@/base/analytics/events';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { LOGIN_TYPE } from '@/base/constants/screens';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { handleErrorMessage } from '@/base/helpers/errors';
import { FLAGSMITH_FLAGS, isFlagEnabled } from '@/base/helpers/flags';
import { CANCELLED } from '@/platform/biometrics/types';
import { device } from '@/platform/device';
import { forgetRegistration, getBiometricCreds } from './registration';
import { isSensorAvailable } from './sensor';

export interface BiometricSignIn {
  navigation: { navigate: (name: string, params?: object) => void };
  /** The page that asks for the sign-in. */
  referrerPage?: string;
  /** What reports call the place where the sign-in begins, if that isn't the name of the page. */
  source?: string;
  isFromBooking?: boolean;
  loginFor?: string;
  /** Whoever doesn't sign in this way is sent to `customNavigation` instead of the login screens. */
  followCustomRedirection?: boolean;
  customNavigation?: string;
  setPreLoginCache?: (left: { page: string }) => unknown;
  /** The page has told itself that somebody wants to sign in. */
  isReported?: boolean;
}

async function isOffered() {
  if (!isFlagEnabled(FLAGSMITH_FLAGS.DC_LOGIN_BIOMETRIC)) return false;
  if ((await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus)) !== 'true') return false;
  return (await isSensorAvailable()).status === 'true';
}

/** What came of the question for the finger; nothing when it couldn't be asked. */
async function askForFinger() {
  try {
    return (await isOffered()) ? await getBiometricCreds() : undefined;
  } catch {
    return undefined;
  }
}

function reportFailure(error: ApiError, deviceId: string, referrerPage?: string) {
  handleAuthSentryMessage(GA_SCREEN_NAME.Biometric_Login, error, { deviceId });
  if (error.errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
  void createEvent('login_fail', {
    screen_name: GA_SCREEN_NAME.Login_Or_Register,
    page_type: GA_SCREEN_NAME.Login_Page,
    pellio_category: 'zeko',
    initiation_source: referrerPage,
    error: handleErrorMessage(error),
    err_type: errorType[error.errorCode] ?? errorType.default,
    type: LOGIN_TYPE.BIOMETRIC,
  });
}

/** Sends the kept signature in and completes the sign-in. False when the service doesn't accept it. */
async function verify(signature: string, referrerPage?: string) {
  const deviceId = await device.id();
  try {
    // Most guests who see the button never come here. Nothing is sent that couldn't be completed.
    const { completeLogin } = await import('../usePostLogin');
    const { body } = await sendRequest(authVerifyBiometric, { params: { deviceId, signature } });
    const token = body.token!;
    await saveValueToAsyncStorage(AsyncStorageKey.loginType, LOGIN_TYPE.BIOMETRIC);
    void completeLogin({ access_token: token.accessToken, tokenData: token }, LOGIN_TYPE.BIOMETRIC);
    return true;
  } catch (error) {
    const refusal = error as ApiError;
    reportFailure(refusal, deviceId, referrerPage);
    // A new password may have ended it. The next sign-in offers it again.
    if (refusal.errorCode && !isTransientError(refusal)) await forgetRegistration();
    return false;
  }
}

/** Reports where a guest begins to sign in. */
function reportInitiation(source: string, page?: string) {
  store.dispatch(userPreferencesCreators.setGAInitiationSource({ initiationSource: source }));
  void createEvent(GA_VELMO_HOME.LOGIN_REGISTRATION_INITIATION, { screen_name: source, referrer_page: page });
}

/** Signs in by finger or face where the phone is registered for it, else opens the login screens. */
export async function signInWithBiometrics(options: BiometricSignIn) {
  const { navigation, referrerPage, isFromBooking = false, loginFor, setPreLoginCache } = options;
  const { source = referrerPage } = options;
  const elsewhere = options.followCustomRedirection && options.customNavigation;
  const signInOtherwise = () =>
    elsewhere
      ? navigation.navigate(elsewhere)
      : navigation.navigate('LoginSSO', { referrerPage, isFromBooking, loginFor });

  if (!options.isReported && source) reportInitiation(source, referrerPage);
  const outcome = await askForFinger();
  if (!outcome) return signInOtherwise();

  if (!outcome.success) {
    const hasLeft = device.platform === 'android' && outcome.errorCode !== CANCELLED;
    // Neither this way nor another was chosen, so the person stays where they are.
    if (hasLeft && !elsewhere && setPreLoginCache) return setPreLoginCache({ page: '' });
    return signInOtherwise();
  }

  const { signature } = outcome;
  if (!signature || !(await verify(signature, referrerPage))) signInOtherwise();
}

/**
 * Does so as soon as a page draws it, once, and shows nothing of its own. The page itself reports the start.
 *
 * @public
 */
export function BiometricPopUp(given: BiometricSignIn) {
  useEffect(() => void signInWithBiometrics({ ...given, isReported: true }), []);
  return null;
}
