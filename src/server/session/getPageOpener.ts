import { isRoute, navigationRef } from '@/base/navigation/ref';
import { restoreValues } from '@/base/navigation/useRestorableState';
import { UserManager } from '@/base/store/singletons/userManager';
import type { DeliveryAddress } from '@/base/store/slices/preferences/places';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { setDeliveryZone } from '@/server/links/guest';
import { setNextBookingPatient, setActivePatient } from './family';
import { fromPageText } from './pageText';
import type { ProfileEntry } from './profileEntry';
import { getMarketAndVersion, type SavedScreens, type SavedPage } from './savedPage';

/** Restores the delivery address, so that the app doesn't ask for the phone's location. */
function restoreAddress(address: DeliveryAddress) {
  const manager = UserManager.getInstance();
  manager.setLocationUpdateRequiredAfterLogin(false);
  manager.setLocationUpdateRequiredAfterLogout(false);
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  const [lat = '', long = ''] = address.latLong!.split(',');
  setDeliveryZone({ lat, long }).catch(() => {
    // Without a zone the app uses the one of the market.
  });
}

/**
 * Returns a function that opens the page again; undefined if the country, the app version or the family has changed.
 */
export function getPageOpener(
  { madeIn, patientId, bookingFor, address, left }: SavedPage,
  profiles: ProfileEntry[],
) {
  const findFamilyMember = (id?: string) => profiles.find(({ resource }) => resource.id === id)?.resource;
  const patient = findFamilyMember(patientId);
  const nextBookingPatient = findFamilyMember(bookingFor);
  const { screens, kept } = fromPageText(left) as SavedScreens;
  if (madeIn !== getMarketAndVersion() || !patient || !screens.routes.every(({ name }) => isRoute(name)))
    return undefined;
  return () => {
    setActivePatient(patient);
    if (nextBookingPatient) setNextBookingPatient(nextBookingPatient);
    if (address.latLong) restoreAddress(address);
    restoreValues(kept);
    navigationRef.reset(screens);
  };
}
