/*
 * Draws the readings of one vital as a chart for a chosen period, with tabs for the period and
 * arrows that move through time. The period and its window decide which points the vital computes
 * from the readings; these points then get their colours, translated labels and axis lines before
 * LineCharts shows them. The first period is picked from the readings that exist on the first
 * render. Moving the window only changes local state, while choosing a tab also reloads the
 * readings.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { parseDate, type Dayjs } from '@/base/helpers/datesLibrary';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { getPatientAge } from '@/base/helpers/patientAge';
import { CommonImages } from '@/base/pictures/commonImages';
import { activeProfile } from '@/base/store/patient';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Tabs } from '@/components/choices/Tabs';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { Graphic } from '@/components/images/Graphic';
import type { Reading } from '../../data/readings';
import { getBandDisplay, getDangerDisplay, type BandConfig } from '../../logic/readingDisplay';
import { pointColour } from '../logic/chartLines';
import type { ChartPoint } from '../logic/chartPoints';
import { periodConfigs, type Period, type Direction, type PeriodWindow } from '../logic/periods';
import type { Vital } from '../logic/vitalTypes';
import { LineCharts } from './LineCharts';

const periodNames = {
  Daily: 'HealthProfile.day',
  Weekly: 'HealthProfile.week',
  Monthly: 'HealthProfile.month',
  '6 Months': 'HealthProfile.sixMonths',
  Yearly: 'HealthProfile.year',
} as const;

/**
 * Point labels that match one of these keys are translated. Any other label gives undefined here
 * and is shown as it stands.
 */
const dayParts: Record<string, TextKey | undefined> = {
  Morning: 'HealthProfile.morning',
  Afternoon: 'HealthProfile.afternoon',
  Evening: 'HealthProfile.evening',
  Night: 'HealthProfile.night',
};

const durationFlag = {
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.CONFIG, 'chartDuration'],
};
/**
 * Stands in if the flag gives nothing or 0, and is also the divisor that turns days into years.
 */
const DEFAULT_DAYS = 365;

interface Props {
  vital: Vital;
  readings: readonly Reading[];
  /** The configured names and colours of the bands. Without them, the chart shows the values themselves. */
  bands: readonly BandConfig[];
  /** How many years the user can look back. */
  years?: number;
  /** Reloads the readings. */
  refetch: () => void;
}

/** Shows how a reading changes within a day, week, month, half a year or year. The user can also look back in time. */
export function RangeChart({ vital, readings, bands, years, refetch }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Kept in state so that it stays the same across renders. The first windows and the limits of
  // the arrows are then all measured from one moment.
  const [now] = useState(() => parseDate(new Date()));
  const days: number = useEndFlagObject(durationFlag) || DEFAULT_DAYS;
  const birthDate = useSelector(activeProfile)?.birthDate;
  // Runs only on the first render, so readings that arrive later don't switch the tab under the
  // user. If no period shows a reading, the first one is used, which is why a vital needs at least
  // one period.
  const [period, setPeriod] = useState(() => chooseFirstPeriod(vital, readings, now) ?? vital.periods[0]!);
  // The time that the user has chosen in each period. It's kept while another period is shown.
  const [windows, setWindows] = useState<Partial<Record<Period, PeriodWindow>>>({});
  const config = periodConfigs[period];
  // Nothing is stored for a period until an arrow is pressed in it; until then its window is
  // computed from now.
  const window = windows[period] ?? config.getFirstWindow(now);
  // Without the years prop, 365 days give 1 year and 730 give 2. 100 days would round to 0, so the
  // minimum of 1 applies.
  const limits = { days, years: years ?? Math.max(1, Math.round(days / DEFAULT_DAYS)) };

  const points = vital.points(readings, {
    period,
    window,
    age: getPatientAge(birthDate) ?? '',
    hasBands: bands.length > 0,
    dangersFirst: true,
  });
  // Adds up the counts instead of counting the points, because one point can stand for several
  // readings. The sum goes into the chart's summary.
  const measured = points.reduce((sum, { count }) => sum + count, 0);
  const title = config.title(window);
  // Both arrows ask the period's config whether the window may move, so an arrow at a limit is
  // dimmed and can't be pressed. A move replaces only the entry of the current period.
  const renderArrow = (direction: Direction) => {
    const isDisabled = !config.canMove(window, direction, now, limits);
    return (
      <Press
        disabled={isDisabled}
        onPress={() => setWindows({ ...windows, [period]: config.move(window, direction, now) })}
        accessibilityLabel={t(direction === 'next' ? 'HealthProfile.later' : 'HealthProfile.earlier')}
        pressedOpacity={0.6}
        style={[styles.arrow, isDisabled && styles.off]}
      >
        <Graphic
          source={direction === 'next' ? CommonImages.ARROW_RIGHT_BLACK : CommonImages.ARROW_LEFT}
          style={styles.icon}
        />
      </Press>
    );
  };

  return (
    <View style={styles.whole}>
      {vital.periods.length > 1 && (
        <Tabs
          tabs={vital.periods.map(value => ({ value, label: t(periodNames[value]) }))}
          selectedValue={period}
          onSelect={value => {
            setPeriod(value);
            refetch();
          }}
          label={t('HealthProfile.period')}
        />
      )}
      {/* On charts, time runs from left to right, even in Arabic. */}
      <LeftToRight fills>
        <View style={styles.row}>
          {renderArrow('previous')}
          <Text style={styles.title}>{title}</Text>
          {renderArrow('next')}
        </View>
      </LeftToRight>
      <LineCharts
        // A new key clears the touched point when the chart shows something else.
        key={`${period} ${title}`}
        points={points.map(point => {
          const dayPart = dayParts[point.label];
          return {
            ...point,
            label: dayPart ? t(dayPart) : point.label,
            color: pointColour(bands, point),
            word: point.danger && getDangerDisplay(point.danger).text,
          };
        })}
        unit={t(vital.unit)}
        axisLines={getAxisLines(vital, points, bands)}
        summary={t('HealthProfile.chartSummary', {
          name: t(vital.title),
          period: title,
          number: measured,
        })}
        empty={t('HealthProfile.noneInPeriod')}
      />
    </View>
  );
}

