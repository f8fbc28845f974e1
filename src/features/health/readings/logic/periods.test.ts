import { dateFormatInParam } from '@/base/helpers/dates';
import { readDate } from '@/base/helpers/datesLibrary';
import { parseCustomDateTime, periodRows, type Period, type Way, type Window } from './periods';

const NOW = readDate(new Date(2026, 11, 24, 10, 30));
const reach = { days: 365, years: 5 };
const days = (window: Window) => window.map(dateFormatInParam);

/** Goes on in one direction for as long as `canGo` allows. */
function walk(period: Period, way: Way, from = periodRows[period].open(NOW), most = 100) {
  let window = from;
  let steps = 0;
  while (steps < most && periodRows[period].canGo(window, way, NOW, reach)) {
    window = periodRows[period].go(window, way, NOW);
    steps += 1;
  }
  return { window, steps };
}

it.each([
  ['Daily', ['2026-12-23', '2026-12-23'], '23 Dec'],
  ['Weekly', ['2026-12-10', '2026-12-17'], '11 Dec - 17 Dec'],
  ['Monthly', ['2026-10-25', '2026-11-24'], '26 Oct - 24 Nov'],
  ['6 Months', ['2026-02-21', '2026-07-24'], 'Feb 2026 - Jul 2026'],
  ['Yearly', ['2025-01-01', '2025-12-31'], 'Jan 2025 - Dec 2025'],
] as const)('%s: one step back, and forward again to today, where it ends', (period, back, title) => {
  const opened = periodRows[period].open(NOW);
  expect(periodRows[period].canGo(opened, 'next', NOW, reach)).toBe(false);
  const before = walk(period, 'previous', opened, 1).window;
  expect(days(before)).toEqual(back);
  expect(periodRows[period].title(before)).toBe(title);
  const again = walk(period, 'next', before);
  expect(again.steps).toBe(1);
  expect(days(again.window)[1]).toBe(days(opened)[1]);
});

test('one can look back as far as the configuration says', () => {
  expect(walk('Yearly', 'previous').steps).toBe(4);
  expect(dateFormatInParam(walk('Weekly', 'previous').window[0]) >= '2025-12-10').toBe(true);
});

test('half a year back passes over no month, on whichever day somebody looks', () => {
  const row = periodRows['6 Months'];
  for (let day = NOW.subtract(1, 'year'); day.isBefore(NOW); day = day.add(1, 'day')) {
    const opened = row.open(day);
    const [, end] = row.go(opened, 'previous', day);
    const first = day.startOf('month').subtract(5, 'month');
    expect(end.isBefore(first.subtract(1, 'month'))).toBe(false);
  }
});

test('a year ends on the last day of its month, in a leap year too', () => {
  const window: Window = [readDate('2026-03-01'), readDate('2027-02-28').endOf('month')];
  expect(days(periodRows.Yearly.go(window, 'next', NOW))).toEqual(['2027-03-01', '2028-02-29']);
});

it.each([
  ['2026-03-05 14:07:59', true, '14:07:33'],
  ['2026-03-05 14:07:59', false, '14:07:00'],
  ['2026-03-05 00:00:00', false, '00:00:00'],
  ['2026-03-05', true, '10:30:33'],
])('"%s" with the seconds of now: %s', (text, withSeconds, time) => {
  jest.setSystemTime(new Date(2026, 11, 24, 10, 30, 33));
  expect(readDate(parseCustomDateTime(text, withSeconds)).format('YYYY-MM-DD HH:mm:ss')).toBe(
    `2026-03-05 ${time}`,
  );
});
