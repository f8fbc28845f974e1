import { navigationRef } from '@/base/navigation/ref';
import { sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import type { Journey } from '@/server/session/journeys';

const pageBeforeSignIn = () => store.getState().userReducer.myCartRedirectionPage.page;

/** Leads a guest who has signed in to order back to the cart. */
export const cartJourney: Journey = {
  isPending: () => pageBeforeSignIn() === 'MyCart' || pageBeforeSignIn() === 'Cart',
  resume() {
    const { isFromHomecare } = store.getState().app.AppReducer.userData.homecareSlotDetail;
    // Pages outside this repository write "Cart" for both carts. "MyCart" is always the pharmacy's.
    const isCareCart = pageBeforeSignIn() === 'Cart' && isFromHomecare;
    store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({}));
    store.dispatch(sessionCreators.setHomecareSlot({}));
    if (isCareCart) navigationRef.navigate('HCCart', undefined, { pop: true });
    else navigationRef.navigate('TabBar', { screen: 'Cart' }, { pop: true });
  },
};
