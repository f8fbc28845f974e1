import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { accountHolderId } from '@/base/store/patient';
import {
  packageDetailsSelector,
  profilePopupDisplaySelector,
  sessionCreators,
} from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { completeProfile } from '@/features/person/shared/completeProfile';
import type { Journey } from '@/server/session/journeys';

const referrerPage = GA_VELMO_HOME.VELMO_CORE_HOMEPAGE;
const getCachedPackage = () => packageDetailsSelector()(store.getState());

function resume(isIncomplete: boolean) {
  const { packageId = '', facilityID } = getCachedPackage()!;
  // Otherwise the app would open the package at each start until it is bought.
  store.dispatch(sessionCreators.setCachedPackageDetails({}));
  navigationRef.navigate('PackageDetails', { packageId, facilityID, referrerPage, profileId: undefined });
  // The profile opens on top of the package's page.
  if (isIncomplete)
    completeProfile({ userId: accountHolderId(store.getState()), referrer_page: referrerPage });
}

/** Opens a health package again, once, if the app had asked the user to sign in before buying it. */
export const packageJourney: Journey = {
  isPending: () =>
    getCachedPackage()?.cachingFlow === true && navigationRef.isReady() && isRoute('PackageDetails'),
  resume: ({ isIncomplete }) => resume(isIncomplete),
};

/** The home screen calls this function. It also opens the package for guests who came back without signing in. */
export function callCachedPackageDetailFlow() {
  if (packageJourney.isPending()) resume(profilePopupDisplaySelector()(store.getState()));
}
