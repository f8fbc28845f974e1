/*
 * Checks how days and times are written in both languages, and how the times of a day become one
 * or two shifts. The clock and the market are set before each test, because "Today" and "Tomorrow"
 * depend on both.
 */
import { replaceStore } from '../../../../testing/replaceStore';
import { setTestLanguage } from '../../../../testing/setTestLanguage';
import { getDoctorWorkingHours, renderArabicSelectedDate, renderdate, slotTimeOf } from './consultationDates';

const setMarket = (storedCountryCode: string) => replaceStore({ userReducer: { storedCountryCode } });

beforeEach(() => {
  // In the Emirates, four hours ahead of UTC, this is 00:30 on 2 May. A day taken from UTC would
  // still be 1 May, and "Today" would be wrong.
  jest.setSystemTime(new Date('2024-05-01T20:30:00Z'));
  setMarket('AE');
});

test("days and times are written in the user's language", async () => {
  await setTestLanguage('en');
  expect([renderdate('2024-05-02'), renderdate('2024-05-06')]).toEqual([
    'Today, 2 May 2024',
    'Monday, 6 May 2024',
  ]);
  await setTestLanguage('ar');
  expect(renderdate('2024-05-03')).toBe('غدًا، 3 مايو 2024');
  // The dot accepts whichever single character separates the time from the meridiem.
  expect(renderArabicSelectedDate({ date: '2024-05-03', time: '02:30 PM' })).toMatch(/^2:30.مساءً، 3 مايو$/);
  // Always in English, since it is compared and sent.
  expect(slotTimeOf('2024-05-03T12:05:00+04:00')).toBe('12:05 PM');
});

// A step of more than 30 minutes starts the second shift, and only the first such step counts.
// With 9:00, 11:00 and 16:00, the first shift therefore starts and ends at 9:00, and the second
// runs from 11:00 to 16:00.
test.each([
  [
    'one break',
    ['09:00 AM', '09:30 AM', '04:00 PM', '04:30 PM'],
    ['9:00 AM', '9:30 AM', '4:00 PM', '4:30 PM'],
  ],
  ['two breaks', ['09:00 AM', '11:00 AM', '04:00 PM'], ['9:00 AM', '9:00 AM', '11:00 AM', '4:00 PM']],
  ['no break', ['11:30 AM', '12:00 PM'], ['11:30 AM', '12:00 PM', undefined, undefined]],
  ['one time', ['09:00 AM'], [undefined, undefined, undefined, undefined]],
])('working hours with %s', (_, times, expected) => {
  const hours = getDoctorWorkingHours(times.map(time => ({ time })));
  expect([
    hours.firstShiftStartTime,
    hours.firstShiftEndTime,
    hours.secondShiftStartTime,
    hours.secondShiftEndTime,
  ]).toEqual(expected);
});
