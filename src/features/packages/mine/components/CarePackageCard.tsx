/*
 * Turns a CarePackage into what BookedPackageCard shows, and lays the payment status of the
 * booking over the state that it was read with.
 */
import { useText } from '@/base/texts/text';
import { applyPaymentStatus } from '@/features/appointments/shared/bookingState';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { withTextDirection } from '@/features/places/shared/addressText';
import type { CarePackage } from '../logic/readCarePackages';
import { BookedPackageCard } from './BookedPackageCard';

interface Props {
  booked: CarePackage;
  /**
   * Without it the card gets no press handler.
   */
  onPress?: () => void;
}

export function CarePackageCard({ booked, onPress }: Props) {
  const t = useText();
  // Looked up by kind and booking id, so the label can differ from what `booked` alone would say.
  const paymentStatus = usePaymentStatus('care', booked.bookingId, undefined);
  return (
    <BookedPackageCard
      name={booked.name}
      picture={booked.picture}
      status={<BookingStatusLabel {...applyPaymentStatus(paymentStatus, booked)} />}
      facts={[
        booked.patient,
        withTextDirection(booked.address),
        booked.needsPrescription && t('MyPackage.needsPrescription'),
      ]}
      onPress={onPress}
    />
  );
}
