import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { useText } from '@/base/texts/text';
import { Section } from '@/components/screen/Section';
import type { Order } from '../../data/order';
import { useOrderMoney } from '../logic/useOrderMoney';
import { usePolicy } from '../logic/usePolicy';
import { PaymentRow } from './PaymentRow';

interface Props {
  order: Order;
  /** What will come back at most. */
  back: number;
}

/** How an order was paid, and what becomes of the money. */
export function PaymentAndRefund({ order, back }: Props) {
  const t = useText();
  return (
    <>
      <Section frame="padded" title={t('CancellationRequest.Paidby')}>
        {order.payments.map((payment, index) => (
          <PaymentRow key={index} payment={payment} />
        ))}
      </Section>
      <RefundInfo
        paymentStatus={useOrderMoney(order)}
        amount={toMinorUnits(back)}
        currency={order.currency}
        isUpperLimit
        policy={usePolicy('cancel')}
      />
    </>
  );
}
