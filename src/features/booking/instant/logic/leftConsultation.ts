import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { dodDetailsSelector, sessionCreators } from '@/base/store/slices/session';
import type { Journey } from '@/server/session/journeys';

const keep = (details: { isFromDod?: boolean }) =>
  void store.dispatch(sessionCreators.setDodAppointmentDetails(details));

/** A guest signs in before they see a doctor. */
export const leaveConsultation = () => keep({ isFromDod: true });
export const forgetConsultation = () => keep({});

/** After the sign-in a guest is back at the doctor who is free then. */
export const consultationJourney: Journey = {
  isPending: () => !!dodDetailsSelector()(store.getState())?.isFromDod,
  resume() {
    forgetConsultation();
    navigationRef.navigate('InstantGP', {});
  },
};
