import type { RootState } from '@/base/store/state';
import type { PaymentState } from '@/features/payment/shared/purchase';
import { ORDER_KIND, type TakenAlong } from '../data/order';

/** In these states money is taken, or may still be without its buyer doing anything. */
const decided: PaymentState[] = ['opened', 'reported', 'atBank', 'paid'];

/** The products of orders whose payment isn't over yet. Until then they are in the cart, too. */
export const skusBeingPaid = ({ unsettledPayments }: RootState) =>
  Object.values(unsettledPayments)
    .filter(({ kind, state }) => kind === ORDER_KIND && decided.includes(state))
    .flatMap(({ thing }) => (thing as { taken?: TakenAlong }).taken?.lines ?? [])
    .map(({ sku }) => sku);
