import type { HomecareSlotDate } from '../data/cart';
import { hasNoFreeTime, fromFirstFreeDay, periodsOf, getSelectedTime } from './getSelectedTime';

const day = (date: string, ...free: string[]) =>
  Object.assign(
    { date },
    ...Object.entries({ NIGHT: '00:00', MORNING: '06:00', EVENING: '17:00' }).map(([name, fromTime]) => ({
      [name]: { fromTime, availability: free.includes(name) },
    })),
  ) as HomecareSlotDate;
const days = [day('2026-12-31'), day('2027-01-01', 'EVENING', 'NIGHT'), day('2027-01-02', 'EVENING')];

test.each([
  ['no selection', undefined, '2027-01-01', undefined],
  ['the selection of a day alone', { date: '2027-01-02' }, '2027-01-02', undefined],
  ['the selection of a time', { date: '2027-01-02', period: 'EVENING' }, '2027-01-02', 'EVENING'],
  [
    'the selection of a time that is taken by now',
    { date: '2027-01-02', period: 'NIGHT' },
    '2027-01-02',
    undefined,
  ],
  [
    'the selection of a day that isn’t offered here',
    { date: '2027-02-01', period: 'EVENING' },
    '2027-01-01',
    undefined,
  ],
])('the selected day and time after %s', (_, selection, date, period) => {
  const choice = getSelectedTime(days, selection);
  expect([choice.day?.date, choice.time?.period]).toEqual([date, period]);
});

test('the night is the last part of a day', () =>
  expect(periodsOf(days[1]!).map(({ name }) => name)).toEqual(['MORNING', 'EVENING', 'NIGHT']));

test('the list begins with the first day that has a free time', () => {
  expect(fromFirstFreeDay(days)).toEqual(days.slice(1));
  expect(fromFirstFreeDay(days.slice(0, 1))).toEqual(days.slice(0, 1));
});

test('days without a free time count as none', () => {
  expect([[], days.slice(0, 1), days].map(hasNoFreeTime)).toEqual([true, true, false]);
});
