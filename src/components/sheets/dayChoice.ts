import { dayjs, type Dayjs } from '@/base/helpers/datesLibrary';

/** What the wheels show, which may be no day at all, such as 31 February. */
export interface TurnedTo {
  year: number;
  /** From 0. */
  month: number;
  day: number;
}

export interface Bounds {
  earliest?: Date | null;
  latest?: Date | null;
}

/** Without a bound there are this many years to choose from on that side. */
const FAR = 100;

export function boundDays({ earliest, latest }: Bounds) {
  const today = dayjs();
  const first = earliest ? dayjs(earliest) : (latest ? dayjs(latest) : today).subtract(FAR, 'year');
  const last = latest ? dayjs(latest) : (earliest ? dayjs(earliest) : today).add(FAR, 'year');
  return { first: first.startOf('day'), last: last.startOf('day') };
}

const within = (day: Dayjs, first: Dayjs, last: Dayjs) =>
  day.isBefore(first) ? first : day.isAfter(last) ? last : day;

/** The day that the wheels show: the nearest one that exists and may be chosen. */
export function shownDay({ year, month, day }: TurnedTo, first: Dayjs, last: Dayjs) {
  const start = dayjs(new Date(year, month, 1));
  return within(start.date(Math.min(day, start.daysInMonth())), first, last);
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** What each wheel offers while that day is shown. */
export const offered = (shown: Dayjs, first: Dayjs, last: Dayjs) => ({
  year: range(first.year(), last.year()),
  month: range(
    shown.isSame(first, 'year') ? first.month() : 0,
    shown.isSame(last, 'year') ? last.month() : 11,
  ),
  day: range(
    shown.isSame(first, 'month') ? first.date() : 1,
    shown.isSame(last, 'month') ? last.date() : shown.daysInMonth(),
  ),
});

/**
 * The chosen day as a date. At noon it is the same day in every time zone near the market's; on the day of a bound
 * it doesn't pass the bound's own time.
 */
export function answerFor(shown: Dayjs, { earliest, latest }: Bounds) {
  const noon = shown.hour(12);
  return within(noon, earliest ? dayjs(earliest) : noon, latest ? dayjs(latest) : noon).toDate();
}
