/*
 * Turns a sign-in into a signed-in session: the server is asked for the profiles, the primary one
 * becomes the user in the store, and the person is led back to an interrupted journey or to the
 * home. The user is stored before the sign-in is reported or a screen opens, so whatever runs
 * later finds it there. Locale updates and the welcome are started without being waited for, while
 * the profile check that can hold up a journey has a time limit.
 */
import { checkUserExist, clearAccessToken, setAccessToken } from '@/App/network/account';
import { updateLocaleData } from '@/App/network/commonService';
import { decodeToken } from '@/App/network/jwt';
import { SESSION_EXPIRED } from '@/App/network/tokenCheck';
import { toSessionTokens } from '@/App/network/tokenSelectors';
import { ask, isDropped } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { UserManager } from '@/App/store/singletons/userManager';
import { sessionCreators } from '@/App/store/slices/session';
import { emptyLoggedInUser, type LoggedInUser } from '@/App/store/slices/user';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { SENTRY_LOG } from '@/common/constants/crashReports';
import { AsyncStorageKey, saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { handleErrorMessage } from '@/common/helpers/errors';
import { customSentryLog } from '@/common/helpers/errorsLog';
import { showAlert } from '@/platform/alerts';
import { claimBiometrics } from './biometrics/registration';
import { getPatientProfile, setCartOperationData, updateLoginTimeStamp } from './featureCommands';
import { pendingJourney, type Login } from './journeys';
import { eventLoginSuccess } from './loginEvent';
import { leaveLogin, openHome } from './loginRoute';
import { takeUpJourneys } from './parkedJourneys';
import { isPrimary, needsCompleting, userRecordOf, type ProfileEntry } from './userRecord';
import { welcome } from './welcome';
import { updateWindowObject } from './windowValues';
import { PATIENCE_MS, within } from './within';

/** What every way of signing in ends with. */
export interface HandOver {
  access_token: string;
  /** The tokens as the login service names them. */
  tokenData: Record<string, any>;
}

const setPatientProfileDialog = (isDue: boolean) =>
  void store.dispatch(sessionCreators.setPatientProfileDialog(isDue));

function setUser(user: LoggedInUser) {
  store.dispatch(userPreferencesCreators.setLoggedInUserData(user));
  UserManager.getInstance().setUserID(user.userId);
  // Without an id this stores the same 'guest' that `forgetUser` writes at a logout.
  void saveValueToAsyncStorage(AsyncStorageKey.appUserId, user.userId || 'guest');
  void updateWindowObject();
}

function updateLocaleDataAPI(userId: string) {
  const { storedLanguageCode: languageCode, storedCountryCode: countryCode } = store.getState().userReducer;
  const requestParams = { userId, data: { languageCode, countryCode } };
  ask(updateLocaleData, { requestParams }).catch(() => console.log('Error while updating language code'));
}

/** Whether the profile still needs completing, once the hospitals have been asked too. */
async function callPatientProfileApi(userId: string) {
  const params = { _query: 'checkPatientInHis', userId };
  try {
    const { entry } = await within(PATIENCE_MS, ask(getPatientProfile, { params }));
    // An empty answer counts as incomplete, and so does a failure or a timeout below. `goOn` asks
    // only when the holder's own profile needed completing, so without better news that finding
    // stands.
    return entry?.length ? needsCompleting(entry[0]) : true;
  } catch {
    return true;
  }
}

/** On to where the guest was before the sign-in, or home. */
async function goOn(login: Omit<Login, 'isIncomplete'>, holder: ProfileEntry) {
  // A complete holder causes no request and switches the dialog off at once. Otherwise the dialog
  // follows the answer, whenever it comes. The promise can be left alone because
  // `callPatientProfileApi` turns its failures into true.
  const profileCheck = needsCompleting(holder) ? callPatientProfileApi(login.user.userId) : undefined;
  if (profileCheck) void profileCheck.then(setPatientProfileDialog);
  else setPatientProfileDialog(false);

  const journey = pendingJourney();
  // What a journey opens depends on the profile; the home doesn't.
  const isIncomplete = Boolean(journey && (await profileCheck));
  store.dispatch(sessionCreators.setLoggedInUser({ isLoggedinUser: true }));
  store.dispatch(sessionCreators.setGuestUser({ isGuestUser: false }));
  leaveLogin();
  // Starting from a resolved promise makes a `resume` that throws at once end in the same `catch`
  // as one that rejects. A false result, a failure or no journey at all leads to the home, so
  // nobody is left without a screen after `leaveLogin`.
  const isOpen =
    journey &&
    (await Promise.resolve({ ...login, isIncomplete })
      .then(journey.resume)
      .catch(() => false));
  if (!isOpen) openHome();
}

async function checkUserExistAPI(id: string, mobile: string, report: () => void) {
  const isCheckoutCall = store.getState().userReducer.myCartRedirectionPage.page === 'MyCart';
  // A leading "+" would otherwise read as a space in a query: "+971" becomes "%2B971".
  const params = { id, mobile: encodeURIComponent(mobile), isCheckoutCall };
  const { entry: profiles = [] }: { entry?: ProfileEntry[] } = await ask(checkUserExist, { params });
  // With no profiles nothing is stored, reported or opened.
  if (!profiles.length) return;

  const holder = profiles.find(isPrimary);
  const user = holder && userRecordOf(holder, profiles, mobile);
  // Without a primary profile `user` stays undefined: the report and the locale updates still run,
  // then the function ends before the welcome and the navigation.
  if (user) setUser(user);
  report();
  for (const { resource } of profiles) if (resource.id) updateLocaleDataAPI(resource.id);
  if (!user) return;
  customSentryLog(SENTRY_LOG.CLEAR_TOKEN_LOGGEDIN, { userId: user.userId });
  UserManager.getInstance().setLocationUpdateRequiredAfterLogin(true);
  welcome(user, holder);
  await goOn({ user, profiles }, holder);
}
