import { DATE_FORMATTER } from '@/base/constants/app';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { isRTL } from '@/base/texts/language';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { dayjs, formatDateInEnglish, formatDate, parseDate, type DateInput } from './datesLibrary';

const createRequestFormat = (pattern: string) => (date: DateInput) => formatDateInEnglish(date, pattern);
const createDisplayFormat = (pattern: string) => (date: DateInput) => formatDate(date, pattern);

// Formats for requests, and for texts that are parsed again.
export const dateFormatInParam = createRequestFormat(DATE_FORMATTER.yyyymmdd);
export const dateFormatUAE = createRequestFormat(DATE_FORMATTER.yyyymmdd);
export const dateTimeHHmmss = createRequestFormat(DATE_FORMATTER.HHmmss);
/** @public */
export const dateFormatWithTimeAndMinutes = createRequestFormat('YYYY-MM-DDTHH:mmZ');
export const dateFormatWithOffset = createRequestFormat('YYYY-MM-DDTHH:mm:ss.SSSZ');

// Formats for the screen.
export const dateFormatNumber = createDisplayFormat('DD/MM/YYYY');
export const dateFormatToDMYYYY = createDisplayFormat('DD/MM/YYYY');
export const dateFormatToDMYYYYhhmmA = createDisplayFormat('DD/MM/YYYY hh:mm A');
export const dateFormatToDMMMYYYY = createDisplayFormat('D MMM YYYY');
export const dateFormatTohhmmADMYYYY = createDisplayFormat('hh:mm A, D MMM YYYY');
export const dateFormatInSpace = createDisplayFormat('D MMM YYYY');
export const dateFomatMonthDate = createDisplayFormat('D MMM');
export const dateFomatMonth = createDisplayFormat('MMM');
export const dateFormatYYMonth = createDisplayFormat('MMM YYYY');
export const dateTimeFormat = createDisplayFormat(DATE_FORMATTER.hhmmA);

/** @public */
export const currentDateAndTime = () => dateFormatWithTimeAndMinutes(new Date());
export const todayDate = () => dateFormatInParam(new Date());

/** The date at which the birth date picker opens if no date is selected. */
export const getDefaultAgeDateObject = () => new Date(1990, 0, 1);

/** Changes each "17:00" in a text to "5:00 PM". */
const to12Hours = (text: string) =>
  text.replace(
    /\b(\d\d):(\d\d)\b(?!:| [AP]M)/g,
    (_, hour, minute) => `${+hour % 12 || 12}:${minute} ${hour < 12 ? 'AM' : 'PM'}`,
  );

/**
 * Formats each time in a text: "09:30 AM" and "09:30" become "9:30 AM", with AM and PM in the user's language. The
 * Arabic words for them are abbreviated if `isShort` is true.
 */
export function getLocalizedTimeWithMeridiem(time: string, isShort = true) {
  const timeText = to12Hours(time).replace(/\b0(?=\d:\d\d [AP]M)/g, '');
  const [am, pm] = isShort ? ['ص', 'م'] : ['صباحًا', 'مساءً'];
  return preventLineBreaks(isRTL() ? timeText.replaceAll('AM', am).replaceAll('PM', pm) : timeText);
}

/** Formats a date in English. Only AM and PM are translated, if the layout is right-to-left. */
export const dateAndTimeFormat = (date: DateInput, pattern: string) =>
  getLocalizedTimeWithMeridiem(formatDateInEnglish(date, pattern));

/**
 * The format of orders, reviews and notifications: "5 Mar, 2024", in Arabic with the full month. "" for invalid dates.
 */
export function dateFormatToArabicYYYYMMMD(date: DateInput, withTime = false) {
  if (!parseDate(date).isValid()) {
    console.error('Invalid date provided to dateFormatToArabicYYYYMMMD');
    return '';
  }
  const day = isRTL() ? 'D MMMM, YYYY' : 'D MMM, YYYY';
  return formatDate(date, withTime ? `${day} h:mm A` : day);
}

/** Parses a text in this format, in which the year has two or four digits. Other values don't need a format. */
const parseDateWithPattern = (date: DateInput, pattern: string) =>
  typeof date === 'string' ? dayjs(date, [pattern.replace(/\bYY\b/, 'YYYY'), pattern]) : parseDate(date);

/** @public */
export const getFormattedMonthYear = (
  date: DateInput = new Date(),
  pattern: string = DATE_FORMATTER.ddmmyy,
) => formatDate(parseDateWithPattern(date, pattern), DATE_FORMATTER.mmmmyyyy);

/** @public */
export const formatDateWithLocalizedMonth = (date: DateInput, pattern: string = DATE_FORMATTER.ddmmyy) =>
  formatDate(parseDateWithPattern(date, pattern), `${DATE_FORMATTER.ddddDD} MMM, YYYY`);

const { MISSED, NOSHOW, CANCELLED, ARRIVED } = APPOINTMENT_STATUS;
const statesWithoutAge = [MISSED, NOSHOW, CANCELLED, ARRIVED].map(state => state.toLowerCase());

/**
 * Returns how long ago the day of an activity was, always in English, such as "2 weeks ago". Null for days after
 * tomorrow, and false for visits whose state says more than their date.
 * @public
 */
export function getDateDifference(dateTime?: string | null, status?: string | null) {
  if (!dateTime) return undefined;
  if (statesWithoutAge.includes((status ?? '').toLowerCase())) return false;
  const [day, today] = [parseDate(dateTime.split('T')[0]), dayjs().startOf('day')];
  const days = today.diff(day, 'day');
  if (!(days >= -1)) return null;
  if (days < 2) return ['Tomorrow', 'Today', 'Yesterday'][days + 1]!;
  const months = today.diff(day, 'month');
  const [count, unit] =
    days < 7
      ? [days, 'day']
      : days < 35
        ? [Math.floor(days / 7), 'week']
        : months < 12
          ? [months, 'month']
          : [today.diff(day, 'year'), 'year'];
  return `${count} ${unit}${count === 1 ? '' : 's'} ago`;
}

/** The duration of a package, as a text for reports. */
export const formatDuration = (duration?: string | number | null) => String(duration ?? '');

export const formatTimeRange = (start?: string | null, end?: string | null) =>
  [start, end].filter(Boolean).join(' - ');
