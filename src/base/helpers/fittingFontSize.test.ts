/*
 * Checks the two estimates that keep text within its room, both based on a letter width of 0.6 of
 * the size.
 */
import { everyFitting, fittingFontSize } from './fittingFontSize';

test.each([
  ['has room', 200, 12],
  ['is too long for its line', 36, 10],
])('letters shrink as far as the longest word needs: it %s', (_, room, size) => {
  // "visits" needs 6 × 0.6 × 12 = 43.2, so a room of 36 gives 12 × 36 / 43.2 = 10.
  expect(fittingFontSize(['My visits', undefined], room, 12)).toBeCloseTo(size);
});

const months = [...'JFMAMJJASOND'].map(letter => `${letter}an`);
test.each([
  ['all in a wide window', months, 400, 11, 1],
  ['every second on a phone', months, 250, 11, 2],
  ['fewer in large letters', months, 250, 17, 2],
  ['fewer still in a narrow window too', months, 130, 17, 4],
])('names below a chart never run together: %s', (_, names, room, size, every) => {
  // Each name counts with a space after it: at size 11, 4 × 0.6 × 11 × 12 names = 316.8, which
  // fits 400 but needs every second name at 250.
  expect(everyFitting(names, room, size)).toBe(every);
});
