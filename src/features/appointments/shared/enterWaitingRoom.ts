import { analyticsWaitingRoom, type WayIn } from '@/base/analytics/events/waitingRoom';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { doctorDetailOf } from './doctorDetail';
import type { AppointmentView } from './readAppointment';

/** Leads to the page of the website where the doctor of a video visit calls. */
export function enterWaitingRoom(booking: AppointmentView, from: WayIn) {
  const { appointment, id, doctor } = booking;
  analyticsWaitingRoom(booking, from);
  navigationRef.navigate('Webview', {
    title: getLocalizedText('WaitingRoom.headerTitle'),
    uri: WAITING_ROOM_URL(id),
    isSignedIn: true,
    pellioCategory: GA_APPOINTMENTS.DOCTOR_CONSULT,
    appoitmentDetail: appointment,
    doctorDetail: doctorDetailOf(doctor),
    serviceType: GA_APPOINTMENTS.APPT_VIDEO,
    isCDM: booking.isCDP,
  });
}
