import { catchAndLog } from '@/base/analytics/guard';
import { startNewSessionAndUser } from '@/base/analytics/sessionRecording';
import { setUserProprtyFunc } from '@/base/analytics/user';
import { supportedCountryCodes } from '@/base/constants/app';
import { defaultAddresses } from '@/base/constants/markets';
import { AsyncStorageKey, removeItemForKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { customSentryLog } from '@/base/helpers/errorsLog';
import { endSession } from '@/base/store/parts';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { persistor, store } from '@/base/store/store';
import { marketing } from '@/platform/analytics/marketing';
import { cookies } from '@/platform/cookies';
import { imageCache } from '@/platform/images';
import { push } from '@/platform/push';
import { temporaryFiles } from '@/platform/temporaryFiles';
import { clearCache } from '@/server/network/memoryCache';
import { areaOf, getNearestMarket } from './areaOf';
import { endJourneys } from './parkedJourneys';

/** Personal data on the device outside the store. The key of the biometric sign-in stays, for the next sign-in. */
const personalKeys = [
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
    ...personalKeys.map(removeItemForKey),
  ]);

/** Resets the data of this run, but remembers if a restart is necessary. */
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
  // After a change of market the previous address would be in the wrong country.
  const nextAddress = area && getNearestMarket(area.latLong) === market ? area : defaultAddresses[market];
  store.dispatch(endSession());
  for (const type of ['CLEAR_CART_DATA', 'CLEAR_LOGGED_IN_FLAG', 'RESET_LOGGED_IN_DATA'])
    store.dispatch({ type });
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(nextAddress ?? {}));
}

/** Deletes cached pictures, which can show faces, prescriptions and identity cards, and copies of documents. */
function deletePictures() {
  void imageCache.clear().catch(() => {});
  temporaryFiles.clear();
}

/** Deletes the cookies of the website inside the app, which would otherwise still know the user. */
const clearWebsiteData = () => cookies.clearWebsiteData().catch(() => {});

interface ForgetOptions {
  /** After an expired session the same user can continue at the same point. */
  keepsJourneys?: boolean;
  /** The name of the event for crash reporting. */
  sentryLogName?: string;
}

/**
 * Deletes all data of the user from the phone, except for settings such as language and country, and for encrypted data
 * that waits for the user's next sign-in.
 */
export async function forgetUser({ keepsJourneys = false, sentryLogName = '' }: ForgetOptions = {}) {
  const { app, userReducer } = store.getState();
  const { userId } = userReducer.loggedInUser;

  endJourneys(keepsJourneys);
  const sealing = persistor.seal(app.AppReducer.userData.azureID);
  clearUserData();
  clearCache();
  resetRun();
  deletePictures();
  // Otherwise a message such as "Your lab results are ready" would stay on the lock screen.
  push.clear();
  if (userId) {
    void catchAndLog(() => marketing.logout());
    void catchAndLog(() => startNewSessionAndUser(true));
    if (sentryLogName) customSentryLog(sentryLogName, { userId });
    setUserProprtyFunc();
  }
  // If the app is closed now, the next start must not find the old session.
  await Promise.all([clearMultiAsyncStorage(), sealing.then(persistor.flush), clearWebsiteData()]);
}
