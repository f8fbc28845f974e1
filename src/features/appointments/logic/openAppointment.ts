import { createEvent } from '@/base/analytics/events';
import { analyticsBookFollowUpEvent } from '@/base/analytics/events/appointments';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { getExtension } from '@/base/helpers/fhir';
import { isSaudi } from '@/base/helpers/marketTime';
import { navigationRef } from '@/base/navigation/ref';
import { bookAgain } from '../shared/bookAgain';
import type { AppointmentView } from '../shared/readAppointment';

export const openDetails = ({ id, isPast, appointment }: AppointmentView) =>
  navigationRef.navigate('MyAppointmentsDetails', {
    id,
    selectedAppoinmentType: isPast ? APPOINTMENT_TYPE.PAST : APPOINTMENT_TYPE.UPCOMING,
    appoitmentDetail: appointment,
  });

export function payNow({ appointment, isOnline, isInstantGP }: AppointmentView) {
  void createEvent(GA_APPOINTMENTS.PAY_NOW, {
    appointment_mode: isOnline ? GA_APPOINTMENTS.VIDEO_CONSULTATION : GA_APPOINTMENTS.IN_PERSON_CONSULTATION,
    screen_name: GA_APPOINTMENTS.APPOINTMENT_DETAIL,
    page_type: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    booking_type: isInstantGP ? GA_APPOINTMENTS.INSTANT_BOOKING_TYPE : GA_APPOINTMENTS.BOOKING_TYPE,
  });
  navigationRef.navigate('Checkout', { appointmentData: appointment });
}

function reportFollowUp({ appointment, id, doctor, clinic, isCDP }: AppointmentView, screen: string) {
  const consultation = { speciality: doctor.speciality, doctorName: doctor.name, address: clinic.name };
  const mode = getExtension(appointment.extension, 'appointmentMode');
  analyticsBookFollowUpEvent({
    screen,
    appointment,
    consultation,
    mode,
    appointmentId: id,
    isCDP,
  });
}

/**
 * Opens the screen that reschedules an appointment or books a follow-up. In Saudi Arabia, a follow-up is a normal
 * booking. Reports contain the name of the screen, or the selected tab of the list.
 */
export function openRescheduling(
  booking: AppointmentView,
  isFollowup: boolean,
  screen: string = GA_RX_PREORDER.APPOINTMENT_DETAIL,
) {
  if (isFollowup) reportFollowUp(booking, screen);
  if (isFollowup && isSaudi()) return bookAgain(booking);
  navigationRef.navigate('RescheduleAndFollowUp', {
    appoinmentData: booking.appointment,
    isFollowup,
    profileId: booking.patient.id,
  });
}
