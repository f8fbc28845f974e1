import type { Appointment } from 'fhir/r4';
import { GA_APPOINTMENTS, GA_WAITING_ROOM } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { DATE_FORMATTER } from '@/base/constants/app';
import { dateTimeHHmmss } from '@/base/helpers/dates';
import { formatDateInEnglish } from '@/base/helpers/datesLibrary';
import { getExtension } from '@/base/helpers/fhir';
import { formatStartTime } from '../appointment';
import { defineComputedEvent } from '../eventTable';

interface Booking {
  id: string;
  bookingNumber: string;
  start: string;
  doctor: { name: string; speciality: string };
  clinic: { name: string; type: string };
  isOnline: boolean;
  isInstantGP: boolean;
  isCDP: boolean;
  appointment: Appointment;
}

/** After the country form the reports have fields of their own. */
const afterCountry = ({ appointment, bookingNumber, clinic, doctor, ...booking }: Booking) => ({
  booking_id: bookingNumber,
  speciality: doctor.speciality,
  doctor_name: doctor.name,
  hospital_name: clinic.name,
  consultation_type: booking.isOnline ? 'Video' : 'In-Person',
  facility_type: clinic.type,
  screen_name: GA_SCREEN_NAME.AppointmentsDetail,
  onevelmo_category: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
  payment_method: getExtension(appointment.extension, 'payerType'),
  appointment_date: formatDateInEnglish(booking.start, DATE_FORMATTER.yyyymmddhhmmss),
  appointment_time: dateTimeHHmmss(booking.start),
  date_time: formatDateInEnglish(new Date(), DATE_FORMATTER.yyyymmddhhmmss),
});

interface Page {
  names: { screen_name: string; page_type: string };
  /** How it writes the day and the time. */
  day: string;
  time: string;
}
const pages: Record<'confirmation' | 'list', Page> = {
  confirmation: {
    names: { screen_name: GA_CHECKOUT.BOOKING_CONFIRMATION, page_type: GA_APPOINTMENTS.CHECKOUT_PAGE },
    day: DATE_FORMATTER.yyyymmddhhmmss,
    time: DATE_FORMATTER.HHmmss,
  },
  list: {
    names: {
      screen_name: GA_TABBAR_EVENT.PAGE_APPOINTMENTS_LISTING.toLowerCase(),
      page_type: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    },
    day: DATE_FORMATTER.yyyymmdd,
    time: DATE_FORMATTER.hhmmss,
  },
};

const fromPage = (booking: Booking, { names, day, time }: Page) => ({
  ...names,
  pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  booking_type: booking.isInstantGP ? GA_APPOINTMENTS.INSTANT_BOOKING_TYPE : GA_APPOINTMENTS.BOOKING_TYPE,
  booking_id: booking.bookingNumber,
  appointment_id: booking.id,
  facility_name: booking.clinic.name,
  facility_type: booking.clinic.type,
  appointment_date: formatStartTime(booking.start, day),
  appointment_time: formatStartTime(booking.start, time),
  cdp_covered: String(booking.isCDP),
});

/** From where somebody comes: the country form asks first who hasn't said where they live. */
export type WayIn = keyof typeof pages | 'country';

export const analyticsWaitingRoom = defineComputedEvent(
  GA_WAITING_ROOM.ENTER_WAITING_ROOM,
  (booking: Booking, from: WayIn) =>
    from === 'country' ? afterCountry(booking) : fromPage(booking, pages[from]),
);
