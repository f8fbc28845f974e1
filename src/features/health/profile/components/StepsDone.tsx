/*
 * Draws a row of equal pieces, one for each question, and colours those up to and including the
 * current page.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** Shows how many of the questions the user has reached. */
export function StepsDone({ pageIndex, count }: { pageIndex: number; count: number }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // `pageIndex` starts at 0. For index 1 of 5, the label gets the number 2, and the first two
  // pieces are coloured. `accessible` makes the row one element, so a screen reader reads this
  // label once.
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={t('HealthProfile.step', { number: pageIndex + 1, count })}
      style={styles.row}
    >
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.piece, index <= pageIndex && styles.done]} />
      ))}
    </View>
  );
}

const Styles = ({ border, surface }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 6 },
    piece: { flex: 1, height: 6, borderRadius: 3, backgroundColor: border.border_default },
    done: { backgroundColor: surface.surface_primary },
  });
