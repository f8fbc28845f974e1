/*
 * Checks how the chart windows open, move and stop at their limits, and how a chosen date and time
 * are parsed. Most tests go through `walk`, which asks canMove before each move, with a fixed
 * current time and limits.
 */
import { dateFormatInParam } from '@/base/helpers/dates';
import { parseDate } from '@/base/helpers/datesLibrary';
import {
  parseCustomDateTime,
  periodConfigs,
  type Period,
  type Direction,
  type PeriodWindow,
} from './periods';

const NOW = parseDate(new Date(2026, 11, 24, 10, 30));
const limits = { days: 365, years: 5 };
const days = (window: PeriodWindow) => window.map(dateFormatInParam);

/** Moves the window in one direction, as long as this is allowed. */
function walk(
  period: Period,
  direction: Direction,
  from = periodConfigs[period].getFirstWindow(NOW),
  maxSteps = 100,
) {
  let window = from;
  let steps = 0;
  // The limit on steps ends the loop even if canMove never refuses.
  while (steps < maxSteps && periodConfigs[period].canMove(window, direction, NOW, limits)) {
    window = periodConfigs[period].move(window, direction, NOW);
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
] as const)(
  '%s: the user moves one step back, and one step forward again to today, where the chart ends',
  (period, back, title) => {
    const opened = periodConfigs[period].getFirstWindow(NOW);
    expect(periodConfigs[period].canMove(opened, 'next', NOW, limits)).toBe(false);
    const previous = walk(period, 'previous', opened, 1).window;
    expect(days(previous)).toEqual(back);
    expect(periodConfigs[period].title(previous)).toBe(title);
    const next = walk(period, 'next', previous);
    // Moving by days drops the time of day. The window then ends at midnight on 24 December, which
    // isn't before 10:30 on 23 December, so a second step is refused.
    expect(next.steps).toBe(1);
    expect(days(next.window)[1]).toBe(days(opened)[1]);
  },
);

test('the user can look back as far as the configuration allows', () => {
  // The limit is 1 January 2022. Starting from January 2026, four steps reach it, so five years
  // can be seen in total.
  expect(walk('Yearly', 'previous').steps).toBe(4);
  // A step is allowed while the start is within 365 days, so the last one may pass that limit by
  // up to a week. Here it stops at 18 December 2025.
  expect(dateFormatInParam(walk('Weekly', 'previous').window[0]) >= '2025-12-10').toBe(true);
});

test('moving half a year back never skips a month, whatever the current day is', () => {
  const halfYear = periodConfigs['6 Months'];
  for (let day = NOW.subtract(1, 'year'); day.isBefore(NOW); day = day.add(1, 'day')) {
    const opened = halfYear.getFirstWindow(day);
    const [, end] = halfYear.move(opened, 'previous', day);
    const first = day.startOf('month').subtract(5, 'month');
    // The earlier chart has to end no earlier than the month before `first`. For 24 December,
    // `first` is 1 July, and the move ends on 24 July.
    expect(end.isBefore(first.subtract(1, 'month'))).toBe(false);
  }
});

test('a year ends on the last day of its month, in a leap year too', () => {
  // Adding a year directly to 28 February 2027 would miss 29 February 2028.
  const window: PeriodWindow = [parseDate('2026-03-01'), parseDate('2027-02-28').endOf('month')];
  expect(days(periodConfigs.Yearly.move(window, 'next', NOW))).toEqual(['2027-03-01', '2028-02-29']);
});

it.each([
  ['2026-03-05 14:07:59', true, '14:07:33'],
  ['2026-03-05 14:07:59', false, '14:07:00'],
  ['2026-03-05 00:00:00', false, '00:00:00'],
  ['2026-03-05', true, '10:30:33'],
])('"%s" is read as a time, with the current seconds (%s): %s', (text, withSeconds, time) => {
  // The parser reads the clock itself: 33 replaces the typed 59 seconds, and 10:30 fills in for a
  // missing time.
  jest.setSystemTime(new Date(2026, 11, 24, 10, 30, 33));
  expect(parseDate(parseCustomDateTime(text, withSeconds)).format('YYYY-MM-DD HH:mm:ss')).toBe(
    `2026-03-05 ${time}`,
  );
});
