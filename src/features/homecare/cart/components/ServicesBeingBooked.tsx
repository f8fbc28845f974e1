/*
 * Lists services whose payment is still being followed, and lets the buyer open the result of that
 * payment. The state comes from a hook, while the lines come from the parent, so a booked service
 * disappears once the parent stops passing it.
 */
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Section } from '@/components/screen/Section';
import { openPaymentResult } from '@/features/payment/shared/openPaymentResult';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import { CareItem } from '../../components/CareItem';
import type { DetailedCartItem } from '../logic/useVisitGroups';

interface Props {
  payment: Payment<{ id: string }>;
  /**
   * Each line shows the name from its details, or else the one kept in the cart, or an empty name
   * if both are absent.
   */
  lines: readonly DetailedCartItem[];
}

/** Services that are paid, as far as the buyer knows. They are removed from the cart once they are booked. */
export function ServicesBeingBooked({ payment, lines }: Props) {
  const t = useText();
  // Looked up by the kind of payment and the id of the order, not by the cart lines.
  const paymentStatus = usePaymentStatus(payment.kind, payment.order.id, undefined);
  return (
    <Section title={t('CareCart.beingBooked')}>
      {lines.map(({ entryNo, productName = '', details }) => (
        <CareItem key={entryNo} name={details?.name ?? productName} details={details} />
      ))}
      <PendingPaymentNote paymentStatus={paymentStatus} />
      <ThemedSubmitButton
        type="secondary_L"
        title={t('OrderConfirmation.checkDetails')}
        onPress={() => void openPaymentResult(payment)}
      />
    </Section>
  );
}
