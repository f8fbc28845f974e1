/*
 * Checks the English reminder at the borders between days, weeks and months, and without a usable
 * number.
 */
import { getLocalizedText } from '@/base/texts/text';
import { setTestLanguage } from '../../../../../testing/setTestLanguage';
import { getReminderText } from './reminder';

beforeAll(() => setTestLanguage('en'));

// 29 days contain 4 weeks, but weeks stop at 3.
it.each([
  [-1, ''],
  [undefined, ''],
  [0, '0 days ago'],
  [6, '6 days ago'],
  [7, '1 week ago'],
  [20, '2 weeks ago'],
  [29, '3 weeks ago'],
  [30, '1 month ago'],
  [59, '1 month ago'],
  [365, '12 months ago'],
])('after %s days, the reminder says "%s"', (days, text) => {
  expect(getReminderText(getLocalizedText, days)).toBe(text);
});
