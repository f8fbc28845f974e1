import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { BodyReading } from '../../data/readings';
import { bandOf } from '../../profile/logic/bodyMassIndex';
import { GaugeRow } from '../components/GaugeRow';
import { ReadingsPage } from '../components/ReadingsPage';
import { bodyScale } from '../logic/scales';

/** Height, weight, and what they give together. */
export const BodyMeasurementDetails = () => (
  <ReadingsPage
    title="HealthProfile.body"
    kinds={['weight', 'height']}
    end={({ bodyMeasurement = [] }) => {
      const reading = bodyMeasurement.find(({ bmi }) => bmi);
      return reading && <BodyMassIndexNow reading={reading} />;
    }}
  />
);

function BodyMassIndexNow({ reading }: { reading: BodyReading }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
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
        band={{ text: t(bandOf(index).text) }}
        {...bodyScale}
      />
    </View>
  );
}

const styles = StyleSheet.create({ index: { gap: 16, paddingVertical: 24 } });
