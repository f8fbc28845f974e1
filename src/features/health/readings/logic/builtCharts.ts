import type { ReactNode } from 'react';
import type { DateInput } from '@/base/helpers/datesLibrary';
import type { BodyReading, PressureReading, Reading, ValueReading } from '../../data/readings';
import type { GlucoseKind, LipidKind } from '../../logic/bands';
import type { Level, PressureLevel } from './chartLevels';
import { latestPoints, type ChartPoint } from './chartPoints';
import type { ChartWindow } from './chartSections';
import { gradeLipid, gradePressure } from './grades';
import type { Period } from './periods';
import { vitalOf } from './vitals';

// Chart data for pages outside this repository, which draw their own charts: one function for each kind of reading and
// each period. Our own pages use `vitals`.

type Dated<ReadingType extends Reading> = Omit<ReadingType, 'timestamp'> & { date: DateInput };
/** Draws a point, which gets its band's colour, or a weight. */
type DrawMark = (colorOrWeight?: string | number) => ReactNode;
/** Draws the label of a touched point. The last argument is the point's index, or whether the point is at the end. */
type DrawLabel = (
  height: number,
  text?: string,
  when?: string,
  color?: string,
  isAtEndOrIndex?: boolean | number,
) => ReactNode;

const withTimestamps = <ReadingType extends Reading>(readings: readonly Dated<ReadingType>[]) =>
  readings.map(({ date, ...reading }) => ({ ...reading, timestamp: date }) as unknown as ReadingType);

/** `time` is one day, or a window. */
const toWindow = (time: DateInput | ChartWindow) =>
  (Array.isArray(time) ? time : [time, time]) as unknown as ChartWindow;

/** Nothing is drawn where nothing was measured. */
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

/** Labels of the last points open towards the start. In a yearly chart this includes two points, which are closer. */
const isAtEnd = (period: Period, index: number, { length }: readonly unknown[]) =>
  index >= length - (period === 'Yearly' ? 2 : 1);

type GetPoints<ReadingType, ExtraArguments extends unknown[]> = (
  readings: readonly ReadingType[],
  period: Period,
  window: ChartWindow,
  ...extraArguments: ExtraArguments
) => readonly ChartPoint[];

/** `getHeight` returns the first argument for the label. */
const createCharts =
  <ReadingType extends Reading, ExtraArguments extends unknown[]>(
    getPoints: GetPoints<ReadingType, ExtraArguments>,
    getHeight: (point: ChartPoint) => number,
  ) =>
  (period: Period) =>
  (
    readings: readonly Dated<ReadingType>[],
    drawLabel: DrawLabel,
    drawMark: DrawMark,
    time: DateInput | ChartWindow,
    ...extraArguments: ExtraArguments
  ) => {
    const points = getPoints(
      withTimestamps<ReadingType>(readings),
      period,
      toWindow(time),
      ...extraArguments,
    );
    return withDrawings(
      points,
      ({ color }) => drawMark(color),
      (point, index) =>
        drawLabel(getHeight(point), point.text, point.when, point.color, isAtEnd(period, index, points)),
    );
  };

const pressureCharts = createCharts(
  (readings: readonly PressureReading[], period, window, levels: readonly PressureLevel[]) =>
    latestPoints(readings, period, window, gradePressure(levels)),
  ({ value }) => Number(value),
);

const glucoseCharts = createCharts(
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

const weightCharts =
  (period: Period) =>
  (
    readings: readonly Dated<BodyReading>[],
    drawMark: DrawMark,
    drawLabel: DrawLabel,
    window: ChartWindow,
  ) => {
    const options = { period, window, age: '', hasBands: false } as const;
    return withDrawings(
      vitalOf('weight').points(withTimestamps<BodyReading>(readings), options),
      ({ value }) => drawMark(value),
      ({ value }) => drawLabel(Number(value)),
    );
  };

export const constructDailyDataBP = pressureCharts('Daily');
export const constructWeeklyDataBP = pressureCharts('Weekly');
export const constructMonthlyDataBP = pressureCharts('Monthly');
export const constructSixMonthDataBP = pressureCharts('6 Months');
export const constructYearlyDataBP = pressureCharts('Yearly');

export const constructDailyDataGL = glucoseCharts('Daily');
export const constructWeeklyDataGL = glucoseCharts('Weekly');
export const constructMonthlyDataGL = glucoseCharts('Monthly');
export const constructSixMonthDataGL = glucoseCharts('6 Months');
export const constructYearlyDataGL = glucoseCharts('Yearly');

export const constructWeeklyDataBM = weightCharts('Weekly');
export const constructMonthlyDataBM = weightCharts('Monthly');
export const construct6MonthDataBM = weightCharts('6 Months');

interface LipidChart {
  data: readonly Dated<ValueReading>[];
  lipidLevelKeys: LipidKind;
  startDate: DateInput;
  endDate: DateInput;
  customDataPoint: DrawMark;
  focusedCustomDataPoints: DrawLabel;
  thresholdRange?: readonly Level[];
}

export const constructYearlyDataLP = ({ data, startDate, endDate, ...options }: LipidChart) =>
  withDrawings(
    latestPoints(
      withTimestamps<ValueReading>(data),
      'Yearly',
      [startDate, endDate],
      gradeLipid(options.lipidLevelKeys, options.thresholdRange),
    ),
    ({ color }) => options.customDataPoint(color),
    ({ value, text, when, color }, index) =>
      options.focusedCustomDataPoints(Number(value), text, when, color, index),
  );
