import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { Journey } from '@/server/session/journeys';

const pageLeft = () => store.getState().userReducer.myCartRedirectionPage.page;

/** A guest has signed in to order, and finds the cart again. */
export const cartJourney: Journey = {
  isPending: () => pageLeft() === 'MyCart' || pageLeft() === 'Cart',
  resume() {
    const { isFromHomecare } = store.getState().app.AppReducer.userData.homecareSlotDetail;
    // Pages outside this repository write "Cart" for both carts. "MyCart" is always the pharmacy's.
    const isCareCart = pageLeft() === 'Cart' && isFromHomecare;
    store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({}));
    store.dispatch(sessionCreators.setHomecareSlot({}));
    if (isCareCart) navigationRef.navigate('HCCart', undefined, { pop: true });
    else navigationRef.navigate('TabBar', { screen: 'Cart' }, { pop: true });
  },
};
