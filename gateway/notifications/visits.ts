import type { Appointment } from 'fhir/r4';
import { getDoctorName } from '../../src/base/helpers/appointmentRecord.ts';
import { getExtension, type UrlOf } from '../../src/base/helpers/fhir.ts';
import { answered, bookingsOf, isCancelled, isOnline, isPaidThere, patientOf } from '../bookings/bookings.ts';
import type { PatientCall } from '../doors.ts';
import { written } from '../moments.ts';
import type { Words } from '../refusals.ts';
import { moneyFor } from './moneyFor.ts';
import type { Bought, News } from './news.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

/** An appointment as it stands now, in the words of its notifications. */
function toldOf(call: PatientCall, booking: Appointment) {
  const shown = answered(call, booking);
  const { id = '', created = '', start = '', end = '' } = shown;
  const doctor = getDoctorName(shown);
  const { formattedDate, formattedTime } = written(call, Date.parse(start));
  const when: Words = {
    en: `${formattedDate} at ${formattedTime}`,
    ar: `${formattedDate}، الساعة ${formattedTime}`,
  };
  const said = (url: UrlOf<'valueString'>) => getExtension(shown.extension, url);
  return {
    id,
    said,
    doctor,
    when,
    whom: { en: `${doctor}, ${when.en}`, ar: `${doctor}، ${when.ar}` },
    bookedAt: Date.parse(created),
    start: Date.parse(start),
    end: Date.parse(end),
    fee: Number(said('paymentAmount')) || 0,
    isPaid: said('paymentCompleted') === 'true',
    link: `doctor-consultation/appointments/detail/${id}`,
  };
}

export const visitsBooked = (call: PatientCall): Bought[] =>
  bookingsOf(call).map(booking => {
    const { id, whom, bookedAt, fee, isPaid, link } = toldOf(call, booking);
    return {
      id,
      patientId: patientOf(booking),
      bookedAt,
      titles: {
        booked: { en: 'Appointment booked', ar: 'تم حجز الموعد' },
        cancelled: { en: 'Appointment cancelled', ar: 'تم إلغاء الموعد' },
      },
      about: whom,
      isCancelled: isCancelled(booking),
      // Whoever pays later has a reminder.
      standsUnpaid: !isPaid && (isPaidThere(booking) || !fee || !!call.state.reminders[id]),
      ...moneyFor(call, id),
      // Ready-made appointments are paid, but not in the books.
      paid: isPaid ? fee : 0,
      link,
    };
  });

/** Reminders to pay and to come, and the news that the doctor has written a note. */
function remindersOf(call: PatientCall, booking: Appointment): News[] {
  const { id, said, doctor, when, whom, bookedAt, start, end, fee, isPaid, link } = toldOf(call, booking);
  const reminder = call.state.reminders[id];
  const isToCome = said('flag') === 'UPCOMING';
  const rows: [key: string, at: number, title: Words, message: Words][] = [];
  if (reminder && isToCome && !isPaid && fee) {
    const message = isOnline(booking)
      ? { en: `Please pay before the call with ${doctor}.`, ar: `يرجى الدفع قبل المكالمة مع ${doctor}.` }
      : { en: `Please pay at the clinic, ${when.en}.`, ar: `يرجى الدفع في العيادة، ${when.ar}.` };
    rows.push([
      'payment',
      Date.parse(reminder),
      { en: 'Payment is still due', ar: 'لم يتم الدفع بعد' },
      message,
    ]);
  }
  // The waiting room of a call opens once it is paid.
  if (isToCome && (said('checkIn') === 'true' || !isOnline(booking))) {
    const title = isOnline(booking)
      ? { en: 'The waiting room is open', ar: 'غرفة الانتظار مفتوحة' }
      : { en: 'A visit is coming up', ar: 'اقترب الموعد' };
    const due = start - (isOnline(booking) ? 30 * MINUTE : DAY);
    // For a late booking the reminder comes at once.
    rows.push(['soon', Math.max(due, bookedAt || due), title, whom]);
  }
  if (said('bookingStatus') === 'Completed') {
    const message = {
      en: `${doctor} has written a note.`,
      ar: `ملاحظات ${doctor} بعد الزيارة متاحة الآن.`,
    };
    rows.push(['summary', end, { en: 'After the visit', ar: 'بعد الزيارة' }, message]);
  }
  return rows.map(([key, at, title, message]) => ({ id: `${id}-${key}`, at, title, message, link }));
}

export const visitReminders = (call: PatientCall, patientId: string) =>
  bookingsOf(call)
    .filter(booking => patientOf(booking) === patientId)
    .flatMap(booking => remindersOf(call, booking));
