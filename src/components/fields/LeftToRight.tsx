import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { directionProps } from '@/platform/layoutDirection';

interface Props {
  children: ReactNode;
  /** For a row that is as wide as its place. What is narrower begins where the texts around it do. */
  fills?: boolean;
}

const { style, ...leftToRight } = directionProps(false);
const { flex: _, ...direction } = style;

/** Telephone numbers read from the left in Arabic too: flag, code and number stand as in English. */
export const LeftToRight = ({ children, fills = false }: Props) => (
  <View style={styles.row}>
    <View {...leftToRight} style={[direction, fills ? styles.whole : styles.own]}>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  whole: { flex: 1 },
  own: { flexShrink: 1 },
});
