import {
  dateFomatMonth,
  dateFomatMonthDate,
  dateFormatInParam,
  dateFormatInSpace,
  dateTimeFormat,
} from '@/base/helpers/dates';
import { inUserLanguage, readDate, type DateInput } from '@/base/helpers/datesLibrary';

export interface Dated {
  date: DateInput;
}
/** The first and the last moment that a chart shows. */
export type ChartWindow = readonly [start: DateInput, end: DateInput];

/** A piece of the time that a chart shows, with what was measured in it. */
export interface Bucket<Reading> {
  /** On the axis. */
  label: string;
  readings: readonly Reading[];
  /** When one of them was taken, in words. */
  when: (date: DateInput) => string;
  /** What is told of it opens towards the start: behind it the chart ends. */
  isAtEdge: boolean;
}

/** The latest reading; of several at the same time the first in the list. */
export const getLatestDate = <Reading extends Dated>(readings: readonly Reading[] = []) =>
  readings.reduce<Reading | undefined>(
    (latest, reading) =>
      latest && !readDate(reading.date).isAfter(readDate(latest.date)) ? latest : reading,
    undefined,
  );

/** The readings from one day to another, both included. */
export const withinDays = <Reading extends Dated>(
  readings: readonly Reading[],
  first: string,
  last: string,
) =>
  readings.filter(({ date }) => {
    const day = dateFormatInParam(date);
    return day >= first && day <= last;
  });

/** By the hour at which each begins. The small hours are those before the morning, though they come last. */
const quarters = { Morning: 6, Afternoon: 12, Evening: 18, Night: 0 };

export function quartersOf<Reading extends Dated>(readings: readonly Reading[], day: DateInput) {
  const key = dateFormatInParam(day);
  const ofDay = withinDays(readings, key, key);
  return Object.entries(quarters).map(([label, from], index): Bucket<Reading> => ({
    label,
    readings: ofDay.filter(({ date }) => Math.floor(readDate(date).hour() / 6) === from / 6),
    when: dateTimeFormat,
    isAtEdge: index === 3,
  }));
}

const weekdayOf = (date: DateInput) => inUserLanguage(date, 'ddd');

/** A week, which ends on today's weekday however far back it lies. Its first day is the one after the window's start. */
export function weekdaysOf<Reading extends Dated>(readings: readonly Reading[], [start, end]: ChartWindow) {
  const first = dateFormatInParam(readDate(start).add(1, 'day'));
  const kept = withinDays(readings, first, dateFormatInParam(end));
  return Array.from({ length: 7 }, (_, index): Bucket<Reading> => {
    const label = weekdayOf(readDate(new Date()).subtract(6 - index, 'day'));
    return {
      label,
      readings: kept.filter(({ date }) => weekdayOf(date) === label),
      when: weekdayOf,
      isAtEdge: index === 6,
    };
  });
}

/** Weeks back from the end of the window, the oldest first. That one is cut: it begins after the day of the start. */
export function groupDataByDateRange<Reading extends Dated>(
  readings: readonly Reading[],
  [start, end]: ChartWindow,
) {
  const startDay = dateFormatInParam(start);
  const dayAfter = dateFormatInParam(readDate(start).add(1, 'day'));
  const weeks: (Bucket<Reading> & { end: string })[] = [];
  for (let day = readDate(end); day.isAfter(readDate(start)); day = day.subtract(7, 'day')) {
    const first = dateFormatInParam(day.subtract(6, 'day'));
    const last = dateFormatInParam(day);
    const within = withinDays(readings, first > startDay ? first : dayAfter, last);
    weeks.unshift({
      label: dateFomatMonthDate(getLatestDate(within)?.date ?? last),
      readings: within,
      when: dateFormatInSpace,
      isAtEdge: !weeks.length,
      end: last,
    });
  }
  return weeks;
}

export const monthKey = (date: DateInput) => dateFormatInParam(date).slice(0, 7);

/** Every month that a window touches, the oldest first. So many at its end are at the edge. */
export function groupDataByMonth<Reading extends Dated>(
  readings: readonly Reading[],
  [start, end]: ChartWindow,
  atEdge = 1,
) {
  const months: Bucket<Reading>[] = [];
  const last = monthKey(end);
  for (let month = readDate(start).startOf('month'); monthKey(month) <= last; month = month.add(1, 'month')) {
    const key = monthKey(month);
    months.push({
      label: dateFomatMonth(month),
      readings: readings.filter(({ date }) => monthKey(date) === key),
      when: dateFormatInSpace,
      isAtEdge: false,
    });
  }
  return months.map((month, index) => ({ ...month, isAtEdge: index >= months.length - atEdge }));
}

/** Six months, the last of them that in which the window ends: counted in days, a month could be missing or come twice. */
export const sixMonthsOf = <Reading extends Dated>(readings: readonly Reading[], [, end]: ChartWindow) =>
  groupDataByMonth(readings, [readDate(end).subtract(5, 'month'), end]);
