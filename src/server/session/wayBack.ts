import { isRoute, navigationRef } from '@/base/navigation/ref';
import { restoreValues } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import type { DeliveryAddress } from '@/base/store/slices/preferences/places';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { findZone } from '@/server/links/guest';
import { setNextBookingPatient, setActivePatient } from './family';
import { madeHere, type Left, type LeftPage } from './leftPage';
import { fromLeftText } from './leftText';
import type { ProfileEntry } from './profileEntry';

/** Uses the former address again, in place of asking the phone where it is. */
function sendThingsTo(address: DeliveryAddress) {
  const manager = UserManager.getInstance();
  manager.setLocationUpdateRequiredAfterLogin(false);
  manager.setLocationUpdateRequiredAfterLogout(false);
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  const [lat = '', long = ''] = address.latLong!.split(',');
  findZone({ lat, long }).catch(() => {
    // Until a zone is known, the market's own serves.
  });
}

/** Returns what opens the page again. Nothing when the country, the version or the family has changed since. */
export function wayBackTo(
  { madeIn, patientId, bookingFor, address, left }: LeftPage,
  profiles: ProfileEntry[],
) {
  const memberCalled = (id?: string) => profiles.find(({ resource }) => resource.id === id)?.resource;
  const patient = memberCalled(patientId);
  const next = memberCalled(bookingFor);
  const { screens, kept } = fromLeftText(left) as Left;
  if (madeIn !== madeHere() || !patient || !screens.routes.every(({ name }) => isRoute(name)))
    return undefined;
  return () => {
    setActivePatient(patient);
    if (next) setNextBookingPatient(next);
    if (address.latLong) sendThingsTo(address);
    restoreValues(kept);
    navigationRef.reset(screens);
  };
}
