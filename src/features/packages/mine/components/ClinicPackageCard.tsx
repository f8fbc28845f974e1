import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useText } from '@/base/texts/text';
import { SectionError } from '@/components/screen/SectionError';
import { PackageStatus } from '../../components/PackageStatus';
import type { BookedPackageSummary } from '../../data/types';
import { usePackageState } from '../../logic/packageState';
import { useBookedPackage } from '../../logic/useBookedPackage';
import { useBookingDateText } from '../../logic/useBookingDateText';
import { isDoneAtHome } from '../logic/readBookedPackages';
import { BookedPackageCard } from './BookedPackageCard';

interface Props {
  booked: BookedPackageSummary;
  userId: string;
  referrerPage: string;
  /** The list is being loaded. Then the card loads its record again too, since only the record has the state. */
  isListLoading: boolean;
}

/**
 * A package from our clinics and hospitals, done at the clinic or at home. The card loads its record when it is about
 * to become visible.
 */
export function ClinicPackageCard({ booked, userId, referrerPage, isListLoading }: Props) {
  const t = useText();
  const { navigate } = useNavigation();
  const { packageContentSize: count = 0, bookingId } = booked;
  const query = useBookedPackage(bookingId, 'bought package');
  useEffect(() => {
    if (isListLoading) query.refetch();
  }, [isListLoading]);
  const record = query.data?.packageDetail;
  const state = usePackageState(bookingId, record);
  const bookingDate = useBookingDateText(record?.bookedAt);
  const card = (
    <BookedPackageCard
      name={booked.name}
      picture={booked.imageMobile}
      status={record && <PackageStatus booked={record} state={state} />}
      facts={[
        count > 0 && t('HealthCard.services', { count }),
        isDoneAtHome(booked) ? t('PackageCheckout.homesampleCollection') : booked.facilityName,
        bookingDate,
      ]}
      onPress={() => navigate('MyPackageDetails', { bookingId, userId, referrerPage })}
    />
  );
  if (record || !query.error) return card;
  return (
    <View style={{ gap: 8 }}>
      {card}
      <SectionError
        message={t('MyPackage.stateUnread')}
        isLoading={query.isFetching}
        onRetry={query.refetch}
      />
    </View>
  );
}
