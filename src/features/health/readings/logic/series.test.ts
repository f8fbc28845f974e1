import { vitalColours } from '@/base/theme/vitals';
import { readDate } from '@/base/helpers/datesLibrary';
import type { ChartPoint } from './chartPoints';
import { pressureLevels, thresholdRangeHba1c, withEnds } from './levels';
import { lineColour, reduceZerosBetweenNonZeros } from './lines';
import {
  constructDailyDataBP,
  constructMonthlyDataBP,
  constructSixMonthDataBP,
  constructWeeklyDataBP,
  constructYearlyDataBP,
} from './pressureSeries';
import {
  constructMonthlyDataGL,
  constructWeeklyDataGL,
  constructYearlyDataGL,
  constructYearlyDataLP,
} from './valueSeries';
import { construct6MonthDataBM, constructMonthlyDataBM, constructWeeklyDataBM } from './weightSeries';

/** A Thursday. */
const NOW = new Date(2026, 11, 24, 10, 30);
const ago = (days: number, hour = 8) => readDate(NOW).subtract(days, 'day').hour(hour).minute(0).toDate();
const lastDays = (days: number) => [ago(days, 10), NOW] as const;
const told = (...all: unknown[]) => all as never;
const heights = (points: readonly ChartPoint[]) => points.map(({ value }) => value);
const labels = (points: readonly ChartPoint[]) => points.map(({ label }) => label);
const bp = (systolic: number, diastolic: number, date: Date) => ({ systolic, diastolic, date });

beforeEach(() => jest.setSystemTime(NOW));

test('a day has four quarters, each with its latest reading', () => {
  const at = (hour: number, minute = 0) => new Date(2026, 11, 24, hour, minute);
  const readings = [
    bp(185, 100, at(5, 59)),
    bp(150, 95, at(6)),
    bp(118, 76, at(9)),
    bp(0, 80, at(19)),
    bp(118, 76, at(18)),
    bp(190, 115, ago(1)),
  ];
  const points = constructDailyDataBP(readings, told, told, NOW, pressureLevels);
  expect(labels(points)).toEqual(['Morning', 'Afternoon', 'Evening', 'Night']);
  expect(heights(points)).toEqual([1, 0, 0, 4]);
  expect(points.map(({ hideDataPoint }) => hideDataPoint)).toEqual([false, true, true, false]);
  expect(points.map(({ count }) => count)).toEqual([2, 0, 0, 1]);
  expect(points[0]!.focusedDataPointLabelComponent()).toEqual([
    1,
    '118 / 76',
    '9:00 AM',
    vitalColours.good,
    false,
  ]);
});

test('a week ends today, and each day shows its latest reading; the same weekday before isn’t part of it', () => {
  const readings = [bp(150, 95, ago(0, 7)), bp(118, 76, ago(0)), bp(190, 115, ago(7)), bp(165, 95, ago(6))];
  const points = constructWeeklyDataBP(readings, told, told, lastDays(7), pressureLevels);
  expect(labels(points)).toEqual(['Fri', 'Sat', 'Sun', 'Mon', 'Tue', 'Wed', 'Thu']);
  expect(heights(points)).toEqual([3, 0, 0, 0, 0, 0, 1]);
  // One step back, the window is two midnights.
  const before = [new Date(2026, 11, 10), new Date(2026, 11, 17)] as const;
  expect(heights(constructWeeklyDataBP(readings, told, told, before, pressureLevels))).toEqual([
    0, 0, 0, 0, 0, 0, 4,
  ]);
});

