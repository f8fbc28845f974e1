import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';

/** Remembers that the patient has decided about an order with missing products. */
export function settle(_: unknown, { params: { orderId } }: { params: { orderId: string } }) {
  const { settledOrders } = store.getState().userReducer;
  if (settledOrders.includes(orderId)) return;
  store.dispatch(userPreferencesCreators.setSettledOrders([...settledOrders, orderId]));
}
