/*
 * Checks the chart points that vitals make from readings, and the lines, labels and colours that
 * go with them. Most tests place readings relative to the fixed moment `NOW`, send them through
 * `getPoints`, and compare one property across all sections, from the oldest to the newest. A
 * section without a usable reading has the height 0, so the position of a number in an expected
 * list tells where the reading landed.
 */
import { parseDate, type DateInput } from '@/base/helpers/datesLibrary';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { chartLine } from '@/base/theme/vitals';
import type { Reading } from '../../data/readings';
import {
  constructDataSets,
  identifyMargin,
  lineColour,
  pointColour,
  reduceZerosBetweenNonZeros,
} from './chartLines';
import type { ChartPoint } from './chartPoints';
import { getCurrentMonthLabels, getSixMonthLabels, type ChartWindow } from './chartSections';
import type { Period } from './periods';
import { vitalOf, type VitalKind } from './vitals';

/** A Thursday. */
const NOW = new Date(2026, 11, 24, 10, 30);
/**
 * The hour is set explicitly, because `NOW` is at 10:30. With the default of 8:00, even a reading
 * of today lies in the past.
 */
const daysAgo = (days: number, hour = 8) =>
  parseDate(NOW).subtract(days, 'day').hour(hour).minute(0).toDate();
/**
 * The window begins at 10:00, so a reading at 8:00 on that same first day is too early for it.
 */
const lastDays = (days: number) => [daysAgo(days, 10), NOW] as const;
const wholeYear = [new Date(2026, 0, 1), new Date(2026, 11, 31)] as const;
const heights = (points: readonly ChartPoint[]) => points.map(({ value }) => value);
const labels = (points: readonly ChartPoint[]) => points.map(({ label }) => label);

/**
 * The cast lets a test pass a `Date` as the timestamp, or a laboratory's text as the value.
 */
const createReading = (date: DateInput, measured: object) =>
  ({ ...measured, timestamp: date }) as unknown as Reading;
const createPressure = (systolic: number, diastolic: number, date: Date) =>
  createReading(date, { systolic, diastolic });
/**
 * With `hasBands`, the height of a blood pressure is its level, not its systolic number. The
 * default age is that of an adult.
 */
const getPoints = (kind: VitalKind, readings: Reading[], period: Period, window: ChartWindow, age = 35) =>
  vitalOf(kind).points(readings, { period, window, age, hasBands: true });

// `setSystemTime` needs Jest's fake timers. Without it, "today" would be the day of the test run,
// and the expected weekdays and months would be wrong.
beforeEach(() => jest.setSystemTime(NOW));

test('a day has four parts, each with its latest reading', () => {
  const today = (hour: number, minute = 0) => new Date(2026, 11, 24, hour, minute);
  // The list is out of order on purpose: 19:00 comes before 18:00. 5:59 and 6:00 lie on either
  // side of the border between night and morning.
  const readings = [
    createPressure(185, 100, today(5, 59)),
    createPressure(150, 95, today(6)),
    createPressure(118, 76, today(9)),
    createPressure(0, 80, today(19)),
    createPressure(118, 76, today(18)),
    createPressure(190, 115, daysAgo(1)),
  ];
  const points = getPoints('pressure', readings, 'Daily', [NOW, NOW]);
  expect(labels(points)).toEqual(['Morning', 'Afternoon', 'Evening', 'Night']);
  // An impossible reading doesn't hide the one before it.
  expect(heights(points)).toEqual([1, 0, 1, 4]);
  expect(points.map(({ hideDataPoint }) => hideDataPoint)).toEqual([false, true, false, false]);
  // The morning counts 6:00 and 9:00. The evening leaves out 0/80, and the night leaves out
  // yesterday's reading.
  expect(points.map(({ count }) => count)).toEqual([2, 0, 1, 1]);
  expect(points[0]).toMatchObject({ text: keepLeftToRight('118/76'), when: '9:00 AM' });
});

