/*
 * Works out the body mass index from the height and weight among the readings, and shows it in a
 * gauge row with the legend of its bands below. The configured bands are used three times: for the
 * meaning, the scale and the legend. Nothing appears until both height and weight are known.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { activeProfile } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { BodyReading } from '../../data/readings';
import { bodyBands, bodyForIndex, bodyMassIndex, classify } from '../../logic/bands';
import { bandOf, useBodyConfig } from '../../logic/bandsShown';
import { bmiScale } from '../../logic/scales';
import { BandLegend } from './BandLegend';
import { GaugeRow } from './GaugeRow';

/** The body mass index of the latest height and weight. The latest reading stands first. */
export function BodyMassIndexNow({ readings }: { readings: readonly BodyReading[] }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  // Without configured bands the list is empty, and the legend then renders nothing.
  const { bmiStatusReading = [], bmiDescription } = useBodyConfig();
  const birthDate = useSelector(activeProfile)?.birthDate;
  // `toReversed` makes a copy with the latest reading last and leaves the prop in its order, which
  // `readings[0]` below relies on.
  const { height, weight } = bodyForIndex(readings.toReversed(), birthDate);
  // A zero counts as missing too, so no index is calculated from it.
  if (!height || !weight) return null;
  // Kept unrounded, so that classifying and placing it don't depend on the rounding of the text.
  const index = bodyMassIndex(height, weight);
  return (
    <View style={styles.index}>
      <Text accessibilityRole="header" style={[typography.headline_bold, { color: text.text_heading }]}>
        {t('HealthSummary.index')}
      </Text>
      <GaugeRow
        value={index}
        written={index.toFixed(1)}
        reading={readings[0]!}
        band={bandOf(bmiStatusReading, classify(index, bodyBands).status)}
        about={{ title: t('HealthProfile.aboutIndex'), paragraphs: bmiDescription }}
        {...bmiScale(bmiStatusReading)}
      />
      <BandLegend bands={bmiStatusReading} />
    </View>
  );
}

const styles = StyleSheet.create({ index: { gap: 16, paddingTop: 24 } });
