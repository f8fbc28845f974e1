import { checkUserExist, clearAccessToken, setAccessToken } from '@/server/network/account';
import { updateLocaleData } from '@/server/network/commonService';
import { decodeToken } from '@/server/network/jwt';
import type { ApiError } from '@/server/network/send';
import { SESSION_EXPIRED } from '@/server/network/tokenCheck';
import { getErrorText } from '@/server/network/toasts';
import { toSessionTokens, type TokenData } from '@/server/network/tokenSelectors';
import { sendRequest, isDropped } from '@/server/network/wrapper';
import { persistor, store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators } from '@/base/store/slices/session';
import type { LoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { callCentre } from '@/base/helpers/callCentre';
import { customSentryLog } from '@/base/helpers/errorsLog';
import { delay } from '@/base/helpers/promises';
import { getLocalizedText } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { claimBiometrics } from './biometrics/registration';
import { setCartOperationData, updateLoginTimeStamp } from '@/server/network/featureCommands';
import { eventLoginSuccess } from './loginEvent';
import { forgetUser } from './forgetUser';
import { leaveFormerScreens } from './loginRoute';
import { goOn } from './resume';
import { holderIn, type ProfileEntry } from './profileEntry';
import { userRecordOf } from './userRecord';
import { welcome } from './welcome';
import { updateWindowObject } from './windowValues';

/** What every way of signing in ends with. */
export interface HandOver {
  access_token: string;
  /** The tokens as the login service names them. */
  tokenData: TokenData;
}

interface SignIn {
  id: string;
  mobile: string;
  option: string;
  diallingCode?: string;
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
  await claimBiometrics(id);
  return entry;
}

/** Whoever has just registered may not be in the patient service yet. */
const AGAIN_MS = 2000;

function noRecord() {
  const number = callCentre();
  const words = [
    getLocalizedText('Session.noRecord'),
    number && getLocalizedText('Session.callUs', { number }),
  ];
  return { errorCode: 'NO_RECORD', data: { message: words.filter(Boolean).join(' ') } };
}

/** The profiles of the account, and its own among them. */
async function findHolder(signIn: SignIn, isLast = false) {
  const profiles = await readProfiles(signIn);
  const holder = holderIn(profiles, signIn.mobile);
  if (holder) return { profiles, holder };
  if (isLast) throw noRecord();
  await delay(AGAIN_MS);
  return findHolder(signIn, true);
}

/** Whether nobody else has begun to sign in since, and the session hasn't ended. */
const isStillHere = (id: string) => store.getState().app.AppReducer.userData.azureID === id;

async function openAccount(signIn: SignIn) {
  const { profiles, holder } = await findHolder(signIn);
  const takeUpSealed = await persistor.openSealed(signIn.id);
  if (!isStillHere(signIn.id)) return;
  const user = userRecordOf(holder, profiles, signIn.mobile);
  setUser(user);
  takeUpSealed();

  void eventLoginSuccess(signIn.option, signIn.diallingCode);
  for (const { resource } of profiles) if (resource.id) updateLocaleDataAPI(resource.id);
  customSentryLog(SENTRY_LOG.CLEAR_TOKEN_LOGGEDIN, { userId: user.userId });
  UserManager.getInstance().setLocationUpdateRequiredAfterLogin(true);
  welcome(user, holder);
  await goOn({ user, profiles }, holder);
}

/** Takes back a sign-in that has failed half-way. */
function undo(error: ApiError, id: string) {
  // A later sign-in has taken this one's place, or the session ends on its own road.
  if (isDropped(error) || error?.errorCode === SESSION_EXPIRED || !isStillHere(id)) return;
  if (store.getState().userReducer.loggedInUser.userId) void forgetUser({ keepsJourneys: true });
  else store.dispatch(clearAccessToken());
  showAlert('VelmoApp', getErrorText(error));
}

/**
 * Stores the tokens and opens the account. The promise, which never fails, ends when the session has begun or when it
 * turns out that it can't.
 */
export function completeLogin(
  { access_token, tokenData }: HandOver,
  option = 'manual',
  diallingCode?: string,
) {
  const { sub: id = '', mobile_number: mobile = '' } = decodeToken(access_token);
  const { app, userReducer } = store.getState();
  // A link can lead somebody into a sign-in while another person is still signed in.
  if (userReducer.loggedInUser.userId && app.AppReducer.userData.azureID !== id) {
    void forgetUser();
    leaveFormerScreens();
  }
  store.dispatch(setAccessToken(toSessionTokens(tokenData)));
  store.dispatch(sessionCreators.setUserAzureID(id));
  store.dispatch(sessionCreators.setLoginStatus({ loginStatus: true }));
  store.dispatch(updateLoginTimeStamp());
  return openAccount({ id, mobile, option, diallingCode })
    .catch(error => undo(error, id))
    .finally(() => store.dispatch(setCartOperationData({ add_to_cart_count: 0, update_to_cart_count: 0 })));
}

/**
 * The end of every way of signing in. `diallingCode` is that of the login screen, for the event that reports the
 * sign-in; `option` says how somebody signed in.
 */
export const usePostLogin = (diallingCode?: string) => ({
  onLogin: (handOver: HandOver, option?: string) => completeLogin(handOver, option, diallingCode),
});
