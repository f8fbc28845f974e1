import { DATE_FORMATTER } from '@/base/constants/app';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { isRTL } from '@/base/texts/language';
import { dayjs, formatDateInEnglish, formatDate, readDate, type DateInput } from './datesLibrary';

const sent = (pattern: string) => (date: DateInput) => formatDateInEnglish(date, pattern);
const shown = (pattern: string) => (date: DateInput) => formatDate(date, pattern);

// For requests, and to be read back.
export const dateFormatInParam = sent(DATE_FORMATTER.yyyymmdd);
export const dateFormatUAE = sent(DATE_FORMATTER.yyyymmdd);
export const dateTimeHHmmss = sent(DATE_FORMATTER.HHmmss);
/** @public */
export const dateFormatWithTimeAndMinutes = sent('YYYY-MM-DDTHH:mmZ');
export const dateFormatWithOffset = sent('YYYY-MM-DDTHH:mm:ss.SSSZ');

// For the screen.
export const dateFormatNumber = shown('DD/MM/YYYY');
export const dateFormatToDMYYYY = shown('DD/MM/YYYY');
export const dateFormatToDMYYYYhhmmA = shown('DD/MM/YYYY hh:mm A');
export const dateFormatToDMMMYYYY = shown('D MMM YYYY');
export const dateFormatTohhmmADMYYYY = shown('hh:mm A, D MMM YYYY');
export const dateFormatInSpace = shown('D MMM YYYY');
export const dateFomatMonthDate = shown('D MMM');
export const dateFomatMonth = shown('MMM');
export const dateFormatYYMonth = shown('MMM YYYY');
export const dateTimeFormat = shown(DATE_FORMATTER.hhmmA);

/** @public */
export const currentDateAndTime = () => dateFormatWithTimeAndMinutes(new Date());
export const todayDate = () => dateFormatInParam(new Date());

/** Where the birth date picker opens while nothing is chosen. */
export const getDefaultAgeDateObject = () => new Date(1990, 0, 1);

/** "17:00" as "5:00 PM", wherever it stands in a text. */
const byTwelve = (text: string) =>
  text.replace(
    /\b(\d\d):(\d\d)\b(?!:| [AP]M)/g,
    (_, hour, minute) => `${+hour % 12 || 12}:${minute} ${hour < 12 ? 'AM' : 'PM'}`,
  );

/**
 * "09:30 AM" or "09:30", or times with more around them, as people read them: "9:30 AM", with the meridiem of the
 * language in use, short or as a whole word.
 */
export function getLocalizedTimeWithMeridiem(time: string, isShort = true) {
  const shown = byTwelve(time).replace(/\b0(?=\d:\d\d [AP]M)/g, '');
  const [am, pm] = isShort ? ['ص', 'م'] : ['صباحًا', 'مساءً'];
  return preventLineBreaks(isRTL() ? shown.replaceAll('AM', am).replaceAll('PM', pm) : shown);
}

/** In English, but for the meridiem of a right-to-left layout. */
export const dateAndTimeFormat = (date: DateInput, pattern: string) =>
  getLocalizedTimeWithMeridiem(formatDateInEnglish(date, pattern));

/** Orders, reviews and notifications: "5 Mar, 2024", in Arabic with the month in full. "" for an unreadable date. */
export function dateFormatToArabicYYYYMMMD(date: DateInput, withTime = false) {
  if (!readDate(date).isValid()) {
    console.error('Invalid date provided to dateFormatToArabicYYYYMMMD');
    return '';
  }
  const day = isRTL() ? 'D MMMM, YYYY' : 'D MMM, YYYY';
  return formatDate(date, withTime ? `${day} h:mm A` : day);
}

/** A text is read by the pattern it is written in, its year with four digits or two. A date value needs none. */
const written = (date: DateInput, pattern: string) =>
  typeof date === 'string' ? dayjs(date, [pattern.replace(/\bYY\b/, 'YYYY'), pattern]) : readDate(date);

/** @public */
export const getFormattedMonthYear = (
  date: DateInput = new Date(),
  pattern: string = DATE_FORMATTER.ddmmyy,
) => formatDate(written(date, pattern), DATE_FORMATTER.mmmmyyyy);

/** @public */
export const formatDateWithLocalizedMonth = (date: DateInput, pattern: string = DATE_FORMATTER.ddmmyy) =>
  formatDate(written(date, pattern), `${DATE_FORMATTER.ddddDD} MMM, YYYY`);

/** The length of a package, as reports carry it. */
export const formatDuration = (duration?: string | number | null) => String(duration ?? '');

export const formatTimeRange = (start?: string | null, end?: string | null) =>
  [start, end].filter(Boolean).join(' - ');
