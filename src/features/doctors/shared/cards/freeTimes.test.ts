/*
 * Tests the texts of free times and the choice of clinics and slots, with the clock set to 10:00
 * UTC before each test. Market and language are set before renderDate is called, because its
 * result depends on both.
 */
import { replaceStore } from '../../../../../testing/replaceStore';
import { setTestLanguage } from '../../../../../testing/setTestLanguage';
import { getListedClinics, renderDate, getConsultationModes } from './freeTimes';

/**
 * By default the phone is on the market's time. Jest lifts jest.mock above the imports and lets
 * its factory use outside variables only if their names begin with mock.
 */
const mockIsOnMarketTime = jest.fn(() => true);
jest.mock('@/base/helpers/marketTime', () => ({
  ...jest.requireActual<object>('@/base/helpers/marketTime'),
  // The arrow function delays the access until a call; the factory itself runs during the imports,
  // before the constant above has a value.
  isOnMarketTime: () => mockIsOnMarketTime(),
}));

const setMarket = (storedCountryCode: string) => replaceStore({ userReducer: { storedCountryCode } });

// A Monday.
beforeEach(() => jest.setSystemTime(new Date('2026-12-21T10:00:00Z')));

// The second row falls on two different days: 20:30 UTC is 00:30 on the 22nd at UTC+4, but 23:30
// on the 21st at UTC+3. The last row is a week ahead, so the same weekday must not read as today.
test.each([
  ['2026-12-21T12:15:00.000+0000', 'Today, 21 December at 4:15 PM', 'اليوم، 21 ديسمبر، 3:15 م'],
  ['2026-12-21T20:30:00.000+0000', 'Tomorrow, 22 December at 12:30 AM', 'اليوم، 21 ديسمبر، 11:30 م'],
  ['2026-12-23T06:00:00.000+0000', 'Wed, 23 December at 10:00 AM', 'الأربعاء، 23 ديسمبر، 9:00 ص'],
  ['2026-12-28T06:00:00.000+0000', 'Mon, 28 December at 10:00 AM', 'الاثنين، 28 ديسمبر، 9:00 ص'],
])('the free time %s is shown in the time zone of Dubai or Riyadh', async (time, emirates, saudiArabia) => {
  setMarket('AE');
  await setTestLanguage('en');
  expect(renderDate(time)).toBe(emirates);
  setMarket('SA');
  await setTestLanguage('ar');
  expect(renderDate(time)).toBe(saudiArabia);
});

test.each([
  ['AE', 'Today, 21 December at 4:15 PM, UAE time'],
  ['SA', 'Today, 21 December at 3:15 PM, Saudi time'],
])('on a phone abroad, a free time names the time zone of the market: %s', async (market, text) => {
  // Holds for one call only, then the default true returns.
  mockIsOnMarketTime.mockReturnValueOnce(false);
  setMarket(market);
  await setTestLanguage('en');
  expect(renderDate('2026-12-21T12:15:00.000+0000')).toBe(text);
});

const startingAt = (startTime: string) => ({ startTime });
/**
 * The farther clinic, 101, has the earlier time, so sorting by distance and choosing by time give
 * different results.
 */
const doctor = {
  id: '1',
  name: 'Dr. Sara Haddad',
  consultation: ['online', 'offline'] as ('online' | 'offline')[],
  facilityDetails: [
    {
      id: 'a',
      qmxId: '101',
      name: 'Al Reem',
      distanceInKm: 9,
      offlineSlot: startingAt('2026-12-22T06:00:00.000+0000'),
    },
    {
      id: 'b',
      qmxId: '102',
      name: 'Marina',
      distanceInKm: 2,
      offlineSlot: startingAt('2026-12-23T12:00:00.000+0000'),
    },
  ],
};

// The third filter matches by qmxId, not by id. The last matches nothing, which brings back both
// clinics instead of an empty list.
test.each([
  ['all clinics', undefined, ['102', '101'], '101'],
  ['the selected clinic, by name', ['Marina'], ['102'], '102'],
  ['the clinic of the screen, by id', ['102', 'مارينا'], ['102'], '102'],
  ['a clinic that the doctor has left', ['Yas'], ['102', '101'], '101'],
])(
  'a list of %s shows the nearest clinic first, and the earliest free time of the listed clinics',
  (_, clinicFilter, listed, first) => {
    const clinics = getListedClinics(doctor, clinicFilter);
    expect(clinics.map(({ qmxId }) => qmxId)).toEqual(listed);
    expect(
      getConsultationModes(doctor, clinics).map(({ mode, nextSlot }) => [mode, nextSlot?.qmxID]),
    ).toEqual([
      ['offline', first],
      ['online', undefined],
    ]);
    expect(getConsultationModes({ ...doctor, consultation: ['online'] }, clinics)).toHaveLength(1);
  },
);
