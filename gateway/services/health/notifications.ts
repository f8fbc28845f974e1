/*
 * Works out notifications from bought items, visits and reports on request instead of storing
 * them. getNotifications gathers them for one patient or the whole family, names family members in
 * titles, and drops those that are cleared, too old or not yet due. The state holds just the ids
 * of read and cleared notifications, so an id has to stay the same between requests.
 */
import { patientIdsOf } from '../../accounts.ts';
import { getBooking } from '../../bookings/bookings.ts';
import { getRecordsOf } from '../../medicalRecords.ts';
import { getBoughtItems } from '../../notifications/boughtItems.ts';
import { getNotificationsFor, type PatientNotification } from '../../notifications/itemNotifications.ts';
import { getVisitReminders } from '../../notifications/visits.ts';
import { notYours } from '../../refusals.ts';
import type { PatientCall, Service } from '../../routers.ts';

const MINUTE = 60_000;
const MAX_AGE = 30 * 24 * 60 * MINUTE;

/**
 * The number of ready results is part of the id. When a report r7 goes from 1 to 2 of 3 results,
 * its id changes from r7-1 to r7-2, so it shows up as unread again even if r7-1 was read or
 * cleared.
 */
const getReportNotifications = (call: PatientCall, patientId: string): PatientNotification[] =>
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

/**
 * Adds the name of a family member to the title. Without the name, the account holder would think that it's their
 * own.
 */
function withFamilyMemberName({ account, state }: PatientCall, patientId: string) {
  const name = patientId !== account.patientId && state.patients[patientId]?.name?.[0]?.given?.[0];
  return ({ title, ...notification }: PatientNotification): PatientNotification => ({
    ...notification,
    title: name ? { en: `${title.en} · ${name}`, ar: `${title.ar} · ${name}` } : title,
  });
}

/** The notifications that the user hasn't deleted, with the newest first. */
function getNotifications(call: PatientCall) {
  const { account, query, state, now } = call;
  const family = patientIdsOf(account);
  // Checked even if allProfile is set. It also makes sure that userId is present where the list of
  // ids is built below.
  if (!family.includes(query.userId ?? '')) throw notYours();
  const boughtItems = getBoughtItems(call);
  const getNotificationsOf = (id: string) => [
    ...boughtItems
      .filter(({ patientId }) => patientId === id)
      .flatMap(item => getNotificationsFor(call, item)),
    ...getVisitReminders(call, id),
    ...getReportNotifications(call, id),
  ];
  // A notification with a future sentAt stays hidden until that time comes. At an age of exactly
  // 30 days, it's gone.
  return (query.allProfile === 'true' ? family : [query.userId!])
    .flatMap(id => getNotificationsOf(id).map(withFamilyMemberName(call, id)))
    .filter(
      ({ id, sentAt }) => sentAt <= now && now - sentAt < MAX_AGE && !state.clearedNotifications.includes(id),
    )
    .toSorted((a, b) => b.sentAt - a.sentAt);
}

/** How long ago a notification was sent, in English. Empty after a day, because the app then shows the date. */
function getTimePassed({ now }: PatientCall, sentAt: number) {
  // Rounds down: 119 minutes give '1 hour', 59 give '59 Minutes', and from 1440 on the text is
  // empty.
  const minutes = Math.floor((now - sentAt) / MINUTE);
  if (minutes >= 24 * 60) return '';
  const hours = Math.floor(minutes / 60);
  return hours ? `${hours} hour${hours > 1 ? 's' : ''}` : `${minutes} Minutes`;
}

const toAnswer = (call: PatientCall, notifications: PatientNotification[]) => ({
  data: notifications.map(({ id, sentAt, title, message, link, serviceType }) => ({
    id,
    message: call.translate(message),
    createdAt: new Date(sentAt).toISOString(),
    timePassedOrDate: getTimePassed(call, sentAt),
    isRead: Number(call.state.readNotifications.includes(id)),
    custom: `'${JSON.stringify({ link: `onevelmo://${link}` })}'`,
    additionalData: { serviceType, notificationTitle: call.translate(title) },
  })),
});

/** Notifications for patients. They are derived from the stored visits, orders and reports. */
export const notifications: Service = ({ patients }, endpoints) => {
  const notificationsUrl = endpoints.BASE_URL + endpoints.GET_NOTIFICATIONS;

  patients.get(notificationsUrl, call => toAnswer(call, getNotifications(call)));
  patients.post(notificationsUrl, call => {
    // This list also includes notifications that were read before. The ids are stored before the
    // answer is built, so isRead is 1 throughout the answer.
    const unread = getNotifications(call);
    call.state.readNotifications.push(...unread.map(({ id }) => id));
    return toAnswer(call, unread);
  });
  patients.delete(notificationsUrl, call => {
    // Notifications that aren't due yet aren't in this list, so they still appear later.
    call.state.clearedNotifications.push(...getNotifications(call).map(({ id }) => id));
    return { status: 200 };
  });

  // The hospital reminds patients who pay later or at the clinic.
  patients.post(endpoints.BASE_URL + endpoints.NOTIFICATION_PRODUCE, call => {
    // getBooking gets the id as a path parameter, so the resourceId of the body is put there.
    const booking = getBooking({ ...call, pathParams: { id: String(call.body.resourceId) } });
    // Keeps the time of the first reminder; a repeated request doesn't change it.
    call.state.reminders[booking.id!] ??= new Date(call.now).toISOString();
    return { status: 'accepted' };
  });
};
