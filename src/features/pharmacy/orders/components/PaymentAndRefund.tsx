import { useText } from '@/base/texts/text';
import { Section } from '@/components/screen/Section';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import type { Order } from '../../data/order';
import { useOrderPaymentStatus } from '../logic/useOrderPaymentStatus';
import { useOrderPolicy } from '../logic/useOrderPolicy';
import { PaymentRow } from './PaymentRow';

interface Props {
  order: Order;
  /** The highest possible refund. */
  maxRefund: number;
}

/** How an order was paid, and how the money is refunded. */
export function PaymentAndRefund({ order, maxRefund }: Props) {
  const t = useText();
  return (
    <>
      <Section frame="padded" title={t('CancellationRequest.Paidby')}>
        {order.payments.map((payment, index) => (
          <PaymentRow key={index} payment={payment} />
        ))}
      </Section>
      <RefundInfo
        paymentStatus={useOrderPaymentStatus(order)}
        amount={toMinorUnits(maxRefund)}
        currency={order.currency}
        isUpperLimit
        policy={useOrderPolicy('cancel')}
      />
    </>
  );
}
