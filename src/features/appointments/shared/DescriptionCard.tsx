import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { Medicine } from '../logic/readConsultation';

/** Stands where nobody has written anything. */
const NOTHING = '-';

/** How a medicine is taken. */
export function DescriptionCard({ medicine }: { medicine: Medicine }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isSaudi = useSelector(isSaudiMarket);
  const fact = (name: string, value: string) =>
    !!value &&
    value !== NOTHING && (
      <View>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.value}>{value}</Text>
      </View>
    );
  const dose = (
    <View key="dose" style={styles.column}>
      {fact(t('Prescription.Dose'), medicine.Dosage)}
      {fact(t('Prescription.Duration'), medicine.Duration)}
    </View>
  );
  const frequency = (
    <View key="frequency" style={styles.column}>
      {fact(t('Prescription.Frequency'), capitalizeFirstLetter(medicine.Frequency))}
      {fact(t('Prescription.Quantity'), medicine.IsNonMed ? medicine.Quantity : '')}
    </View>
  );
  return (
    <View style={styles.card}>
      {/* As the prescriptions of each market have it. */}
      <View style={styles.columns}>{isSaudi ? [frequency, dose] : [dose, frequency]}</View>
      {fact(t('Prescription.Instruction'), capitalizeFirstLetter(medicine.Instruction))}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_primary_lighter,
    },
    columns: { flexDirection: 'row', gap: 8 },
    column: { flex: 1, gap: 12 },
    name: { ...typography.caption_medium, color: text.text_body },
    value: { ...typography.content_semibold, color: text.text_heading },
  });
