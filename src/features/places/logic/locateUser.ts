import { ALERT_NATIVE } from '@/base/constants/app';
import { UserManager } from '@/base/store/singletons/userManager';
import { openDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { askForNotificationsOnce } from '@/features/person/shared/notifications';
import { permissions } from '@/platform/permissions';
import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { getLocationPermission } from '../shared/position';
import { fetchUserCurrentLocation, getDevicePosition } from './findAddress';
import { showHint } from './locationHints';

const manager = UserManager.getInstance();
const preferences = () => store.getState().userReducer;
const setSearchDue = (isSearchDue: boolean) =>
  store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(isSearchDue));

/** True when the app starts, and after signing in or out, as soon as there is a token. */
const isLocationSearchDue = () =>
  !!tokenRecordOf(store.getState()).token &&
  (preferences().isLocationPermissionRequired ||
    manager.getLocationUpdateRequiredAfterLogin() ||
    manager.getLocationUpdateRequiredAfterLogout());

let isBackFromSettings = false;

/** When the user returns from the settings, the app looks for the position again. */
export function openLocationSettings() {
  isBackFromSettings = true;
  setSearchDue(true);
  void permissions.openSettings();
}

/** The phone no longer asks for the permission, so the app explains this, once after each start. */
function explainBlockedPermission() {
  if (isBackFromSettings) {
    isBackFromSettings = false;
    return showHint('positionIsOff');
  }
  // If the session ends meanwhile, this flag makes the app close the dialog.
  manager.setBottomModalState(true);
  if (!manager.getBottomModalStateForOneSession()) {
    manager.setBottomModalStateForOneSession(true);
    store.dispatch(
      openDialog({
        type: ALERT_NATIVE,
        title: getLocalizedText('EpharmacyAddress.locationPermissionRequired'),
        message: getLocalizedText('EpharmacyAddress.locationPermissionSetting'),
        rejectBtnText: getLocalizedText('EpharmacyHome.cancelBtnTitle'),
        acceptBtnText: getLocalizedText('EpharmacyAddress.settings'),
        onAcceptClick: openLocationSettings,
      }),
    );
  }
}

/** Asks for the permission if the position isn't known. If the user chooses an address meanwhile, it stays. */
async function askForPosition() {
  const { epharmacyUserAddress } = preferences();
  try {
    await getLocationPermission();
  } catch (error) {
    if ((error as Error).message === 'PERMISSION_BLOCKED') explainBlockedPermission();
    return;
  }
  const devicePosition = await getDevicePosition();
  if (devicePosition && preferences().epharmacyUserAddress === epharmacyUserAddress)
    await fetchUserCurrentLocation(Promise.resolve(devicePosition));
}

/** Finds the user's position and the delivery address, if the app is due to look for them. Never fails. */
export async function locateUser() {
  if (!isLocationSearchDue()) return;
  setSearchDue(false);
  manager.setLocationUpdateRequiredAfterLogin(false);
  manager.setLocationUpdateRequiredAfterLogout(false);
  try {
    if (!(await fetchUserCurrentLocation())) await askForPosition();
  } catch {
    // Try again when the screen is next visible.
    setSearchDue(true);
  }
  await askForNotificationsOnce();
}
