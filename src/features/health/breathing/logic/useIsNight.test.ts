/*
 * Checks `isNight` with local times, one minute before six among them.
 */
import { isNight } from './useIsNight';

test.each([
  ['2026-01-08T21:30:00', true],
  ['2026-01-08T05:59:00', true],
  ['2026-01-08T12:00:00', false],
])('at %s it is dark: %s', (time, isDark) => expect(isNight(new Date(time))).toBe(isDark));
