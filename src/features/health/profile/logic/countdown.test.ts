import { formatTimer, isCalled, msUntil } from './countdown';

it.each([
  ['1h 20m 30s', '01:20:30', false],
  ['20 30', '20:30', false],
  ['5 0', '05:00', true],
  ['45', '00:45', true],
  ['soon', '00:00', true],
  [undefined, '00:00', true],
  ['1 2 3 4', '00:00', true],
])('"%s" until the visit reads %s, and its patient is called: %s', (timer, text, called) => {
  expect(formatTimer(msUntil(timer) / 1000)).toBe(text);
  expect(isCalled(msUntil(timer))).toBe(called);
});
