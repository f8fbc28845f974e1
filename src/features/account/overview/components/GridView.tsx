import { Children } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getWidthOfLongestWord } from '@/base/helpers/getFittingFontSize';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { RowProps } from './rowProps';

const EDGE = 12;
/** What lies around a tile's text, up to the next tile. */
const AROUND_TEXT = 18;

/** Tiles side by side: four in a line, or fewer where their words need more room. */
export function GridView({ data, children }: RowProps) {
  const { width, fontScale } = useWindowDimensions();
  const { typography } = useTokenizedTheme();
  const names = data.components?.map(({ text }) => text) ?? [];
  const room = AROUND_TEXT + getWidthOfLongestWord(names, typography.footer_medium.fontSize * fontScale);
  const columns = Math.min(Math.max(Math.floor((width - 2 * EDGE) / room), 2), 4);
  return (
    <View style={styles.grid}>
      {Children.map(children, tile => (
        // A last line that isn't full keeps the width of the others.
        <View style={[styles.cell, { width: `${100 / columns}%` }]}>{tile}</View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: EDGE },
  cell: { padding: 4 },
});
