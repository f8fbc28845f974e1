import { useEffect } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { LOGIN_TYPE } from '@/base/constants/screens';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { handleErrorMessage } from '@/base/helpers/errors';
import { FLAGSMITH_FLAGS, isFlagEnabled } from '@/base/helpers/flags';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { CANCELLED } from '@/platform/biometrics/types';
import { device } from '@/platform/device';
import { authVerifyBiometric } from '@/server/network/authService';
import { handleAuthSentryMessage } from '@/server/network/errorTexts';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { forgetRegistration, getBiometricCreds } from './registration';
import { isSensorAvailable } from './sensor';

export interface BiometricSignInOptions {
  navigation: { navigate: (name: string, params?: object) => void };
  /** The page that opens the sign-in. */
  referrerPage?: string;
  /** The name of this page in reports, if it differs. */
  source?: string;
  isFromBooking?: boolean;
  loginFor?: string;
  /** If the user can't or doesn't want to sign in this way, `customNavigation` opens instead of the login screens. */
  followCustomRedirection?: boolean;
  customNavigation?: string;
  setPreLoginCache?: (left: { page: string }) => unknown;
  /** The page has already reported that the user wants to sign in. */
  isReported?: boolean;
}

async function isBiometricSignInAvailable() {
  if (!isFlagEnabled(FLAGSMITH_FLAGS.DC_LOGIN_BIOMETRIC)) return false;
  if ((await getValueFromAsyncStorage(AsyncStorageKey.biometricStatus)) !== 'true') return false;
  return (await isSensorAvailable()).status === 'true';
}

/** The result of the biometric prompt; undefined if the phone can't show it. */
async function readSignature() {
  try {
    return (await isBiometricSignInAvailable()) ? await getBiometricCreds() : undefined;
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

/** Signs in with the stored signature. Returns false if the service doesn't accept it. */
async function sendSignature(signature: string, referrerPage?: string) {
  const deviceId = await device.id();
  try {
    // Load this first, so that no request is sent whose answer couldn't be used. Most guests never get here.
    const { completeLogin } = await import('../usePostLogin');
    const { body } = await sendRequest(authVerifyBiometric, { params: { deviceId, signature } });
    const token = body.token!;
    await saveValueToAsyncStorage(AsyncStorageKey.loginType, LOGIN_TYPE.BIOMETRIC);
    void completeLogin({ access_token: token.accessToken, tokenData: token }, LOGIN_TYPE.BIOMETRIC);
    return true;
  } catch (error) {
    const refusal = error as ApiError;
    reportFailure(refusal, deviceId, referrerPage);
    // A new password may have invalidated the signature. The next sign-in offers the registration again.
    if (refusal.errorCode && !isTransientError(refusal)) await forgetRegistration();
    return false;
  }
}

/** Reports from which page a guest starts to sign in. */
function reportInitiation(source: string, page?: string) {
  store.dispatch(userPreferencesCreators.setGAInitiationSource({ initiationSource: source }));
  void createEvent(GA_VELMO_HOME.LOGIN_REGISTRATION_INITIATION, { screen_name: source, referrer_page: page });
}

/** Signs in by finger or face if the phone is registered for it. Otherwise the login screens open. */
export async function signInWithBiometrics(options: BiometricSignInOptions) {
  const { navigation, referrerPage, isFromBooking = false, loginFor, setPreLoginCache } = options;
  const { source = referrerPage } = options;
  const otherScreen = options.followCustomRedirection && options.customNavigation;
  const openOtherSignIn = () =>
    otherScreen
      ? navigation.navigate(otherScreen)
      : navigation.navigate('LoginSSO', { referrerPage, isFromBooking, loginFor });

  if (!options.isReported && source) reportInitiation(source, referrerPage);
  const outcome = await readSignature();
  if (!outcome) return openOtherSignIn();

  if (!outcome.success) {
    const wasInterrupted = device.platform === 'android' && outcome.errorCode !== CANCELLED;
    // The user has chosen neither this sign-in nor another one, and stays on the current page.
    if (wasInterrupted && !otherScreen && setPreLoginCache) return setPreLoginCache({ page: '' });
    return openOtherSignIn();
  }

  const { signature } = outcome;
  if (!signature || !(await sendSignature(signature, referrerPage))) openOtherSignIn();
}

/**
 * Starts the biometric sign-in once, when a page renders this component, which shows nothing itself. The page has to
 * report the start.
 *
 * @public
 */
export function BiometricPopUp(props: BiometricSignInOptions) {
  useEffect(() => void signInWithBiometrics({ ...props, isReported: true }), []);
  return null;
}
