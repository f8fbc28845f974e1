import { DATE_FORMATTER } from '@/base/constants/app';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { dayjs } from '@/base/helpers/datesLibrary';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { convertToGST, getDaysUntil } from '@/base/helpers/marketTime';
import { getLocalizedText, currentLanguage } from '@/base/texts/text';

/**
 * A day key is a calendar date, "YYYY-MM-DD". Some services add midnight with an offset. The date is formatted in UTC and
 * without this time, so that no time zone can change the day.
 */
const formatDay = (dayKey: string, pattern: string) =>
  dayjs.utc(dayKey.slice(0, 10)).locale(currentLanguage()).format(pattern);

export const formatWeekday = (dayKey: string) => formatDay(dayKey, DATE_FORMATTER.ddd);
export const formatDayOfMonth = (dayKey: string) => formatDay(dayKey, DATE_FORMATTER.DD);
export const formatMonthAndYear = (dayKey: string) => formatDay(dayKey, DATE_FORMATTER.mmmmyyyy);

/**
 * For example "night from Thursday to Friday". A night belongs to the day on which it ends. The text also names the
 * evening before: otherwise the patient might expect the nurse a night too late.
 */
export const formatNight = (dayKey: string) =>
  getLocalizedText('HomecareCard.nightBetween', {
    from: formatDay(dayjs.utc(dayKey).subtract(1, 'day').format('YYYY-MM-DD'), DATE_FORMATTER.dddd),
    to: formatDay(dayKey, DATE_FORMATTER.dddd),
  });

/**
 * Adds the night to the text of a visit's time if the visit begins before 5 AM. Otherwise the patient might take
 * "Friday, 12:20 AM" for the night after Friday.
 */
export function addNight(timeText: string, start: string | undefined) {
  const isAtNight = /^[0-4]$/.test(formatMarketTime(start, 'H'));
  return isAtNight
    ? `${timeText}\n${capitalizeFirstLetter(formatNight(convertToGST({ timeString: start })))}`
    : timeText;
}

/** From this many days away, a date without a year could be taken for the same date of another year. */
const FAR_DAYS = 180;

/** For example "Sunday 10 January", or "Sunday 10 January 2021" if the date is far away. */
export function formatFullDate(dayKey: string) {
  const isFar = Math.abs(getDaysUntil(dayKey, convertToGST({}))) >= FAR_DAYS;
  return formatDay(dayKey, isFar ? 'dddd D MMMM YYYY' : 'dddd D MMMM');
}
