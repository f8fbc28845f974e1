/*
 * Checks short and long colours, the default alpha and the rejected formats.
 */
import { hexToRgba } from './hexToRgba';

// Short digits are doubled: `abc` is read as `aabbcc`, which gives 170, 187, 204.
test.each([
  ['#1E1E1E', 0, 'rgba(30, 30, 30, 0)'],
  ['abc', undefined, 'rgba(170, 187, 204, 1)'],
  ['#008158', 0.5, 'rgba(0, 129, 88, 0.5)'],
])('%s with alpha %s', (hex, alpha, rgba) => expect(hexToRgba(hex, alpha)).toBe(rgba));

// Eight digits fail too, since alpha is a separate argument.
test.each(['#12345', '#142433B2', 'green', ''])('"%s" is not a valid colour', text =>
  expect(() => hexToRgba(text)).toThrow('Invalid hex color'),
);
