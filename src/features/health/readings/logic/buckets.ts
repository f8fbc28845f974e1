import {
  dateFomatMonth,
  dateFomatMonthDate,
  dateFormatInParam,
  dateFormatInSpace,
  dateTimeFormat,
} from '@/base/helpers/dates';
import { formatDate, readDate, type DateInput } from '@/base/helpers/datesLibrary';
import { currentLanguage } from '@/base/texts/text';
import type { Reading } from '../../data/readings';
import type { Period } from './periods';

/** The first and the last moment that a chart shows. */
export type ChartWindow = readonly [start: DateInput, end: DateInput];

/** A piece of the time that a chart shows, with what was measured in it. */
export interface Bucket<One> {
  /** On the axis. */
  label: string;
  readings: readonly One[];
  /** When one of them was taken, in words. */
  when: (date: DateInput) => string;
  /** The last day of a week, by which the week is named when the chart shows its average. */
  end?: string;
}

/** The latest reading; of several at the same time the first in the list. */
export const getLatestDate = <One extends Reading>(readings: readonly One[] = []) =>
  readings.reduce<One | undefined>(
    (latest, reading) =>
      latest && !readDate(reading.timestamp).isAfter(readDate(latest.timestamp)) ? latest : reading,
    undefined,
  );

/** The readings from one day to another, both included. */
const withinDays = <One extends Reading>(readings: readonly One[], first: string, last: string) =>
  readings.filter(({ timestamp }) => {
    const day = dateFormatInParam(timestamp);
    return day >= first && day <= last;
  });

/**
 * The parts of a day, by the hour at which each begins. The night is the one before the morning, though it stands last.
 */
const quarters = { Morning: 6, Afternoon: 12, Evening: 18, Night: 0 };

function quartersOf<One extends Reading>(readings: readonly One[], day: DateInput) {
  const key = dateFormatInParam(day);
  const ofDay = withinDays(readings, key, key);
  return Object.entries(quarters).map(([label, from]): Bucket<One> => ({
    label,
    readings: ofDay.filter(({ timestamp }) => Math.floor(readDate(timestamp).hour() / 6) === from / 6),
    when: dateTimeFormat,
  }));
}

export const weekdayOf = (date: DateInput) => formatDate(date, 'ddd');

/** A week, which ends on today's weekday however far back it lies. Its first day is the one after the window's start. */
function weekdaysOf<One extends Reading>(readings: readonly One[], [start, end]: ChartWindow) {
  const first = dateFormatInParam(readDate(start).add(1, 'day'));
  const kept = withinDays(readings, first, dateFormatInParam(end));
  return Array.from({ length: 7 }, (_, index): Bucket<One> => {
    const label = weekdayOf(readDate(new Date()).subtract(6 - index, 'day'));
    return {
      label,
      readings: kept.filter(({ timestamp }) => weekdayOf(timestamp) === label),
      when: weekdayOf,
    };
  });
}

/**
 * Weeks counted back from the end of the window, the oldest first. The oldest is cut: it begins on the day after
 * `start`.
 */
function groupDataByDateRange<One extends Reading>(readings: readonly One[], [start, end]: ChartWindow) {
  const startDay = dateFormatInParam(start);
  const dayAfter = dateFormatInParam(readDate(start).add(1, 'day'));
  const weeks: Bucket<One>[] = [];
  for (let day = readDate(end); day.isAfter(readDate(start)); day = day.subtract(7, 'day')) {
    const first = dateFormatInParam(day.subtract(6, 'day'));
    const last = dateFormatInParam(day);
    const within = withinDays(readings, first > startDay ? first : dayAfter, last);
    weeks.unshift({
      label: dateFomatMonthDate(getLatestDate(within)?.timestamp ?? last),
      readings: within,
      when: dateFormatInSpace,
      end: last,
    });
  }
  return weeks;
}

const monthKey = (date: DateInput) => dateFormatInParam(date).slice(0, 7);

/** Every month that a window touches, the oldest first. */
function groupDataByMonth<One extends Reading>(readings: readonly One[], [start, end]: ChartWindow) {
  const months: Bucket<One>[] = [];
  const last = monthKey(end);
  for (let month = readDate(start).startOf('month'); monthKey(month) <= last; month = month.add(1, 'month')) {
    const key = monthKey(month);
    months.push({
      label: dateFomatMonth(month),
      readings: readings.filter(({ timestamp }) => monthKey(timestamp) === key),
      when: dateFormatInSpace,
    });
  }
  return months;
}

/** The six months up to the end of the window. If they were counted in days, one could be missing or come twice. */
const sixMonthsOf = <One extends Reading>(readings: readonly One[], [, end]: ChartWindow) =>
  groupDataByMonth(readings, [readDate(end).subtract(5, 'month'), end]);

/**
 * The last days of five weeks, up to this one.
 * @public
 */
export const getCurrentMonthLabels = (date: DateInput) =>
  [28, 21, 14, 7, 0].map(days =>
    readDate(date).subtract(days, 'day').locale(currentLanguage()).format('MMM DD'),
  );

/**
 * Every month from the one of `start` to that of `end`.
 * @public
 */
export const getSixMonthLabels = (start: DateInput, end: DateInput) =>
  groupDataByMonth([], [start, end]).map(({ label }) => label);

/** The pieces into which a chart of this period falls, the oldest first. */
export function piecesOf<One extends Reading>(
  readings: readonly One[],
  period: Period,
  window: ChartWindow,
): Bucket<One>[] {
  switch (period) {
    case 'Daily':
      return quartersOf(readings, window[0]);
    case 'Weekly':
      return weekdaysOf(readings, window);
    case 'Monthly':
      return groupDataByDateRange(readings, window);
    case '6 Months':
      return sixMonthsOf(readings, window);
    case 'Yearly':
      return groupDataByMonth(readings, window);
  }
}
