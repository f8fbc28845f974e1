import { useNavigation } from '@react-navigation/native';
import { createEvent } from '@/base/analytics/events';
import { GA_QUICK_BOOKING } from '@/base/analytics/names/bookingEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { getExtension } from '@/base/helpers/fhir';
import { signInWithBiometrics } from '@/server/session/biometrics/signIn';
import type { Visit } from '../../shared/soonestVisit';
import { toChoice } from '../../shared/toChoice';
import type { useBookingPatient } from '../../logic/useBookingPatient';
import { useGuestReturn } from '../../logic/useGuestReturn';
import { useVisitCheckout, type ShortWay } from '../../logic/useVisitCheckout';
import { forgetLeftBooking, leaveBooking } from '../../shared/leftBooking';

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

/** Books the time that is touched. A guest signs in before, and goes on with the same time. */
export function useQuickBooking(
  { isGuest, profile }: ReturnType<typeof useBookingPatient>,
  onTaken: () => void,
  paysThemselves?: boolean,
) {
  const navigation = useNavigation();
  const checkout = useVisitCheckout(way, { profile, onTaken });
  useGuestReturn(forgetLeftBooking);

  async function signIn(visit: Visit) {
    const slotData = toChoice(visit);
    const { doctor } = visit;
    leaveBooking({ doctorId: doctor.id!, doctorDetails: doctor, slotData, cachedSlotArray: [slotData] });
    await signInWithBiometrics({ navigation, referrerPage: 'QuickBookingDoctorList', isFromBooking: true });
  }

  return {
    ...checkout,
    book: (visit: Visit) => void (isGuest ? signIn(visit) : checkout.open(visit, { paysThemselves })),
  };
}
