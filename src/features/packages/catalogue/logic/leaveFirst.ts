import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { accountHolder } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { completeProfile } from '@/features/person/shared/completeProfile';

/** What somebody was about to buy. */
interface Choice {
  packageId: string;
  /** The clinic on whose page the package was found. */
  facilityID?: string;
}

const referrerPage = 'package detail';

/**
 * Called before a package is bought: sends guests to the sign-in, and others to their profile while it is incomplete. A
 * guest's choice is remembered meanwhile. Returns whether another screen was opened.
 */
export function leaveFirst(choice: Choice) {
  const state = store.getState();
  const holder = accountHolder(state);
  if (!state.userReducer.loggedInUser.userId) {
    store.dispatch(sessionCreators.setCachedPackageDetails({ ...choice, cachingFlow: true }));
    navigationRef.navigate('LoginSSO', { referrerPage });
    return true;
  }
  // Forgets the choice that was remembered for the sign-in: it has been taken up, or replaced by this one.
  store.dispatch(sessionCreators.setCachedPackageDetails({}));
  if (!holder || !isProfileIncomplete({ resource: holder })) return false;
  completeProfile({ userId: holder.id, referrer_page: referrerPage });
  return true;
}
