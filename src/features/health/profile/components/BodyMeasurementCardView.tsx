import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ReadAs } from '@/components/visibility/ReadAs';
import type { BodyReading } from '../../data/readings';
import { BodyMassIndex } from './BodyMassIndex';
import { SourceAndDate } from './LatestReading';

/** Height and weight, which may have been taken on different days, and what they give together. */
export function BodyMeasurementCardView({ readings }: { readings: readonly BodyReading[] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const height = readings.findLast(reading => reading.height)?.height;
  const weight = readings.findLast(reading => reading.weight)?.weight;
  const last = readings.at(-1)!;
  const facts = [
    [t('HealthSummary.height'), height && t('HealthSummary.cm', { value: height })],
    [t('HealthSummary.weight'), weight && t('HealthSummary.kg', { value: weight })],
  ] as const;
  return (
    <View style={styles.whole}>
      <View style={styles.facts}>
        {facts.map(([name, value]) => (
          <ReadAs key={name} text={`${name}: ${value || '--'}`} style={styles.fact}>
            <Text style={styles.name}>{name}</Text>
            <Text style={styles.value}>{value || '--'}</Text>
          </ReadAs>
        ))}
      </View>
      {!!last.bmi && <BodyMassIndex index={Math.round(Number(last.bmi) * 10) / 10} />}
      <SourceAndDate reading={last} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12 },
    facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 40, rowGap: 8 },
    fact: { gap: 2 },
    name: { ...typography.footer_medium, color: text.text_body },
    value: { ...typography.headline_bold, color: text.text_heading },
  });
