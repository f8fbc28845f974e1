import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_QUICK_BOOKING } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { getExtension } from '@/base/helpers/fhir';
import type { Routes } from '@/base/navigation/routes';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import type { useBookingPatient } from '../../logic/useBookingPatient';
import { useGuestReturn } from '../../logic/useGuestReturn';
import { useVisitCheckout, type DirectBookingVariant } from '../../logic/useVisitCheckout';
import { forgetPausedBooking, pauseQuickBooking } from '../../shared/pausedBooking';
import type { BookableVisit } from '../../shared/soonestVisit';

const variant: DirectBookingVariant = {
  checkout: 'QuickBookingCheckoutNewFlow',
  refusalSource: { screen_name: GA_EVENT_PAGE_TYPE.QUICKBOOKING_DOCTOR_LIST, booking_type: 'Quick Booking ' },
  onPriced: ({ doctor, mode }, appointment) =>
    void createEvent(GA_QUICK_BOOKING.QUICK_BOOKING_STEP_2, {
      speciality: doctor.primarySpeciality,
      payment: getExtension(appointment.extension, 'payerType'),
      doctor_Name: doctor.fullName,
      appointment_mode: mode.value,
    }),
};

/** Books the selected time. Guests sign in first, and then continue with the same time. */
export function useQuickBooking(
  { isGuest, profile, ...person }: ReturnType<typeof useBookingPatient>,
  onTaken: () => void,
  list: Routes['QuickBookingDoctorList'],
) {
  const navigation = useNavigation();
  const cantBook = !!person.obstacle || person.needsCompleting;
  const checkout = useVisitCheckout(variant, {
    profile,
    choose: person.choose,
    onTaken,
    onFamilyConflict: onTaken,
  });
  useGuestReturn(forgetPausedBooking);

  async function signIn(visit: BookableVisit) {
    pauseQuickBooking({ doctorId: visit.doctor.id!, visit, list });
    await signInWithBiometrics({ navigation, referrerPage: 'QuickBookingDoctorList', isFromBooking: true });
  }

  const { paysThemselves, resumed } = list;
  function book(visit: BookableVisit) {
    if (resumed) navigation.setParams({ resumed: undefined } as never);
    void (isGuest ? signIn(visit) : checkout.open(visit, { paysThemselves }));
  }

  // After a guest's sign-in this books the selected time without another press. It waits until the profile is complete,
  // or until the user chooses a patient who can see the doctor.
  const isFocused = useIsFocused();
  const canAutoContinue = !!resumed && !isGuest && !cantBook && isFocused;
  useEffect(() => {
    if (canAutoContinue) book(resumed);
  }, [canAutoContinue]);

  return {
    ...checkout,
    cantBook,
    book,
  };
}
