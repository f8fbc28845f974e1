import type { SavedAddress } from '@/features/places/data/addressDetails';
import { getExtension } from '@/base/helpers/fhir';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsRxPreorderToggle } from '@/base/analytics/events/rxPreorder';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { isSaudiMarket } from '@/base/store/market';
import { SHORT_TIMEOUT_MS, withTimeout } from '@/base/helpers/promises';
import { getLocalizedText } from '@/base/texts/text';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { outsideAreaChecks, useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { serverNow } from '@/server/network/clock';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { AppointmentView } from '../shared/readAppointment';
import { storePreOrder } from '../shared/storePreOrder';

/** From then on the pharmacy has its instructions. */
const CLOSED_MS = 30 * 60_000;

/** The page with the switch, as the reports know it. */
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

interface Place {
  page: PreOrderPage;
  referrer?: string;
}

function report(
  { doctor, clinic, ...booking }: AppointmentView,
  isOn: boolean,
  { page, referrer = '' }: Place,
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

/** Whether the medicines of a coming visit are brought home, and where that is. In Saudi Arabia none are. */
export function usePreOrder(booking: AppointmentView, place: Place, onChanged: () => void) {
  const isSaudi = useSelector(isSaudiMarket);
  const isOffered = !isSaudi && !booking.isPast;
  // The programme for people with a chronic illness always brings them.
  const isOn = booking.isCDP || booking.isPreOrdered;
  const delivery = useDeliveryAddress({
    isEnabled: isOffered,
    addressId: isOn ? booking.rxDeliveryAddressId : undefined,
    selectInitialAddress: saved => saved.find(({ selected }) => selected),
    service: 'pharmacy',
  });
  const { address } = delivery;
  const isReading = delivery.isLoading && !delivery.isLoaded;

  const [seenAt, setSeenAt] = useState(serverNow);
  const isClosedAt = (now: number) => Date.parse(booking.start) - now <= CLOSED_MS;

  const save = useMutation(async (isWanted: boolean, to: Pick<SavedAddress, 'id' | 'latLong'>) => {
    // Where that can't be learnt, the pharmacy has to tell.
    if (isWanted && (await withTimeout(SHORT_TIMEOUT_MS, outsideAreaChecks.pharmacy(to)).catch(() => false)))
      return errorMessageToast(getLocalizedText('EpharmacyAddress.deliveryNotAvailableAtTheMoment'));
    // A change of address isn't reported as a change of the switch.
    if (isWanted !== isOn) report(booking, isWanted, place);
    try {
      const { extension } = await storePreOrder(booking.appointment, {
        isOn: isWanted || booking.isCDP,
        addressId: to.id ?? '',
      });
      if (getExtension(extension, 'rxPreOrderEnabled') === true)
        successToast(getLocalizedText('Checkout.rxIsEnabled'));
    } catch (error) {
      errorToast(error);
    }
    onChanged();
  });

  const [isGuided, setIsGuided] = useState(false);
  function endGuide() {
    setIsGuided(true);
    // The switch stays as it is. What can't be stored now is shown again next time.
    const addressId = address?.id ?? booking.rxDeliveryAddressId;
    storePreOrder(booking.appointment, { isOn, addressId }).then(onChanged, () => {});
  }

  /** Without a chosen address nothing changes. */
  const successCallback = useScreenCallback('address', (chosen?: SavedAddress) => {
    if (!chosen?.id) return delivery.refetch();
    delivery.selectAddress(chosen);
    if (chosen.id !== address?.id) void save.mutate(true, chosen);
  });
  const chooseAddress = () => delivery.openAddressList(successCallback);

  const turnOn = useMutation(async () => {
    try {
      const to = await delivery.ensureAddress();
      if (to && !delivery.isOutside) await save.mutate(true, to);
      else chooseAddress();
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    ...delivery,
    isOffered,
    isOn,
    /** The chosen one was deleted, or there is none yet. */
    lacksAddress: delivery.isLoaded && !address,
    isClosed: isClosedAt(seenAt),
    isFixed: booking.isCDP,
    showsGuide: booking.wantsPreOrderGuide && !isGuided && !isOn && !isClosedAt(seenAt) && !isReading,
    endGuide,
    isPending: save.isPending || turnOn.isPending || isReading,
    toggle() {
      // Read at the moment of the press: the page may have been open for a while.
      const now = serverNow();
      setSeenAt(now);
      if (isClosedAt(now)) return;
      // It goes off without an address, too.
      if (isOn && !booking.isCDP) void save.mutate(false, address ?? { id: booking.rxDeliveryAddressId });
      else void turnOn.mutate();
    },
    chooseAddress,
  };
}
