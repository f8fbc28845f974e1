import { tokenRecordOf } from '@/server/network/tokenSelectors';
import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { UserManager } from '@/base/store/singletons/userManager';
import { ALERT_NATIVE } from '@/base/constants/app';
import { getLocalizedText } from '@/base/texts/text';
import { permissions } from '@/platform/permissions';
import { askForNotificationsOnce } from '@/features/person/shared/notifications';
import { getLocationPermission } from '../shared/position';
import { fetchUserCurrentLocation, whereDeviceIs } from './findAddress';
import { showHint } from './locationHints';

const manager = UserManager.getInstance();
const preferences = () => store.getState().userReducer;
const setDue = (isDue: boolean) =>
  store.dispatch(userPreferencesCreators.setIsLocationPermissionRequired(isDue));

/** True at the start of a run and after signing in or out, once there is a token. */
const isDue = () =>
  !!tokenRecordOf(store.getState()).token &&
  (preferences().isLocationPermissionRequired ||
    manager.getLocationUpdateRequiredAfterLogin() ||
    manager.getLocationUpdateRequiredAfterLogout());

let isBackFromSettings = false;

/** After the settings the position is asked for again. */
export function openLocationSettings() {
  isBackFromSettings = true;
  setDue(true);
  void permissions.openSettings();
}

/** The phone doesn't ask for the permission any more, so the application explains it, once in a run. */
function tellBlocked() {
  if (isBackFromSettings) {
    isBackFromSettings = false;
    return showHint('positionIsOff');
  }
  // If the session ends meanwhile, what is open is asked to close.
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

/** Asks for the position where it isn't known yet. Meanwhile the person may have chosen an address, which stays. */
async function askWhere() {
  const { epharmacyUserAddress } = preferences();
  try {
    await getLocationPermission();
  } catch (error) {
    if ((error as Error).message === 'PERMISSION_BLOCKED') tellBlocked();
    return;
  }
  const here = await whereDeviceIs();
  if (here && preferences().epharmacyUserAddress === epharmacyUserAddress)
    await fetchUserCurrentLocation(Promise.resolve(here));
}

/** Where the person is, and so where things go. It is found out when that is due, and never fails. */
export async function findPerson() {
  if (!isDue()) return;
  setDue(false);
  manager.setLocationUpdateRequiredAfterLogin(false);
  manager.setLocationUpdateRequiredAfterLogout(false);
  try {
    if (!(await fetchUserCurrentLocation())) await askWhere();
  } catch {
    // Without an answer the next look at the screen tries again.
    setDue(true);
  }
  await askForNotificationsOnce();
}
