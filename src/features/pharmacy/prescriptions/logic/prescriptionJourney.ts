import { isRoute, navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import type { Journey } from '@/server/session/journeys';

const PAGE = 'PrescriptionErx';
const getRedirection = () => store.getState().userReducer.uploadErx;
const { setGAInitiationSource, setPrescriptionErxRedirection } = userPreferencesCreators;

/** Remembers that a guest wants to continue with a prescription after the sign-in. */
export function continueAfterSignIn(isFromUploadHomecare: boolean) {
  store.dispatch(setPrescriptionErxRedirection({ page: PAGE, isFromUploadHomecare }));
  // Without this, reports would attribute the sign-in to the page that led to an earlier one.
  if (!isFromUploadHomecare) store.dispatch(setGAInitiationSource({ initiationSource: '' }));
}

/** Reopens the prescription's page once, for a user who had to sign in before sending the prescription. */
export const prescriptionJourney: Journey = {
  isPending: () => getRedirection().page === PAGE && navigationRef.isReady() && isRoute(PAGE),
  resume() {
    const { isFromUploadHomecare } = getRedirection();
    store.dispatch(setPrescriptionErxRedirection({}));
    if (navigationRef.getCurrentRoute()?.name !== PAGE)
      navigationRef.navigate(PAGE, { isFromUploadHomecare });
  },
};
