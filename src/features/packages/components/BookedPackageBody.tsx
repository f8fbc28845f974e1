import { useSelector } from 'react-redux';
import { analyticsCallForPackage } from '@/base/analytics/events/myPackages';
import type { RootState } from '@/base/store/state';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { SectionError } from '@/components/screen/SectionError';
import { callClinic } from '@/features/doctors/shared/callClinic';
import { isOrderCancelled } from '@/features/payment/shared/paymentStatusOf';
import { addressLine } from '@/features/places/shared/addressText';
import type { BookedPackageDetails } from '../data/types';
import { getPackageDetails, homepackageEnabled } from '../logic/bookedPackage';
import { getBookedAmount, type PackageState } from '../logic/packageState';
import { usePatientAddress } from '../logic/usePatientAddress';
import { Banner } from './Banner';
import { BookingCard } from './BookingCard';
import { PackageCard } from './PackageCard';
import { Preparation } from './Preparation';

interface Props {
  booked: BookedPackageDetails;
  state: PackageState;
  userId: string;
  /** The names of the screen in reports. */
  page: { screen_name: string; page_type: string };
}

/** The details of a booked package: its state, the place, and how to prepare. */
export function BookedPackageBody({ booked, state, userId, page }: Props) {
  const t = useText();
  const { packageDetail: offer, assistanceMessageNative } = booked;
  const isAtHome = !!booked.patientAddress || homepackageEnabled(booked);
  // If the booking has no address, the account's current one applies.
  const currentAddress = usePatientAddress(isAtHome && !booked.patientAddress);
  const address = booked.patientAddress ?? currentAddress.address;
  const amount = useSelector((store: RootState) => offer && getBookedAmount(store, offer));
  if (!offer) return null;

  const isCancelled = isOrderCancelled(state) || state === 'refunded';
  const clinic = getPackageDetails(booked);
  const reportCall = () => void analyticsCallForPackage({ bookingId: offer.bookingId, ...page });
  function call() {
    reportCall();
    callClinic(clinic.contact, clinic.name);
  }
  return (
    <>
      <BookingCard booked={offer} state={state} userId={userId} />
      <PackageCard
        offer={offer}
        price={amount === undefined ? undefined : amount / 100}
        clinic={{ ...clinic, latLong: offer.facilityLatLong }}
        isAtHome={isAtHome}
        onCall={reportCall}
      />
      {address && (
        <SelectedAddress
          title={t('MyPackage.address')}
          fullName={address.userName}
          address={addressLine(address)}
          typeOfAddress={address.addressType}
        />
      )}
      {!address && !!currentAddress.error && (
        <SectionError
          message={t('EpharmacyAddress.unread')}
          isLoading={currentAddress.isFetching}
          onRetry={currentAddress.refetch}
        />
      )}
      {!!assistanceMessageNative && !isCancelled && offer.isActive !== false && (
        <Banner text={preventLineBreaks(assistanceMessageNative)} />
      )}
      {!isCancelled && <Preparation packageId={offer.packageId} />}
      {!isCancelled && (
        <ThemedSubmitButton
          type="secondary_L"
          title={t('PackageDetails.contactCustomerCare')}
          onPress={call}
        />
      )}
    </>
  );
}
