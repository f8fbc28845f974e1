/*
 * Checks how a day and a part of it are chosen from the days on offer, with three days as shared
 * data: the first has nothing free, the second evening and night, the third only the evening.
 */
import type { HomecareSlotDate } from '../data/cart';
import { areTaken, fromFirstFree, periodsOf, timeChoice } from './timeChoice';

/**
 * Every day gets all three parts, the night first as its time is 00:00; only those named in `free`
 * are available.
 */
const day = (date: string, ...free: string[]) =>
  Object.assign(
    { date },
    ...Object.entries({ NIGHT: '00:00', MORNING: '06:00', EVENING: '17:00' }).map(([name, fromTime]) => ({
      [name]: { fromTime, availability: free.includes(name) },
    })),
  ) as HomecareSlotDate;
const days = [day('2026-12-31'), day('2027-01-01', 'EVENING', 'NIGHT'), day('2027-01-02', 'EVENING')];

// A taken part is dropped but its day stays. For a day that isn't offered, the first free day
// steps in without a part, although its evening is free too.
test.each([
  ['nothing is chosen', undefined, '2027-01-01', undefined],
  ['a day without its part', { date: '2027-01-02' }, '2027-01-02', undefined],
  ['a time', { date: '2027-01-02', period: 'EVENING' }, '2027-01-02', 'EVENING'],
  ['a time that is taken by now', { date: '2027-01-02', period: 'NIGHT' }, '2027-01-02', undefined],
  ['a day that isn’t offered here', { date: '2027-02-01', period: 'EVENING' }, '2027-01-01', undefined],
])('%s', (_, chosen, date, period) => {
  const choice = timeChoice(days, chosen);
  expect([choice.day?.date, choice.time?.period]).toEqual([date, period]);
});

test('the night stands last', () =>
  expect(periodsOf(days[1]!).map(({ name }) => name)).toEqual(['MORNING', 'EVENING', 'NIGHT']));

test('a choice begins with the first day on which somebody can come', () => {
  expect(fromFirstFree(days)).toEqual(days.slice(1));
  // With nothing free, findIndex gives -1, which is raised to 0; slice(-1) would keep only the
  // last day.
  expect(fromFirstFree(days.slice(0, 1))).toEqual(days.slice(0, 1));
});

test('days on which everything is taken are as good as none', () => {
  expect([[], days.slice(0, 1), days].map(areTaken)).toEqual([true, true, false]);
});
