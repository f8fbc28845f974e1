import { patientIdsOf } from '../../accounts.ts';
import { getBooking } from '../../bookings/bookings.ts';
import type { PatientCall, Service } from '../../routers.ts';
import { getRecordsOf } from '../../medicalRecords.ts';
import { getBoughtItems } from '../../notifications/boughtItems.ts';
import { getNotificationsFor, type PatientNotification } from '../../notifications/itemNotifications.ts';
import { getVisitReminders } from '../../notifications/visits.ts';
import { notYours } from '../../refusals.ts';

const MINUTE = 60_000;
const KEPT_FOR = 30 * 24 * 60 * MINUTE;

const reportNews = (call: PatientCall, patientId: string): PatientNotification[] =>
  getRecordsOf(call, patientId)
    .filter(({ kind }) => kind !== 'Prescription')
    .map(({ id, kind, start, ready, names }) => ({
      id: `${id}-${ready}`,
      sentAt: Date.parse(start),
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
      link: `doctor-consultation/records/${id}`,
    }));

/** Adds a relative's name to the title of a notification, or its reader would take it for their own. */
function withRelativesName({ account, state }: PatientCall, patientId: string) {
  const name = patientId !== account.patientId && state.patients[patientId]?.name?.[0]?.given?.[0];
  return ({ title, ...news }: PatientNotification): PatientNotification => ({
    ...news,
    title: name ? { en: `${title.en} · ${name}`, ar: `${title.ar} · ${name}` } : title,
  });
}

/** What a patient was told and hasn't cleared, the last first. */
function listed(call: PatientCall) {
  const { account, query, state, now } = call;
  const family = patientIdsOf(account);
  if (!family.includes(query.userId ?? '')) throw notYours();
  const bought = getBoughtItems(call);
  const toldOf = (id: string) => [
    ...bought.filter(({ patientId }) => patientId === id).flatMap(one => getNotificationsFor(call, one)),
    ...getVisitReminders(call, id),
    ...reportNews(call, id),
  ];
  return (query.allProfile === 'true' ? family : [query.userId!])
    .flatMap(id => toldOf(id).map(withRelativesName(call, id)))
    .filter(
      ({ id, sentAt }) =>
        sentAt <= now && now - sentAt < KEPT_FOR && !state.clearedNotifications.includes(id),
    )
    .toSorted((a, b) => b.sentAt - a.sentAt);
}

/** How long ago, in English words; nothing when it is longer than a day, since the date says more then. */
function passed({ now }: PatientCall, at: number) {
  const minutes = Math.floor((now - at) / MINUTE);
  if (minutes >= 24 * 60) return '';
  const hours = Math.floor(minutes / 60);
  return hours ? `${hours} hour${hours > 1 ? 's' : ''}` : `${minutes} Minutes`;
}

const answer = (call: PatientCall, news: PatientNotification[]) => ({
  data: news.map(({ id, sentAt, title, message, link, serviceType }) => ({
    id,
    message: call.translate(message),
    createdAt: new Date(sentAt).toISOString(),
    timePassedOrDate: passed(call, sentAt),
    isRead: Number(call.state.readNotifications.includes(id)),
    custom: `'${JSON.stringify({ link: `onevelmo://${link}` })}'`,
    additionalData: { serviceType, notificationTitle: call.translate(title) },
  })),
});

/** What the group has told its patients, drawn from what has happened to them. */
export const notifications: Service = ({ patients }, at) => {
  const address = at.BASE_URL + at.GET_NOTIFICATIONS;

  patients.get(address, call => answer(call, listed(call)));
  patients.post(address, call => {
    const news = listed(call);
    call.state.readNotifications.push(...news.map(({ id }) => id));
    return answer(call, news);
  });
  patients.delete(address, call => {
    call.state.clearedNotifications.push(...listed(call).map(({ id }) => id));
    return { status: 200 };
  });

  // Who pays later or at the clinic is reminded by the hospital.
  patients.post(at.BASE_URL + at.NOTIFICATION_PRODUCE, call => {
    const booking = getBooking({ ...call, pathParams: { id: String(call.body.resourceId) } });
    call.state.reminders[booking.id!] ??= new Date(call.now).toISOString();
    return { status: 'accepted' };
  });
};
