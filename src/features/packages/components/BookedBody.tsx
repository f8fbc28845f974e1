import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { addressLine } from '@/features/places/shared/addressText';
import type { BookedPackageDetails } from '../data/types';
import { getPackageDetails } from '../logic/bookedPackage';
import { Banner } from './Banner';
import { BookingCard } from './BookingCard';
import { PackageCard } from './PackageCard';

interface Props {
  booked: BookedPackageDetails;
  userId: string;
}

/** A package that somebody has bought: how it stands, where it is to be had, and what comes next. */
export function BookedBody({ booked, userId }: Props) {
  const t = useText();
  const { packageDetail: offer, patientAddress: address, assistanceMessageNative } = booked;
  if (!offer) return null;
  return (
    <>
      <BookingCard booked={offer} userId={userId} />
      <PackageCard
        offer={offer}
        clinic={{ ...getPackageDetails(booked), latLong: offer.facilityLatLong }}
        isAtHome={!!address}
      />
      {address && (
        <SelectedAddress
          title={t('MyPackage.address')}
          fullName={address.userName}
          address={addressLine(address)}
          typeOfAddress={address.addressType ?? ''}
        />
      )}
      {!!assistanceMessageNative && offer.bookingStatus !== 'CANCELLED' && offer.isActive !== false && (
        <Banner text={assistanceMessageNative} />
      )}
    </>
  );
}
