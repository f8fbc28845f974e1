import { holdState } from '../../../../testing/held';
import { DATE_FORMATTER } from '@/base/constants/app';
import {
  getDateComponents,
  getDateFormatedString,
  getDoctorWorkingHours,
  getMonthDisplay,
  getWeekdayDisplay,
  renderdate,
  slotTimeOf,
} from './consultationDates';
import { speak } from '../../../../testing/speak';

const liveIn = (storedCountryCode: string) => holdState({ userReducer: { storedCountryCode } });

beforeEach(() => {
  jest.setSystemTime(new Date('2024-05-01T20:30:00Z'));
  liveIn('AE');
});

test('the next free time is named by the day of the market, in both languages', async () => {
  const shown = (time: string) => Object.values(getDateFormatedString(time)).join('');
  // The Emirates have the 2nd already.
  const times = ['2024-05-01T21:00:00Z', '2024-05-02T20:00:00Z', '2024-06-02T05:30:00Z'];
  await speak('en');
  expect(times.map(shown)).toEqual(['Today at 1:00 AM', 'Tomorrow at 12:00 AM', 'on 2 June 2024 at 9:30 AM']);
  await speak('ar');
  expect(times.map(shown)).toEqual([
    'اليوم الساعة 1:00 ص',
    'غدًا الساعة 12:00 ص',
    'في 2 يونيو 2024 الساعة 9:30 ص',
  ]);
  liveIn('SA');
  await speak('en');
  expect(times.map(shown)).toEqual([
    'Tomorrow at 12:00 AM',
    'Tomorrow at 11:00 PM',
    'on 2 June 2024 at 8:30 AM',
  ]);
});

test('a chosen day and its time', async () => {
  await speak('en');
  expect([renderdate('2024-05-02'), renderdate('2024-05-06')]).toEqual([
    'Today, 2 May 2024',
    'Monday, 6 May 2024',
  ]);
  await speak('ar');
  expect(renderdate('2024-05-03')).toBe('غدًا، 3 مايو 2024');
  // To be compared and sent, so in English.
  expect(slotTimeOf('2024-05-03T12:05:00+04:00')).toBe('12:05 PM');
});

test('written dates are taken apart, and their names shown in the language in use', async () => {
  const { ddd, dddd, mmm, mmmm, ddmmmyyyy, dddDDMMMYYYYhhmmA } = DATE_FORMATTER;
  const parts = { day: 'Tue', date: '05', month: 'March', year: '2024' };
  expect(getDateComponents('05 Mar 2024', ddmmmyyyy)).toMatchObject(parts);
  expect(getDateComponents('Tue, 05 Mar 2024, 04:20 PM', dddDDMMMYYYYhhmmA)).toEqual({
    ...parts,
    time: '04:20 PM',
  });
  expect(getDateComponents('soon', ddmmmyyyy)).toBeUndefined();

  const names = () => [getMonthDisplay(mmm, mmmm, 'Mar'), getWeekdayDisplay(ddd, dddd, 'Tue')];
  await speak('en');
  expect(names()).toEqual(['March', 'Tuesday']);
  await speak('ar');
  expect([...names(), getWeekdayDisplay(ddd, ddd, 'Tue')]).toEqual(['مارس', 'الثلاثاء', 'الثلاثاء']);
});

test.each([
  [
    'one break',
    ['09:00 AM', '09:30 AM', '10:00 AM', '04:00 PM', '04:30 PM'],
    ['9:00 AM', '10:00 AM', '4:00 PM', '4:30 PM'],
  ],
  ['a minute too long', ['09:00 AM', '09:31 AM'], ['9:00 AM', '9:00 AM', '9:31 AM', '9:31 AM']],
  ['no break', ['11:30 AM', '12:00 PM'], ['11:30 AM', '12:00 PM', undefined, undefined]],
  ['one time', ['09:00 AM'], [undefined, undefined, undefined, undefined]],
])('working hours with %s', (_, times, expected) => {
  const hours = getDoctorWorkingHours(times.map(time => ({ time })));
  expect([hours.firstStart, hours.firstEnd, hours.secondStart, hours.secondEnd]).toEqual(expected);
});
