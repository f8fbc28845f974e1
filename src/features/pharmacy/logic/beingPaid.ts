import type { RootState } from '@/base/store/state';
import { mayTakeMoney } from '@/features/payment/shared/purchase';
import { ORDER_KIND, type TakenAlong } from '../data/order';

/** The products of orders whose payment isn't over yet. Until then they are in the cart, too. */
export const skusBeingPaid = ({ unsettledPayments }: RootState) =>
  Object.values(unsettledPayments)
    .filter(({ kind, state }) => kind === ORDER_KIND && mayTakeMoney(state))
    .flatMap(({ thing }) => (thing as { taken?: TakenAlong }).taken?.lines ?? [])
    .map(({ sku }) => sku);
