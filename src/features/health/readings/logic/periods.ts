import {
  dateFomatMonthDate,
  dateFormatInParam,
  dateFormatYYMonth,
  dateTimeHHmmss,
} from '@/base/helpers/dates';
import { parseDate, type Dayjs, type DateInput } from '@/base/helpers/datesLibrary';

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
 * The short names of the periods.
 * @public
 */
export const STATIC_GRAPH_SECTION_NEW_TITLES: Record<Period, string> = {
  Daily: 'D',
  Weekly: 'W',
  Monthly: 'M',
  '6 Months': '6M',
  Yearly: 'Y',
};

export type PeriodWindow = readonly [start: Dayjs, end: Dayjs];
export type Direction = 'next' | 'previous';

/** How far back the user can look. */
interface HistoryLimits {
  days: number;
  years: number;
}

interface PeriodConfig {
  /** The time that the chart shows first. */
  getFirstWindow: (now: Dayjs) => PeriodWindow;
  move: (window: PeriodWindow, direction: Direction, now: Dayjs) => PeriodWindow;
  canMove: (window: PeriodWindow, direction: Direction, now: Dayjs, limits: HistoryLimits) => boolean;
  title: (window: PeriodWindow) => string;
}

const joinRange = (start: string, end: string) => `${start} - ${end}`;

/** Moves a window by a number of days. A window that includes the present ends there. */
export function adjustDates(start: DateInput, end: DateInput, days: number, now: DateInput = new Date()) {
  const [first, last] = [start, end].map(date => parseDate(date).add(days, 'day')) as [Dayjs, Dayjs];
  const present = parseDate(now);
  const isInside = !present.isBefore(first) && !present.isAfter(last);
  return { startDate: dateFormatInParam(first), endDate: dateFormatInParam(isInside ? present : last) };
}

/** The title of a window. Its first day is the one after the start. */
export const getWeekDates_ = (end: DateInput, start: DateInput) =>
  joinRange(dateFomatMonthDate(parseDate(start).add(1, 'day')), dateFomatMonthDate(end));

const createDaysPeriod = (days: number, title: PeriodConfig['title']): PeriodConfig => ({
  getFirstWindow: now => [now.subtract(days, 'day'), now],
  move([start, end], direction, now) {
    const { startDate, endDate } = adjustDates(start, end, direction === 'next' ? days : -days, now);
    return [parseDate(startDate), parseDate(endDate)];
  },
  canMove: ([start, end], direction, now, limits) =>
    direction === 'next'
      ? end.isBefore(now.subtract(1, 'day'))
      : !start.isBefore(now.subtract(limits.days, 'day')),
  title,
});

const day: PeriodConfig = {
  getFirstWindow: now => [now, now],
  move([start], direction) {
    const newDay = start.add(direction === 'next' ? 1 : -1, 'day');
    return [newDay, newDay];
  },
  canMove: ([start], direction, now, limits) =>
    direction === 'next'
      ? dateFormatInParam(start) < dateFormatInParam(now)
      : !start.isBefore(now.subtract(limits.days, 'day')),
  title: ([start]) => dateFomatMonthDate(start),
};

/** Twelve complete months. */
const year: PeriodConfig = {
  getFirstWindow: now => [now.subtract(11, 'month').startOf('month'), now.endOf('month')],
  move: ([start, end], direction) => {
    const years = direction === 'next' ? 1 : -1;
    // The last day of February isn't the same every year.
    return [start.add(years, 'year'), end.startOf('month').add(years, 'year').endOf('month')];
  },
  canMove([start, end], direction, now, limits) {
    if (direction === 'next') return end.isBefore(now.startOf('month'));
    const first = now.add(1, 'month').startOf('month').subtract(limits.years, 'year');
    return start.isAfter(first);
  },
  title: ([start, end]) => joinRange(dateFormatYYMonth(start), dateFormatYYMonth(end)),
};

export const periodConfigs: Record<Period, PeriodConfig> = {
  Daily: day,
  Weekly: createDaysPeriod(7, ([start, end]) => getWeekDates_(end, start)),
  Monthly: createDaysPeriod(30, ([start, end]) => getWeekDates_(end, start)),
  // The chart shows six months. One step is at most five months, so that it doesn't skip any.
  '6 Months': createDaysPeriod(153, ([, end]) =>
    joinRange(dateFormatYYMonth(end.subtract(5, 'month')), dateFormatYYMonth(end)),
  ),
  Yearly: year,
};

/**
 * The time when a reading was taken: the day and the time that the user has chosen, with the current seconds.
 * @public
 */
export function parseCustomDateTime(text: string, withSeconds = true) {
  const now = new Date();
  const [date = '', time = dateTimeHHmmss(now)] = text.split(' ');
  const [years = 0, months = 1, days = 1] = date.split('-').map(Number);
  const [hours = 0, minutes = 0] = (time.match(/\d+/g) ?? []).map(Number);
  return new Date(years, months - 1, days, hours, minutes, withSeconds ? now.getSeconds() : 0, 0);
}
