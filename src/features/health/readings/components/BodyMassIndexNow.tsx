import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { BodyReading } from '../../data/readings';
import { bandOf, useBodyConfig } from '../../logic/bandsShown';
import { bmiIndexConditions } from '../../logic/scales';
import { BandLegend } from './BandLegend';
import { GaugeRow } from './GaugeRow';

/** What height and weight give together. */
export function BodyMassIndexNow({ reading }: { reading: BodyReading }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { bmiStatusReading = [], bmiDescription } = useBodyConfig();
  const index = Number(reading.bmi);
  return (
    <View style={styles.index}>
      <Text accessibilityRole="header" style={[typography.headline_bold, { color: text.text_heading }]}>
        {t('HealthSummary.index')}
      </Text>
      <GaugeRow
        value={index}
        written={index.toFixed(1)}
        reading={reading}
        band={bandOf(bmiStatusReading, reading.status)}
        about={{ title: t('HealthProfile.aboutIndex'), paragraphs: bmiDescription }}
        {...bmiIndexConditions(bmiStatusReading)}
      />
      <BandLegend bands={bmiStatusReading} />
    </View>
  );
}

const styles = StyleSheet.create({ index: { gap: 16, paddingTop: 24 } });
