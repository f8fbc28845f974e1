import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useText } from '@/base/texts/text';
import { SectionError } from '@/components/screen/SectionError';
import { PackageStatus } from '../../components/PackageStatus';
import type { BookedPackageSummary } from '../../data/types';
import { usePackageState } from '../../logic/packageState';
import { useBooked } from '../../logic/useBooked';
import { useBookedOn } from '../../logic/useBookedOn';
import { isAtHome } from '../logic/readBought';
import { BoughtCard } from './BoughtCard';

interface Props {
  booked: BookedPackageSummary;
  userId: string;
  referrerPage: string;
  /** The list is being read, and so is what only the package's own record has: how it stands. */
  isListRead: boolean;
}

/** A package of our clinics and hospitals, wherever it is done. It reads its record once somebody is about to see it. */
export function ClinicPackage({ booked, userId, referrerPage, isListRead }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const { packageContentSize: count = 0, bookingId } = booked;
  const read = useBooked(bookingId, 'bought package');
  useEffect(() => {
    if (isListRead) read.refetch();
  }, [isListRead]);
  const record = read.data?.packageDetail;
  const state = usePackageState(bookingId, record);
  const bookedOn = useBookedOn(record?.bookedAt);
  const card = (
    <BoughtCard
      name={booked.name}
      picture={booked.imageMobile}
      status={record && <PackageStatus booked={record} state={state} />}
      facts={[
        count > 0 && t('HealthCard.services', { count }),
        isAtHome(booked) ? t('PackageCheckout.homesampleCollection') : booked.facilityName,
        bookedOn,
      ]}
      onPress={() => navigate('MyPackageDetails', { bookingId, userId, referrerPage })}
    />
  );
  if (record || !read.error) return card;
  return (
    <View style={{ gap: 8 }}>
      {card}
      <SectionError message={t('MyPackage.stateUnread')} isLoading={read.isLoading} onRetry={read.refetch} />
    </View>
  );
}
