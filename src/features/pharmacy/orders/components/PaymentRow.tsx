import { useText } from '@/base/texts/text';
import type { Order } from '../../data/order';
import { paymentAttributes } from '../logic/paymentAttributes';
import { MoneyRow } from './MoneyRow';

interface Props {
  payment: Order['payments'][number];
  /** Without one the row only says how it was paid. */
  currency?: string;
}

/** One of the ways in which an order was paid. */
export function PaymentRow({ payment: { method, amount, paymentDisplayText }, currency }: Props) {
  const t = useText();
  const { image, name } = paymentAttributes(method);
  return <MoneyRow image={image} name={paymentDisplayText || t(name)} amount={amount} currency={currency} />;
}
