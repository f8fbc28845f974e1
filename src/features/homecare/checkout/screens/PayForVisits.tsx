import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { PlaceholderViewWithBottomButton } from '@/components/screen/PlaceholderViewWithBottomButton';
import { CarePatient } from '../../components/CarePatient';
import { PreparationError } from '../../components/PreparationError';
import { VisitCard } from '../../components/VisitCard';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { CarePaymentScreen } from '../components/CarePaymentScreen';
import { PaymentSection } from '../components/PaymentSection';
import { useCarePayment } from '../logic/useCarePayment';

/** Pays for visits that are booked already. */
export function PayForVisits({ route: { params } }: ScreenProps<'PaymentScreen'>) {
  const t = useText();
  const { goBack } = useNavigation();
  const booking = params.appointmentData;
  const bookedVisits = useBookedVisits(booking, { reschedule: true });
  const { visits } = bookedVisits;
  const [selectedMethod, choose] = useRestorableState<string>('way to pay');
  const payment = useCarePayment({
    id: booking.bookingId,
    isHeld: false,
    booking,
    selectedMethod,
    choose,
    records: bookedVisits.details.data,
  });
  if (payment.notice === 'unpaidOrderGone')
    return (
      <PlaceholderViewWithBottomButton
        image={CommonImages.SOMETHING_WENT_WRONG}
        title={t('CareCheckout.cancelled')}
        bottomButtonText={t('CareCheckout.back')}
        onPressBottomButton={goBack}
      />
    );
  return (
    <CarePaymentScreen title={t('OrderConfirmation.paymentTitle')} payment={payment}>
      <CarePatient {...booking.customerInfo} />
      <PreparationError {...bookedVisits} />
      {visits.map((visit, index) => (
        <VisitCard
          key={visit.consignmentId}
          visit={visit}
          number={visits.length > 1 ? index + 1 : undefined}
        />
      ))}
      <PaymentSection payment={payment} />
    </CarePaymentScreen>
  );
}
