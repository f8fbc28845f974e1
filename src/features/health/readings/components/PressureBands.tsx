/*
 * Renders a table of blood pressure grades, with one block for each visible band. A band with
 * finer grades lists the ranges of each of them under its own name, and a band without them is
 * treated as its own single grade. Ranges draws the systolic and diastolic columns of one grade
 * and gives screen readers the same content as one sentence.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { joinLabels } from '@/components/visibility/joinLabels';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import { localizedField } from '../../logic/questions';
import type { BandConfig } from '../../logic/readingDisplay';

/** The ranges of each grade of blood pressure. Some grades are divided into finer ones. */
export function PressureBands({ bands }: { bands: readonly BandConfig[] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The fallback to [band] lets both cases share one loop. It only applies if subStatus is null or
  // undefined: an empty list would leave the band's name without ranges. Comparing grade with band
  // by identity then tells the cases apart, so a band that stands for itself doesn't show its name
  // twice.
  return (
    <View style={styles.table}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('HealthProfile.grades')}
      </Text>
      <Text style={styles.small}>{t('HealthProfile.gradesText')}</Text>
      {bands
        .filter(({ visible }) => visible)
        .map(band => (
          <View key={band.status} style={styles.band}>
            <Text style={[styles.name, !!band.color && { color: band.color }]}>
              {localizedField(band, 'status')}
            </Text>
            {(band.subStatus ?? [band]).map(grade => (
              <Ranges
                key={grade.status}
                name={localizedField(grade, 'status')}
                grade={grade}
                isSubGrade={grade !== band}
              />
            ))}
          </View>
        ))}
    </View>
  );
}

interface RangesProps {
  /**
   * Spoken for each grade, but only drawn for finer grades, as the band's heading already shows it
   * otherwise.
   */
  name: string;
  /**
   * Only the two range texts are needed, so a whole band fits here as well as a finer grade.
   */
  grade: Pick<BandConfig, 'systolic' | 'diastolic'>;
  isSubGrade: boolean;
}

function Ranges({ name, grade, isSubGrade }: RangesProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Pairs of a label and its range. Both the spoken text and the visible cells are built from
  // them, so the two can't drift apart.
  const ranges = [
    [t('HealthProfile.systolic'), localizedField(grade, 'systolic')],
    [t('HealthProfile.diastolic'), localizedField(grade, 'diastolic')],
  ] as const;
  // For a name "Normal" and the ranges "120" and "80", the parts "Systolic 120" and "Diastolic 80"
  // are joined and put after "Normal: ".
  return (
    <ScreenReaderText text={`${name}: ${joinLabels(...ranges.map(range => range.join(' ')))}`}>
      {isSubGrade && <Text style={styles.part}>{name}</Text>}
      <View style={styles.ranges}>
        {ranges.map(([pressure, range]) => (
          <View key={pressure} style={styles.cell}>
            <Text style={styles.small}>{pressure}</Text>
            <Text style={styles.range}>{range}</Text>
          </View>
        ))}
      </View>
    </ScreenReaderText>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    table: { paddingVertical: 16 },
    title: { ...typography.headline_bold, color: text.text_heading },
    band: { gap: 8, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: border.border_default },
    name: { ...typography.subhead_bold, color: text.text_heading },
    part: { ...typography.content_semibold, color: text.text_heading },
    ranges: { flexDirection: 'row', gap: 12 },
    cell: { flex: 1, gap: 2 },
    small: { ...typography.footer_medium, color: text.text_body },
    range: { ...typography.content_bold, color: text.text_heading },
  });
