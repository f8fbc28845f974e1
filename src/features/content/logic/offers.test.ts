/*
 * Checks the countdown and the end of an offer at fixed moments, passing `now` in so that the
 * clock of the machine doesn't matter.
 */
import { hasEnded, timeLeft } from './offers';

/**
 * The `Z` makes the text UTC; without it the results would depend on the local time zone.
 */
const toMs = (text: string) => Date.parse(`${text}Z`);
const start = '2026-03-05T12:00:00Z';
const end = '2026-07-03T12:00:00Z';

// Parts are rounded down: 5.5 seconds count as 5, and the last half second still shows zeros. At
// the end itself nothing remains, so the result is undefined.
it.each<[string, string | undefined, string, string, string | undefined]>([
  ['before the start', start, end, '2026-03-03T08:55:54.500', 'starts in 2:3:4:5'],
  ['from the start on', start, end, '2026-03-05T12:00:00', 'ends in 120:0:0:0'],
  ['in the last second', start, end, '2026-07-03T11:59:59.500', 'ends in 0:0:0:0'],
  ['after the end', start, end, '2026-07-03T12:00:00', undefined],
  ['without a start', undefined, end, '2026-03-05T12:00:00', undefined],
  ['with an unreadable end', start, 'soon', '2026-03-05T12:00:00', undefined],
])('the countdown of an offer %s', (_, from, to, now, expected) => {
  const countdown = timeLeft(from, to, toMs(now));
  const counts = countdown?.parts.map(({ count }) => count).join(':');
  expect(countdown && `${countdown.hasStarted ? 'ends' : 'starts'} in ${counts}`).toBe(expected);
});

// An unreadable date parses to NaN, and no comparison with NaN is true.
it.each([
  [{ showTimer: true, endLaunchDateTime: end }, true],
  [{ showTimer: false, endLaunchDateTime: end }, false],
  [{ showTimer: true, endLaunchDateTime: 'soon' }, false],
])('%j has ended: %s', (banner, expected) =>
  expect(hasEnded(banner, toMs('2026-08-01T00:00:00'))).toBe(expected),
);
