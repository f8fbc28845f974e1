/*
 * Checks both schemes with times that have no zone, and so are local.
 */
import { getColorSchemeByTime } from './useTimeBasedColorScheme';

test.each([
  ['2026-01-08T21:30:00', 'dark'],
  ['2026-01-08T05:59:00', 'dark'],
  ['2026-01-08T12:00:00', 'light'],
])('at %s the colours are %s', (time, scheme) => expect(getColorSchemeByTime(new Date(time))).toBe(scheme));
