/*
 * Reports that a patient enters the waiting room, with fields that depend on where they come from.
 * The confirmation and the list of appointments share one builder, `fromPage`, and differ by an
 * entry in `pages` with names and formats. The country form has a builder of its own, whose fields
 * have partly other names, such as hospital_name for facility_name. There, date_time is the moment
 * of the report, not the start of the visit.
 */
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

/**
 * What either builder needs; each reads a part of it, so a caller has to fill in the whole booking
 * whatever the entry point.
 */
interface Booking {
  id: string;
  bookingNumber: string;
  start: string;
  doctor: { name: string; speciality: string };
  clinic: { name: string; type: string };
  /**
   * Read after the country form, to tell video visits from those in person.
   */
  isOnline: boolean;
  /**
   * Read for the two pages, where it selects the booking type.
   */
  isInstantGP: boolean;
  isCDP: boolean;
  /**
   * Serves the payment method after the country form; the other details come from the fields
   * above.
   */
  appointment: Appointment;
}

/** After the country form, the event has other fields. */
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
  /** How the event from this page formats the day and the time. */
  dayFormat: string;
  /**
   * Applied to the same start as the day format, so the two fields describe one moment.
   */
  timeFormat: string;
}
/**
 * The key type requires an entry for both pages, and `EntryPoint` takes its names from here. A new
 * page therefore needs a key in this type and an entry, but no new branch.
 */
const pages: Record<'confirmation' | 'list', Page> = {
  confirmation: {
    names: { screen_name: GA_CHECKOUT.BOOKING_CONFIRMATION, page_type: GA_APPOINTMENTS.CHECKOUT_PAGE },
    dayFormat: DATE_FORMATTER.yyyymmddhhmmss,
    timeFormat: DATE_FORMATTER.HHmmss,
  },
  list: {
    names: {
      screen_name: GA_TABBAR_EVENT.PAGE_APPOINTMENTS_LISTING.toLowerCase(),
      page_type: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    },
    dayFormat: DATE_FORMATTER.yyyymmdd,
    timeFormat: DATE_FORMATTER.hhmmss,
  },
};

/**
 * The flag becomes the text 'true' or 'false', and the start is formatted twice, once for the day
 * and once for the time.
 */
const fromPage = (booking: Booking, { names, dayFormat, timeFormat }: Page) => ({
  ...names,
  pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  booking_type: booking.isInstantGP ? GA_APPOINTMENTS.INSTANT_BOOKING_TYPE : GA_APPOINTMENTS.BOOKING_TYPE,
  booking_id: booking.bookingNumber,
  appointment_id: booking.id,
  facility_name: booking.clinic.name,
  facility_type: booking.clinic.type,
  appointment_date: formatStartTime(booking.start, dayFormat),
  appointment_time: formatStartTime(booking.start, timeFormat),
  cdp_covered: String(booking.isCDP),
});

/** From where the patient enters. Patients who haven't named their country yet come from the country form. */
export type EntryPoint = keyof typeof pages | 'country';

/**
 * 'country' has no entry in `pages`, so it must be handled before the lookup. The comparison also
 * narrows the type, which lets the compiler accept the remaining values as keys.
 */
export const analyticsWaitingRoom = defineComputedEvent(
  GA_WAITING_ROOM.ENTER_WAITING_ROOM,
  (booking: Booking, entryPoint: EntryPoint) =>
    entryPoint === 'country' ? afterCountry(booking) : fromPage(booking, pages[entryPoint]),
);
