import { SENTRY_LOG } from '@/base/constants/crashReports';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { customSentryLog } from '@/base/helpers/errorsLog';
import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { delay } from '@/base/helpers/promises';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators } from '@/base/store/slices/session';
import type { LoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { persistor, store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { checkUserExist, clearAccessToken, setAccessToken } from '@/server/network/account';
import { updateLocaleData } from '@/server/network/commonService';
import { setCartOperationData, updateLoginTimeStamp } from '@/server/network/featureCommands';
import { decodeToken } from '@/server/network/jwt';
import type { ApiError } from '@/server/network/send';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { getErrorText } from '@/server/network/toasts';
import { SESSION_EXPIRED } from '@/server/network/tokenCheck';
import { toSessionTokens, type TokenData } from '@/server/network/tokenSelectors';
import { forgetOtherUsersBiometrics } from './biometrics/registration';
import { continueAfterSignIn } from './continueAfterSignIn';
import { forgetUser } from './forgetUser';
import { eventLoginSuccess } from './loginEvent';
import { closePreviousScreens } from './loginRoute';
import { findAccountHolder, type ProfileEntry } from './profileEntry';
import { startSignInTasks } from './startSignInTasks';
import { createLoggedInUser } from './userRecord';
import { updateWindowObject } from './windowValues';

/** The result of every kind of sign-in. */
export interface LoginResult {
  access_token: string;
  /** The tokens under the names that the login service uses. */
  tokenData: TokenData;
}

interface SignIn {
  id: string;
  mobile: string;
  option: string;
  callingCode?: string;
}

function setUser(user: LoggedInUser) {
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  UserManager.getInstance().setUserID(user.userId);
  void saveValueToAsyncStorage(AsyncStorageKey.appUserId, user.userId);
  void updateWindowObject();
}

function updateLocaleDataAPI(userId: string) {
  const { storedLanguageCode: languageCode, storedCountryCode: countryCode } = store.getState().userReducer;
  const params = { userId, data: { languageCode, countryCode } };
  sendRequest(updateLocaleData, { params }).catch(() => console.log('Error while updating language code'));
}

async function readProfiles({ id, mobile }: SignIn): Promise<ProfileEntry[]> {
  const isCheckoutCall = store.getState().userReducer.myCartRedirectionPage.page === 'MyCart';
  const params = { id, mobile: encodeURIComponent(mobile), isCheckoutCall };
  const { entry } = await sendRequest(checkUserExist, { params });
  if (!entry?.length) return [];
  await forgetOtherUsersBiometrics(id);
  return entry;
}

/** After a registration it can take a moment until the patient service knows the user. */
const RETRY_MS = 2000;

function createNoRecordError() {
  const number = getCallCentreNumber();
  const sentences = [
    getLocalizedText('Session.noRecord'),
    number && getLocalizedText('Session.callUs', { number }),
  ];
  return { errorCode: 'NO_RECORD', data: { message: sentences.filter(Boolean).join(' ') } };
}

/** Loads the profiles of the account, and finds the account holder's profile. */
async function findHolder(signIn: SignIn, isLast = false) {
  const profiles = await readProfiles(signIn);
  const holder = findAccountHolder(profiles, signIn.mobile);
  if (holder) return { profiles, holder };
  if (isLast) throw createNoRecordError();
  await delay(RETRY_MS);
  return findHolder(signIn, true);
}

/** Whether this sign-in is still the current one: no other one has started, and the session hasn't ended. */
const isSameSignIn = (id: string) => store.getState().app.AppReducer.userData.azureID === id;

async function openAccount(signIn: SignIn) {
  const { profiles, holder } = await findHolder(signIn);
  const restoreSealedData = await persistor.openSealed(signIn.id);
  if (!isSameSignIn(signIn.id)) return;
  const user = createLoggedInUser(holder, profiles, signIn.mobile);
  setUser(user);
  restoreSealedData();

  void eventLoginSuccess(signIn.option, signIn.callingCode);
  for (const { resource } of profiles) if (resource.id) updateLocaleDataAPI(resource.id);
  customSentryLog(SENTRY_LOG.CLEAR_TOKEN_LOGGEDIN, { userId: user.userId });
  UserManager.getInstance().setLocationUpdateRequiredAfterLogin(true);
  startSignInTasks(user, holder);
  await continueAfterSignIn({ user, profiles }, holder);
}

/** Signs the user out again, after a sign-in has failed half-way. */
function undoLogin(error: ApiError, id: string) {
  // A later sign-in has replaced this one, or the expired session ends by itself.
  if (isDropped(error) || error?.errorCode === SESSION_EXPIRED || !isSameSignIn(id)) return;
  if (store.getState().userReducer.loggedInUser.userId) void forgetUser({ keepsJourneys: true });
  else store.dispatch(clearAccessToken());
  showAlert('VelmoApp', getErrorText(error));
}

/**
 * Stores the tokens and opens the account. The promise never rejects. It resolves when the session has started, or when
 * the sign-in has failed.
 */
export function completeLogin(
  { access_token, tokenData }: LoginResult,
  option = 'manual',
  callingCode?: string,
) {
  const { sub: id = '', mobile_number: mobile = '' } = decodeToken(access_token);
  const { app, userReducer } = store.getState();
  // A link can open the sign-in while another user is still signed in.
  if (userReducer.loggedInUser.userId && app.AppReducer.userData.azureID !== id) {
    void forgetUser();
    closePreviousScreens();
  }
  store.dispatch(setAccessToken(toSessionTokens(tokenData)));
  store.dispatch(sessionCreators.setUserAzureID(id));
  store.dispatch(sessionCreators.setLoginStatus({ loginStatus: true }));
  store.dispatch(updateLoginTimeStamp());
  return openAccount({ id, mobile, option, callingCode })
    .catch(error => undoLogin(error, id))
    .finally(() => store.dispatch(setCartOperationData({ add_to_cart_count: 0, update_to_cart_count: 0 })));
}

/**
 * Every kind of sign-in ends with `onLogin`. `callingCode` is the one of the login screen, and `option` is the kind of
 * the sign-in. Both are only for the analytics event.
 */
export const usePostLogin = (callingCode?: string) => ({
  onLogin: (result: LoginResult, option?: string) => completeLogin(result, option, callingCode),
});
