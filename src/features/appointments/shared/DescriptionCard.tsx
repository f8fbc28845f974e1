import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { isSaudiMarket } from '@/base/store/market';
import { separateArabicDigits } from '@/base/texts/directionMarks';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { Medicine } from '../logic/readConsultation';

/** The placeholder for a missing value. */
const EMPTY_VALUE = '-';

/** Phones in Arabic reverse a text without letters: "0 - 0 - 1" would then be a medicine for the morning. */
function formatValue(value: string) {
  const text = preventLineBreaks(value);
  return /\p{L}/u.test(text) ? text : keepLeftToRight(separateArabicDigits(text));
}

/** Shows how a medicine is taken. */
export function DescriptionCard({ medicine }: { medicine: Medicine }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isSaudi = useSelector(isSaudiMarket);
  const renderFact = (name: string, value: string) =>
    !!value &&
    value !== EMPTY_VALUE && (
      <View>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.value}>{formatValue(value)}</Text>
      </View>
    );
  const dose = (
    <View key="dose" style={styles.column}>
      {renderFact(t('Prescription.Dose'), medicine.Dosage)}
      {renderFact(t('Prescription.Duration'), medicine.Duration)}
    </View>
  );
  const frequency = (
    <View key="frequency" style={styles.column}>
      {renderFact(t('Prescription.Frequency'), capitalizeFirstLetter(medicine.Frequency))}
      {renderFact(t('Prescription.Quantity'), medicine.IsNonMed ? medicine.Quantity : '')}
    </View>
  );
  return (
    <View style={styles.card}>
      {/* The columns have the order of the prescriptions in each market. */}
      <View style={styles.columns}>{isSaudi ? [frequency, dose] : [dose, frequency]}</View>
      {renderFact(t('Prescription.Instruction'), capitalizeFirstLetter(medicine.Instruction))}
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
