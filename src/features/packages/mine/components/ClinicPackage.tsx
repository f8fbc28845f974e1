import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import type { BookedPackageSummary } from '../../data/types';
import { isAtHome } from '../logic/readBought';
import { BoughtCard } from './BoughtCard';

interface Props {
  booked: BookedPackageSummary;
  userId: string;
  referrerPage: string;
}

/** A package of our clinics and hospitals, wherever it is done. */
export function ClinicPackage({ booked, userId, referrerPage }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const { packageContentSize: count = 0, bookingId } = booked;
  return (
    <BoughtCard
      name={booked.name}
      picture={booked.imageMobile}
      facts={[
        count > 0 && t('HealthCard.services', { count }),
        isAtHome(booked) ? t('PackageCheckout.homesampleCollection') : booked.facilityName,
      ]}
      onPress={() => navigate('MyPackageDetails', { bookingId, userId, referrerPage })}
    />
  );
}
