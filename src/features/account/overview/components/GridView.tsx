import { Children } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getWidthOfLongestWord } from '@/base/helpers/getFittingFontSize';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { RowProps } from './rowProps';

const HORIZONTAL_PADDING = 12;
/** The space around the text of a tile, up to the next tile. */
const SPACE_AROUND_TEXT = 18;

/** Shows four tiles in a row, or fewer if their texts need more space. */
export function GridView({ data, children }: RowProps) {
  const { width, fontScale } = useWindowDimensions();
  const { typography } = useTokenizedTheme();
  const labels = data.components?.map(({ text }) => text) ?? [];
  const minTileWidth =
    SPACE_AROUND_TEXT + getWidthOfLongestWord(labels, typography.footer_medium.fontSize * fontScale);
  const columns = Math.min(Math.max(Math.floor((width - 2 * HORIZONTAL_PADDING) / minTileWidth), 2), 4);
  return (
    <View style={styles.grid}>
      {Children.map(children, tile => (
        // The tiles of an incomplete last row are as wide as the others.
        <View style={[styles.cell, { width: `${100 / columns}%` }]}>{tile}</View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: HORIZONTAL_PADDING },
  cell: { padding: 4 },
});
