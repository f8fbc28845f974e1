import {
  dateFomatMonth,
  dateFomatMonthDate,
  dateFormatInParam,
  dateFormatInSpace,
  dateTimeFormat,
} from '@/base/helpers/dates';
import { formatDate, parseDate, type DateInput } from '@/base/helpers/datesLibrary';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { currentLanguage } from '@/base/texts/text';
import type { Reading } from '../../data/readings';
import type { Period } from './periods';

/** The first and the last moment of a chart. */
export type ChartWindow = readonly [start: DateInput, end: DateInput];

/** One part of the time that a chart shows, with the readings from this part. */
export interface ChartSection<ReadingType> {
  /** The text on the axis. */
  label: string;
  readings: readonly ReadingType[];
  /** Formats the time of a reading. */
  formatTime: (date: DateInput) => string;
  /** The last day of a week. A chart of averages uses it as the label. */
  lastDay?: string;
}

/** The time of a reading as a number. A sensor sends thousands of readings, so each is parsed only once. */
const getTime = weakMemoize(({ timestamp }: Reading) => parseDate(timestamp).valueOf());

/** Returns the latest reading. If several have the same time, the first one in the list counts. */
export const getLatestDate = <ReadingType extends Reading>(readings: readonly ReadingType[] = []) =>
  readings.reduce<ReadingType | undefined>(
    (latest, reading) => (latest && !(getTime(reading) > getTime(latest)) ? latest : reading),
    undefined,
  );

/** Returns the readings from the first to the last day, both included. */
function withinDays<ReadingType extends Reading>(
  readings: readonly ReadingType[],
  first: DateInput,
  last: DateInput,
) {
  const start = parseDate(first).startOf('day').valueOf();
  const end = parseDate(last).endOf('day').valueOf();
  return readings.filter(reading => getTime(reading) >= start && getTime(reading) <= end);
}

/**
 * The parts of a day, by their first hour. The night is the one before the morning, although the chart shows it last.
 */
const dayParts = { Morning: 6, Afternoon: 12, Evening: 18, Night: 0 };

function sectionsOfDay<ReadingType extends Reading>(readings: readonly ReadingType[], day: DateInput) {
  const readingsOfDay = withinDays(readings, day, day);
  return Object.entries(dayParts).map(([label, firstHour]): ChartSection<ReadingType> => ({
    label,
    readings: readingsOfDay.filter(
      ({ timestamp }) => Math.floor(parseDate(timestamp).hour() / 6) === firstHour / 6,
    ),
    formatTime: dateTimeFormat,
  }));
}

export const weekdayOf = (date: DateInput) => formatDate(date, 'ddd');

/**
 * The seven days of a week. The last one always has today's weekday, even if the window is in the past. The first day
 * is the one after the window's start.
 */
function sectionsOfWeek<ReadingType extends Reading>(
  readings: readonly ReadingType[],
  [start, end]: ChartWindow,
) {
  const readingsOfWeek = withinDays(readings, parseDate(start).add(1, 'day'), end);
  return Array.from({ length: 7 }, (_, index): ChartSection<ReadingType> => {
    const day = parseDate(new Date()).subtract(6 - index, 'day');
    return {
      label: weekdayOf(day),
      readings: readingsOfWeek.filter(reading => new Date(getTime(reading)).getDay() === day.day()),
      formatTime: weekdayOf,
    };
  });
}

/**
 * The weeks of a window, counted back from its end, with the oldest first. The oldest week is shorter, because it
 * begins on the day after `start`.
 */
function groupDataByDateRange<ReadingType extends Reading>(
  readings: readonly ReadingType[],
  [start, end]: ChartWindow,
) {
  const startDay = dateFormatInParam(start);
  const dayAfter = dateFormatInParam(parseDate(start).add(1, 'day'));
  const weeks: ChartSection<ReadingType>[] = [];
  for (let day = parseDate(end); day.isAfter(parseDate(start)); day = day.subtract(7, 'day')) {
    const first = dateFormatInParam(day.subtract(6, 'day'));
    const last = dateFormatInParam(day);
    const readingsOfWeek = withinDays(readings, first > startDay ? first : dayAfter, last);
    weeks.unshift({
      label: dateFomatMonthDate(getLatestDate(readingsOfWeek)?.timestamp ?? last),
      readings: readingsOfWeek,
      formatTime: dateFormatInSpace,
      lastDay: last,
    });
  }
  return weeks;
}

const monthKey = (date: DateInput) => dateFormatInParam(date).slice(0, 7);

/** All months that overlap with a window, the oldest first. */
function groupDataByMonth<ReadingType extends Reading>(
  readings: readonly ReadingType[],
  [start, end]: ChartWindow,
) {
  const months: ChartSection<ReadingType>[] = [];
  const last = monthKey(end);
  for (
    let month = parseDate(start).startOf('month');
    monthKey(month) <= last;
    month = month.add(1, 'month')
  ) {
    months.push({
      label: dateFomatMonth(month),
      readings: withinDays(readings, month, month.endOf('month')),
      formatTime: dateFormatInSpace,
    });
  }
  return months;
}

/** The six months up to the end of the window. Counting days instead could skip a month, or repeat it. */
const sixMonthsOf = <ReadingType extends Reading>(readings: readonly ReadingType[], [, end]: ChartWindow) =>
  groupDataByMonth(readings, [parseDate(end).subtract(5, 'month'), end]);

/**
 * The labels for five weeks: the last day of each week, up to `date`.
 * @public
 */
export const getCurrentMonthLabels = (date: DateInput) =>
  [28, 21, 14, 7, 0].map(days =>
    parseDate(date).subtract(days, 'day').locale(currentLanguage()).format('MMM DD'),
  );

/**
 * The labels for all months from `start` to `end`.
 * @public
 */
export const getSixMonthLabels = (start: DateInput, end: DateInput) =>
  groupDataByMonth([], [start, end]).map(({ label }) => label);

/** Divides the time of a chart into its sections, the oldest first. */
export function sectionsOf<ReadingType extends Reading>(
  readings: readonly ReadingType[],
  period: Period,
  window: ChartWindow,
): ChartSection<ReadingType>[] {
  switch (period) {
    case 'Daily':
      return sectionsOfDay(readings, window[0]);
    case 'Weekly':
      return sectionsOfWeek(readings, window);
    case 'Monthly':
      return groupDataByDateRange(readings, window);
    case '6 Months':
      return sixMonthsOf(readings, window);
    case 'Yearly':
      return groupDataByMonth(readings, window);
  }
}
