import { navigationRef } from '@/base/navigation/ref';
import { dodDetailsSelector, sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import type { Journey } from '@/server/session/journeys';

const storeDetails = (details: { isFromDod?: boolean }) =>
  void store.dispatch(sessionCreators.setDodAppointmentDetails(details));

/** Stores before the sign-in that a guest wants an instant visit. */
export const pauseConsultation = () => storeDetails({ isFromDod: true });
export const forgetPausedConsultation = () => storeDetails({});

/** After the sign-in, opens the instant visit again, with the doctor who is free then. */
export const consultationJourney: Journey = {
  isPending: () => !!dodDetailsSelector()(store.getState())?.isFromDod,
  resume() {
    forgetPausedConsultation();
    navigationRef.navigate('InstantGP', { profileId: undefined });
  },
};
