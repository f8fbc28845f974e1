/*
 * Runs `msUntil` and `formatTimer` together, including missing, unreadable and overlong times,
 * which all show zero.
 */
import { formatTimer, msUntil } from './countdown';

it.each([
  ['1h 20m 30s', '01:20:30'],
  ['20 30', '20:30'],
  ['5 0', '05:00'],
  ['45', '00:45'],
  ['soon', '00:00'],
  [undefined, '00:00'],
  ['1 2 3 4', '00:00'],
])('the countdown for "%s" shows %s', (timer, text) => expect(formatTimer(msUntil(timer) / 1000)).toBe(text));
