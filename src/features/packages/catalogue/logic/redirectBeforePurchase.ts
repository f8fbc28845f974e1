import { navigationRef } from '@/base/navigation/ref';
import { accountHolder } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { completeProfile } from '@/features/person/shared/completeProfile';
import { isProfileIncomplete } from '@/server/session/profileEntry';

/** The package that the user wants to buy. */
interface SelectedPackage {
  packageId: string;
  /** The clinic on whose page the package was found. */
  facilityID?: string;
}

const referrerPage = 'package detail';

/**
 * Call this before the user buys a package. Guests are sent to the sign-in, and their choice is stored meanwhile. Users
 * with an incomplete profile are sent to it. Returns whether another screen was opened.
 */
export function redirectBeforePurchase(selectedPackage: SelectedPackage) {
  const state = store.getState();
  const holder = accountHolder(state);
  if (!state.userReducer.loggedInUser.userId) {
    store.dispatch(sessionCreators.setCachedPackageDetails({ ...selectedPackage, cachingFlow: true }));
    navigationRef.navigate('LoginSSO', { referrerPage });
    return true;
  }
  // Forget the choice that was stored for the sign-in: the user has continued with it, or chosen another package.
  store.dispatch(sessionCreators.setCachedPackageDetails({}));
  if (!holder || !isProfileIncomplete({ resource: holder })) return false;
  completeProfile({ userId: holder.id, referrer_page: referrerPage });
  return true;
}
