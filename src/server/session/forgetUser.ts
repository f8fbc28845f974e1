import { clearCache } from '@/server/network/memoryCache';
import { endSession } from '@/base/store/parts';
import { persistor, store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { catchAndLog } from '@/base/analytics/guard';
import { startNewSessionAndUser } from '@/base/analytics/sessionRecording';
import { setUserProprtyFunc } from '@/base/analytics/user';
import { supportedCountryCodes } from '@/base/constants/app';
import { defaultAddresses } from '@/base/constants/markets';
import { AsyncStorageKey, removeItemForKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { customSentryLog } from '@/base/helpers/errorsLog';
import { marketing } from '@/platform/analytics/marketing';
import { cookies } from '@/platform/cookies';
import { pictureStore } from '@/platform/images';
import { push } from '@/platform/push';
import { temporaryFiles } from '@/platform/temporaryFiles';
import { areaOf, marketNear } from './areaOf';
import { endJourneys } from './parkedJourneys';

/** What the device keeps of a person beside the store. The key of the biometric sign-in stays: signing in is its use. */
const personal = [
  AsyncStorageKey.tokenType,
  AsyncStorageKey.accessToken,
  AsyncStorageKey.refreshToken,
  AsyncStorageKey.idToken,
  AsyncStorageKey.expiresOn,
  AsyncStorageKey.loginType,
  AsyncStorageKey.securePointsData,
  AsyncStorageKey.currentUserVelmoId,
  AsyncStorageKey.showDashboardPopup,
];

const clearMultiAsyncStorage = () =>
  Promise.all([
    saveValueToAsyncStorage(AsyncStorageKey.dismissBanner, 'null'),
    saveValueToAsyncStorage('notifyMsgViewed', 'false'),
    saveValueToAsyncStorage(AsyncStorageKey.appUserId, 'guest'),
    ...personal.map(removeItemForKey),
  ]);

/** Resets all that is known of this run, except that a restart is due. */
function resetRun() {
  const manager = UserManager.getInstance();
  const isRestartDue = manager.getRNRestart();
  manager.resetInstance();
  manager.setRNRestart(isRestartDue);
  manager.setLocationUpdateRequiredAfterLogout(true);
}

function clearUserData() {
  processValues.userId = '';
  const { storedCountryCode, epharmacyUserAddress } = store.getState().userReducer;
  const market = storedCountryCode || supportedCountryCodes.AE;
  const area = areaOf(epharmacyUserAddress);
  // After a change of market the former address would be abroad.
  const place = area && marketNear(area.latLong) === market ? area : defaultAddresses[market];
  store.dispatch(endSession());
  for (const type of ['CLEAR_CART_DATA', 'CLEAR_LOGGED_IN_FLAG', 'RESET_LOGGED_IN_DATA'])
    store.dispatch({ type });
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(place ?? {}));
}

/** Pictures lie on the device as they came: faces, prescriptions, identity cards. So do copies of documents. */
function forgetPictures() {
  void pictureStore.clear().catch(() => {});
  temporaryFiles.clear();
}

/** Otherwise the website inside the application would still know the person. */
const forgetWebsite = () => cookies.clearPages().catch(() => {});

interface Leaving {
  /** After an expired session the same person may go on where it ended. */
  keepsJourneys?: boolean;
  /** Under this name crash reporting hears of it. */
  sentryLogName?: string;
}

/**
 * Leaves the phone as if the patient had never used it, save for language, country and the like, and for what waits
 * sealed for their next sign-in.
 */
export async function forgetUser({ keepsJourneys = false, sentryLogName = '' }: Leaving = {}) {
  const { app, userReducer } = store.getState();
  const { userId } = userReducer.loggedInUser;

  endJourneys(keepsJourneys);
  const sealed = persistor.seal(app.AppReducer.userData.azureID);
  clearUserData();
  clearCache();
  resetRun();
  forgetPictures();
  // "Your lab results are ready" would still stand on the lock screen.
  push.clear();
  if (userId) {
    void catchAndLog(() => marketing.logout());
    void catchAndLog(() => startNewSessionAndUser(true));
    if (sentryLogName) customSentryLog(sentryLogName, { userId });
    setUserProprtyFunc();
  }
  // Whoever closes the application now must not find the former session in it the next time.
  await Promise.all([clearMultiAsyncStorage(), sealed.then(persistor.flush), forgetWebsite()]);
}
