import { replaceStore } from '../../../testing/replaceStore';
import { setTestLanguage } from '../../../testing/setTestLanguage';
import { formatMarketTime } from './formatMarketTime';
import { convertToGST, isOnMarketTime, isPastDate, renderDay } from './marketTime';

const setCountry = (storedCountryCode: string | null) => replaceStore({ userReducer: { storedCountryCode } });

beforeEach(() => jest.setSystemTime(new Date('2024-05-01T20:30:00Z')));

const format = 'DD MMM, hh:mm A';

test.each([
  ['2024-05-01T10:00:00Z', '01 May, 02:00 PM', '01 May, 01:00 PM'],
  ['2024-05-01T10:00:00', '01 May, 02:00 PM', '01 May, 01:00 PM'],
  ['2024-05-01T23:30:00+04:00', '01 May, 11:30 PM', '01 May, 10:30 PM'],
  // Daylight saving time begins in Europe on this night.
  ['2024-03-31T00:30:00Z', '31 Mar, 04:30 AM', '31 Mar, 03:30 AM'],
  [new Date('2024-05-01T21:00:00Z'), '02 May, 01:00 AM', '02 May, 12:00 AM'],
  [undefined, '02 May, 12:30 AM', '01 May, 11:30 PM'],
])(
  '%s is converted to the time of the Emirates and of Saudi Arabia',
  async (timeString, emirates, saudiArabia) => {
    await setTestLanguage('ar');
    for (const country of ['AE', null]) {
      setCountry(country);
      expect(convertToGST({ timeString, format })).toBe(emirates);
    }
    setCountry('SA');
    expect(convertToGST({ timeString, format })).toBe(saudiArabia);
  },
);

test('after a flight, the phone is in another time zone, although its engine keeps the one of the start', () => {
  let phoneZone = 'Asia/Dubai';
  const { toLocaleTimeString } = Date.prototype;
  const spy = jest.spyOn(Date.prototype, 'toLocaleTimeString').mockImplementation(function (
    this: Date,
    language,
    options,
  ) {
    return toLocaleTimeString.call(this, language, { timeZone: phoneZone, ...options });
  });
  setCountry('AE');
  expect(isOnMarketTime()).toBe(true);
  phoneZone = 'Asia/Riyadh';
  jest.advanceTimersByTime(60_000);
  expect(isOnMarketTime()).toBe(false);
  setCountry('SA');
  expect(isOnMarketTime()).toBe(true);
  // A list with many times doesn't compare the time zones for each of them.
  spy.mockClear();
  isOnMarketTime();
  expect(spy).not.toHaveBeenCalled();
  spy.mockRestore();
});

test('isPastDate compares points in time, whichever market is selected', () => {
  const times = [
    '2024-05-01T20:29:00Z',
    '2024-05-01T20:31:00',
    '2024-05-02T00:29:00+04:00',
    '2024-05-01T23:31:00+03:00',
  ];
  for (const country of ['AE', 'SA']) {
    setCountry(country);
    expect(times.map(isPastDate)).toEqual([true, false, true, false]);
    expect(times.map(timeString => isPastDate({ timeString }))).toEqual([true, false, true, false]);
  }
});

test('a text that is not a time is shown unchanged', () => {
  setCountry('AE');
  expect(['soon', undefined].map(time => formatMarketTime(time, format))).toEqual(['soon', '']);
});

test('today and tomorrow depend on the date in the market', async () => {
  const days = ['2024-05-01', '2024-05-02', '2024-05-03'];
  await setTestLanguage('en');
  setCountry('AE');
  expect(days.map(renderDay)).toEqual(['Wednesday', 'Today', 'Tomorrow']);
  setCountry('SA');
  expect(days.map(renderDay)).toEqual(['Today', 'Tomorrow', 'Friday']);
  await setTestLanguage('ar');
  expect(days.map(renderDay)).toEqual(['اليوم', 'غدًا', 'الجمعة']);
});
