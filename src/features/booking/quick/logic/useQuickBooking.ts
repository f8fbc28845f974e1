import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import type { Routes } from '@/base/navigation/routes';
import { createEvent } from '@/base/analytics/events';
import { GA_QUICK_BOOKING } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { getExtension } from '@/base/helpers/fhir';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import type { FreeVisit } from '../../shared/soonestVisit';
import type { useBookingPatient } from '../../logic/useBookingPatient';
import { useGuestReturn } from '../../logic/useGuestReturn';
import { useVisitCheckout, type ShortWay } from '../../logic/useVisitCheckout';
import { forgetLeftBooking, leaveQuickBooking } from '../../shared/leftBooking';

const way: ShortWay = {
  checkout: 'QuickBookingCheckoutNewFlow',
  refusedAt: { screen_name: GA_EVENT_PAGE_TYPE.QUICKBOOKING_DOCTOR_LIST, booking_type: 'Quick Booking ' },
  isPriced: ({ doctor, mode }, appointment) =>
    void createEvent(GA_QUICK_BOOKING.QUICK_BOOKING_STEP_2, {
      speciality: doctor.primarySpeciality,
      payment: getExtension(appointment.extension, 'payerType'),
      doctor_Name: doctor.fullName,
      appointment_mode: mode.value,
    }),
};

/** Books the touched time. A guest signs in first, and continues with the same time. */
export function useQuickBooking(
  { isGuest, profile, ...person }: ReturnType<typeof useBookingPatient>,
  onTaken: () => void,
  list: Routes['QuickBookingDoctorList'],
) {
  const navigation = useNavigation();
  const cantBook = !!person.obstacle || person.needsCompleting;
  const checkout = useVisitCheckout(way, { profile, choose: person.choose, onTaken, onHeld: onTaken });
  useGuestReturn(forgetLeftBooking);

  async function signIn(visit: FreeVisit) {
    leaveQuickBooking({ doctorId: visit.doctor.id!, visit, list });
    await signInWithBiometrics({ navigation, referrerPage: 'QuickBookingDoctorList', isFromBooking: true });
  }

  const { paysThemselves, resumed } = list;
  function book(visit: FreeVisit) {
    if (resumed) navigation.setParams({ resumed: undefined } as never);
    void (isGuest ? signIn(visit) : checkout.open(visit, { paysThemselves }));
  }

  // After a guest's sign-in this books the touched time without another press. It waits until the profile is complete,
  // or a patient is chosen who can be seen.
  const isInFront = useIsFocused();
  const canGoOn = !!resumed && !isGuest && !cantBook && isInFront;
  useEffect(() => {
    if (canGoOn) book(resumed);
  }, [canGoOn]);

  return {
    ...checkout,
    cantBook,
    book,
  };
}
