import { answerFor, boundDays, offered, shownDay } from './dayChoice';

const bounds = { earliest: new Date(2020, 4, 10, 15), latest: new Date(2026, 1, 20, 9) };
const { first, last } = boundDays(bounds);

it.each([
  ['a day that the month lacks', { year: 2023, month: 1, day: 31 }, '2023-02-28'],
  ['a leap day', { year: 2024, month: 1, day: 31 }, '2024-02-29'],
  ['before the earliest day', { year: 2020, month: 0, day: 1 }, '2020-05-10'],
  ['after the latest day', { year: 2026, month: 11, day: 31 }, '2026-02-20'],
])('turned to %s', (_, turnedTo, shown) => {
  expect(shownDay(turnedTo, first, last).format('YYYY-MM-DD')).toBe(shown);
});

it('offers what lies between the bounds', () => {
  const ends = (day: Date) => {
    const { year, month, day: days } = offered(shownDay(partsOf(day), first, last), first, last);
    return [year, month, days].map(values => `${values[0]}-${values.at(-1)}`);
  };
  const partsOf = (day: Date) => ({ year: day.getFullYear(), month: day.getMonth(), day: day.getDate() });
  expect(ends(new Date(2020, 4, 12))).toEqual(['2020-2026', '4-11', '10-31']);
  expect(ends(new Date(2023, 3, 12))).toEqual(['2020-2026', '0-11', '1-30']);
  expect(ends(new Date(2026, 1, 12))).toEqual(['2020-2026', '0-1', '1-20']);
});

it('answers with noon, but not beyond the time of a bound', () => {
  const answer = (year: number, month: number, day: number) =>
    answerFor(shownDay({ year, month, day }, first, last), bounds);
  expect(answer(2023, 3, 12)).toEqual(new Date(2023, 3, 12, 12));
  expect(answer(2020, 4, 10)).toEqual(bounds.earliest);
  expect(answer(2026, 1, 20)).toEqual(bounds.latest);
});
