import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { isRTL } from '@/base/texts/language';
import { getLocalizedText } from '@/base/texts/text';
import { dayjs, inEnglish, inUserLanguage, type DateInput } from '@/base/helpers/datesLibrary';
import { convertToGST, renderDay } from '@/base/helpers/marketTime';

/** A time as the clocks of the market show it, in the language in use, wherever the phone is. */
const inMarket = (time: DateInput, pattern: string) =>
  inUserLanguage(
    dayjs.utc(convertToGST({ timeString: time, format: DATE_FORMATTER.yyyymmddhhmmss })),
    pattern,
  );

/** "09:30 AM": what times of a consultation are written in, to be shown through `getLocalizedTimeWithMeridiem`. */
export const slotTimeOf = (time: DateInput) => convertToGST({ timeString: time, format: TIME_FORMAT });

/** A day of the market with its name: "Tomorrow, 24 December 2026". */
export const renderdate = (dayKey: string) =>
  `${renderDay(dayKey)}${isRTL() ? '،' : ','} ${inUserLanguage(dayjs.utc(dayKey), DATE_FORMATTER.ddmmmmyyyy2)}`;

/** When a doctor is free next, in two parts that stand side by side: "Today at " and "09:30 AM". */
export function getDateFormatedString(time: DateInput) {
  const at = getLocalizedText('DoctorListing.txtAt');
  const clock = inMarket(time, TIME_FORMAT);
  const dayKey = convertToGST({ timeString: time });
  const now = dayjs();
  if (dayKey === convertToGST({ timeString: now }))
    return { textPlaceholder: `${getLocalizedText('DoctorListing.txtToday')} ${at}`, dateAvail: clock };
  if (dayKey === convertToGST({ timeString: now.add(24, 'hour') }))
    return { textPlaceholder: `${getLocalizedText('DoctorListing.txtTomorrow')} ${at}`, dateAvail: clock };
  return {
    textPlaceholder: `${getLocalizedText('DoctorListing.txtOn')} `,
    dateAvail: `${inMarket(time, DATE_FORMATTER.ddmmmmyyyy)} ${at}${clock}`,
  };
}

/** The first Sunday of a year that begins with one, so that days and months can be counted from it. */
const start = dayjs.utc('2023-01-01');

const renamed = (unit: 'day' | 'month', count: number) => (written: string, shown: string, name: string) => {
  const dates = Array.from({ length: count }, (_, index) => start.add(index, unit));
  const date = dates.find(candidate => inEnglish(candidate, written) === name);
  return date ? inUserLanguage(date, shown) : name;
};

/** An English name in one pattern, such as "MMM", as the language in use writes it in another. */
export const getMonthDisplay = renamed('month', 12);
export const getWeekdayDisplay = renamed('day', 7);

/** The parts of a written date, with English names. Nothing for one that can't be read. */
export function getDateComponents(text: string, pattern: string) {
  const date = dayjs(text, pattern);
  if (!date.isValid()) return undefined;
  const part = (shown: string) => inEnglish(date, shown);
  return {
    day: part(DATE_FORMATTER.ddd),
    date: part(DATE_FORMATTER.DD),
    month: part(DATE_FORMATTER.mmmm),
    year: part(DATE_FORMATTER.yyyy),
    time: part(TIME_FORMAT),
  };
}

const GAP_MINUTES = 30;
const minutesOf = (time: string) => dayjs(time, TIME_FORMAT).diff(dayjs('12:00 AM', TIME_FORMAT), 'minute');

/** When a doctor is there, from the times of a day: in one go, or with a break. Written as "9:00 AM". */
export function getDoctorWorkingHours(slots: readonly { time: string }[]) {
  const times = slots.map(({ time }) => time);
  if (times.length < 2) return {};
  const isAfterGap = (time: string, index: number) =>
    index > 0 && minutesOf(time) - minutesOf(times[index - 1]!) > GAP_MINUTES;
  const second = times.findIndex(isAfterGap);
  const written = (time?: string) => time?.replace(/^0/, '');
  return {
    firstStart: written(times[0]),
    firstEnd: written(times.at(second < 0 ? -1 : second - 1)),
    secondStart: second < 0 ? undefined : written(times[second]),
    secondEnd: second < 0 ? undefined : written(times.at(-1)),
  };
}
