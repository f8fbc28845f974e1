import {
  dateFomatMonthDate,
  dateFormatInParam,
  dateFormatYYMonth,
  dateTimeHHmmss,
} from '@/base/helpers/dates';
import { readDate, type Dayjs, type DateInput } from '@/base/helpers/datesLibrary';

/** The periods of the charts. */
export const STATIC_GRAPH_SECTION_TITLES = {
  DAILY: 'Daily',
  WEEKLY: 'Weekly',
  MONTHLY: 'Monthly',
  SIX_MONTHS: '6 Months',
  YEARLY: 'Yearly',
} as const;
export type Period = (typeof STATIC_GRAPH_SECTION_TITLES)[keyof typeof STATIC_GRAPH_SECTION_TITLES];

/**
 * The same in a letter or two.
 * @public
 */
export const STATIC_GRAPH_SECTION_NEW_TITLES: Record<Period, string> = {
  Daily: 'D',
  Weekly: 'W',
  Monthly: 'M',
  '6 Months': '6M',
  Yearly: 'Y',
};

export type Window = readonly [start: Dayjs, end: Dayjs];
export type Way = 'next' | 'previous';

/** How far back somebody can look. */
interface Reach {
  days: number;
  years: number;
}

interface PeriodRow {
  /** What shows when the chart opens. */
  open: (now: Dayjs) => Window;
  go: (window: Window, way: Way, now: Dayjs) => Window;
  canGo: (window: Window, way: Way, now: Dayjs, reach: Reach) => boolean;
  title: (window: Window) => string;
}

const between = (start: string, end: string) => `${start} - ${end}`;

/** A window of days lies that many days further on or back. It never ends after the present. */
export function adjustDates(start: DateInput, end: DateInput, days: number, now: DateInput = new Date()) {
  const [first, last] = [start, end].map(date => readDate(date).add(days, 'day')) as [Dayjs, Dayjs];
  const present = readDate(now);
  const isInside = !present.isBefore(first) && !present.isAfter(last);
  return { startDate: dateFormatInParam(first), endDate: dateFormatInParam(isInside ? present : last) };
}

/** A window of days begins on the day after its start. */
export const getWeekDates_ = (end: DateInput, start: DateInput) =>
  between(dateFomatMonthDate(readDate(start).add(1, 'day')), dateFomatMonthDate(end));

const ofDays = (days: number, title: PeriodRow['title']): PeriodRow => ({
  open: now => [now.subtract(days, 'day'), now],
  go([start, end], way, now) {
    const { startDate, endDate } = adjustDates(start, end, way === 'next' ? days : -days, now);
    return [readDate(startDate), readDate(endDate)];
  },
  canGo: ([start, end], way, now, reach) =>
    way === 'next' ? end.isBefore(now.subtract(1, 'day')) : !start.isBefore(now.subtract(reach.days, 'day')),
  title,
});

const day: PeriodRow = {
  open: now => [now, now],
  go([start], way) {
    const other = start.add(way === 'next' ? 1 : -1, 'day');
    return [other, other];
  },
  canGo: ([start], way, now, reach) =>
    way === 'next'
      ? dateFormatInParam(start) < dateFormatInParam(now)
      : !start.isBefore(now.subtract(reach.days, 'day')),
  title: ([start]) => dateFomatMonthDate(start),
};

/** Twelve whole months. */
const year: PeriodRow = {
  open: now => [now.subtract(11, 'month').startOf('month'), now.endOf('month')],
  go: ([start, end], way) => {
    const years = way === 'next' ? 1 : -1;
    // The last day of February isn't the same every year.
    return [start.add(years, 'year'), end.startOf('month').add(years, 'year').endOf('month')];
  },
  canGo([start, end], way, now, reach) {
    if (way === 'next') return end.isBefore(now.startOf('month'));
    const first = now.add(1, 'month').startOf('month').subtract(reach.years, 'year');
    return start.isAfter(first);
  },
  title: ([start, end]) => between(dateFormatYYMonth(start), dateFormatYYMonth(end)),
};

export const periodRows: Record<Period, PeriodRow> = {
  Daily: day,
  Weekly: ofDays(7, ([start, end]) => getWeekDates_(end, start)),
  Monthly: ofDays(30, ([start, end]) => getWeekDates_(end, start)),
  // A step is never longer than five months, so that none of the six that show is passed over.
  '6 Months': ofDays(153, ([, end]) =>
    between(dateFormatYYMonth(end.subtract(5, 'month')), dateFormatYYMonth(end)),
  ),
  Yearly: year,
};

/**
 * The moment at which a reading was taken: the day and the time that somebody has chosen, with the seconds of now.
 * @public
 */
export function parseCustomDateTime(text: string, withSeconds = true) {
  const now = new Date();
  const [date = '', time = dateTimeHHmmss(now)] = text.split(' ');
  const [years = 0, months = 1, days = 1] = date.split('-').map(Number);
  const [hours = 0, minutes = 0] = (time.match(/\d+/g) ?? []).map(Number);
  return new Date(years, months - 1, days, hours, minutes, withSeconds ? now.getSeconds() : 0, 0);
}
