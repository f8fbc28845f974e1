import { useText } from '@/base/texts/text';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { stateBy } from '@/features/appointments/shared/shownState';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { withTextDirection } from '@/features/places/shared/addressText';
import type { CarePackage } from '../logic/readCarePackages';
import { BoughtCard } from './BoughtCard';

interface Props {
  booked: CarePackage;
  onPress?: () => void;
}

/** A package of care at home. */
export function CarePackageCard({ booked, onPress }: Props) {
  const t = useText();
  const money = usePaymentStatus('care', booked.bookingId, undefined);
  return (
    <BoughtCard
      name={booked.name}
      picture={booked.picture}
      status={<BookingStatusLabel {...stateBy(money, booked)} />}
      facts={[
        booked.patient,
        withTextDirection(booked.address),
        booked.needsPrescription && t('MyPackage.needsPrescription'),
      ]}
      onPress={onPress}
    />
  );
}
