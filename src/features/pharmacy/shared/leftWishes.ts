import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { showLoginDialog } from '@/base/store/slices/commonUI';
import { notifiableSkuForStock, sessionCreators } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { deviceEvents } from '@/platform/events';
import type { Journey } from '@/server/session/journeys';

const { setWhislistRedirection } = userPreferencesCreators;
const { setNotifiableSKUForStock } = sessionCreators;

/**
 * Remembers what a guest wants to do with a product and needs an account for, and leads to the sign-in. For saving, a
 * dialog asks first, since the heart is easily touched by mistake.
 */
export function leaveWish(
  sku: string,
  wish: 'keep' | 'take out of the cart' | 'notice',
  /** So many leave the cart. The others of it stay. */
  quantity?: number,
) {
  // Whatever asks them to sign in would wait below an open sheet.
  deviceEvents.emit('CloseAllModals');
  const left = { sku, fromRoute: navigationRef.getCurrentRoute()?.name };
  if (wish !== 'notice') {
    store.dispatch(setWhislistRedirection({ ...left, isInCart: wish !== 'keep', quantity }));
    store.dispatch(showLoginDialog());
  } else {
    store.dispatch(setNotifiableSKUForStock(left));
    navigationRef.navigate('LoginSSO');
  }
}

const kept = () => store.getState().userReducer.wishlistRedirection ?? {};
const awaited = (): string | undefined => notifiableSkuForStock()(store.getState())?.sku;

/** Does it after the sign-in, which then leads back to the same page. */
export const wishJourney: Journey = {
  isPending: () => Boolean(kept().sku ?? awaited()),
  async resume() {
    const [{ sku, isInCart, quantity }, waiting] = [kept(), awaited()];
    store.dispatch(setWhislistRedirection({}));
    store.dispatch(setNotifiableSKUForStock({}));
    await (await import('./fulfilWishes')).fulfil({ kept: sku, isInCart, quantity, awaited: waiting });
  },
};
