import { store } from '@/base/store/handle';
import type { SettledOrder } from '@/base/store/slices/preferences/shopping';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';

const orderOf = (settled: SettledOrder) => (typeof settled === 'string' ? settled : settled.orderId);

/** Whether the patient has decided about a product of an order. */
export const isSettled = (settled: readonly SettledOrder[], orderId: string, sku: string) =>
  settled.some(one => orderOf(one) === orderId && (typeof one === 'string' || one.skus.includes(sku)));

/** What the patient has decided: about some products of an order, or without any about the whole order. */
export function withSettled(settled: readonly SettledOrder[], orderId: string, skus?: readonly string[]) {
  const before = settled.find(one => orderOf(one) === orderId);
  const isWhole = !skus || typeof before === 'string';
  const known = typeof before === 'object' ? before.skus : [];
  return [
    ...settled.filter(one => one !== before),
    isWhole ? orderId : { orderId, skus: [...new Set([...known, ...skus])] },
  ];
}

interface CalledOff {
  orderId: string;
  items?: readonly { sku: string }[];
}

/** Remembers what the patient has called off: nobody asks them about that again. */
export function settle(_: unknown, { params: { orderId, items } }: { params: CalledOff }) {
  const skus = items?.map(({ sku }) => sku);
  const settled = withSettled(store.getState().userReducer.settledOrders, orderId, skus);
  store.dispatch(userPreferencesCreators.setSettledOrders(settled));
}
