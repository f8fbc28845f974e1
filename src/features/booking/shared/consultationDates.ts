import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { dayjs, formatDate, type DateInput } from '@/base/helpers/datesLibrary';
import { convertToGST, getDayName } from '@/base/helpers/marketTime';
import { isRTL } from '@/base/texts/language';

/**
 * Formats a time as "09:30 AM", the way in which times of visits are stored. To show such a time, use
 * `getLocalizedTimeWithMeridiem`.
 */
export const slotTimeOf = (time: DateInput) => convertToGST({ timeString: time, format: TIME_FORMAT });

/**
 * Formats a day with its name: "Tomorrow, 24 December 2026". `today` is the market's date, as `useToday` returns it.
 */
export const formatDayWithName = (dayKey: string, today: string) =>
  `${getDayName(dayKey, today)}${isRTL() ? '،' : ','} ${formatDate(dayjs.utc(dayKey), DATE_FORMATTER.ddmmmmyyyy2)}`;

/** Formats a day with its name, for texts that aren't updated at midnight. */
export const renderdate = (dayKey: string) => formatDayWithName(dayKey, convertToGST({}));

const GAP_MINUTES = 30;
const minutesOf = (time: string) => dayjs(time, TIME_FORMAT).diff(dayjs('12:00 AM', TIME_FORMAT), 'minute');

/**
 * The working hours of a doctor, derived from the times of a day: one shift, or two with a break between them. Each
 * time is written as "9:00 AM".
 * @public
 */
export function getDoctorWorkingHours(slots: readonly { time: string }[]) {
  const times = slots.map(({ time }) => time);
  if (times.length < 2) return {};
  const isAfterGap = (time: string, index: number) =>
    index > 0 && minutesOf(time) - minutesOf(times[index - 1]!) > GAP_MINUTES;
  const secondShift = times.findIndex(isAfterGap);
  const withoutLeadingZero = (time?: string) => time?.replace(/^0/, '');
  return {
    firstShiftStartTime: withoutLeadingZero(times[0]),
    firstShiftEndTime: withoutLeadingZero(times.at(secondShift < 0 ? -1 : secondShift - 1)),
    secondShiftStartTime: secondShift < 0 ? undefined : withoutLeadingZero(times[secondShift]),
    secondShiftEndTime: secondShift < 0 ? undefined : withoutLeadingZero(times.at(-1)),
  };
}

/**
 * Formats a day and its time in the Arabic order: "2:30 مساءً، 5 مايو".
 * @public
 */
export const renderArabicSelectedDate = ({ date, time }: { date: string; time: string }) =>
  `${getLocalizedTimeWithMeridiem(time, false)}، ${formatDate(dayjs.utc(date), 'D MMMM')}`;
