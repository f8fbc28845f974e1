import { analyticsCallForPackage } from '@/base/analytics/events/myPackages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { callClinic } from '@/features/doctors/shared/callClinic';
import { addressLine } from '@/features/places/shared/addressText';
import type { BookedPackageDetails } from '../data/types';
import { getPackageDetails, homepackageEnabled } from '../logic/bookedPackage';
import { usePatientAddress } from '../logic/usePatientAddress';
import { Banner } from './Banner';
import { BookingCard } from './BookingCard';
import { PackageCard } from './PackageCard';

interface Props {
  booked: BookedPackageDetails;
  userId: string;
  /** What reports call the screen. */
  page: { screen_name: string; page_type: string };
}

/** A package that somebody has bought: how it stands, where it is to be had, and what comes next. */
export function BookedBody({ booked, userId, page }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const { packageDetail: offer, assistanceMessageNative } = booked;
  const isAddressKnown = !!booked.patientAddress || !!offer?.patientAddressId;
  const isAtHome = isAddressKnown || homepackageEnabled(booked);
  // A booking that doesn't say where is for the address in use.
  const inUse = usePatientAddress(isAtHome && !isAddressKnown);
  const address = booked.patientAddress ?? inUse.address;
  if (!offer) return null;

  const clinic = getPackageDetails(booked);
  const reportCall = () => void analyticsCallForPackage({ bookingId: offer.bookingId, ...page });
  function call() {
    reportCall();
    callClinic(clinic.contact, clinic.name);
  }
  return (
    <>
      <BookingCard booked={offer} userId={userId} />
      <PackageCard
        offer={offer}
        price={offer.netPrice}
        clinic={{ ...clinic, latLong: offer.facilityLatLong }}
        isAtHome={isAtHome}
        onCall={reportCall}
      />
      {address && (
        <SelectedAddress
          title={t('MyPackage.address')}
          fullName={address.userName || offer.patientName}
          address={addressLine(address)}
          typeOfAddress={address.addressType ?? ''}
        />
      )}
      {!!assistanceMessageNative && offer.bookingStatus !== 'CANCELLED' && offer.isActive !== false && (
        <Banner text={assistanceMessageNative} />
      )}
      {/* A clinic has its own ways to be reached. */}
      {isAtHome && offer.bookingStatus !== 'CANCELLED' && (
        <ThemedSubmitButton
          theme={theme}
          type={theme.submitButtonTypes(theme).secondary_L}
          title={t('PackageDetails.contactCustomerCare')}
          onPress={call}
        />
      )}
    </>
  );
}
