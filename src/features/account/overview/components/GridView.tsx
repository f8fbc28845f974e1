import { Children } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RowProps } from './rowProps';

const CELL = 81;

/** Tiles side by side, as many as fit. */
export const GridView = ({ children }: RowProps) => (
  <View style={styles.grid}>
    {Children.map(children, tile => (
      <View style={styles.cell}>{tile}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 16 },
  // A last line that isn't full keeps the width of the others.
  cell: { flexBasis: CELL, flexGrow: 1, maxWidth: '25%' },
});
