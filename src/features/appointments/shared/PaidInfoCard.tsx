import { useSelector } from 'react-redux';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { isSaudiMarket } from '@/base/store/market';
import { useText, type TextKey } from '@/base/texts/text';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { MoneyCard } from '@/features/payment/shared/MoneyCard';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { CallCentreLine } from '../components/CallCentreLine';
import type { VisitWithPayment } from './addPaymentToVisit';
import { VISIT } from './bookingState';
import { mayHaveUnknownInsurance, PriceWithoutInsurance } from './PriceWithoutInsurance';
import { VisitDue } from './VisitDue';

const { PAY_VIA_SAVED_CARD, PAY_VIA_NEW_CARD, PAY_AT_HOSPITAL, APPLE_PAY } = PAYMENT_OPTIONS;

const methods = new Map<string, TextKey>([
  [PAY_VIA_SAVED_CARD.key, 'BookingConfirmation.savedCard'],
  [PAY_VIA_NEW_CARD.key, 'BookingConfirmation.debitCreditCard'],
  [PAY_AT_HOSPITAL.key, 'BookingConfirmation.debitCreditCard'],
  [APPLE_PAY.key, APPLE_PAY.title],
]);

/**
 * Shows how a booking was paid, the amount, what is still due, and what happens to the money of a cancelled booking.
 */
export function PaidInfoCard({ booking }: { booking: VisitWithPayment }) {
  const t = useText();
  const isSaudi = useSelector(isSaudiMarket);
  const method = methods.get(booking.paymentChoice);
  if (booking.paymentStatus === 'refundDue') return <OwedRefund kind={VISIT} id={booking.id} />;
  if (booking.paymentStatus === 'refundPossible') return <RefundInfo paymentStatus={booking.paymentStatus} />;
  if (booking.amountDue)
    return (
      <>
        <MoneyCard>
          <VisitDue amount={booking.amountDue / 100} isPaidOnSite={booking.isPaidOnSite} />
        </MoneyCard>
        {mayHaveUnknownInsurance(booking) && <PriceWithoutInsurance />}
      </>
    );
  // If an insurance has paid everything, the patient has paid nothing.
  if (!booking.isPaid || !Number(booking.amount)) return null;
  if (booking.isCancelled)
    return <RefundInfo paymentStatus="cancelled" amount={toMinorUnits(booking.amount)} />;
  return (
    <>
      {method && !isSaudi && (
        <MoneyCard amount={booking.amount}>{`${t('BookingConfirmation.paidVia')} ${t(method)}`}</MoneyCard>
      )}
      {booking.isMissed && <CallCentreLine question={t('PresSubmitted.ForAny1')} />}
    </>
  );
}
