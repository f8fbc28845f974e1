import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import { convertToGST, daysAhead } from '@/base/helpers/marketTime';
import { languageInUse } from '@/base/texts/text';

/** A day key names a day of the calendar, which no time zone may move. */
const shown = (dayKey: string, pattern: string) => dayjs.utc(dayKey).locale(languageInUse()).format(pattern);

export const weekday = (dayKey: string) => shown(dayKey, DATE_FORMATTER.ddd);
export const dayOfMonth = (dayKey: string) => shown(dayKey, DATE_FORMATTER.DD);
export const monthAndYear = (dayKey: string) => shown(dayKey, DATE_FORMATTER.mmmmyyyy);

/** From so many days away, one could take the date for that of another year. */
const FAR_DAYS = 180;

/** "Sunday 10 January", or "Sunday 10 January 2021" if that is far away. */
export function wholeDate(dayKey: string) {
  const isFar = Math.abs(daysAhead(dayKey, convertToGST({}))) >= FAR_DAYS;
  return shown(dayKey, isFar ? 'dddd D MMMM YYYY' : 'dddd D MMMM');
}
