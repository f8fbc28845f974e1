import { isTimeBetween, isWithinRange, timeToMilliseconds } from './dayTimes';

test.each([
  ['08:00', '08:00', '09:00', true],
  ['09:00', '08:00', '09:00', true],
  ['09:01', '08:00', '09:00', false],
  ['23:30', '22:00', '04:59', true],
  ['03:00', '22:00', '04:59', true],
  ['05:00', '22:00', '04:59', false],
  ['12:00', '', '13:00', false],
  ['12:00', '11:00', '', false],
])('%s from %s to %s: %s', (time, start, end, isInside) => {
  const [hours, minutes] = time.split(':').map(Number);
  jest.setSystemTime(new Date(2024, 4, 1, hours, minutes, 59));
  expect(isTimeBetween(start, end)).toBe(isInside);
  expect(isWithinRange(timeToMilliseconds(time), timeToMilliseconds(start), timeToMilliseconds(end))).toBe(
    isInside,
  );
});
