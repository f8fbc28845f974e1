/*
 * Checks small helpers that turn raw values into names, dates, colours and chart points. Nearly
 * all cases are rows of one table, which hold a title, a function and the expected result, and
 * sometimes a second result for Arabic. The functions run inside the test, not while the table is
 * built, so they see the clock and the store that beforeEach has prepared. Asking for permissions
 * has a test of its own at the end, with a replaced request.
 */
import { capitalizeFirstLetterForProfile, toCamelCase } from '@/base/helpers/capitals';
import {
  getBooleanValueFromType,
  getDateValueFromType,
  getObjectFromArray,
  getValueFromType,
} from '@/base/helpers/fhir';
import { checkMultiplePermissions } from '@/base/helpers/permissions';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { legacyTheme } from '@/base/theme/legacy';
import { vitalColours } from '@/base/theme/vitals';
import { getUserProfileStatus } from '@/components/status/ProfileStatusTag';
import { getAppointmentStatusData, getBookingStatus } from '@/features/appointments/logic/appointmentStatus';
import * as dates from '@/features/booking/shared/namedDates';
import { bloodPressureStatus } from '@/features/health/logic/vitalStatus';
import * as charts from '@/features/health/readings/logic/builtCharts';
import { pressureLevels } from '@/features/health/readings/logic/chartLevels';
import { permissions } from '@/platform/permissions';
import { replaceStore } from '../../../testing/replaceStore';
import { setTestLanguage } from '../../../testing/setTestLanguage';

const { colors } = legacyTheme;
/**
 * The null at the front checks that a search steps over gaps. Two extensions share the url
 * 'payerType', and the first one wins: a search for its text is expected to give undefined, not
 * 'second', because the first holds a boolean.
 */
const extensions = [
  null,
  { url: 'payerType', valueBoolean: true },
  { url: 'payerType', valueString: 'second' },
  { url: 'seen', valueDateTime: '2026-12-24' },
];

/**
 * Either the status or the title can decide: 'noSHOW' gives the waiting colours although the title
 * is 'Completed', and the title 'Cancelled' gives the bad ones although the status is 'booked'.
 * Capitals make no difference in these cases.
 */
const colorsOfVisit = (
  ...[status, title, highlight]: [status: string, title: string, highlight?: boolean]
) => {
  const colorsAndTitle = getAppointmentStatusData(status, legacyTheme, title, highlight);
  return [colorsAndTitle.statusBGColor, colorsAndTitle.statusTxtColor];
};
/**
 * A fee of '150' for a visit in person gets the green of a settled one, but the same fee online,
 * or '-' as the fee, gets the pending colour. The title 'Cancelled' outweighs a confirmed fee.
 */
const colorOfBooking = (
  ...[fee, isConfirmed, type, title]: [fee: string, isConfirmed: boolean, type: string, title: string]
) => getBookingStatus(fee, isConfirmed, type, legacyTheme, title).statusTxtColor;

/**
 * These pairs hold the background first and the text second, the order in which colorsOfVisit
 * returns them.
 */
const good = [colors.verifiedBg, colors.text.addressText];
const strong = [colors.greendarklight, colors.japaneseLaurel];
const waiting = [colors.backgroundseashell, colors.text.pendingText];
const bad = [colors.backgroundwhiteSmoke, colors.errorColor];

/** Replaces the components of a chart's points, and shows which arguments they get. */
const joinArguments = (...values: unknown[]) => JSON.stringify(values);
/**
 * Months count from 0, so 11 is December. The hour is local time, and it decides into which part
 * of the day a reading falls.
 */
const today = (hour: number) => new Date(2026, 11, 24, hour);
/**
 * The later reading comes first. The 9 o'clock one must land in the morning and the 1 o'clock one
 * in the night, whatever their order here.
 */
const pressures = [
  { date: today(9), systolic: 150, diastolic: 95 },
  { date: today(1), systolic: 118, diastolic: 76 },
];
/**
 * The points hold functions that build components. Calling them here gives texts that can be
 * compared, or null for a part of the day without a reading.
 */
const getDayOfPressures = () =>
  charts
    .constructDailyDataBP(pressures, joinArguments, joinArguments, today(0), pressureLevels)
    .map(point => [point.label, point.customDataPoint(), point.focusedDataPointLabelComponent()]);
const sugars = [{ date: today(9), value: 130 }];
/**
 * Weights carry their date as text, while the other readings carry a Date.
 */
const weights = [{ date: '2026-12-24', weight: 70 }];
/**
 * The range ends on the day of the readings, so their point is the last one, which the rows fetch
 * with at(-1).
 */
const lastMonth = [new Date(2026, 10, 24), today(10)] as const;
/**
 * The year ends in the month of the cholesterol reading, so that point is the last one too. Its
 * value of 250 is above the first limit, 240, and below the second, 900, so the label is expected
 * to get the 7 of the second range.
 */
const lastYear = [new Date(2026, 0, 1), new Date(2026, 11, 31)] as const;

beforeEach(() => {
  // Words such as "Tomorrow" depend on this moment. The visit at 21:00 UTC on 24 December starts
  // at 01:00 on the 25th in the Emirates, hence the next day.
  jest.setSystemTime(today(10));
  replaceStore({ userReducer: { storedCountryCode: 'AE' } });
});

