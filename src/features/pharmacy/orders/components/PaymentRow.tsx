import { useText } from '@/base/texts/text';
import type { Order } from '../../data/order';
import { getPaymentMethodAttributes } from '../logic/getPaymentMethodAttributes';
import { MoneyRow } from './MoneyRow';

interface Props {
  payment: Order['payments'][number];
  /** Without a currency, the row shows only the method. */
  currency?: string;
}

/** A payment of an order. */
export function PaymentRow({ payment: { method, amount, paymentDisplayText }, currency }: Props) {
  const t = useText();
  const { image, name } = getPaymentMethodAttributes(method);
  return <MoneyRow image={image} name={paymentDisplayText || t(name)} amount={amount} currency={currency} />;
}
