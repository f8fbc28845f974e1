import { readDate, type DateInput } from '@/base/helpers/datesLibrary';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import type { Reading } from '../../data/readings';
import { getCurrentMonthLabels, getSixMonthLabels, type ChartWindow } from './buckets';
import type { ChartPoint } from './chartPoints';
import { chartLine } from '@/base/theme/vitals';
import {
  constructDataSets,
  identifyMargin,
  lineColour,
  pointColour,
  reduceZerosBetweenNonZeros,
} from './lines';
import type { Period } from './periods';
import { vitalOf, type VitalKind } from './vitals';

/** A Thursday. */
const NOW = new Date(2026, 11, 24, 10, 30);
const ago = (days: number, hour = 8) => readDate(NOW).subtract(days, 'day').hour(hour).minute(0).toDate();
const lastDays = (days: number) => [ago(days, 10), NOW] as const;
const wholeYear = [new Date(2026, 0, 1), new Date(2026, 11, 31)] as const;
const heights = (points: readonly ChartPoint[]) => points.map(({ value }) => value);
const labels = (points: readonly ChartPoint[]) => points.map(({ label }) => label);

const at = (date: DateInput, measured: object) => ({ ...measured, timestamp: date }) as unknown as Reading;
const bp = (systolic: number, diastolic: number, date: Date) => at(date, { systolic, diastolic });
const draw = (kind: VitalKind, readings: Reading[], period: Period, window: ChartWindow, age = 35) =>
  vitalOf(kind).points(readings, { period, window, age, hasBands: true });

beforeEach(() => jest.setSystemTime(NOW));

test('a day has four quarters, each with its latest reading', () => {
  const today = (hour: number, minute = 0) => new Date(2026, 11, 24, hour, minute);
  const readings = [
    bp(185, 100, today(5, 59)),
    bp(150, 95, today(6)),
    bp(118, 76, today(9)),
    bp(0, 80, today(19)),
    bp(118, 76, today(18)),
    bp(190, 115, ago(1)),
  ];
  const points = draw('pressure', readings, 'Daily', [NOW, NOW]);
  expect(labels(points)).toEqual(['Morning', 'Afternoon', 'Evening', 'Night']);
  // An impossible one doesn't hide the one before it.
  expect(heights(points)).toEqual([1, 0, 1, 4]);
  expect(points.map(({ hideDataPoint }) => hideDataPoint)).toEqual([false, true, false, false]);
  expect(points.map(({ count }) => count)).toEqual([2, 0, 1, 1]);
  expect(points[0]).toMatchObject({ text: keepLeftToRight('118/76'), when: '9:00 AM' });
});

test('a week ends today, and each day shows its latest reading; the same weekday before isn’t part of it', () => {
  const readings = [bp(150, 95, ago(0, 7)), bp(118, 76, ago(0)), bp(190, 115, ago(7)), bp(165, 95, ago(6))];
  const points = draw('pressure', readings, 'Weekly', lastDays(7));
  expect(labels(points)).toEqual(['Fri', 'Sat', 'Sun', 'Mon', 'Tue', 'Wed', 'Thu']);
  expect(heights(points)).toEqual([3, 0, 0, 0, 0, 0, 1]);
  // One step back, the window begins and ends at midnight.
  const before = [new Date(2026, 11, 10), new Date(2026, 11, 17)] as const;
  expect(heights(draw('pressure', readings, 'Weekly', before))).toEqual([0, 0, 0, 0, 0, 0, 4]);
});

test('on our own charts a dangerous reading comes before a later good one, and the worst before a bad one', () => {
  const readings = [
    at(ago(0, 7), { value: 43 }),
    at(ago(0, 8), { value: 65 }),
    at(ago(0, 9), { value: 118 }),
  ];
  const drawn = { period: 'Daily', window: [NOW, NOW], age: 35, hasBands: true } as const;
  const morning = (more?: object) => vitalOf('fbs').points(readings, { ...drawn, ...more })[0];
  expect(morning()).toMatchObject({ text: '118', count: 3 });
  expect(morning({ dangersFirst: true })).toMatchObject({ text: '43', danger: 'veryLow', count: 3 });
});

test('a low blood pressure stands below the normal ones', () => {
  const readings = [bp(118, 76, ago(1)), bp(72, 41, ago(0))];
  const [normal, low] = heights(draw('pressure', readings, 'Weekly', lastDays(7))).slice(-2);
  expect(normal).toBe(1);
  expect(low).toBeGreaterThan(0);
  expect(low).toBeLessThan(1);
});

test('thirty days are five ranges, of which the oldest is cut', () => {
  const readings = [bp(118, 76, ago(0)), bp(165, 95, ago(28)), bp(150, 95, ago(29)), bp(190, 115, ago(30))];
  const points = draw('pressure', readings, 'Monthly', lastDays(30));
  expect(heights(points)).toEqual([3, 0, 0, 0, 1]);
  expect(labels(points)).toEqual(['26 Nov', '3 Dec', '10 Dec', '17 Dec', '24 Dec']);

  const sugar = [at(ago(29), { value: 101 })];
  const ofSugar = draw('fbs', sugar, 'Monthly', lastDays(30));
  expect(heights(ofSugar)).toEqual([0, 0, 0, 0, 0]);
});

