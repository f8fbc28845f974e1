import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import { convertToGST, daysAhead } from '@/base/helpers/marketTime';
import { getLocalizedText, currentLanguage } from '@/base/texts/text';

/** A day key names a day of the calendar, which no time zone may move. */
const shown = (dayKey: string, pattern: string) =>
  dayjs.utc(dayKey).locale(currentLanguage()).format(pattern);

export const weekday = (dayKey: string) => shown(dayKey, DATE_FORMATTER.ddd);
export const dayOfMonth = (dayKey: string) => shown(dayKey, DATE_FORMATTER.DD);
export const monthAndYear = (dayKey: string) => shown(dayKey, DATE_FORMATTER.mmmmyyyy);

/**
 * "night from Thursday to Friday": a night belongs to the day on which it ends. It names the evening before, too, or
 * somebody would wait for the nurse a night too late.
 */
export const nightTo = (dayKey: string) =>
  getLocalizedText('HomecareCard.nightBetween', {
    from: shown(dayjs.utc(dayKey).subtract(1, 'day').format('YYYY-MM-DD'), DATE_FORMATTER.dddd),
    to: shown(dayKey, DATE_FORMATTER.dddd),
  });

/** From so many days away, one could take the date for that of another year. */
const FAR_DAYS = 180;

/** "Sunday 10 January", or "Sunday 10 January 2021" if that is far away. */
export function wholeDate(dayKey: string) {
  const isFar = Math.abs(daysAhead(dayKey, convertToGST({}))) >= FAR_DAYS;
  return shown(dayKey, isFar ? 'dddd D MMMM YYYY' : 'dddd D MMMM');
}
