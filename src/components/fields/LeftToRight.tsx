import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { directionProps } from '@/platform/layoutDirection';

interface Props {
  children: ReactNode;
  /** For a row that fills its parent. Otherwise the contents are aligned to the side where reading begins. */
  fills?: boolean;
}

const { style, ...leftToRight } = directionProps(false);
const { flex: _, ...direction } = style;

/** For phone numbers: the flag, country code and number are in the same order in Arabic as in English. */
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
