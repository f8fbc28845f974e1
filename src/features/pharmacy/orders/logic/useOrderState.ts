import { useText } from '@/base/texts/text';
import type { PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { OrderSummary } from '../../data/order';
import { isOrderUnpaid } from './orderMoney';
import { ORDER_STATUS_TYPE } from './orderStatus';
import { stateText } from './stateText';
import { useOrderMoney } from './useOrderMoney';

const { NEW, PENDING } = ORDER_STATUS_TYPE;

/** What waits for its payment in the shop's record, by what this device knows of that payment. */
const waiting = {
  paid: [NEW, 'OrderState.received'],
  atBank: [PENDING, 'VisitStatus.atBank'],
  unknown: [PENDING, 'VisitStatus.atBank'],
} as const;
const isKnown = (money: PaymentStatus): money is keyof typeof waiting => money in waiting;

/** Names the states of an order and of its packages: `title` is the shop's own text for one. */
export function useOrderState(order: Pick<OrderSummary, 'order_id' | 'order_status'>) {
  const t = useText();
  const money = useOrderMoney(order);
  return (state: string, title?: string) => {
    if (isOrderUnpaid({ order_status: state }) && isKnown(money)) {
      const [type, text] = waiting[money];
      return { type, status: t(text) };
    }
    const text = stateText(state);
    return { type: state, status: title ?? (text ? t(text) : state) };
  };
}
