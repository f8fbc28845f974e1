import { navigationRef } from '@/base/navigation/ref';
import type { Purchase } from '@/features/payment/shared/purchase';
import type { OrderPlacedParams, ShopOrder } from './order';

/** Shows how an order has ended. The way back leads home: what was done at the checkout is done. */
export const tellOrderEnd: Purchase<ShopOrder>['tell'] = (ended, { thing: order, method }) => {
  // It stands without this payment: another window may have ordered it for cash at the door.
  const end = ended.end === 'paid' && !ended.answer ? 'unpaid' : ended.end;
  const params: OrderPlacedParams = { order, end, method };
  navigationRef.navigate(
    'TabBar',
    { screen: 'Home', params: { screen: 'OrderPlaced', initial: false, params } },
    { pop: true },
  );
};
