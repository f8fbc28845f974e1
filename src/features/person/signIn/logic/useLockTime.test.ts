import { formatMinutesAndSeconds } from '@/base/helpers/countdown';
import { getSecondsFromTime } from './useLockTime';

test.each([
  ['2:30', 150, '02:30'],
  ['0:45', 45, '00:45'],
  ['3', 180, '03:00'],
  ['75:10', 4510, '75:10'],
  ['0:00', 0, '00:00'],
  ['', 0, '00:00'],
  ['soon', 180, '03:00'],
  ['1:00:00', 180, '03:00'],
])('a lock time of "%s" is %d seconds, shown as %s', (lockTime, seconds, shown) => {
  expect(getSecondsFromTime(lockTime)).toBe(seconds);
  expect(formatMinutesAndSeconds(seconds)).toBe(shown);
});
