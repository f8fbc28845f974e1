/*
 * Digits of both scripts become Latin, while letter and hyphen stay.
 */
import { convertArabicToEnglishNumbers } from './digits';

test('digits from an Arabic keyboard become Latin digits', () =>
  expect(convertArabicToEnglishNumbers('A٠١٩-۴۵')).toBe('A019-45'));
