import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { PackageStatus } from '../../components/PackageStatus';
import { usePackageState } from '../../logic/packageState';
import { isAtHome, type BoughtPackage } from '../logic/readBought';
import { BoughtCard } from './BoughtCard';

interface Props {
  booked: BoughtPackage;
  userId: string;
  referrerPage: string;
}

/** A package of our clinics and hospitals, wherever it is done. */
export function ClinicPackage({ booked, userId, referrerPage }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const { packageContentSize: count = 0, bookingId, record } = booked;
  const state = usePackageState(bookingId, record);
  return (
    <BoughtCard
      name={booked.name}
      picture={booked.imageMobile}
      status={record && <PackageStatus bookingId={bookingId} state={state} />}
      facts={[
        count > 0 && t('HealthCard.services', { count }),
        isAtHome(booked) ? t('PackageCheckout.homesampleCollection') : booked.facilityName,
      ]}
      onPress={() => navigate('MyPackageDetails', { bookingId, userId, referrerPage })}
    />
  );
}