test('a week ends today and shows the latest reading of each day, without the same weekday of the week before', () => {
  // Today and seven days ago are both Thursdays, so grouping by weekday alone would mix 190/115
  // into today's section. The reading of six days ago is the Friday at the start.
  const readings = [
    createPressure(150, 95, daysAgo(0, 7)),
    createPressure(118, 76, daysAgo(0)),
    createPressure(190, 115, daysAgo(7)),
    createPressure(165, 95, daysAgo(6)),
  ];
  const points = getPoints('pressure', readings, 'Weekly', lastDays(7));
  expect(labels(points)).toEqual(['Fri', 'Sat', 'Sun', 'Mon', 'Tue', 'Wed', 'Thu']);
  expect(heights(points)).toEqual([3, 0, 0, 0, 0, 0, 1]);
  // One step back, the window begins and ends at midnight.
  const before = [new Date(2026, 11, 10), new Date(2026, 11, 17)] as const;
  // The reading was taken at 8:00 on 17 December, after the midnight that ends the window. It
  // still appears, because the last day counts as a whole.
  expect(heights(getPoints('pressure', readings, 'Weekly', before))).toEqual([0, 0, 0, 0, 0, 0, 4]);
});

test('our own charts show a dangerous reading instead of a later good one, and the most dangerous one first', () => {
  const readings = [
    createReading(daysAgo(0, 7), { value: 43 }),
    createReading(daysAgo(0, 8), { value: 65 }),
    createReading(daysAgo(0, 9), { value: 118 }),
  ];
  const options = { period: 'Daily', window: [NOW, NOW], age: 35, hasBands: true } as const;
  const morning = (moreOptions?: object) =>
    vitalOf('fbs').points(readings, { ...options, ...moreOptions })[0];
  expect(morning()).toMatchObject({ text: '118', count: 3 });
  // 43 is the earliest of the three, so it can't win by its time. The count still includes the
  // readings that aren't shown.
  expect(morning({ dangersFirst: true })).toMatchObject({ text: '43', danger: 'veryLow', count: 3 });
});

test('a low blood pressure appears below the normal ones', () => {
  const readings = [createPressure(118, 76, daysAgo(1)), createPressure(72, 41, daysAgo(0))];
  // The last two sections are yesterday and today. The low one must stay above 0, which is the
  // height of a section without a reading.
  const [normal, low] = heights(getPoints('pressure', readings, 'Weekly', lastDays(7))).slice(-2);
  expect(normal).toBe(1);
  expect(low).toBeGreaterThan(0);
  expect(low).toBeLessThan(1);
});

test('thirty days have five sections, of which the oldest is shorter', () => {
  // Four sections of seven days leave two days for the oldest, 25 and 26 November. There 165/95 is
  // the later reading, and 190/115 is a day too early.
  const readings = [
    createPressure(118, 76, daysAgo(0)),
    createPressure(165, 95, daysAgo(28)),
    createPressure(150, 95, daysAgo(29)),
    createPressure(190, 115, daysAgo(30)),
  ];
  const points = getPoints('pressure', readings, 'Monthly', lastDays(30));
  expect(heights(points)).toEqual([3, 0, 0, 0, 1]);
  expect(labels(points)).toEqual(['26 Nov', '3 Dec', '10 Dec', '17 Dec', '24 Dec']);

  const sugar = [createReading(daysAgo(29), { value: 101 })];
  const sugarPoints = getPoints('fbs', sugar, 'Monthly', lastDays(30));
  expect(heights(sugarPoints)).toEqual([0, 0, 0, 0, 0]);
});

