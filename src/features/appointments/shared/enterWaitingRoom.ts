import { getPaymentMethod, marketTime } from '@/base/analytics/appointment';
import { createEvent } from '@/base/analytics/events';
import { GA_APPOINTMENTS, GA_WAITING_ROOM } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { DATE_FORMATTER } from '@/base/constants/app';
import { WAITING_ROOM_URL } from '@/base/constants/websites';
import { dateTimeHHmmss } from '@/base/helpers/dates';
import { inEnglish } from '@/base/helpers/datesLibrary';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import type { AppointmentView } from './readAppointment';

/** Where somebody comes from: the country form asks first who hasn't said where they live. */
export type WayIn = 'confirmation' | 'list' | 'country';

/** After the country form the reports have fields of their own. */
const afterCountry = ({ appointment, bookingNumber, clinic, doctor, ...booking }: AppointmentView) => ({
  booking_id: bookingNumber,
  speciality: doctor.speciality,
  doctor_name: doctor.name,
  hospital_name: clinic.name,
  consultation_type: booking.isOnline ? 'Video' : 'In-Person',
  facility_type: clinic.type,
  screen_name: GA_SCREEN_NAME.AppointmentsDetail,
  onevelmo_category: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
  payment_method: getPaymentMethod(appointment),
  appointment_date: inEnglish(booking.start, DATE_FORMATTER.yyyymmddhhmmss),
  appointment_time: dateTimeHHmmss(booking.start),
  date_time: inEnglish(new Date(), DATE_FORMATTER.yyyymmddhhmmss),
});

const pages = {
  confirmation: {
    screen_name: GA_CHECKOUT.BOOKING_CONFIRMATION,
    page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
  },
  list: {
    screen_name: GA_TABBAR_EVENT.PAGE_APPOINTMENTS_LISTING.toLowerCase(),
    page_type: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
  },
};

const fromPage = (booking: AppointmentView, page: keyof typeof pages) => ({
  ...pages[page],
  pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  booking_type: booking.isInstantGP ? GA_APPOINTMENTS.INSTANT_BOOKING_TYPE : GA_APPOINTMENTS.BOOKING_TYPE,
  booking_id: booking.bookingNumber,
  appointment_id: booking.id,
  facility_name: booking.clinic.name,
  facility_type: booking.clinic.type,
  appointment_date: marketTime(
    booking.start,
    page === 'list' ? DATE_FORMATTER.yyyymmdd : DATE_FORMATTER.yyyymmddhhmmss,
  ),
  appointment_time: marketTime(
    booking.start,
    page === 'list' ? DATE_FORMATTER.hhmmss : DATE_FORMATTER.HHmmss,
  ),
  cdp_covered: String(booking.isCDP),
});

/** Leads to the page of the website where the doctor of a video visit calls. */
export function enterWaitingRoom(booking: AppointmentView, from: WayIn) {
  const { appointment, id, doctor } = booking;
  void createEvent(
    GA_WAITING_ROOM.ENTER_WAITING_ROOM,
    from === 'country' ? afterCountry(booking) : fromPage(booking, from),
  );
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
