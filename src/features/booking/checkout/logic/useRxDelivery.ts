import { useState } from 'react';
import { analyticsRxPreorderToggle } from '@/base/analytics/events/rxPreorder';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

/** Whether the medicines of a visit are delivered, and to which address. Off if nobody delivers to that address. */
export function useRxDelivery(
  params: CheckoutParams,
  isOffered: boolean,
  isVideo: boolean,
  { isAlways, variant }: { isAlways: boolean; variant: CheckoutVariant },
) {
  const [isOn, setIsOn] = useRestorableState('medicines', isAlways);
  const delivery = useDeliveryAddress({
    isEnabled: isOffered,
    selectInitialAddress: saved => saved.find(({ selected }) => selected),
    service: 'pharmacy',
  });
  const { address, isOutside } = delivery;
  const isDelivered = isOn && !!address && !isOutside;
  const [isSearching, setIsSearching] = useState(false);

  function report() {
    const { appointmentData, speciality, doctorDetails } = params;
    analyticsRxPreorderToggle({
      screen_name: GA_RX_PREORDER.APPOINTMENT_CHECKOUT,
      page_type: GA_RX_PREORDER.CHECKOUT_PAGE,
      referrer_page: GA_EVENT_SCREEN_NAMES.DOCTOR_DETAILS,
      isOn: !isDelivered,
      speciality: speciality ?? getSpeciality(appointmentData),
      isVideo,
      facility_name: getHospitalName(appointmentData),
      facility_type: chosenFacility(params)?.facilityType,
      doctor_name: doctorDetails.fullName ?? getDoctorName(appointmentData),
      booking_type: variant.bookingType,
    });
  }

  const successCallback = useScreenCallback('address', (newAddress?: SavedAddress) =>
    // A user who has only looked at the list hasn't chosen an address.
    newAddress ? delivery.selectAddress(newAddress) : delivery.refetch(),
  );
  const chooseAddress = () => delivery.openAddressList(successCallback);

  const turnOn = useMutation(async () => {
    try {
      const savedAddress = await delivery.ensureAddress();
      // Choosing an address switches the delivery on.
      setIsOn(true);
      if (!savedAddress || (await delivery.checkIsOutside(savedAddress))) return chooseAddress();
      report();
      successToast(getLocalizedText('Checkout.rxIsEnabled'));
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    ...delivery,
    lacksAddress: delivery.isLoaded && !address,
    chooseAddress,
    isOn: isDelivered,
    isSearching,
    /**
     * Finds the address after the user has pressed the button to book. If the address can't be read, `isLoaded` is
     * false, and the visit is booked without its medicines: a patient mustn't be refused a doctor because of them.
     */
    async find() {
      setIsSearching(isOn || !delivery.isLoaded);
      try {
        const savedAddress = await withTimeout(SHORT_TIMEOUT_MS, delivery.ensureAddress());
        return {
          address: savedAddress,
          isOn: isOn && !!savedAddress && !(await delivery.checkIsOutside(savedAddress)),
          isLoaded: true,
        };
      } catch {
        return { isOn: false, isLoaded: false };
      } finally {
        setIsSearching(false);
      }
    },
    toggle() {
      if (!isDelivered) return void turnOn.mutateAsync();
      report();
      setIsOn(false);
    },
  };
}
