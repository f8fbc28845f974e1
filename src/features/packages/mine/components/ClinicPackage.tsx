import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import type { BookedPackageSummary } from '../../data/types';
import { isAtHome } from '../logic/readBought';
import { BoughtCard } from './BoughtCard';

const states = { RESERVED: 'MyPackage.reserved', CANCELLED: 'MyPackage.cancelled' } as const;

interface Props {
  booked: BookedPackageSummary;
  userId: string;
  referrerPage: string;
}

/** A package of our clinics and hospitals, wherever it is done. */
export function ClinicPackage({ booked, userId, referrerPage }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const { packageContentSize: count = 0, bookingStatus = '', bookingId } = booked;
  const state = states[bookingStatus as keyof typeof states];
  return (
    <BoughtCard
      name={booked.name}
      picture={booked.imageMobile}
      facts={[
        count > 0 && t('HealthCard.services', { count }),
        isAtHome(booked) ? t('PackageCheckout.homesampleCollection') : booked.facilityName,
        state && t(state),
      ]}
      validUntil={bookingStatus === 'CANCELLED' ? undefined : booked.validUntil}
      onPress={() => navigate('MyPackageDetails', { bookingId, userId, referrerPage })}
    />
  );
}
