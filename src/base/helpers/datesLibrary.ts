import dayjs, { type Dayjs } from 'dayjs';
import arabic from 'dayjs/locale/ar';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import utc from 'dayjs/plugin/utc';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { currentLanguage } from '@/base/texts/text';

dayjs.extend(utc);
dayjs.extend(customParseFormat);
dayjs.extend(advancedFormat);
// Writes a date that can't be read as an empty text, and not as "Invalid Date".
dayjs.extend((_, { prototype }) => {
  const { format } = prototype;
  prototype.format = function (pattern) {
    return this.isValid() ? format.call(this, pattern) : '';
  };
});

// The library's own Arabic counts the hour after noon as morning, misspells Monday, and its short weekdays lack their
// article. This registers the language, it doesn't switch to it.
const weekdays = arabic.weekdays!.map(day => day.replace('الإ', 'الا'));
const corrected = {
  ...arabic,
  weekdays,
  weekdaysShort: weekdays,
  meridiem: (hour: number) => (hour < 12 ? 'ص' : 'م'),
};
dayjs.locale(corrected, undefined, true);

export { dayjs, type Dayjs };

/** A text without an offset is read in the device's time zone. */
export type DateInput = string | number | Date | Dayjs | null | undefined;

/** Reads a date. A missing one is unreadable; the library itself would take it for the present moment. */
export const readDate = (date: DateInput) => dayjs(date ?? null);

/** For requests, day keys and reports: English names and Latin digits, whatever the language in use. */
export const formatDateInEnglish = (date: DateInput, pattern: string) =>
  readDate(date).locale('en').format(pattern);

/** The patterns are those of the reports, with leading zeros. On the screen stands "5 March" and "9:30 AM". */
const withoutZeros = (pattern: string) =>
  pattern.replace(/\bDD(?![/-])/g, 'D').replace(/\bhh(?=:mm A)/g, 'h');

/**
 * For the screen: names, meridiem and commas of the language in use, Latin digits in both. A text that is no date stays
 * as its service has written it.
 */
export function formatDate(date: DateInput, pattern: string) {
  const language = currentLanguage();
  const text = preventLineBreaks(readDate(date).locale(language).format(withoutZeros(pattern)));
  if (!text && typeof date === 'string') return date;
  return language === 'ar' ? text.replaceAll(',', '،') : text;
}
