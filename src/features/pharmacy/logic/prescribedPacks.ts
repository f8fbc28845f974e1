import type { RootState } from '@/base/store/state';
import { mayTakeMoney } from '@/features/payment/shared/purchaseAdapter';
import { ORDER_KIND, type OrderedCart } from '../data/order';

interface OrderBeingPaid {
  skus: readonly string[];
  taken: OrderedCart;
}

/** The products in the cart that the uploaded prescription covers. */
function skusOnPrescription({ epharmacyReducer }: RootState) {
  const { cartArr, pomErxId, rxUri, rxSkus } = epharmacyReducer.cartReducer;
  const pages = rxUri as { fileId: string }[];
  const isOnPage = (sku: string) => pages.some(({ fileId }) => rxSkus[fileId]?.includes(sku) ?? true);
  return pomErxId ? cartArr.map(({ sku }) => sku).filter(sku => !pages.length || isOnPage(sku)) : [];
}

/**
 * Returns for how many packs of each product the cart has a prescription. The prescription of an order that is still
 * being paid counts for the packs in this order, unless its products have been removed from the cart: then `skus` is
 * empty. The prescription in the cart covers any number.
 */
export function prescribedPacks(state: RootState) {
  const packs: Record<string, number> = {};
  for (const { kind, state: paymentState, order } of Object.values(state.unsettledPayments)) {
    const { skus, taken } = order as OrderBeingPaid;
    if (kind !== ORDER_KIND || !mayTakeMoney(paymentState) || !skus.length) continue;
    for (const { sku, quantity } of taken.lines) packs[sku] = (packs[sku] ?? 0) + quantity;
  }
  for (const sku of skusOnPrescription(state)) packs[sku] = Infinity;
  return packs;
}
