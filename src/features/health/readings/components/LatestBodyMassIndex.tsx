/*
 * Calculates the body mass index from the readings and the birth date of the active profile, and
 * shows it on a gauge with its meaning and the legend of the bands. The configured bands feed all
 * three, so colours and limits agree. Nothing is shown unless both a height and a weight are
 * found.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { activeProfile } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { BodyReading } from '../../data/readings';
import { heightAndWeightForBmi, bodyMassIndex } from '../../logic/bands';
import { getBmiDisplay, useBodyConfig } from '../../logic/readingDisplay';
import { bmiScale } from '../../logic/scales';
import { BandLegend } from './BandLegend';
import { GaugeRow } from './GaugeRow';

/** The body mass index of the latest height and weight. The latest of the `readings` has to be the first. */
export function LatestBodyMassIndex({ readings }: { readings: readonly BodyReading[] }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  // The default keeps the calls below working without a configuration; the legend then disappears.
  const { bmiStatusReading = [], bmiDescription } = useBodyConfig();
  const birthDate = useSelector(activeProfile)?.birthDate;
  // `reverse` changes an array in place, so it works on a copy. The prop has to keep its latest
  // reading first for `readings[0]` below.
  const latestLast = [...readings].reverse();
  const { height, weight } = heightAndWeightForBmi(latestLast, birthDate);
  // Comes after all hooks, and treats a zero like a missing measurement.
  if (!height || !weight) return null;
  // Only the text is rounded: 24.96 is written as "25.0", but placed on the scale as 24.96.
  const index = bodyMassIndex(height, weight);
  // The date shown is that of the latest reading, even if height and weight come from different
  // ones.
  return (
    <View style={styles.index}>
      <Text accessibilityRole="header" style={[typography.headline_bold, { color: text.text_heading }]}>
        {t('HealthSummary.index')}
      </Text>
      <GaugeRow
        value={index}
        formattedValue={index.toFixed(1)}
        reading={readings[0]!}
        band={getBmiDisplay(bmiStatusReading, index, latestLast)}
        explanation={{ title: t('HealthProfile.aboutIndex'), paragraphs: bmiDescription }}
        {...bmiScale(bmiStatusReading)}
      />
      <BandLegend bands={bmiStatusReading} />
    </View>
  );
}

const styles = StyleSheet.create({ index: { gap: 16, paddingTop: 24 } });
