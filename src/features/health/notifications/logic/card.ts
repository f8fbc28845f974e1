import { dateFormatToArabicYYYYMMMD } from '@/base/helpers/dates';
import { getLocalizedText } from '@/base/texts/text';
import type { Notification } from '../../data/notifications';

/** The link of a notification: the first value of a record that comes as text, at times in quotes. */
export function linkOf({ custom }: Pick<Notification, 'custom'>): string | undefined {
  try {
    const [link] = Object.values(JSON.parse(custom?.trim().replace(/^'(.*)'$/s, '$1') || '{}') ?? {});
    return typeof link === 'string' && link ? link : undefined;
  } catch {
    return undefined;
  }
}

/** "2 hours ago" for what is new, else the day and the time. */
export function whenOf({ timePassedOrDate = '', createdAt }: Notification) {
  const [, count, unit] = /^(\d+) (hour|minute)/i.exec(timePassedOrDate) ?? [];
  if (!count) return dateFormatToArabicYYYYMMMD(createdAt, true);
  if (!Number(count)) return getLocalizedText('Notification.justNow');
  const key = unit!.toLowerCase() === 'hour' ? 'Notification.hours' : 'Notification.minutes';
  return getLocalizedText('Notification.ago', { time: getLocalizedText(key, { count: Number(count) }) });
}
