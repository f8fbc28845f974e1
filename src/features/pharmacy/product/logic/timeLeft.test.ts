import { calculateTimeLeft } from './timeLeft';

const end = '2026-12-27 23:59:59';
const [minute, hour] = [60_000, 3_600_000];

test.each([
  ['two days', 48 * hour, '2 days'],
  ['almost two days', 29 * hour + 10 * minute + 5000, '29h : 10m : 05s'],
  ['a minute and a half', 1.5 * minute, '00h : 01m : 30s'],
  ['no time', 0, undefined],
])('an offer that ends in %s shows the time left', (_, left, text) => {
  const endTime = new Date(2026, 11, 27, 23, 59, 59).getTime();
  expect(calculateTimeLeft(end, endTime - left)).toBe(text);
});

test.each([undefined, '', 'soon'])('an offer with the end %j shows no time', text =>
  expect(calculateTimeLeft(text, 0)).toBeUndefined(),
);
