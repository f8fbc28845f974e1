import { dateFormatToArabicYYYYMMMD } from '@/base/helpers/dates';
import { getLocalizedText } from '@/base/texts/text';
import type { Notification } from '../../data/notifications';

/** Returns the link of a notification. This is the first value in `custom`, which is JSON, sometimes in quotes. */
export function getNotificationLink({ custom }: Pick<Notification, 'custom'>): string | undefined {
  try {
    const [link] = Object.values(JSON.parse(custom?.trim().replace(/^'(.*)'$/s, '$1') || '{}') ?? {});
    return typeof link === 'string' && link ? link : undefined;
  } catch {
    return undefined;
  }
}

/** Returns "2 hours ago" for a new notification, and the date and time for others. */
export function formatNotificationTime({ timePassedOrDate = '', createdAt }: Notification) {
  const [, count, unit] = /^(\d+) (hour|minute)/i.exec(timePassedOrDate) ?? [];
  if (!count) return dateFormatToArabicYYYYMMMD(createdAt, true);
  if (!Number(count)) return getLocalizedText('Notification.justNow');
  const key = unit!.toLowerCase() === 'hour' ? 'Notification.hours' : 'Notification.minutes';
  return getLocalizedText('Notification.ago', { time: getLocalizedText(key, { count: Number(count) }) });
}
