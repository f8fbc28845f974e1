import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { useState } from 'react';
import { analyticsRxPreorderToggle } from '@/base/analytics/events/rxPreorder';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

/** Whether the medicines of a visit are delivered, and to which address. Nothing is promised where nobody delivers. */
export function useRxDelivery(
  params: CheckoutParams,
  isOffered: boolean,
  isVideo: boolean,
  { isAlways, variant }: { isAlways: boolean; variant: CheckoutVariant },
) {
  const [isOn, setIsOn] = useRestorableState('medicines', isAlways);
  const delivery = useDeliveryAddress({
    isNeeded: isOffered,
    find: saved => saved.find(({ selected }) => selected),
    by: 'pharmacy',
  });
  const { address, isOutside } = delivery;
  const comes = isOn && !!address && !isOutside;
  const [isSearching, setIsSearching] = useState(false);

  function report() {
    const { appointmentData, speciality, doctorDetails } = params;
    analyticsRxPreorderToggle({
      screen_name: GA_RX_PREORDER.APPOINTMENT_CHECKOUT,
      page_type: GA_RX_PREORDER.CHECKOUT_PAGE,
      referrer_page: GA_EVENT_SCREEN_NAMES.DOCTOR_DETAILS,
      isOn: !comes,
      speciality: speciality ?? getSpeciality(appointmentData),
      isVideo,
      facility_name: getHospitalName(appointmentData),
      facility_type: chosenFacility(params)?.facilityType,
      doctor_name: doctorDetails.fullName ?? getDoctorName(appointmentData),
      booking_type: variant.bookingType,
    });
  }

  const successCallback = useScreenCallback('address', (chosen?: SavedAddress) =>
    // Whoever only looks at the list chooses nothing.
    chosen ? delivery.choose(chosen) : delivery.refetch(),
  );
  const chooseAddress = () => delivery.change(successCallback);

  const turnOn = useMutation(async () => {
    try {
      const found = await delivery.makeSure();
      // Choosing an address switches the delivery on.
      setIsOn(true);
      if (!found || (await delivery.isFar(found))) return chooseAddress();
      report();
      successToast(getLocalizedText('Checkout.rxIsEnabled'));
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    ...delivery,
    lacksAddress: delivery.isKnown && !address,
    chooseAddress,
    isOn: comes,
    isSearching,
    /**
     * For a press that wants an address. If it can't be had, `isKnown` is false, and the visit is booked without its medicines:
     * nobody is refused a doctor because of them.
     */
    async find() {
      setIsSearching(isOn || !delivery.isKnown);
      try {
        const found = await withTimeout(SHORT_TIMEOUT_MS, delivery.makeSure());
        return { address: found, isOn: isOn && !!found && !(await delivery.isFar(found)), isKnown: true };
      } catch {
        return { isOn: false, isKnown: false };
      } finally {
        setIsSearching(false);
      }
    },
    toggle() {
      if (!comes) return void turnOn.mutate();
      report();
      setIsOn(false);
    },
  };
}
