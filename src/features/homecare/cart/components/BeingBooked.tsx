/*
 * Shows the services covered by one payment, with a note about the state of that payment and a
 * button that opens it. The caller pairs the lines with the payment, and they are rendered as
 * given.
 */
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Section } from '@/components/screen/Section';
import { MoneyNote } from '@/features/payment/shared/MoneyNote';
import { useMoney } from '@/features/payment/shared/moneyOf';
import type { Payment } from '@/features/payment/shared/purchase';
import { showPayment } from '@/features/payment/shared/showPayment';
import { CareItem } from '../../components/CareItem';
import type { CareLine } from '../logic/useVisitGroups';

interface Props {
  /**
   * Its kind and the id of its `thing` together select the state to show, so one section follows a
   * single payment, however many lines it has.
   */
  payment: Payment<{ id: string }>;
  lines: readonly CareLine[];
}

/** Services that are paid, as far as their buyer knows. They leave the cart once they are booked. */
export function BeingBooked({ payment, lines }: Props) {
  const t = useText();
  const money = useMoney(payment.kind, payment.thing.id, undefined);
  return (
    <Section title={t('CareCart.beingBooked')}>
      {lines.map(({ entryNo, productName = '', details }) => (
        <CareItem key={entryNo} name={details?.name ?? productName} details={details} />
      ))}
      <MoneyNote money={money} />
      <ThemedSubmitButton
        type="secondary_L"
        title={t('OrderConfirmation.checkDetails')}
        onPress={() => void showPayment(payment)}
      />
    </Section>
  );
}
