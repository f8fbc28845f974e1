import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { selectAppUserDataReducer } from '@/base/store/slices/session';
import type { Journey } from '@/server/session/journeys';

const { VELMO_CORE_HOMEPAGE } = GA_VELMO_HOME;
const session = () => selectAppUserDataReducer(store.getState());

let opened: unknown;

function resume(isIncomplete: boolean) {
  const { packageDetails, slotDetails } = session();
  if (isIncomplete) {
    // The booking goes on from the completed profile, so it stays pending.
    const { primaryUserId: userId } = store.getState().userReducer.loggedInUser;
    const params = { userId, id: slotDetails?.doctorId, referrer_page: VELMO_CORE_HOMEPAGE };
    navigationRef.navigate('VelmoHealthProfile', params);
  } else {
    opened = packageDetails;
    const { packageId = '' } = packageDetails!;
    navigationRef.navigate('PackageDetails', { packageId, referrerPage: VELMO_CORE_HOMEPAGE });
  }
}

/** The health package that somebody was about to book when the sign-in came in between. It leads back there once. */
export const packageJourney: Journey = {
  isPending() {
    const { packageDetails } = session();
    const canGoOn = navigationRef.isReady() && isRoute('PackageDetails');
    return packageDetails?.cachingFlow === true && packageDetails !== opened && canGoOn;
  },
  resume: ({ isIncomplete }) => resume(isIncomplete),
};

/** At home it goes on too: for guests who didn't sign in, and for whoever has completed the profile. */
export function callCachedPackageDetailFlow() {
  if (packageJourney.isPending()) resume(session().shouldDisplayPatientProfileDialog);
}