// The fourth value is the Arabic result. Rows without it are checked in English only.
test.each<[string, () => unknown, unknown, unknown?]>([
  ['title case with a last blank', () => toCamelCase('PENDING verification'), 'Pending Verification '],
  ['a missing text', () => toCamelCase(undefined), ''],
  ['a name', () => capitalizeFirstLetterForProfile('sara al-amin'), 'Sara Al-Amin'],
  [
    'the state of a profile',
    () => getUserProfileStatus('INCOMPLETE'),
    'Incomplete Profile',
    'الملف غير مكتمل',
  ],
  ['an unknown state', () => getUserProfileStatus('On hold'), 'On hold'],

  ['the first extension', () => getObjectFromArray(extensions, 'payerType'), extensions[1]],
  [
    'a missing extension',
    () => [getObjectFromArray(undefined, 'x'), getObjectFromArray(extensions, 'PayerType')],
    [{}, {}],
  ],
  ['a value of another type', () => getValueFromType(extensions, 'payerType'), undefined],
  ['a missing value', () => getValueFromType(extensions, 'x'), ''],
  ['a date', () => getDateValueFromType(extensions, 'seen'), '2026-12-24'],
  ['a boolean', () => ['payerType', 'x'].map(url => getBooleanValueFromType(extensions, url)), [true, false]],

  ['a missed visit', () => colorsOfVisit('noSHOW', 'Completed'), waiting],
  [
    'a visit that took place',
    () => [colorsOfVisit('Fulfilled', 'Visit'), colorsOfVisit('x', 'CONFIRMED', true)],
    [good, strong],
  ],
  ['a cancelled visit', () => colorsOfVisit('booked', 'Cancelled'), bad],
  ['an open fee', () => colorsOfVisit('Fee to be confirmed', 'Pending Payment'), bad],
  ['a clinic’s fee', () => colorOfBooking('150', false, 'In-Person', 'Booked'), colors.japaneseLaurel],
  ['an online fee', () => colorOfBooking('150', false, 'Online', 'Booked'), colors.text.pendingText],
  ['no fee yet', () => colorOfBooking('-', true, 'In-Person', 'Booked'), colors.text.pendingText],
  ['a cancelled booking', () => colorOfBooking('150', true, 'In-Person', 'Cancelled'), colors.errorColor],

  ['a month', () => dates.getMonthDisplay('MMM', 'MMMM', 'Mar'), 'March', 'مارس'],
  ['a weekday', () => dates.getWeekdayDisplay('ddd', 'dddd', 'Tue'), 'Tuesday', 'الثلاثاء'],
  [
    'Arabic names',
    () => [dates.getArabicMonth('March'), dates.getArabicWeekday('Monday')],
    ['مارس', 'الاثنين'],
  ],
  [
    'a formatted date',
    () => dates.getDateComponents('05 Mar 2024 04:20 PM', 'DD MMM YYYY hh:mm A'),
    {
      day: 'Tue',
      date: '05',
      month: 'March',
      year: '2024',
      time: '04:20 PM',
    },
  ],
  ['an invalid date', () => dates.getDateComponents('soon', 'DD MMM YYYY'), undefined],
  ['the day of a visit', () => dates.renderDayHC('2026-12-24T21:00:00Z'), 'Tomorrow', 'غدًا'],

  [
    'a blood pressure',
    () => [bloodPressureStatus(150, 105), bloodPressureStatus(150, 105, false)],
    [vitalColours.raised, 'Grade 2'],
  ],
  ['no blood pressure', () => bloodPressureStatus(), undefined],
  [
    'a day of blood pressures',
    getDayOfPressures,
    [
      [
        'Morning',
        joinArguments(vitalColours.borderline),
        joinArguments(2, keepLeftToRight('150/95'), '9:00 AM', vitalColours.borderline, false),
      ],
      ['Afternoon', null, null],
      ['Evening', null, null],
      [
        'Night',
        joinArguments(vitalColours.good),
        joinArguments(1, keepLeftToRight('118/76'), '1:00 AM', vitalColours.good, true),
      ],
    ],
  ],
  [
    'a month of glucose',
    () =>
      charts
        .constructMonthlyDataGL(sugars, joinArguments, joinArguments, lastMonth, 35, 'fbs')
        .at(-1)
        ?.focusedDataPointLabelComponent(),
    joinArguments(0, '130', '24 Dec 2026', vitalColours.poor, true),
  ],
  [
    'a month of weights',
    () =>
      charts
        .constructMonthlyDataBM(weights, joinArguments, joinArguments, lastMonth)
        .at(-1)
        ?.customDataPoint(),
    joinArguments(70),
  ],
  [
    'a year of blood fats',
    () =>
      charts
        .constructYearlyDataLP({
          data: [{ date: today(9), value: 250 }],
          lipidLevelKeys: 'totalCholesterol',
          startDate: lastYear[0],
          endDate: lastYear[1],
          customDataPoint: joinArguments,
          focusedCustomDataPoints: joinArguments,
          thresholdRange: [
            { data: 240, value: 1 },
            { data: 900, value: 7 },
          ],
        })
        .at(-1)
        ?.focusedDataPointLabelComponent(),
    joinArguments(7, '250', '24 Dec 2026', vitalColours.raised, 11),
  ],
])('%s', async (_, getActual, ...[expected, inArabic]) => {
  // The row before may have left the language at Arabic, so each one sets English first.
  await setTestLanguage('en');
  expect(getActual()).toEqual(expected);
  if (!inArabic) return;
  await setTestLanguage('ar');
  // The same function runs again after the change of language, so a name that was kept from the
  // first call would be noticed here.
  expect(getActual()).toEqual(inArabic);
});

test('permissions are granted only if all of them are', async () => {
  const request = jest.spyOn(permissions, 'request').mockResolvedValueOnce(['granted', 'denied']);
  // One refusal among two answers is enough for false.
  expect(await checkMultiplePermissions(['CAMERA', 'PHOTO_LIBRARY'])).toBe(false);
  request.mockResolvedValueOnce([]);
  // Where nothing is asked for, nothing can be refused, so an empty list counts as granted.
  expect(await checkMultiplePermissions([])).toBe(true);
  request.mockRestore();
});
