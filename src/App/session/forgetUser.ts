import { Image } from 'expo-image';
import { clearCache } from '@/App/network/memoryCache';
import { endSession } from '@/App/store/parts';
import { persistor, store } from '@/App/store/handle';
import { processValues } from '@/App/store/singletons/processValues';
import { UserManager } from '@/App/store/singletons/userManager';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { guarded } from '@/common/analytics/guard';
import { startNewSessionAndUser } from '@/common/analytics/sessionRecording';
import { setUserProprtyFunc } from '@/common/analytics/user';
import { supportedCountryCodes } from '@/common/constants/app';
import { defaultAddresses } from '@/common/constants/markets';
import { AsyncStorageKey, removeItemForKey, saveValueToAsyncStorage } from '@/common/helpers/deviceStorage';
import { customSentryLog } from '@/common/helpers/errorsLog';
import { marketing } from '@/platform/analytics/marketing';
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

/** The run begins anew, but a restart that was asked for is still due. */
function resetRun() {
  const manager = UserManager.getInstance();
  const isRestartDue = manager.getRNRestart();
  manager.resetInstance();
  manager.setRNRestart(isRestartDue);
  manager.setLocationUpdateRequiredAfterLogout(true);
}

function clearStore() {
  const country = store.getState().userReducer.storedCountryCode || supportedCountryCodes.AE;
  store.dispatch(endSession());
  for (const type of ['CLEAR_CART_DATA', 'CLEAR_LOGGED_IN_FLAG', 'RESET_LOGGED_IN_DATA'])
    store.dispatch({ type });
  // Not the patient's home, but where a phone without a patient looks for its pharmacy.
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(defaultAddresses[country] ?? {}));
}

/** Pictures lie on the device as they came: faces, prescriptions, identity cards. */
const forgetPictures = () =>
  void Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]).catch(() => {});

interface Leaving {
  /** After an expired session the same person may go on where it ended. */
  keepsJourneys?: boolean;
  /** Under this name crash reporting hears of it. */
  sentryLogName?: string;
}

/** Leaves the phone as if the patient had never used it, save for language, country and the like. */
export async function forgetUser({ keepsJourneys = false, sentryLogName = '' }: Leaving = {}) {
  const { app, userReducer } = store.getState();
  const { userId } = userReducer.loggedInUser;

  endJourneys(keepsJourneys ? app.AppReducer.userData.azureID : '');
  processValues.userId = '';
  clearStore();
  clearCache();
  resetRun();
  forgetPictures();
  if (userId) {
    void guarded(() => marketing.logout());
    void guarded(() => startNewSessionAndUser(true));
    if (sentryLogName) customSentryLog(sentryLogName, { userId });
    setUserProprtyFunc();
  }
  // Whoever closes the application now must not find the former session in it the next time.
  await Promise.all([clearMultiAsyncStorage(), persistor.flush()]);
}