test('half a year and a year have a point for each month, and only the yearly chart uses the stored status', () => {
  // Sixty days before 24 December is 25 October: index 3 in the half year from July, and index 9
  // in the calendar year.
  const readings = [{ ...createPressure(150, 95, daysAgo(60)), status: 'Checked' }];
  const halfYear = getPoints('pressure', readings, '6 Months', lastDays(153));
  expect(labels(halfYear)).toEqual(['Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']);
  expect(halfYear.map(({ status }) => status)[3]).toBe('Grade 1');
  expect(halfYear[4]).toMatchObject({ status: 'No Data', hideDataPoint: true });

  const months = getPoints('pressure', readings, 'Yearly', wholeYear);
  expect(months).toHaveLength(12);
  expect(months[9]).toMatchObject({ value: 2, status: 'Checked' });
});

test('an HbA1c appears at its level, and is shown with one decimal', () => {
  // The two dates are neighbours on either side of the end of a month, so a shift by one day would
  // put them together.
  const readings = [
    createReading(new Date(2026, 5, 30), { value: 5.6 }),
    createReading(new Date(2026, 6, 1), { value: 6.4 }),
  ];
  const points = getPoints('hba1c', readings, 'Yearly', wholeYear);
  expect(heights(points).slice(5, 8)).toEqual([1, 2, 0]);
  expect(points[5]).toMatchObject({ label: 'Jun', status: 'Normal' });
  expect(points[6]).toMatchObject({ text: '6.4', when: '1 Jul 2026' });
});

// The sign stays in the text, while the number behind it sets the height or the level. A text
// without a number counts as no reading.
test.each([
  ['rbs', '<40', { value: 40, text: '<40', status: 'Low', danger: 'veryLow' }],
  ['rbs', '>600', { value: 600, text: '>600', status: 'High', danger: 'veryHigh' }],
  ['rbs', '95.4', { value: 95, text: '95', status: 'Normal', danger: undefined }],
  ['hba1c', '>14', { value: 3, text: '>14', status: 'Diabetic', danger: undefined }],
  ['rbs', 'pending', { value: 0, status: 'No Data', count: 0 }],
  ['hdl', '<10', { value: 1, text: '<10', status: 'Low' }],
  ['ldl', 'Not calculated', { value: 0, status: 'No Data', count: 0 }],
] as const)(
  'for a reading from a laboratory (%s), the chart uses the number in "%s"',
  (kind, value, point) => {
    expect(getPoints(kind, [createReading(daysAgo(0), { value })], 'Yearly', wholeYear).at(-1)).toMatchObject(
      point,
    );
  },
);

test('the status of a fasting glucose depends on the age', () => {
  const readings = [createReading(daysAgo(0), { value: 110 })];
  const statusAt = (age: number) => getPoints('fbs', readings, 'Weekly', lastDays(7), age).at(-1)?.status;
  expect([statusAt(35), statusAt(72)]).toEqual(['High', 'Normal']);
});

test('of two blood fats in a month, the chart shows the later one, whatever their order in the list', () => {
  // Both dates are in December, and the window begins in November, which gives two sections.
  const readings = [createReading(daysAgo(2), { value: 250 }), createReading(daysAgo(12), { value: 180 })];
  for (const list of [readings, readings.toReversed()])
    expect(heights(getPoints('totalCholesterol', list, 'Yearly', [daysAgo(40), NOW]))).toEqual([0, 3]);
});

test('the chart shows average weights, rounded to 100 grams', () => {
  // The average of 70 and 73 is 71.5. 16 December is before the week that begins on the 18th, but
  // in the month's section from the 11th to the 17th.
  const readings = [
    createReading('2026-12-24', { weight: 70 }),
    createReading('2026-12-24', { weight: 73 }),
    createReading('2026-12-16', { weight: 80 }),
  ];
  expect(heights(getPoints('weight', readings, 'Weekly', lastDays(7)))).toEqual([0, 0, 0, 0, 0, 0, 71.5]);
  const weeks = getPoints('weight', readings, 'Monthly', lastDays(30));
  expect(heights(weeks)).toEqual([0, 0, 0, 80, 71.5]);
  // An average belongs to its whole week, not to the day of a reading.
  expect(labels(weeks)[3]).toBe('17 Dec');
});