test('thirty days are five ranges, of which the oldest is cut', () => {
  const readings = [bp(118, 76, ago(0)), bp(165, 95, ago(28)), bp(150, 95, ago(29)), bp(190, 115, ago(30))];
  const points = constructMonthlyDataBP(readings, told, told, lastDays(30), pressureLevels);
  expect(heights(points)).toEqual([3, 0, 0, 0, 1]);
  expect(labels(points)).toEqual(['26 Nov', '3 Dec', '10 Dec', '17 Dec', '24 Dec']);

  const sugar = [{ value: 101, date: ago(29) }];
  const ofSugar = constructMonthlyDataGL(sugar, told, told, lastDays(30), 35, 'fbs');
  expect(heights(ofSugar)).toEqual([0, 0, 0, 0, 0]);
});

test('half a year and a year have a point for each month; a stored status counts by the year only', () => {
  const readings = [{ ...bp(150, 95, ago(60)), status: 'Checked' }];
  const half = constructSixMonthDataBP(readings, told, told, lastDays(153), pressureLevels);
  expect(labels(half)).toEqual(['Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']);
  expect(half.map(({ status }) => status)[3]).toBe('Grade 1');
  expect(half[4]).toMatchObject({ status: 'No Data', hideDataPoint: true });

  const wholeYear = [new Date(2026, 0, 1), new Date(2026, 11, 31)] as const;
  const months = constructYearlyDataBP(readings, told, told, wholeYear, pressureLevels);
  expect(months).toHaveLength(12);
  expect(months[9]).toMatchObject({ value: 2, status: 'Checked' });
});

test('an HbA1c stands at its level and is told to the tenth', () => {
  const year = [new Date(2026, 0, 1), new Date(2026, 11, 31)] as const;
  const readings = [
    { value: 5.6, date: new Date(2026, 5, 30) },
    { value: 6.4, date: new Date(2026, 6, 1) },
  ];
  const points = constructYearlyDataGL(readings, told, told, year, 35, 'hba1c', thresholdRangeHba1c);
  expect(heights(points).slice(5, 8)).toEqual([1, 2, 0]);
  expect(points[5]).toMatchObject({ label: 'Jun', status: 'Normal' });
  expect(points[6]!.focusedDataPointLabelComponent()).toEqual([
    0,
    6.4,
    '1 Jul 2026',
    vitalColours.nearDiabetic,
    false,
  ]);
});

test('the age decides how a fasting glucose is judged', () => {
  const readings = [{ value: 110, date: ago(0) }];
  const statusAt = (age: number) =>
    constructWeeklyDataGL(readings, told, told, lastDays(7), age, 'fbs').at(-1)?.status;
  expect([statusAt(35), statusAt(72)]).toEqual(['High', 'Normal']);
});

test('of two blood fats in a month the later counts, whatever their order', () => {
  const data = [
    { value: 250, date: ago(2) },
    { value: 180, date: ago(12) },
  ];
  const levels = withEnds([
    { data: 200, value: 1 },
    { data: 240, value: 2 },
  ]);
  const drawn = { customDataPoint: told, focusedCustomDataPoints: told, thresholdRange: levels };
  const months = { startDate: ago(40), endDate: NOW };
  for (const list of [data, data.toReversed()])
    expect(
      heights(constructYearlyDataLP({ data: list, lipidLevelKeys: 'totalCholesterol', ...months, ...drawn })),
    ).toEqual([0, 3]);
});

test('weights are averaged', () => {
  const readings = [
    { weight: 70, date: '2026-12-24' },
    { weight: 73, date: '2026-12-24' },
    { weight: 80, date: '2026-12-17' },
  ];
  expect(heights(constructWeeklyDataBM(readings, told, told, lastDays(7)))).toEqual([0, 0, 0, 0, 0, 0, 72]);
  expect(heights(constructMonthlyDataBM(readings, told, told, lastDays(30)))).toEqual([0, 0, 0, 80, 72]);
});

test('half a year of weights has six different months, on whatever day one looks', () => {
  for (let day = 0; day < 366 * 4; day++) {
    const end = readDate('2026-01-01').add(day, 'day');
    const points = construct6MonthDataBM([], told, told, [end.subtract(153, 'day'), end]);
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
