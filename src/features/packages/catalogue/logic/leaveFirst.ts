import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { accountHolder } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { needsCompleting } from '@/server/session/profileEntry';
import { completeProfile } from '@/features/person/shared/completeProfile';

/** What somebody was about to buy. */
interface Choice {
  packageId: string;
  /** The house at which they have found it. */
  facilityID?: string;
}

const referrerPage = 'package detail';

/**
 * Before somebody buys a package, it has to be known who they are: guests sign in, and others complete their profile.
 * What a guest has chosen waits meanwhile. Says whether they had to leave.
 */
export function leaveFirst(choice: Choice) {
  const state = store.getState();
  const holder = accountHolder(state);
  if (!state.userReducer.loggedInUser.userId) {
    store.dispatch(sessionCreators.setCachedPackageDetails({ ...choice, cachingFlow: true }));
    navigationRef.navigate('LoginSSO', { referrerPage });
    return true;
  }
  // Whatever waited for its buyer is over now, this package or another one.
  store.dispatch(sessionCreators.setCachedPackageDetails({}));
  if (!holder || !needsCompleting({ resource: holder })) return false;
  completeProfile({ userId: holder.id, referrer_page: referrerPage });
  return true;
}