test('half a year and a year have a point for each month; a stored status counts by the year only', () => {
  const readings = [{ ...bp(150, 95, ago(60)), status: 'Checked' }];
  const half = draw('pressure', readings, '6 Months', lastDays(153));
  expect(labels(half)).toEqual(['Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']);
  expect(half.map(({ status }) => status)[3]).toBe('Grade 1');
  expect(half[4]).toMatchObject({ status: 'No Data', hideDataPoint: true });

  const months = draw('pressure', readings, 'Yearly', wholeYear);
  expect(months).toHaveLength(12);
  expect(months[9]).toMatchObject({ value: 2, status: 'Checked' });
});

test('an HbA1c stands at its level and is told to the tenth', () => {
  const readings = [at(new Date(2026, 5, 30), { value: 5.6 }), at(new Date(2026, 6, 1), { value: 6.4 })];
  const points = draw('hba1c', readings, 'Yearly', wholeYear);
  expect(heights(points).slice(5, 8)).toEqual([1, 2, 0]);
  expect(points[5]).toMatchObject({ label: 'Jun', status: 'Normal' });
  expect(points[6]).toMatchObject({ text: '6.4', when: '1 Jul 2026' });
});

test.each([
  ['rbs', '<40', { value: 40, text: '<40', status: 'Low', danger: 'veryLow' }],
  ['rbs', '>600', { value: 600, text: '>600', status: 'High', danger: 'veryHigh' }],
  ['rbs', '95.4', { value: 95, text: '95', status: 'Normal', danger: undefined }],
  ['hba1c', '>14', { value: 3, text: '>14', status: 'Diabetic', danger: undefined }],
  ['rbs', 'pending', { value: 0, status: 'No Data', count: 0 }],
] as const)('the chart shows a laboratory’s %s of "%s" by its number', (kind, value, point) => {
  expect(draw(kind, [at(ago(0), { value })], 'Yearly', wholeYear).at(-1)).toMatchObject(point);
});

test('the age decides how a fasting glucose is judged', () => {
  const readings = [at(ago(0), { value: 110 })];
  const statusAt = (age: number) => draw('fbs', readings, 'Weekly', lastDays(7), age).at(-1)?.status;
  expect([statusAt(35), statusAt(72)]).toEqual(['High', 'Normal']);
});

test('of two blood fats in a month the later counts, whatever their order', () => {
  const readings = [at(ago(2), { value: 250 }), at(ago(12), { value: 180 })];
  for (const list of [readings, readings.toReversed()])
    expect(heights(draw('totalCholesterol', list, 'Yearly', [ago(40), NOW]))).toEqual([0, 3]);
});

test('weights are averaged, to 100 grams', () => {
  const readings = [
    at('2026-12-24', { weight: 70 }),
    at('2026-12-24', { weight: 73 }),
    at('2026-12-16', { weight: 80 }),
  ];
  expect(heights(draw('weight', readings, 'Weekly', lastDays(7)))).toEqual([0, 0, 0, 0, 0, 0, 71.5]);
  const weeks = draw('weight', readings, 'Monthly', lastDays(30));
  expect(heights(weeks)).toEqual([0, 0, 0, 80, 71.5]);
  // An average belongs to its whole week, not to the day of a reading.
  expect(labels(weeks)[3]).toBe('17 Dec');
});

test('half a year of weights has six different months, on whatever day one looks', () => {
  for (let day = 0; day < 366 * 4; day++) {
    const end = readDate('2026-01-01').add(day, 'day');
    const points = draw('weight', [], '6 Months', [end.subtract(153, 'day'), end]);
    expect(new Set(labels(points)).size).toBe(6);
    expect(points.at(-1)!.label).toBe(end.format('MMM'));
  }
});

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
])('the line through %j passes at %j', (measured, drawn) => {
  const points = measured.map(value => ({ value }));
  expect(reduceZerosBetweenNonZeros(points).map(({ value }) => value)).toEqual(drawn);
});

test('a single reading has no line', () => {
  const [one, other] = [
    { value: 1, hideDataPoint: false },
    { value: 0, hideDataPoint: true },
  ] as const;
  expect(lineColour([one, other])).not.toBe(lineColour([one, one]));
});

test('what pages outside ask of a chart', () => {
  expect(getCurrentMonthLabels(new Date(2026, 2, 31))).toEqual([
    'Mar 03',
    'Mar 10',
    'Mar 17',
    'Mar 24',
    'Mar 31',
  ]);
  expect(getSixMonthLabels('2026-11-30', '2027-02-01')).toEqual(['Nov', 'Dec', 'Jan', 'Feb']);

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
  expect(constructDataSets(points, { start: 1, end: 2 })).toEqual(points.slice(1));
  const colours = [points, points.slice(0, 2)].map(some => constructDataSets(some, { isColor: true }));
  expect(colours).toEqual([chartLine.shown, chartLine.white]);
});

test('a sugar that is too low has the colour of “Low” in the legend, not that of “High”', () => {
  const bands = ['Low', 'Normal', 'High'].map(status => ({ status, color: `colour of ${status}` }));
  expect(pointColour(bands, { status: 'Normal', danger: 'low' })).toBe('colour of Low');
  expect(pointColour(bands, { status: 'Normal' })).toBe('colour of Normal');
  // The grades of a blood pressure have no such band.
  expect(pointColour([bands[1]!], { status: 'Normal', danger: 'low' })).toMatch(/^#/);
});
