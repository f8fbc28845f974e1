import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsRxPreorderToggle } from '@/base/analytics/events/rxPreorder';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { getExtension } from '@/base/helpers/fhir';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { isSaudiMarket } from '@/base/store/market';
import { getLocalizedText } from '@/base/texts/text';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { outsideAreaChecks, useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { serverNow } from '@/server/network/clock';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { AppointmentView } from '../shared/readAppointment';
import { storePreOrder } from '../shared/storePreOrder';

/** The pharmacy receives its instructions this long before a visit. After that, the patient can't change them. */
const CLOSED_MS = 30 * 60_000;

/** The screen with the switch, as analytics reports describe it. */
const pages = {
  details: {
    screen_name: GA_RX_PREORDER.APPOINTMENT_DETAIL,
    page_type: GA_RX_PREORDER.APPOINTMENTS_PAGE,
  },
  confirmation: {
    screen_name: GA_RX_PREORDER.BOOKING_CONFIRMATION,
    page_type: GA_RX_PREORDER.CHECKOUT_PAGE,
    referrer_page: 'checkout',
  },
};

export type PreOrderPage = keyof typeof pages;

interface PreOrderScreen {
  page: PreOrderPage;
  referrer?: string;
}

function report(
  { doctor, clinic, ...booking }: AppointmentView,
  isOn: boolean,
  { page, referrer = '' }: PreOrderScreen,
) {
  analyticsRxPreorderToggle({
    referrer_page: referrer,
    ...pages[page],
    isOn,
    booking_id: booking.bookingNumber,
    speciality: doctor.speciality,
    isVideo: booking.isOnline,
    facility_name: clinic.name,
    facility_type: clinic.type,
    doctor_name: doctor.name,
    booking_type: booking.isInstantGP ? GA_APPOINTMENTS.INSTANT_BOOKING_TYPE : GA_APPOINTMENTS.BOOKING_TYPE,
  });
}

/** Manages the delivery of medicines after a coming visit, and their address. Not available in Saudi Arabia. */
export function usePreOrder(booking: AppointmentView, screen: PreOrderScreen, onChanged: () => void) {
  const isSaudi = useSelector(isSaudiMarket);
  const isOffered = !isSaudi && !booking.isPast;
  // The programme for people with a chronic illness always delivers the medicines.
  const isOn = booking.isCDP || booking.isPreOrdered;
  const delivery = useDeliveryAddress({
    isEnabled: isOffered,
    addressId: isOn ? booking.rxDeliveryAddressId : undefined,
    selectInitialAddress: saved => saved.find(({ selected }) => selected),
    service: 'pharmacy',
  });
  const { address } = delivery;
  const isLoadingAddress = delivery.isFetching && !delivery.isLoaded;

  const [checkedAt, setCheckedAt] = useState(serverNow);
  const isClosedAt = (now: number) => Date.parse(booking.start) - now <= CLOSED_MS;
  /** Checks the time again, since the screen may have been open for a while. */
  function checkIsClosed() {
    const now = serverNow();
    setCheckedAt(now);
    return isClosedAt(now);
  }

  const save = useMutation(
    async ({
      isRequested,
      address,
    }: {
      isRequested: boolean;
      address: Pick<SavedAddress, 'id' | 'latLong'>;
    }) => {
      // If the delivery area can't be checked, the pharmacy has to decide.
      if (
        isRequested &&
        (await withTimeout(SHORT_TIMEOUT_MS, outsideAreaChecks.pharmacy(address)).catch(() => false))
      )
        return errorMessageToast(getLocalizedText('EpharmacyAddress.deliveryNotAvailableAtTheMoment'));
      // A change of address isn't reported as a change of the switch.
      if (isRequested !== isOn) report(booking, isRequested, screen);
      try {
        const { extension } = await storePreOrder(booking.appointment, {
          isOn: isRequested || booking.isCDP,
          addressId: address.id ?? '',
        });
        if (getExtension(extension, 'rxPreOrderEnabled') === true)
          successToast(getLocalizedText('Checkout.rxIsEnabled'));
      } catch (error) {
        errorToast(error);
      }
      onChanged();
    },
  );

  const [isGuideFinished, setIsGuideFinished] = useState(false);
  function endGuide() {
    setIsGuideFinished(true);
    // Stores the guide as seen, with an unchanged switch. If this fails, the guide is shown again next time.
    const addressId = address?.id ?? booking.rxDeliveryAddressId;
    storePreOrder(booking.appointment, { isOn, addressId }).then(onChanged, () => {});
  }

  /** Nothing changes if the user returns without an address, or too late. */
  const successCallback = useScreenCallback('address', (newAddress?: SavedAddress) => {
    if (!newAddress?.id || checkIsClosed()) return delivery.refetch();
    delivery.selectAddress(newAddress);
    if (newAddress.id !== address?.id) void save.mutateAsync({ isRequested: true, address: newAddress });
  });
  function chooseAddress() {
    if (!checkIsClosed()) delivery.openAddressList(successCallback);
  }

  const turnOn = useMutation(async () => {
    try {
      const deliveryAddress = await delivery.ensureAddress();
      if (deliveryAddress && !delivery.isOutside)
        await save.mutateAsync({ isRequested: true, address: deliveryAddress });
      else chooseAddress();
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    ...delivery,
    isOffered,
    isOn,
    /** The selected address was deleted, or there is none yet. */
    lacksAddress: delivery.isLoaded && !address,
    isClosed: isClosedAt(checkedAt),
    isFixed: booking.isCDP,
    showsGuide:
      booking.needsPreOrderGuide && !isGuideFinished && !isOn && !isClosedAt(checkedAt) && !isLoadingAddress,
    endGuide,
    isPending: save.isPending || turnOn.isPending || isLoadingAddress,
    toggle() {
      if (checkIsClosed()) return;
      // The delivery can be turned off even without an address.
      if (isOn && !booking.isCDP)
        void save.mutateAsync({
          isRequested: false,
          address: address ?? { id: booking.rxDeliveryAddressId },
        });
      else void turnOn.mutateAsync();
    },
    chooseAddress,
  };
}
