import { UserManager } from '@/base/store/singletons/userManager';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { openPaymentsFor, savePayment } from '@/features/payment/data/openPayments';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { errorToast } from '@/server/network/toasts';
import { forgetPrescription, attachPrescription } from '../../data/cart';
import { quantityInCart } from '../../data/localCart';
import { ORDER_KIND, type OrderedCart } from '../../data/order';
import { cartItemsOf, quantitiesIn, type PharmacyCart } from '../../data/pharmacyCart';
import { addToCartAPI, getCartInfoAPI } from '../../shared/cart';
import { cartView } from '../../shared/cartView';
import type { ShopOrder } from './order';
import { isOrderPlaced } from './orderResultTexts';

const getCartState = (state: RootState) => state.epharmacyReducer.cartReducer;

/** What the app has to know of a cart after it was ordered. */
export function getOrderedCart(cart: PharmacyCart): OrderedCart {
  const { pomErxId: erxId, rxUri: pages, rxSkus: skus } = getCartState(store.getState());
  const { onPrescription, groups } = cartView(cart);
  const isRxOrder = onPrescription.length > 0;
  return {
    lines: quantitiesIn(cartItemsOf(cart)),
    isRxOrder,
    isFlash: groups.some(({ kind }) => kind === 'flash'),
    prescription: erxId && isRxOrder ? { erxId, pages, skus } : undefined,
  };
}

/** The prescription and the choice to merge the deliveries aren't valid for the next products in the cart. */
function forgetOrderedCart({ prescription }: OrderedCart) {
  UserManager.getInstance().setMergeShipmentOpted(false);
  if (prescription?.erxId === getCartState(store.getState()).pomErxId) forgetPrescription();
}

/**
 * Call this when the ordered products have left the cart. Products that are added later belong to another order, even
 * if they are the same.
 */
export function separateOrderFromCart(order: ShopOrder) {
  for (const payment of openPaymentsFor(ORDER_KIND, order.orderId))
    savePayment(payment.id, { ...payment, order: { ...payment.order, skus: [] } });
}

/**
 * Puts the products of a failed order back into the cart. They may have left the cart, since the buyer could order
 * others while a bank was checking the payment. If the cart has another prescription by now, that one stays: an order
 * can have only one, so the cart asks for the prescription of the returned products again.
 */
async function putBack({ taken, skus }: ShopOrder) {
  const { lines, prescription } = taken;
  await getCartInfoAPI();
  const isSeparated = !skus.length;
  const missing = lines.filter(({ sku }) => isSeparated || !quantityInCart(sku)(store.getState()));
  if (missing.length) await addToCartAPI(missing);
  if (prescription && !getCartState(store.getState()).pomErxId) attachPrescription(prescription);
}

/** Prepares the cart for the next order. If this order has failed, puts everything back. */
export function updateCartAfterPayment(order: ShopOrder, end: PaymentResult['end']) {
  if (end === 'unknown') return;
  if (isOrderPlaced(end) || end === 'atBank') forgetOrderedCart(order.taken);
  else void putBack(order).catch(errorToast);
}
