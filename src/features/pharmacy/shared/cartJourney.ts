import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { Journey } from '@/server/session/journeys';

/** A guest has signed in to order, and finds the cart again. */
export const cartJourney: Journey = {
  isPending: () => store.getState().userReducer.myCartRedirectionPage.page === 'MyCart',
  resume() {
    store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({}));
    navigationRef.navigate('TabBar', { screen: 'Cart' }, { pop: true });
  },
};
