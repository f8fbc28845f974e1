import { StyleSheet, View } from 'react-native';
import type { LegacyTheme } from '@/common/theme/legacy';
import { pickStyles, type AnyTheme } from '@/common/theme/pickStyles';
import { Cycle } from '@/platform/movement';

/** Stands in for the choice of a time while the slots load: a heading, a row of slots, a line of text. */
export function SkeletonPlaceholdersTimeComponent({ theme }: { theme?: AnyTheme }) {
  const styles = pickStyles(theme, { legacy: Styles });
  return (
    <Cycle frames={breathing} ms={1500} aria-hidden>
      <View style={[styles.piece, styles.heading]} />
      <View style={styles.row}>
        {[0, 1, 2, 3].map(slot => (
          <View key={slot} style={[styles.piece, styles.slot]} />
        ))}
      </View>
      <View style={[styles.piece, styles.text]} />
    </Cycle>
  );
}

const breathing = { '0%': { opacity: 1 }, '50%': { opacity: 0.5 }, '100%': { opacity: 1 } };

const Styles = ({ colors }: LegacyTheme) =>
  StyleSheet.create({
    piece: { borderRadius: 4, backgroundColor: colors.skeleton },
    heading: { width: 185, height: 18, margin: 16, marginTop: 25 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 5, marginVertical: 5, marginHorizontal: 16 },
    // Narrower where four don't fit.
    slot: { flexShrink: 1, width: 86, height: 21, borderRadius: 5 },
    text: { width: 227, height: 21, margin: 16 },
  });
