import { navigationRef } from '@/base/navigation/ref';
import { showLoginDialog } from '@/base/store/slices/commonUI';
import { notifiableSkuForStock, sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import type { Journey } from '@/server/session/journeys';

const { setWhislistRedirection } = userPreferencesCreators;
const { setNotifiableSKUForStock } = sessionCreators;

/**
 * Remembers what a guest wants to do with a product, and opens the sign-in, since this needs an account. For saving, a
 * dialog asks first, since users easily press the heart by mistake.
 */
export function signInForProduct(
  sku: string,
  action: 'keep' | 'take out of the cart' | 'notice',
  /** How many units leave the cart. The others stay. */
  quantity?: number,
) {
  // The sign-in would open below an open sheet.
  deviceEvents.emit('CloseAllModals');
  const request = { sku, fromRoute: navigationRef.getCurrentRoute()?.name };
  if (action !== 'notice') {
    store.dispatch(setWhislistRedirection({ ...request, isInCart: action !== 'keep', quantity }));
    store.dispatch(showLoginDialog());
  } else {
    store.dispatch(setNotifiableSKUForStock(request));
    navigationRef.navigate('LoginSSO');
  }
}

const productToSave = () => store.getState().userReducer.wishlistRedirection ?? {};
const skuToNotify = (): string | undefined => notifiableSkuForStock()(store.getState())?.sku;

/** After the sign-in, does what the guest wanted, and leads back to the same page. */
export const wishJourney: Journey = {
  isPending: () => Boolean(productToSave().sku ?? skuToNotify()),
  async resume() {
    const [{ sku, isInCart, quantity }, waiting] = [productToSave(), skuToNotify()];
    store.dispatch(setWhislistRedirection({}));
    store.dispatch(setNotifiableSKUForStock({}));
    await (
      await import('./runGuestActions')
    ).runGuestActions({ skuToSave: sku, isInCart, quantity, skuToNotify: waiting });
  },
};
