/*
 * Checks `lighten` on a pure hue, a muted one, near white and on black.
 */
import { lighten } from './lighten';

// `#E7F4F8` has a lightness of about 0.94. Times 1.2 that exceeds 1 and is capped, which gives
// white.
it.each([
  ['#800000', 1.5, 'rgb(192, 0, 0)'],
  ['#405060', 2, 'rgb(141, 160, 179)'],
  ['#E7F4F8', 1.2, 'rgb(255, 255, 255)'],
  ['#000000', 2, 'rgb(0, 0, 0)'],
])('%s with %d times its lightness is %s', (colour, times, expected) => {
  expect(lighten(colour, times)).toBe(expected);
});
