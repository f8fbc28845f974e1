import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { getLocalizedTimeWithMeridiem } from '@/base/helpers/dates';
import { dayjs, formatDateInEnglish, formatDate, type DateInput } from '@/base/helpers/datesLibrary';
import { convertToGST, renderDay } from '@/base/helpers/marketTime';
import { renderDate } from '@/features/doctors/shared/cards/freeTimes';
import { renderdate } from './consultationDates';

// Days, months and times by their names, for pages outside this repository. Pages here write dates with
// `formatDate`, and times with `getLocalizedTimeWithMeridiem`.

/** This year began with a Sunday, so that both days and months can be counted from here. */
const start = dayjs.utc('2023-01-01');
const week = Array.from({ length: 7 }, (_, day) => start.add(day, 'day'));
const year = Array.from({ length: 12 }, (_, month) => start.add(month, 'month'));

/** Translates an English name in one pattern, such as "MMM", into the current language and another pattern. */
const translateName = (dates: typeof week) => (fromPattern: string, toPattern: string, name: string) => {
  const date = dates.find(candidate => formatDateInEnglish(candidate, fromPattern) === name);
  return date ? formatDate(date, toPattern) : name;
};
export const getMonthDisplay = translateName(year);
export const getWeekdayDisplay = translateName(week);

/** Maps English names to Arabic ones. */
const inArabic = (dates: typeof week, pattern: string) =>
  Object.fromEntries(
    dates.map(date => [formatDateInEnglish(date, pattern), date.locale('ar').format(pattern)]),
  );
const arabicMonths = { ...inArabic(year, DATE_FORMATTER.mmm), ...inArabic(year, DATE_FORMATTER.mmmm) };
const arabicDayParts: Record<string, string> = {
  Morning: 'صباحًا',
  Afternoon: 'بعد الظهر',
  Evening: 'مساءً',
};
export const arabicWeekdays = inArabic(week, DATE_FORMATTER.dddd);
export const arabicTimeMeridiemAbbreviated = { AM: 'ص', PM: 'م' };
/** The word after the number of free times: for one, for two (without the number), for up to ten, and for more. */
export const arabicSlotsText = ['موعد', 'موعدان', 'مواعيد', 'موعدًا'];

export const getArabicMonth = (name: string) => arabicMonths[name] ?? name;
export const getArabicWeekday = (name: string) =>
  name === 'Today' ? 'اليوم' : (arabicWeekdays[name] ?? name);
export const getArabicGreetings = (dayPart: string) => arabicDayParts[dayPart] ?? dayPart;

/** The parts of a formatted date, with English names; undefined if the text can't be parsed. */
export function getDateComponents(text: string, pattern: string) {
  const date = dayjs(text, pattern);
  if (!date.isValid()) return undefined;
  const part = (partPattern: string) => formatDateInEnglish(date, partPattern);
  return {
    day: part(DATE_FORMATTER.ddd),
    date: part(DATE_FORMATTER.DD),
    month: part(DATE_FORMATTER.mmmm),
    year: part(DATE_FORMATTER.yyyy),
    time: part(TIME_FORMAT),
  };
}

/** When a doctor is free next, as two texts that are shown side by side. The second one is sufficient. */
export const getDateFormatedString = (time: string) => ({ textPlaceholder: '', dateAvail: renderDate(time) });

export const renderArabicDate = renderdate;
export const renderDayHC = (time: DateInput) => renderDay(convertToGST({ timeString: time }));
export const getSlotTime = (time: string, _language?: string) => getLocalizedTimeWithMeridiem(time);