test('a chart reads the time of each reading only once, because a sensor sends thousands of them', () => {
  // The getter counts how often a timestamp is read. The limit holds for both charts together:
  // reading each time once per chart would already make 2000.
  let readTimes = 0;
  const readings = Array.from({ length: 1000 }, (_, index) => ({
    value: 110,
    get timestamp() {
      readTimes++;
      return daysAgo(index / 4).toISOString();
    },
  }));
  for (const period of ['Monthly', 'Yearly'] as const) getPoints('fbs', readings, period, wholeYear);
  expect(readTimes).toBeLessThan(1100);
});

test('half a year of weights has six different months, whatever the current day is', () => {
  // Four years include a 29 February. The hard cases are windows that touch seven months: 153 days
  // before 1 July 2026 is 29 January.
  for (let day = 0; day < 366 * 4; day++) {
    const end = parseDate('2026-01-01').add(day, 'day');
    const points = getPoints('weight', [], '6 Months', [end.subtract(153, 'day'), end]);
    expect(new Set(labels(points)).size).toBe(6);
    expect(points.at(-1)!.label).toBe(end.format('MMM'));
  }
});

// Gaps are filled in even steps: from 5 to 11 in three steps gives 7 and 9. Before the first and
// after the last reading, the line stays level.
it.each([
  [
    [0, 5, 0, 0, 11, 0],
    [5, 5, 7, 9, 11, 11],
  ],
  [
    [10, 0, 4],
    [10, 7, 4],
  ],
  [
    [0, 0],
    ['', ''],
  ],
])('the line through %j has the heights %j', (measured, drawn) => {
  const points = measured.map(value => ({ value }));
  expect(reduceZerosBetweenNonZeros(points).map(({ value }) => value)).toEqual(drawn);
});

test('a single reading has no line', () => {
  const [measured, empty] = [
    { value: 1, hideDataPoint: false },
    { value: 0, hideDataPoint: true },
  ] as const;
  expect(lineColour([measured, empty])).not.toBe(lineColour([measured, measured]));
});

test('pages outside this repository get the labels, points and colours of a chart', () => {
  expect(getCurrentMonthLabels(new Date(2026, 2, 31))).toEqual([
    'Mar 03',
    'Mar 10',
    'Mar 17',
    'Mar 24',
    'Mar 31',
  ]);
  expect(getSixMonthLabels('2026-11-30', '2027-02-01')).toEqual(['Nov', 'Dec', 'Jan', 'Feb']);

  // The index becomes the value, so the heights are 0, 1 and 2.
  const points = (['Thu', 'Night', 'Fri'] as const).map((label, value) => ({
    label,
    value,
    hideDataPoint: false,
    count: 1,
  }));
  expect((['Monthly', 'Daily', 'Weekly'] as const).map(period => identifyMargin(points, period))).toEqual([
    'Fri',
    'Night',
    'Thu',
  ]);
  // `end` is included, unlike that of `slice`: 1 to 2 gives two points.
  expect(constructDataSets(points, { start: 1, end: 2 })).toEqual(points.slice(1));
  // With `isColor`, the result is the colour of the line instead of the points.
  const colours = [points, points.slice(0, 2)].map(selection =>
    constructDataSets(selection, { isColor: true }),
  );
  expect(colours).toEqual([chartLine.shown, chartLine.white]);
});

test('a blood sugar that is too low has the colour of “Low” in the legend, not that of “High”', () => {
  // Each colour names its band, so a failure shows which one was picked.
  const bands = ['Low', 'Normal', 'High'].map(status => ({ status, color: `colour of ${status}` }));
  expect(pointColour(bands, { status: 'Normal', danger: 'low' })).toBe('colour of Low');
  expect(pointColour(bands, { status: 'Normal' })).toBe('colour of Normal');
  // Blood pressure has no such band.
  expect(pointColour([bands[1]!], { status: 'Normal', danger: 'low' })).toMatch(/^#/);
});
