import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { Journey } from '@/server/session/journeys';

/** Pages outside this repository write "Cart", also for the cart of care at home. */
const CARTS: readonly unknown[] = ['MyCart', 'Cart'];

/** A guest has signed in to order, and finds the cart again. */
export const cartJourney: Journey = {
  isPending: () => CARTS.includes(store.getState().userReducer.myCartRedirectionPage.page),
  resume() {
    const { isFromHomecare } = store.getState().app.AppReducer.userData.homecareSlotDetail;
    store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({}));
    store.dispatch(sessionCreators.setHomecareSlot({}));
    if (isFromHomecare) navigationRef.navigate('HCCart', undefined, { pop: true });
    else navigationRef.navigate('TabBar', { screen: 'Cart' }, { pop: true });
  },
};
