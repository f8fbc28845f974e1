/*
 * Turns a patient's appointments into the material for notifications. Both exports go through the
 * bookings of the call and let `describeVisit` read names, times, fee and payment state, so the
 * two describe a visit in the same words. `getBookedVisits` returns items without finished
 * messages, from which `getNotificationsFor` can write confirmations, cancellations and refunds,
 * while `getVisitReminders` returns complete notifications. Nothing is stored here: everything is
 * derived again from the present state with each call, so the ids must come out the same each
 * time.
 */
import type { Appointment } from 'fhir/r4';
import { getDoctorName } from '../../src/base/helpers/appointmentRecord.ts';
import { getExtension, type ExtensionUrlWithField } from '../../src/base/helpers/fhir.ts';
import {
  toAnswer,
  bookingsOf,
  isCancelled,
  isVideoVisit,
  isPaidOnSite,
  patientOf,
} from '../bookings/bookings.ts';
import { formatDateTime } from '../formatDateTime.ts';
import type { LocalizedText } from '../refusals.ts';
import type { PatientCall } from '../routers.ts';
import { getPaidAndRefunded } from './getPaidAndRefunded.ts';
import type { BoughtItem, PatientNotification } from './itemNotifications.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

/** An appointment in its present state, with the texts for its notifications. */
function describeVisit(call: PatientCall, booking: Appointment) {
  const answer = toAnswer(call, booking);
  const { id = '', created = '', start = '', end = '' } = answer;
  const doctor = getDoctorName(answer);
  const { formattedDate, formattedTime } = formatDateTime(call, Date.parse(start));
  const timeText: LocalizedText = {
    en: `${formattedDate} at ${formattedTime}`,
    ar: `${formattedDate}، الساعة ${formattedTime}`,
  };
  // The fields are texts, so a flag is compared with 'true' and the fee goes through `Number`. A
  // missing or unreadable fee becomes 0, which the code below treats as nothing to pay.
  const getField = (url: ExtensionUrlWithField<'valueString'>) => getExtension(answer.extension, url);
  return {
    id,
    getField,
    doctor,
    timeText,
    doctorAndTime: { en: `${doctor}, ${timeText.en}`, ar: `${doctor}، ${timeText.ar}` },
    bookedAt: Date.parse(created),
    start: Date.parse(start),
    end: Date.parse(end),
    fee: Number(getField('paymentAmount')) || 0,
    isPaid: getField('paymentCompleted') === 'true',
    link: `doctor-consultation/appointments/detail/${id}`,
  };
}

/**
 * The order of the fields matters: `getPaidAndRefunded` also returns `paid`, and the `paid` after
 * it has to win. Only its `givenBack` is kept.
 */
export const getBookedVisits = (call: PatientCall): BoughtItem[] =>
  bookingsOf(call).map(booking => {
    const { id, doctorAndTime, bookedAt, fee, isPaid, link } = describeVisit(call, booking);
    return {
      id,
      patientId: patientOf(booking),
      bookedAt,
      titles: {
        booked: { en: 'Appointment booked', ar: 'تم حجز الموعد' },
        cancelled: { en: 'Appointment cancelled', ar: 'تم إلغاء الموعد' },
      },
      description: doctorAndTime,
      isCancelled: isCancelled(booking),
      // A patient who pays later has already got a reminder to pay.
      isValidUnpaid: !isPaid && (isPaidOnSite(booking) || !fee || !!call.state.reminders[id]),
      ...getPaidAndRefunded(call, id),
      // The appointments of the seed data are paid, but aren't in the books.
      paid: isPaid ? fee : 0,
      link,
    };
  });

/** Reminders of the payment and of the visit, and the notification about the doctor's note. */
function getReminders(call: PatientCall, booking: Appointment): PatientNotification[] {
  const { id, getField, doctor, timeText, doctorAndTime, bookedAt, start, end, fee, isPaid, link } =
    describeVisit(call, booking);
  const reminder = call.state.reminders[id];
  const isUpcoming = getField('flag') === 'UPCOMING';
  const rows: [key: string, sentAt: number, title: LocalizedText, message: LocalizedText][] = [];
  // All four conditions are needed: without a fee, or once the visit is paid or over, a request
  // for payment would make no sense. The reminder itself holds the time at which it was sent.
  if (reminder && isUpcoming && !isPaid && fee) {
    const message = isVideoVisit(booking)
      ? { en: `Please pay before the call with ${doctor}.`, ar: `يرجى الدفع قبل المكالمة مع ${doctor}.` }
      : { en: `Please pay at the clinic, ${timeText.en}.`, ar: `يرجى الدفع في العيادة، ${timeText.ar}.` };
    rows.push(['payment', Date.parse(reminder), { en: 'Payment pending', ar: 'بانتظار الدفع' }, message]);
  }
  // The waiting room of a video visit opens after the payment.
  if (isUpcoming && (getField('checkIn') === 'true' || !isVideoVisit(booking))) {
    const title = isVideoVisit(booking)
      ? { en: 'The waiting room is open', ar: 'غرفة الانتظار مفتوحة' }
      : { en: 'Your appointment is coming up', ar: 'اقترب الموعد' };
    // A video visit at 10:00 is announced at 09:30, a visit to the clinic 24 hours ahead. If the
    // video visit was booked at 09:45, the later time wins and the reminder carries 09:45. A
    // booking time that can't be parsed is NaN, which `||` replaces, because `Math.max` would pass
    // NaN on.
    const reminderTime = start - (isVideoVisit(booking) ? 30 * MINUTE : DAY);
    // For a late booking, the reminder is sent immediately.
    rows.push(['soon', Math.max(reminderTime, bookedAt || reminderTime), title, doctorAndTime]);
  }
  if (getField('bookingStatus') === 'Completed') {
    const message = {
      en: `${doctor} has written a note.`,
      ar: `ملاحظات ${doctor} بعد الزيارة متاحة الآن.`,
    };
    rows.push(['summary', end, { en: 'After the visit', ar: 'بعد الزيارة' }, message]);
  }
  // The keys must differ from 'paid', 'booked' and 'off-…' in `getNotificationsFor`, since both
  // put the same booking id in front.
  return rows.map(([key, sentAt, title, message]) => ({ id: `${id}-${key}`, sentAt, title, message, link }));
}

export const getVisitReminders = (call: PatientCall, patientId: string) =>
  bookingsOf(call)
    .filter(booking => patientOf(booking) === patientId)
    .flatMap(booking => getReminders(call, booking));
