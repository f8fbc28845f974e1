import { dayjs, type Dayjs } from '@/base/helpers/datesLibrary';

/** The values on the wheels. There may be no such day, for example 31 February. */
export interface WheelDate {
  year: number;
  /** From 0 to 11. */
  month: number;
  day: number;
}

export interface Bounds {
  earliest?: Date | null;
  latest?: Date | null;
}

/** The number of years that the wheel offers in a direction without a bound. */
const UNBOUNDED_YEARS = 100;

export function getFirstAndLastDay({ earliest, latest }: Bounds) {
  const today = dayjs();
  const first = earliest
    ? dayjs(earliest)
    : (latest ? dayjs(latest) : today).subtract(UNBOUNDED_YEARS, 'year');
  const last = latest ? dayjs(latest) : (earliest ? dayjs(earliest) : today).add(UNBOUNDED_YEARS, 'year');
  return { first: first.startOf('day'), last: last.startOf('day') };
}

const clampDay = (day: Dayjs, first: Dayjs, last: Dayjs) =>
  day.isBefore(first) ? first : day.isAfter(last) ? last : day;

/** The selected day: the nearest existing day to the values on the wheels that is between the bounds. */
export function getSelectedDay({ year, month, day }: WheelDate, first: Dayjs, last: Dayjs) {
  const start = dayjs(new Date(year, month, 1));
  return clampDay(start.date(Math.min(day, start.daysInMonth())), first, last);
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** The values that each wheel offers while this day is selected. */
export const getWheelValues = (selectedDay: Dayjs, first: Dayjs, last: Dayjs) => ({
  year: range(first.year(), last.year()),
  month: range(
    selectedDay.isSame(first, 'year') ? first.month() : 0,
    selectedDay.isSame(last, 'year') ? last.month() : 11,
  ),
  day: range(
    selectedDay.isSame(first, 'month') ? first.date() : 1,
    selectedDay.isSame(last, 'month') ? last.date() : selectedDay.daysInMonth(),
  ),
});

/**
 * The selected day as a date. Noon is on the same day in all time zones near that of the market. On the day of a bound,
 * the date isn't beyond the time of the bound.
 */
export function getSelectedDate(selectedDay: Dayjs, { earliest, latest }: Bounds) {
  const noon = selectedDay.hour(12);
  return clampDay(noon, earliest ? dayjs(earliest) : noon, latest ? dayjs(latest) : noon).toDate();
}
