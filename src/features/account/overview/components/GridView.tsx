import { Children } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RowProps } from './rowProps';

/** Tiles side by side, four in a line. */
export const GridView = ({ children }: RowProps) => (
  <View style={styles.grid}>
    {Children.map(children, tile => (
      <View style={styles.cell}>{tile}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12 },
  // A last line that isn't full keeps the width of the others.
  cell: { width: '25%', padding: 4 },
});
