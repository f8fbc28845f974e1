import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { directionProps } from '@/platform/layoutDirection';

/** Telephone numbers read from the left in Arabic too: flag, code and number stand as in English. */
export const LeftToRight = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    <View {...directionProps(false)}>{children}</View>
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
