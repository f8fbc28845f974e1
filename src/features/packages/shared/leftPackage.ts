import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/handle';
import {
  packageDetailsSelector,
  profilePopupDisplaySelector,
  sessionCreators,
} from '@/base/store/slices/session';
import type { Journey } from '@/server/session/journeys';
import { completeProfile } from '@/features/person/shared/completeProfile';

const referrerPage = GA_VELMO_HOME.VELMO_CORE_HOMEPAGE;
const left = () => packageDetailsSelector()(store.getState());

function resume(isIncomplete: boolean) {
  const { packageId = '', facilityID } = left()!;
  // Otherwise each start would lead there, until it is bought.
  store.dispatch(sessionCreators.setCachedPackageDetails({}));
  navigationRef.navigate('PackageDetails', { packageId, facilityID, referrerPage, profileId: undefined });
  // The profile opens over the package's page.
  if (isIncomplete)
    completeProfile({ userId: accountHolderId(store.getState()), referrer_page: referrerPage });
}

/** The health package that somebody was about to book when the sign-in came in between. It leads back there once. */
export const packageJourney: Journey = {
  isPending: () => left()?.cachingFlow === true && navigationRef.isReady() && isRoute('PackageDetails'),
  resume: ({ isIncomplete }) => resume(isIncomplete),
};

/** Called by the home: opens the package also for guests who came back without signing in. */
export function callCachedPackageDetailFlow() {
  if (packageJourney.isPending()) resume(profilePopupDisplaySelector()(store.getState()));
}
