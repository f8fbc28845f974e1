/*
 * Checks font sizes and label intervals, which both rest on an estimated 0.6 of the font size per
 * letter.
 */
import { getLabelInterval, getFittingFontSize } from './getFittingFontSize';

// "visits" takes 6 × 0.6 × 12 = 43.2, so a width of 36 gives 12 × 36 / 43.2 = 10.
test.each([
  ['has room', 200, 12],
  ['is too long for its line', 36, 10],
])('letters shrink until the longest word fits: the text %s', (_, room, size) => {
  expect(getFittingFontSize(['My visits', undefined], room, 12)).toBeCloseTo(size);
});

const months = [...'JFMAMJJASOND'].map(letter => `${letter}an`);
// With its space, "Jan " takes 4 × 0.6 × 11 = 26.4; twelve need 316.8, and 316.8 / 250 rounds up
// to 2.
test.each([
  ['all in a wide window', months, 400, 11, 1],
  ['every second on a phone', months, 250, 11, 2],
  ['fewer in large letters', months, 250, 17, 2],
  ['fewer still in a narrow window too', months, 130, 17, 4],
])('labels below a chart never overlap: %s', (_, names, room, size, interval) => {
  expect(getLabelInterval(names, room, size)).toBe(interval);
});