/** Returns the shortest period that shows at least two readings now, or else one reading. */
function chooseFirstPeriod(vital: Vital, readings: readonly Reading[], now: Dayjs) {
  // Relies on vital.periods running from short to long. With 1 point in Daily, 1 in Weekly and 3
  // in Monthly, Monthly is returned; if no period had more than 1, it would be Daily.
  let periodWithOneReading: Period | undefined;
  for (const period of vital.periods) {
    const window = periodConfigs[period].getFirstWindow(now);
    const points = vital.points(readings, { period, window, age: '', hasBands: true });
    // Points that are marked as hidden don't count, since the user wouldn't see them.
    const count = points.filter(({ hideDataPoint }) => !hideDataPoint).length;
    if (count > 1) return period;
    // The ??= keeps the first match, so a longer period with one point doesn't replace a shorter
    // one.
    if (count) periodWithOneReading ??= period;
  }
  return periodWithOneReading;
}

/** The lines behind the chart: levels with their names, or a few round numbers. */
function getAxisLines(
  { axis }: Vital,
  points: readonly Pick<ChartPoint, 'value' | 'lower'>[],
  bands: readonly BandConfig[],
) {
  // An axis is either a list of levels or an object with a max.
  const hasLevels = !('max' in axis);
  // Levels sit at the heights 1, 2, 3 and so on, in the order of the axis. Each status needs a
  // display among the bands, because its text is read without a check.
  if (hasLevels && bands.length)
    return axis.map(({ status }, index) => ({
      value: index + 1,
      label: getBandDisplay(bands, status)!.text,
    }));
  // A missing lower value becomes 0 and is then dropped with everything else that isn't above 0,
  // so it can't pull the axis down.
  const values = points.flatMap(({ value, lower }) => [Number(value), lower ?? 0]).filter(value => value > 0);
  const max = hasLevels ? 0 : axis.max;
  // Rounds up to the next ten: values of 72 and 118 without a max give 120. The 1 covers a chart
  // without any values, whose top becomes 10.
  const top = Math.ceil(Math.max(max, ...values, 1) / 10) * 10;
  const bottom = max ? 0 : Math.max(0, Math.floor(Math.min(top - 10, ...values) / 10) * 10);
  return [0, 1, 2].map(step => {
    const value = Math.round(bottom + ((top - bottom) * step) / 2);
    return { value, label: String(value) };
  });
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
    arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    off: { opacity: 0.3 },
    icon: { width: 20, height: 20, tintColor: text.text_heading },
    title: {
      ...typography.content_bold,
      flexShrink: 1,
      minWidth: 160,
      color: text.text_heading,
      textAlign: 'center',
    },
  });
