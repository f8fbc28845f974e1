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
// Formats an invalid date as "" instead of "Invalid Date".
dayjs.extend((_, { prototype }) => {
  const { format } = prototype;
  prototype.format = function (pattern) {
    return this.isValid() ? format.call(this, pattern) : '';
  };
});

// The library's own Arabic counts the hour after noon as morning, misspells Monday, and omits the article in short
// weekdays. This call registers the corrected language, but doesn't switch to it.
const weekdays = arabic.weekdays!.map(day => day.replace('الإ', 'الا'));
const correctedArabic = {
  ...arabic,
  weekdays,
  weekdaysShort: weekdays,
  meridiem: (hour: number) => (hour < 12 ? 'ص' : 'م'),
};
dayjs.locale(correctedArabic, undefined, true);

export { dayjs, type Dayjs };

/** Texts without an offset are read in the device's time zone. */
export type DateInput = string | number | Date | Dayjs | null | undefined;

/** Parses a date. A missing date is invalid, while the library itself would return the current time. */
export const parseDate = (date: DateInput) => dayjs(date ?? null);

/** For requests, keys and reports: always with English names and Latin digits. */
export const formatDateInEnglish = (date: DateInput, pattern: string) =>
  parseDate(date).locale('en').format(pattern);

/** Removes leading zeros, since dates on the screen are written as "5 March" and times as "9:30 AM". */
const removeLeadingZeros = (pattern: string) =>
  pattern.replace(/\bDD(?![/-])/g, 'D').replace(/\bhh(?=:mm A)/g, 'h');

/**
 * Formats a date for the screen: names, AM and PM and commas are those of the user's language, digits are always Latin.
 * A text that isn't a date is returned unchanged.
 */
export function formatDate(date: DateInput, pattern: string) {
  const language = currentLanguage();
  const text = preventLineBreaks(parseDate(date).locale(language).format(removeLeadingZeros(pattern)));
  if (!text && typeof date === 'string') return date;
  return language === 'ar' ? text.replaceAll(',', '،') : text;
}
