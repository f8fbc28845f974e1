import { actorOf } from '../../../src/base/helpers/appointmentRecord.ts';
import { getExtension, type UrlOf } from '../../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../../accounts.ts';
import {
  answered,
  bookingCalled,
  bookingsOf,
  isCancelled,
  isOnline,
  patientOf,
} from '../../bookings/bookings.ts';
import { amountCalled } from '../../counted.ts';
import type { PatientCall, Service } from '../../doors.ts';
import { written } from '../../moments.ts';
import { recordsOf } from '../../medicalRecords.ts';
import { currencyOf } from '../../pharmacy/records.ts';
import { notYours, type Words } from '../../refusals.ts';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const KEPT_FOR = 30 * DAY;

interface News {
  id: string;
  at: number;
  title: Words;
  message: Words;
  /** What it opens, inside the family of doctors. */
  link: string;
}

/** What there is to say of the appointments of a patient, as they stand now. */
function visitNews(call: PatientCall, patientId: string): News[] {
  const visits = bookingsOf(call).filter(booking => patientOf(booking) === patientId);
  return visits.flatMap(booking => {
    const shown = answered(call, booking);
    const { id = '', created, start = '', end = '' } = shown;
    const said = (url: UrlOf<'valueString'>) => getExtension(shown.extension, url);
    const doctor = actorOf(shown, 'Practitioner')?.display ?? '';
    const { formattedDate, formattedTime } = written(call, Date.parse(start));
    const when: Words = {
      en: `${formattedDate} at ${formattedTime}`,
      ar: `${formattedDate}، الساعة ${formattedTime}`,
    };
    const whom: Words = { en: `${doctor}, ${when.en}`, ar: `${doctor}، ${when.ar}` };
    const reminder = call.state.reminders[id];
    const isToCome = said('flag') === 'UPCOMING';
    const isDue = isToCome && said('paymentCompleted') !== 'true' && Number(said('paymentAmount')) > 0;

    const rows: [key: string, at: number, title: Words, message: Words][] = [];
    const refund = isCancelled(booking) && call.state.visitRefunds[id];
    if (refund) {
      const money = amountCalled(refund.amount / 100, currencyOf(call));
      const message = {
        en: `${whom.en}. You get ${money.en} back the way you paid. That can take a few days.`,
        ar: `${whom.ar}. سنعيد إليك ${money.ar} بالطريقة نفسها التي دفعت بها. قد يستغرق ذلك بضعة أيام.`,
      };
      rows.push(['refund', refund.at, { en: 'Appointment cancelled', ar: 'تم إلغاء الموعد' }, message]);
    }
    if (created && !isCancelled(booking))
      rows.push(['booked', Date.parse(created), { en: 'Appointment booked', ar: 'تم حجز الموعد' }, whom]);
    if (reminder && isDue) {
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
      const due = Date.parse(start) - (isOnline(booking) ? 30 * MINUTE : DAY);
      // Who books late hears of it then.
      rows.push(['soon', created ? Math.max(due, Date.parse(created)) : due, title, whom]);
    }
    if (said('bookingStatus') === 'Completed') {
      const message = {
        en: `${doctor} has written a note.`,
        ar: `ملاحظات ${doctor} بعد الزيارة متاحة الآن.`,
      };
      rows.push(['summary', Date.parse(end), { en: 'After the visit', ar: 'بعد الزيارة' }, message]);
    }
    return rows.map(([key, at, title, message]) => ({
      id: `${id}-${key}`,
      at,
      title,
      message,
      link: `appointments/detail/${id}`,
    }));
  });
}

const reportNews = (call: PatientCall, patientId: string): News[] =>
  recordsOf(call, patientId)
    .filter(({ kind }) => kind !== 'Prescription')
    .map(({ id, kind, start, ready, names }) => ({
      id: `${id}-${ready}`,
      at: Date.parse(start),
      title:
        kind === 'Lab'
          ? { en: 'Lab results', ar: 'نتائج المختبر' }
          : { en: 'Radiology report', ar: 'تقرير الأشعة' },
      message:
        ready < names.length
          ? {
              en: `${ready} of ${names.length} results are ready.`,
              ar: `النتائج الجاهزة: ${ready} من ${names.length}.`,
            }
          : { en: 'The report is ready.', ar: 'التقرير جاهز.' },
      link: `records/${id}`,
    }));

/** What concerns a relative says so, or its reader would take it for their own. */
function saysWhose({ account, state }: PatientCall, patientId: string) {
  const name = patientId !== account.patientId && state.patients[patientId]?.name?.[0]?.given?.[0];
  return ({ title, ...news }: News): News => ({
    ...news,
    title: name ? { en: `${title.en} · ${name}`, ar: `${title.ar} · ${name}` } : title,
  });
}

/** What a patient was told and hasn't cleared, the last first. */
function listed(call: PatientCall, allProfiles = call.query.allProfile === 'true') {
  const { account, query, state, now } = call;
  const family = patientIdsOf(account);
  if (!family.includes(query.userId ?? '')) throw notYours();
  return (allProfiles ? family : [query.userId!])
    .flatMap(id => [...visitNews(call, id), ...reportNews(call, id)].map(saysWhose(call, id)))
    .filter(({ id, at }) => at <= now && now - at < KEPT_FOR && !state.clearedNotifications.includes(id))
    .toSorted((a, b) => b.at - a.at);
}

/** How long ago, in English words; nothing when it is longer than a day, since the date says more then. */
function passed({ now }: PatientCall, at: number) {
  const minutes = Math.floor((now - at) / MINUTE);
  if (minutes >= 24 * 60) return '';
  const hours = Math.floor(minutes / 60);
  return hours ? `${hours} hour${hours > 1 ? 's' : ''}` : `${minutes} Minutes`;
}

const answer = (call: PatientCall, news: News[]) => ({
  data: news.map(({ id, at, title, message, link }) => ({
    id,
    message: call.say(message),
    createdAt: new Date(at).toISOString(),
    timePassedOrDate: passed(call, at),
    isRead: Number(call.state.readNotifications.includes(id)),
    custom: `'${JSON.stringify({ link: `onevelmo://doctor-consultation/${link}` })}'`,
    additionalData: {
      serviceType: call.say({ en: 'Doctors', ar: 'الأطباء' }),
      notificationTitle: call.say(title),
    },
  })),
});

/** What the group has told its patients, drawn from what has happened to them. */
export const notifications: Service = ({ patients }, at) => {
  const address = at.BASE_URL + at.GET_NOTIFICATIONS;

  patients.get(address, call => answer(call, listed(call)));
  // Who has read the list has seen that of the whole family.
  patients.post(address, call => {
    const news = listed(call, true);
    call.state.readNotifications.push(...news.map(({ id }) => id));
    return answer(call, news);
  });
  patients.delete(address, call => {
    call.state.clearedNotifications.push(...listed(call).map(({ id }) => id));
    return { status: 200 };
  });

  // Who pays later or at the clinic is reminded by the hospital.
  patients.post(at.BASE_URL + at.NOTIFICATION_PRODUCE, call => {
    const booking = bookingCalled({ ...call, path: { id: String(call.body.resourceId) } });
    call.state.reminders[booking.id!] ??= new Date(call.now).toISOString();
    return { status: 'accepted' };
  });
};
