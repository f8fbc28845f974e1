import { useText } from '@/base/texts/text';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { stateBy } from '@/features/appointments/shared/shownState';
import { useMoney } from '@/features/payment/shared/moneyOf';
import { inItsDirection } from '@/features/places/shared/addressText';
import type { CarePackage } from '../logic/readCarePackages';
import { BoughtCard } from './BoughtCard';

interface Props {
  booked: CarePackage;
  onPress?: () => void;
}

/** A package of care at home. */
export function CarePackageCard({ booked, onPress }: Props) {
  const t = useText();
  const money = useMoney('care', booked.bookingId, undefined);
  return (
    <BoughtCard
      name={booked.name}
      picture={booked.picture}
      status={<BookingStatusLabel {...stateBy(money, booked)} />}
      facts={[
        booked.patient,
        inItsDirection(booked.address),
        booked.needsPrescription && t('MyPackage.needsPrescription'),
      ]}
      onPress={onPress}
    />
  );
}
