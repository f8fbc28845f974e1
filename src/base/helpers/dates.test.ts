import { setTestLanguage } from '../../../testing/setTestLanguage';
import {
  dateAndTimeFormat,
  dateFormatInParam,
  dateFormatToArabicYYYYMMMD,
  dateFormatTohhmmADMYYYY,
  dateFormatWithTimeAndMinutes,
  dateTimeFormat,
  formatDateWithLocalizedMonth,
  getDateDifference,
  getFormattedMonthYear,
  getLocalizedTimeWithMeridiem,
} from './dates';
import { dayjs, formatDate } from './datesLibrary';

// In the hour after noon, which the date library's own Arabic wrongly counts as morning.
const date = new Date(2024, 2, 5, 12, 5);

const cases: [string, () => string, string, string][] = [
  ['a request', () => dateFormatInParam(date), '2024-03-05', '2024-03-05'],
  ['a time', () => dateTimeFormat(date), '12:05 PM', '12:05 م'],
  ['a time in a pattern', () => dateAndTimeFormat(date, 'ddd h:mm A'), 'Tue 12:05 PM', 'Tue 12:05 م'],
  [
    'hours by 24',
    () => getLocalizedTimeWithMeridiem('00:00 – 17:30'),
    '12:00 AM – 5:30 PM',
    '12:00 ص – 5:30 م',
  ],
  ['a reading', () => dateFormatTohhmmADMYYYY(date), '12:05 PM, 5 Mar 2024', '12:05 م، 5 مارس 2024'],
  ['an order', () => dateFormatToArabicYYYYMMMD(date), '5 Mar, 2024', '5 مارس، 2024'],
  [
    'an order with its time',
    () => dateFormatToArabicYYYYMMMD(date, true),
    '5 Mar, 2024 12:05 PM',
    '5 مارس، 2024 12:05 م',
  ],
  ['a short weekday', () => formatDate('2024-03-04', 'ddd, D MMM'), 'Mon, 4 Mar', 'الاثنين، 4 مارس'],
  ['a month', () => getFormattedMonthYear('05-03-24'), 'March 2024', 'مارس 2024'],
  ['a month of a whole year', () => getFormattedMonthYear('05-03-2024'), 'March 2024', 'مارس 2024'],
  [
    'a day with its weekday',
    () => formatDateWithLocalizedMonth('05/03/2024', 'DD/MM/YYYY'),
    'Tuesday, 5 Mar, 2024',
    'الثلاثاء، 5 مارس، 2024',
  ],
];

test.each(cases)('%s is formatted in both languages', async (_, format, english, arabic) => {
  await setTestLanguage('ar');
  expect(format()).toBe(arabic);
  // Dates that other code formats directly with the library stay in English.
  expect(dayjs(date).format('MMMM')).toBe('March');
  await setTestLanguage('en');
  expect(format()).toBe(english);
});

test('a missing date is not formatted as today', () => {
  const consoleError = jest.spyOn(console, 'error').mockImplementation(() => {});
  expect([undefined, null, '', 'soon'].map(missing => dateFormatToArabicYYYYMMMD(missing))).toEqual([
    '',
    '',
    '',
    '',
  ]);
  expect(consoleError).toHaveBeenCalledTimes(4);
  expect(dateFormatInParam(undefined)).toBe('');
  consoleError.mockRestore();
});

test('a text that is not a date is shown unchanged', () => {
  expect([undefined, '', 'next month', new Date('soon')].map(date => formatDate(date, 'D MMM'))).toEqual([
    '',
    '',
    'next month',
    '',
  ]);
});

test.each([
  ['2024-03-06T08:00:00Z', 'Booked', 'Tomorrow'],
  ['2024-03-05T23:30:00Z', 'Booked', 'Today'],
  ['2024-03-04T00:00:00Z', undefined, 'Yesterday'],
  ['2024-02-28', '', '6 days ago'],
  ['2024-02-27', '', '1 week ago'],
  ['2024-01-31', '', '4 weeks ago'],
  ['2024-01-25', '', '1 month ago'],
  ['2023-04-01', '', '11 months ago'],
  ['2023-03-05', '', '1 year ago'],
  ['2022-03-01', '', '2 years ago'],
  ['2024-03-07', '', null],
  ['2024-03-01', 'NoShow', false],
  ['', 'Booked', undefined],
])('the activity of %s with the state %s was "%s"', (dateTime, status, age) => {
  jest.setSystemTime(new Date(2024, 2, 5, 9, 0));
  expect(getDateDifference(dateTime, status)).toBe(age);
});

test('the formatted time of an appointment can be parsed as the same minute', () => {
  expect(dayjs(dateFormatWithTimeAndMinutes('2024-05-01T10:00:30+04:00')).toISOString()).toBe(
    '2024-05-01T06:00:00.000Z',
  );
});
