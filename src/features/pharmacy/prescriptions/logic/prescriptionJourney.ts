import { isRoute, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { Journey } from '@/server/session/journeys';

const PAGE = 'PrescriptionErx';
const marker = () => store.getState().userReducer.uploadErx;
const { setGAInitiationSource, setPrescriptionErxRedirection } = userPreferencesCreators;

/** A guest goes on with a prescription after the sign-in. */
export function waitForSignIn(isFromUploadHomecare: boolean) {
  store.dispatch(setPrescriptionErxRedirection({ page: PAGE, isFromUploadHomecare }));
  // Otherwise this sign-in would be attributed to the page that led to an earlier one.
  if (!isFromUploadHomecare) store.dispatch(setGAInitiationSource({ initiationSource: '' }));
}

/** A prescription that somebody was about to send when the sign-in came in between. It goes on where it was, once. */
export const prescriptionJourney: Journey = {
  isPending: () => marker().page === PAGE && navigationRef.isReady() && isRoute(PAGE),
  resume() {
    const { isFromUploadHomecare } = marker();
    store.dispatch(setPrescriptionErxRedirection({}));
    if (navigationRef.getCurrentRoute()?.name !== PAGE)
      navigationRef.navigate(PAGE, { isFromUploadHomecare });
  },
};
