import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { dodDetailsSelector, sessionCreators } from '@/base/store/slices/session';
import type { Journey } from '@/server/session/journeys';

const keep = (details: { isFromDod?: boolean }) =>
  void store.dispatch(sessionCreators.setDodAppointmentDetails(details));

/** Remembers before the sign-in that a guest wanted an instant visit. */
export const leaveConsultation = () => keep({ isFromDod: true });
export const forgetConsultation = () => keep({});

/** After the sign-in, opens the instant visit again, with the doctor who is free then. */
export const consultationJourney: Journey = {
  isPending: () => !!dodDetailsSelector()(store.getState())?.isFromDod,
  resume() {
    forgetConsultation();
    navigationRef.navigate('InstantGP', { profileId: undefined });
  },
};
