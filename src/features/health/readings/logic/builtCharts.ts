import type { ReactNode } from 'react';
import type { DateInput } from '@/base/helpers/datesLibrary';
import type { BodyReading, PressureReading, Reading, ValueReading } from '../../data/readings';
import type { GlucoseKind, LipidKind } from '../../logic/bands';
import type { ChartWindow } from './buckets';
import { latestPoints, type ChartPoint } from './chartPoints';
import { gradeLipid, gradePressure } from './grades';
import type { Level, PressureLevel } from './levels';
import type { Period } from './periods';
import { vitalOf } from './vitals';

// The points of our charts for pages outside this repository, which draw them by themselves: one function for each
// period of a kind of reading. Pages here ask the reading's row in `vitals`.

type Dated<One extends Reading> = Omit<One, 'timestamp'> & { date: DateInput };
/** Draws a point in the colour of its band, or by its weight. */
type DrawMark = (look?: string | number) => ReactNode;
/** Draws what a touched point says. The last value tells whether it stands at the end, or which point it is. */
type DrawLabel = (
  height: number,
  measured?: string,
  when?: string,
  color?: string,
  place?: boolean | number,
) => ReactNode;

const stamped = <One extends Reading>(readings: readonly Dated<One>[]) =>
  readings.map(({ date, ...reading }) => ({ ...reading, timestamp: date }) as unknown as One);

/** A day, or a longer time. */
const windowOf = (time: DateInput | ChartWindow) =>
  (Array.isArray(time) ? time : [time, time]) as unknown as ChartWindow;

/** Where nothing was measured, nothing is drawn. */
const withDrawings = (
  points: readonly ChartPoint[],
  drawMark: (point: ChartPoint) => ReactNode,
  drawLabel: (point: ChartPoint, index: number) => ReactNode,
) =>
  points.map((point, index) => ({
    ...point,
    customDataPoint: () => (point.hideDataPoint ? null : drawMark(point)),
    focusedDataPointLabelComponent: () => (point.hideDataPoint ? null : drawLabel(point, index)),
  }));

/** What the points at the end say opens towards the start. Those of a year stand closer. */
const isAtEnd = (period: Period, index: number, { length }: readonly unknown[]) =>
  index >= length - (period === 'Yearly' ? 2 : 1);

type PointsOf<One, More extends unknown[]> = (
  readings: readonly One[],
  period: Period,
  window: ChartWindow,
  ...more: More
) => readonly ChartPoint[];

/** `heightOf` is the first thing that the touched point hands over. */
const built =
  <One extends Reading, More extends unknown[]>(
    pointsOf: PointsOf<One, More>,
    heightOf: (point: ChartPoint) => number,
  ) =>
  (period: Period) =>
  (
    readings: readonly Dated<One>[],
    drawLabel: DrawLabel,
    drawMark: DrawMark,
    time: DateInput | ChartWindow,
    ...more: More
  ) => {
    const points = pointsOf(stamped<One>(readings), period, windowOf(time), ...more);
    return withDrawings(
      points,
      ({ color }) => drawMark(color),
      (point, index) =>
        drawLabel(heightOf(point), point.text, point.when, point.color, isAtEnd(period, index, points)),
    );
  };

const ofPressure = built(
  (readings: readonly PressureReading[], period, window, levels: readonly PressureLevel[]) =>
    latestPoints(readings, period, window, gradePressure(levels)),
  ({ value }) => Number(value),
);

const ofGlucose = built(
  (
    readings: readonly ValueReading[],
    period,
    window,
    age: number | '',
    kind: GlucoseKind,
    _levels?: readonly Level[],
  ) => vitalOf(kind).points(readings, { period, window, age, hasBands: true }),
  () => 0,
);

const ofWeight =
  (period: Period) =>
  (
    readings: readonly Dated<BodyReading>[],
    drawMark: DrawMark,
    drawLabel: DrawLabel,
    window: ChartWindow,
  ) => {
    const drawn = { period, window, age: '', hasBands: false } as const;
    return withDrawings(
      vitalOf('weight').points(stamped<BodyReading>(readings), drawn),
      ({ value }) => drawMark(value),
      ({ value }) => drawLabel(Number(value)),
    );
  };

export const constructDailyDataBP = ofPressure('Daily');
export const constructWeeklyDataBP = ofPressure('Weekly');
export const constructMonthlyDataBP = ofPressure('Monthly');
export const constructSixMonthDataBP = ofPressure('6 Months');
export const constructYearlyDataBP = ofPressure('Yearly');

export const constructDailyDataGL = ofGlucose('Daily');
export const constructWeeklyDataGL = ofGlucose('Weekly');
export const constructMonthlyDataGL = ofGlucose('Monthly');
export const constructSixMonthDataGL = ofGlucose('6 Months');
export const constructYearlyDataGL = ofGlucose('Yearly');

export const constructWeeklyDataBM = ofWeight('Weekly');
export const constructMonthlyDataBM = ofWeight('Monthly');
export const construct6MonthDataBM = ofWeight('6 Months');

interface LipidChart {
  data: readonly Dated<ValueReading>[];
  lipidLevelKeys: LipidKind;
  startDate: DateInput;
  endDate: DateInput;
  customDataPoint: DrawMark;
  focusedCustomDataPoints: DrawLabel;
  thresholdRange?: readonly Level[];
}

export const constructYearlyDataLP = ({ data, startDate, endDate, ...given }: LipidChart) =>
  withDrawings(
    latestPoints(
      stamped<ValueReading>(data),
      'Yearly',
      [startDate, endDate],
      gradeLipid(given.lipidLevelKeys, given.thresholdRange),
    ),
    ({ color }) => given.customDataPoint(color),
    ({ value, text, when, color }, index) =>
      given.focusedCustomDataPoints(Number(value), text, when, color, index),
  );
