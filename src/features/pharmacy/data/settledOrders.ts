import type { SettledOrder } from '@/base/store/slices/preferences/shopping';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';

const orderIdOf = (settled: SettledOrder) => (typeof settled === 'string' ? settled : settled.orderId);

/** Whether the patient has decided about a product of an order. */
export const isSettled = (settled: readonly SettledOrder[], orderId: string, sku: string) =>
  settled.some(
    entry => orderIdOf(entry) === orderId && (typeof entry === 'string' || entry.skus.includes(sku)),
  );

/** Adds a decision of the patient about some products of an order, or about the whole order if `skus` is missing. */
export function addSettledOrder(settled: readonly SettledOrder[], orderId: string, skus?: readonly string[]) {
  const previous = settled.find(entry => orderIdOf(entry) === orderId);
  const isWhole = !skus || typeof previous === 'string';
  const settledSkus = typeof previous === 'object' ? previous.skus : [];
  return [
    ...settled.filter(entry => entry !== previous),
    isWhole ? orderId : { orderId, skus: [...new Set([...settledSkus, ...skus])] },
  ];
}

interface Cancellation {
  orderId: string;
  items?: readonly { sku: string }[];
}

/** Remembers which products the patient has cancelled, so that the app doesn't ask about them again. */
export function rememberCancellation(_: unknown, { params: { orderId, items } }: { params: Cancellation }) {
  const skus = items?.map(({ sku }) => sku);
  const settled = addSettledOrder(store.getState().userReducer.settledOrders, orderId, skus);
  store.dispatch(userPreferencesCreators.setSettledOrders(settled));
}
