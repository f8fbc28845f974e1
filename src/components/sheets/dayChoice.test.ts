/*
 * Checks the day arithmetic behind the date wheels against one pair of bounds, in May 2020 and
 * February 2026. The tests share `first` and `last`, which are the bounds cut to the start of
 * their days; the last test also needs the times in `bounds`. Months count from 0, as in `Date`.
 */
import { getSelectedDate, getFirstAndLastDay, getWheelValues, getSelectedDay } from './dayChoice';

const bounds = { earliest: new Date(2020, 4, 10, 15), latest: new Date(2026, 1, 20, 9) };
const { first, last } = getFirstAndLastDay(bounds);

it.each([
  ['a day that doesn’t exist in the month', { year: 2023, month: 1, day: 31 }, '2023-02-28'],
  ['a leap day', { year: 2024, month: 1, day: 31 }, '2024-02-29'],
  ['a day before the earliest one', { year: 2020, month: 0, day: 1 }, '2020-05-10'],
  ['a day after the latest one', { year: 2026, month: 11, day: 31 }, '2026-02-20'],
])('the wheels show %s', (_, wheelDate, expectedDay) => {
  expect(getSelectedDay(wheelDate, first, last).format('YYYY-MM-DD')).toBe(expectedDay);
});

it('the wheels offer only days between the bounds', () => {
  const getRanges = (day: Date) => {
    const {
      year,
      month,
      day: days,
    } = getWheelValues(getSelectedDay(getDateParts(day), first, last), first, last);
    return [year, month, days].map(values => `${values[0]}-${values.at(-1)}`);
  };
  const getDateParts = (day: Date) => ({
    year: day.getFullYear(),
    month: day.getMonth(),
    day: day.getDate(),
  });
  // This day is in the month of the earliest bound, so the months start at 4 and the days at 10.
  expect(getRanges(new Date(2020, 4, 12))).toEqual(['2020-2026', '4-11', '10-31']);
  expect(getRanges(new Date(2023, 3, 12))).toEqual(['2020-2026', '0-11', '1-30']);
  expect(getRanges(new Date(2026, 1, 12))).toEqual(['2020-2026', '0-1', '1-20']);
});

it('the selected date is at noon, but never beyond the time of a bound', () => {
  const getDate = (year: number, month: number, day: number) =>
    getSelectedDate(getSelectedDay({ year, month, day }, first, last), bounds);
  expect(getDate(2023, 3, 12)).toEqual(new Date(2023, 3, 12, 12));
  // Noon would be before the bound at 15:00 here, and after the one at 9:00 below.
  expect(getDate(2020, 4, 10)).toEqual(bounds.earliest);
  expect(getDate(2026, 1, 20)).toEqual(bounds.latest);
});
