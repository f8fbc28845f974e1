/*
 * Checks the wording of ages against a fixed date, and the answers for text that is no date and
 * for a cancelled appointment.
 */
import { getDateDifference } from './datesAgo';

beforeEach(() => jest.setSystemTime(new Date(2024, 4, 31, 9, 30)));

// 25 May is 6 days back and 24 May is 7, where weeks begin. 27 April is 34 days back, the last day
// before months begin.
test.each([
  ['2024-06-07T08:00:00', null],
  ['2024-06-01T08:00:00', 'Tomorrow'],
  ['2024-05-31T23:59:00', 'Today'],
  ['2024-05-30T23:59:00', 'Yesterday'],
  ['2024-05-25T00:00:00', '6 days ago'],
  ['2024-05-24T00:00:00', '1 week ago'],
  ['2024-04-27', '4 weeks ago'],
  ['2024-04-21', '1 month ago'],
  ['2023-06-30', '11 months ago'],
  ['2023-05-31', '1 year ago'],
  ['2021-01-01', '3 years ago'],
  ['soon', undefined],
  ['', undefined],
])('%s is %s', (dateTime, age) => expect(getDateDifference(dateTime, 'Completed')).toBe(age));

test('an appointment that did not take place has no age', () =>
  expect(getDateDifference('2024-05-30T08:00:00', 'CANCELLED')).toBe(false));
