import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { errorToast } from '@/server/network/toasts';
import { forgetPrescription } from '../../data/cart';
import { localCart, quantityInCart } from '../../data/localCart';
import type { TakenAlong } from '../../data/order';
import { cartItemsOf, quantitiesIn, type PharmacyCart } from '../../data/pharmacyCart';
import { addToCartAPI, getCartInfoAPI } from '../../shared/cart';
import { cartView } from '../../shared/cartView';
import type { ShopOrder } from './order';
import { isOrdered } from './orderEnds';

const partOf = (state: RootState) => state.epharmacyReducer.cartReducer;

/** What an order of this cart takes along. */
export function takenFrom(cart: PharmacyCart): TakenAlong {
  const { pomErxId: erxId, rxUri: pages } = partOf(store.getState());
  return {
    lines: quantitiesIn(cartItemsOf(cart)),
    prescription: erxId && cartView(cart).onPrescription.length ? { erxId, pages } : undefined,
  };
}

/** The prescription isn't for what comes into the cart next. */
function take({ prescription }: TakenAlong) {
  if (prescription?.erxId === partOf(store.getState()).pomErxId) forgetPrescription();
}

/**
 * The products may have left the cart, so that something else could be ordered while a bank was checking the payment. A
 * prescription for what is in the cart by now stays.
 */
async function putBack({ lines, prescription }: TakenAlong) {
  await getCartInfoAPI();
  const missing = lines.filter(({ sku }) => !quantityInCart(sku)(store.getState()));
  if (missing.length) await addToCartAPI(missing);
  if (!prescription || partOf(store.getState()).pomErxId) return;
  store.dispatch(localCart.setRxUri([...prescription.pages]));
  store.dispatch(localCart.setPomErxId(prescription.erxId));
}

/** What an order has taken along leaves the cart with it, or comes back if nothing has come of the order. */
export function settleCart({ taken }: ShopOrder, end: PaymentEnd['end']) {
  if (!taken || end === 'unknown') return;
  if (isOrdered(end) || end === 'open') take(taken);
  else void putBack(taken).catch(errorToast);
}
