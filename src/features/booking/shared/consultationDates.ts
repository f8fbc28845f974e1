import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { isRTL } from '@/base/texts/language';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { dayjs, formatDate, type DateInput } from '@/base/helpers/datesLibrary';
import { convertToGST, getDayName } from '@/base/helpers/marketTime';

/**
 * "09:30 AM", the format in which times of visits are stored. `getLocalizedTimeWithMeridiem` turns it into a text to
 * show.
 */
export const slotTimeOf = (time: DateInput) => convertToGST({ timeString: time, format: TIME_FORMAT });

/** A day of the market with its name: "Tomorrow, 24 December 2026". `today` is the date there, as `useToday` has it. */
export const namedDay = (dayKey: string, today: string) =>
  `${getDayName(dayKey, today)}${isRTL() ? '،' : ','} ${formatDate(dayjs.utc(dayKey), DATE_FORMATTER.ddmmmmyyyy2)}`;

/** The same for a text that is written once. */
export const renderdate = (dayKey: string) => namedDay(dayKey, convertToGST({}));

const GAP_MINUTES = 30;
const minutesOf = (time: string) => dayjs(time, TIME_FORMAT).diff(dayjs('12:00 AM', TIME_FORMAT), 'minute');

/**
 * When a doctor is there, from the times of a day: in one go, or with a break. Written as "9:00 AM".
 * @public
 */
export function getDoctorWorkingHours(slots: readonly { time: string }[]) {
  const times = slots.map(({ time }) => time);
  if (times.length < 2) return {};
  const isAfterGap = (time: string, index: number) =>
    index > 0 && minutesOf(time) - minutesOf(times[index - 1]!) > GAP_MINUTES;
  const second = times.findIndex(isAfterGap);
  const written = (time?: string) => time?.replace(/^0/, '');
  return {
    firstShiftStartTime: written(times[0]),
    firstShiftEndTime: written(times.at(second < 0 ? -1 : second - 1)),
    secondShiftStartTime: second < 0 ? undefined : written(times[second]),
    secondShiftEndTime: second < 0 ? undefined : written(times.at(-1)),
  };
}

/**
 * A day and its time, as Arabic puts them: "2:30 مساءً، 5 مايو".
 * @public
 */
export const renderArabicSelectedDate = ({ date, time }: { date: string; time: string }) =>
  `${getLocalizedTimeWithMeridiem(time, false)}، ${formatDate(dayjs.utc(date), 'D MMMM')}`;
