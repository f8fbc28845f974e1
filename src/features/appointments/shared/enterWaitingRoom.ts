import { marketTime } from '@/base/analytics/appointment';
import { createEvent } from '@/base/analytics/events';
import { GA_APPOINTMENTS, GA_WAITING_ROOM } from '@/base/analytics/names/appointmentEvents';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import type { AppointmentView } from './readAppointment';

/** Leads to the page of the website where the doctor of a video visit calls. */
export function enterWaitingRoom(booking: AppointmentView) {
  const { appointment, id, start, clinic, doctor } = booking;
  void createEvent(GA_WAITING_ROOM.ENTER_WAITING_ROOM, {
    // The reports know the way to the waiting room by the page from which it once began.
    screen_name: GA_CHECKOUT.BOOKING_CONFIRMATION,
    page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
    pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    booking_type: booking.isInstantGP ? GA_APPOINTMENTS.INSTANT_BOOKING_TYPE : GA_APPOINTMENTS.BOOKING_TYPE,
    booking_id: booking.bookingNumber,
    appointment_id: id,
    facility_name: clinic.name,
    facility_type: clinic.type,
    appointment_date: marketTime(start, DATE_FORMATTER.yyyymmddhhmmss),
    appointment_time: marketTime(start, DATE_FORMATTER.HHmmss),
    cdp_covered: String(booking.isCDP),
  });
  navigationRef.navigate('Webview', {
    title: getLocalizedText('WaitingRoom.headerTitle'),
    uri: WAITING_ROOM_URL(id),
    isSignedIn: true,
    pellioCategory: GA_APPOINTMENTS.DOCTOR_CONSULT,
    appoitmentDetail: appointment,
    doctorDetail: {
      doctorName: doctor.name,
      doctorImage: { uri: doctor.picture },
      speciality: doctor.speciality,
    },
    serviceType: GA_APPOINTMENTS.APPT_VIDEO,
    isCDM: booking.isCDP,
  });
}
