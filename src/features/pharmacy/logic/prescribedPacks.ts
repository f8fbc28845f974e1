import type { RootState } from '@/base/store/state';
import { mayTakeMoney } from '@/features/payment/shared/purchaseAdapter';
import { ORDER_KIND, type OrderedCart } from '../data/order';

interface Begun {
  skus?: readonly string[];
  taken?: OrderedCart;
}

/** Which products the uploaded pages are for. */
function onPages({ epharmacyReducer }: RootState) {
  const { cartArr, pomErxId, rxUri, rxSkus } = epharmacyReducer.cartReducer;
  const pages = rxUri as { fileId: string }[];
  const isOnPage = (sku: string) => pages.some(({ fileId }) => rxSkus[fileId]?.includes(sku) ?? true);
  return pomErxId ? cartArr.map(({ sku }) => sku).filter(sku => !pages.length || isOnPage(sku)) : [];
}

/**
 * For how many packs of each product the cart has a prescription. With an order that is still being paid its prescription
 * goes along, for so many as it holds, unless they have left the cart.
 */
export function prescribedPacks(state: RootState) {
  const packs: Record<string, number> = {};
  for (const { kind, state: stands, thing } of Object.values(state.unsettledPayments)) {
    const { skus, taken } = thing as Begun;
    if (kind !== ORDER_KIND || !mayTakeMoney(stands) || skus?.length === 0) continue;
    for (const { sku, quantity } of taken?.lines ?? []) packs[sku] = (packs[sku] ?? 0) + quantity;
  }
  for (const sku of onPages(state)) packs[sku] = Infinity;
  return packs;
}
