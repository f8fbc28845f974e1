import { useSelector } from 'react-redux';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { isSaudiMarket } from '@/base/store/market';
import { useText, type TextKey } from '@/base/texts/text';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { MoneyCard } from '@/features/payment/shared/MoneyCard';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { CallCentreLine } from '../components/CallCentreLine';
import { mayHaveCard, PriceWithoutInsurance } from './PriceWithoutInsurance';
import { VISIT } from './shownState';
import { VisitDue } from './VisitDue';
import type { VisitNow } from './visitNow';

const { PAY_VIA_SAVED_CARD, PAY_VIA_NEW_CARD, PAY_AT_HOSPITAL, APPLE_PAY } = PAYMENT_OPTIONS;

const methods = new Map<string, TextKey>([
  [PAY_VIA_SAVED_CARD.key, 'BookingConfirmation.savedCard'],
  [PAY_VIA_NEW_CARD.key, 'BookingConfirmation.debitCreditCard'],
  [PAY_AT_HOSPITAL.key, 'BookingConfirmation.debitCreditCard'],
  [APPLE_PAY.key, APPLE_PAY.title],
]);

/** How a booking was paid, and how much; what is still due, and what becomes of the money when it is cancelled. */
export function PaidInfoCard({ booking }: { booking: VisitNow }) {
  const t = useText();
  const isSaudi = useSelector(isSaudiMarket);
  const method = methods.get(booking.paymentChoice);
  if (booking.money === 'owed') return <OwedRefund kind={VISIT} id={booking.id} />;
  if (booking.money === 'mayGoBack') return <RefundInfo paymentStatus={booking.money} />;
  if (booking.due)
    return (
      <>
        <MoneyCard>
          <VisitDue amount={booking.due / 100} isPaidThere={booking.isPaidThere} />
        </MoneyCard>
        {mayHaveCard(booking) && <PriceWithoutInsurance />}
      </>
    );
  // Where an insurance has paid for everything, the patient has paid nothing.
  if (!booking.isPaid || !Number(booking.amount)) return null;
  if (booking.isCancelled) return <RefundInfo paymentStatus="cancelled" amount={toMinorUnits(booking.amount)} />;
  return (
    <>
      {method && !isSaudi && (
        <MoneyCard amount={booking.amount}>{`${t('BookingConfirmation.paidVia')} ${t(method)}`}</MoneyCard>
      )}
      {booking.isMissed && <CallCentreLine question={t('PresSubmitted.ForAny1')} />}
    </>
  );
}
