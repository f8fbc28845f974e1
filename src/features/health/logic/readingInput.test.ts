/*
 * Pins which texts the patterns of the two fields accept, the empty text included, with Arabic
 * digits converted first. "1080" fails for an HbA1c because its pattern allows three digits before
 * the point.
 */
import { checkHba1cInput, checkIsValidInput, normalizeNumber } from './readingInput';

it.each([
  ['', true, true],
  ['108', true, true],
  ['1080', true, false],
  ['6.5', true, true],
  ['٦٫٥', true, true],
  ['12', true, true],
  ['72.25', true, false],
  ['6 5', false, false],
  ['7.2.5', false, false],
  ['-5', false, false],
  ['5kg', false, false],
])('a field for a reading accepts "%s": %s, a field for an HbA1c: %s', (text, isReading, isHba1c) => {
  expect(checkIsValidInput(text)).toBe(isReading);
  expect(checkHba1cInput(text)).toBe(isHba1c);
});

test('a number from an Arabic keyboard is converted for the server', () => {
  expect(Number(normalizeNumber('٧٢٫٥'))).toBe(72.5);
});
