import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';
import { CommonImages } from '@/base/pictures/commonImages';
import { CarePatient } from '../../components/CarePatient';
import { PreparationUnread } from '../../components/PreparationUnread';
import { VisitCard } from '../../components/VisitCard';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { PayingFrame } from '../components/PayingFrame';
import { PaymentPart } from '../components/PaymentPart';
import { useCarePayment } from '../logic/useCarePayment';

/** Pays for visits that are booked already. */
export function PayForVisits({ route: { params } }: ScreenProps<'PaymentScreen'>) {
  const t = useText();
  const { goBack } = useNavigation();
  const booking = params.appointmentData;
  const booked = useBookedVisits(booking, { reschedule: true });
  const { visits } = booked;
  const payment = useCarePayment({
    id: booking.bookingId,
    isHeld: false,
    booking,
    records: booked.details.data,
  });
  if (payment.notice === 'lost')
    return (
      <PlaceholderViewWithBottomButton
        image={CommonImages.SOMETHING_WENT_WRONG}
        title={t('CareCheckout.cancelled')}
        bottomButtonText={t('CareCheckout.back')}
        onPressBottomButton={goBack}
      />
    );
  return (
    <PayingFrame title={t('OrderConfirmation.paymentTitle')} payment={payment}>
      <CarePatient {...booking.customerInfo} />
      <PreparationUnread {...booked} />
      {visits.map((visit, index) => (
        <VisitCard
          key={visit.consignmentId}
          visit={visit}
          number={visits.length > 1 ? index + 1 : undefined}
        />
      ))}
      <PaymentPart payment={payment} />
    </PayingFrame>
  );
}
