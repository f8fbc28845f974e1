import { useText } from '@/base/texts/text';
import type { Order } from '../../data/order';
import { getPaymentMethodAttributes } from '../logic/getPaymentMethodAttributes';
import { MoneyRow } from './MoneyRow';

interface Props {
  payment: Order['payments'][number];
  /** Without one the row only says how it was paid. */
  currency?: string;
}

/** One of the ways in which an order was paid. */
export function PaymentRow({ payment: { method, amount, paymentDisplayText }, currency }: Props) {
  const t = useText();
  const { image, name } = getPaymentMethodAttributes(method);
  return <MoneyRow image={image} name={paymentDisplayText || t(name)} amount={amount} currency={currency} />;
}
