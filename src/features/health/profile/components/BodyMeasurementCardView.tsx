/*
 * Gathers the latest height and the latest weight from a list of readings and shows them with the
 * body mass index, the source and date, and the previous weight. The list has to be sorted from
 * oldest to newest and must not be empty, because everything is picked from its end.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { activeProfile } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import type { BodyReading } from '../../data/readings';
import { heightAndWeightForBmi, bodyMassIndex } from '../../logic/bands';
import { useIsAdult } from '../../logic/useIsAdult';
import { BodyMassIndex } from './BodyMassIndex';
import { PreviousReading, SourceAndDate } from './LatestReading';

/** Height and weight, which may have been taken on different days, and their body mass index. */
export function BodyMeasurementCardView({ readings }: { readings: readonly BodyReading[] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isAdult = useIsAdult();
  const birthDate = useSelector(activeProfile)?.birthDate;
  // The pair for the index is chosen separately from the two facts shown above it, and takes the
  // birth date into account.
  const body = heightAndWeightForBmi(readings, birthDate);
  // The latest reading may hold only a weight, so height is searched for on its own. With 170 cm
  // and 70 kg on Monday and 72 kg on Tuesday, the card shows 170 cm and 72 kg, and 70 kg as the
  // previous weight.
  const height = readings.findLast(reading => reading.height)?.height;
  const weighings = readings.filter(reading => reading.weight);
  const latestWeighing = weighings.at(-1);
  const previousWeighing = weighings.at(-2);
  const latestReading = readings.at(-1)!;
  // Only for readings taken from weighings, where the weight is known to be set.
  const inKilograms = ({ weight }: BodyReading) => t('HealthSummary.kg', { value: weight! });
  const facts = [
    [t('HealthSummary.height'), height && t('HealthSummary.cm', { value: height })],
    [t('HealthSummary.weight'), latestWeighing && inKilograms(latestWeighing)],
  ] as const;
  // A fact without a value is shown as "--". The index needs both height and weight, and is left
  // out for patients who are not adults.
  return (
    <View style={styles.whole}>
      <View style={styles.facts}>
        {facts.map(([name, value]) => (
          <ScreenReaderText key={name} text={`${name}: ${value || '--'}`} style={styles.fact}>
            <Text style={styles.name}>{name}</Text>
            <Text style={styles.value}>{value || '--'}</Text>
          </ScreenReaderText>
        ))}
      </View>
      {!!body.height && !!body.weight && isAdult && (
        <BodyMassIndex bmi={bodyMassIndex(body.height, body.weight)} readings={readings} />
      )}
      <View style={styles.dates}>
        <SourceAndDate reading={latestReading} />
        {previousWeighing && (
          <PreviousReading value={inKilograms(previousWeighing)} timestamp={previousWeighing.timestamp} />
        )}
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12 },
    dates: { gap: 4 },
    facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 40, rowGap: 8 },
    fact: { gap: 2 },
    name: { ...typography.footer_medium, color: text.text_body },
    value: { ...typography.headline_bold, color: text.text_heading },
  });
