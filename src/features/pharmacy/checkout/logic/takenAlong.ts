import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { openPaymentsFor, savePayment } from '@/features/payment/data/openPayments';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { errorToast } from '@/server/network/toasts';
import { forgetPrescription, keepPrescription } from '../../data/cart';
import { quantityInCart } from '../../data/localCart';
import { ORDER_KIND, type TakenAlong } from '../../data/order';
import { cartItemsOf, quantitiesIn, type PharmacyCart } from '../../data/pharmacyCart';
import { addToCartAPI, getCartInfoAPI } from '../../shared/cart';
import { cartView } from '../../shared/cartView';
import type { ShopOrder } from './order';
import { isOrdered } from './orderEnds';

const partOf = (state: RootState) => state.epharmacyReducer.cartReducer;

/** What an order of this cart takes along. */
export function takenFrom(cart: PharmacyCart): TakenAlong {
  const { pomErxId: erxId, rxUri: pages, rxSkus: skus } = partOf(store.getState());
  return {
    lines: quantitiesIn(cartItemsOf(cart)),
    prescription: erxId && cartView(cart).onPrescription.length ? { erxId, pages, skus } : undefined,
  };
}

/** The prescription isn't for what comes into the cart next. */
function take({ prescription }: TakenAlong) {
  if (prescription?.erxId === partOf(store.getState()).pomErxId) forgetPrescription();
}

/** What the order holds has left the cart, so what is there by now is something else, also where it is the same product. */
export function standApart(order: ShopOrder) {
  for (const payment of openPaymentsFor(ORDER_KIND, order.orderId))
    savePayment(payment.id, { ...payment, thing: { ...payment.thing, skus: [] } });
}

/**
 * The products may have left the cart, so that something else could be ordered while a bank was checking the payment. A
 * prescription for what is in the cart by now stays: an order takes one, so the cart asks for that of the others.
 */
async function putBack({ taken, skus }: ShopOrder) {
  const { lines, prescription } = taken!;
  await getCartInfoAPI();
  const isApart = skus?.length === 0;
  const missing = lines.filter(({ sku }) => isApart || !quantityInCart(sku)(store.getState()));
  if (missing.length) await addToCartAPI(missing);
  if (prescription && !partOf(store.getState()).pomErxId) keepPrescription(prescription);
}

/** What an order has taken along leaves the cart with it, or comes back if nothing has come of the order. */
export function settleCart(order: ShopOrder, end: PaymentResult['end']) {
  const { taken } = order;
  if (!taken || end === 'unknown') return;
  if (isOrdered(end) || end === 'open') take(taken);
  else void putBack(order).catch(errorToast);
}
