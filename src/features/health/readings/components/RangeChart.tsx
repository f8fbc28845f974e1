import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getPatientAge } from '@/base/helpers/patientAge';
import { readDate, type Dayjs } from '@/base/helpers/datesLibrary';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { CommonImages } from '@/base/pictures/commonImages';
import { activeProfile } from '@/base/store/patient';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Tabs } from '@/components/choices/Tabs';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { Graphic } from '@/components/images/Graphic';
import type { Reading } from '../../data/readings';
import { dangerShown, type ShownBand } from '../../logic/bandsShown';
import { worded } from '../../logic/questions';
import type { ChartPoint } from '../logic/chartPoints';
import { pointColour } from '../logic/lines';
import { periodRows, type Period, type Way, type Window } from '../logic/periods';
import type { Vital } from '../logic/vital';
import { LineCharts } from './LineCharts';

const names = {
  Daily: 'HealthProfile.day',
  Weekly: 'HealthProfile.week',
  Monthly: 'HealthProfile.month',
  '6 Months': 'HealthProfile.sixMonths',
  Yearly: 'HealthProfile.year',
} as const;

const quarters: Record<string, TextKey | undefined> = {
  Morning: 'HealthProfile.morning',
  Afternoon: 'HealthProfile.afternoon',
  Evening: 'HealthProfile.evening',
  Night: 'HealthProfile.night',
};

const duration = {
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.CONFIG, 'chartDuration'],
};
const DAYS = 365;

interface Props {
  vital: Vital;
  readings: readonly Reading[];
  /** The levels of its axis, from below. */
  bands: readonly ShownBand[];
  /** How far back one can go year by year. */
  years?: number;
  /** Reloads the readings. */
  refetch: () => void;
}

/** How a reading changes: by day, week, month, half a year or year, and back in time. */
export function RangeChart({ vital, readings, bands, years, refetch }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [now] = useState(() => readDate(new Date()));
  const days: number = useEndFlagObject(duration) || DAYS;
  const birthDate = useSelector(activeProfile)?.birthDate;
  const [period, setPeriod] = useState(() => firstToSee(vital, readings, now) ?? vital.periods[0]!);
  // How far somebody has gone back in each period, kept while another period shows.
  const [windows, setWindows] = useState<Partial<Record<Period, Window>>>({});
  const row = periodRows[period];
  const window = windows[period] ?? row.open(now);
  const reach = { days, years: years ?? Math.max(1, Math.round(days / DAYS)) };

  const points = vital.points(readings, {
    period,
    window,
    age: getPatientAge(birthDate) ?? '',
    hasBands: bands.length > 0,
    dangersFirst: true,
  });
  const measured = points.reduce((sum, { count }) => sum + count, 0);
  const title = row.title(window);
  const arrow = (way: Way) => {
    const isOff = !row.canGo(window, way, now, reach);
    return (
      <Press
        disabled={isOff}
        onPress={() => setWindows({ ...windows, [period]: row.go(window, way, now) })}
        accessibilityLabel={t(way === 'next' ? 'HealthProfile.later' : 'HealthProfile.earlier')}
        pressedOpacity={0.6}
        style={[styles.arrow, isOff && styles.off]}
      >
        <Graphic
          source={way === 'next' ? CommonImages.ARROW_RIGHT_BLACK : CommonImages.ARROW_LEFT}
          style={styles.icon}
        />
      </Press>
    );
  };

  return (
    <View style={styles.whole}>
      {vital.periods.length > 1 && (
        <Tabs
          tabs={vital.periods.map(value => ({ value, label: t(names[value]) }))}
          selectedValue={period}
          onChoose={value => {
            setPeriod(value);
            refetch();
          }}
          label={t('HealthProfile.period')}
        />
      )}
      {/* Time runs from the left on charts, in Arabic too. */}
      <LeftToRight fills>
        <View style={styles.row}>
          {arrow('previous')}
          <Text style={styles.title}>{title}</Text>
          {arrow('next')}
        </View>
      </LeftToRight>
      <LineCharts
        // A new key clears the touched point when something else is shown.
        key={`${period} ${title}`}
        points={points.map(point => {
          const quarter = quarters[point.label];
          return {
            ...point,
            label: quarter ? t(quarter) : point.label,
            color: pointColour(bands, point),
            word: point.danger && dangerShown(point.danger).text,
          };
        })}
        unit={t(vital.unit)}
        marks={marksOf(vital, points, bands)}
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

/** The shortest period that shows at least two readings now, or else one. */
function firstToSee(vital: Vital, readings: readonly Reading[], now: Dayjs) {
  const seen = vital.periods.map(period => {
    const window = periodRows[period].open(now);
    const points = vital.points(readings, { period, window, age: '', hasBands: true });
    return { period, count: points.filter(({ hideDataPoint }) => !hideDataPoint).length };
  });
  return (seen.find(({ count }) => count > 1) ?? seen.find(({ count }) => count))?.period;
}

/** The lines behind the chart: levels by their names, or a few round numbers. */
function marksOf(
  { axis }: Vital,
  points: readonly Pick<ChartPoint, 'value' | 'lower'>[],
  bands: readonly ShownBand[],
) {
  if (axis === 'bands' && bands.length)
    return bands.map((band, index) => ({ at: index + 1, label: worded(band, 'status') }));
  const values = points.flatMap(({ value, lower }) => [Number(value), lower ?? 0]).filter(value => value > 0);
  const most = axis === 'bands' ? 0 : axis.most;
  const top = Math.ceil(Math.max(most, ...values, 1) / 10) * 10;
  const bottom = most ? 0 : Math.max(0, Math.floor(Math.min(top - 10, ...values) / 10) * 10);
  return [0, 1, 2].map(step => {
    const at = Math.round(bottom + ((top - bottom) * step) / 2);
    return { at, label: String(at) };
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
