import { convertArabicToEnglishNumbers } from './digits';

test('digits typed on an Arabic keyboard', () =>
  expect(convertArabicToEnglishNumbers('A٠١٩-۴۵')).toBe('A019-45'));
