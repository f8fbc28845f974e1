import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { getFittingFontSize } from '@/base/helpers/getFittingFontSize';
import { overScrollMode, scale } from '@/base/helpers/screenSize';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { BlockProps, ContentItem } from '../logic/components';
import type { GridReports } from '../logic/gridReports';
import { openContentLink } from '../logic/openContentLink';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';
import { GridTile, type TileStyle } from './GridTile';
import { OncePerFocus } from './OncePerFocus';

export interface Grid extends TileStyle {
  columns: number;
  /** The space between two tiles. */
  gap: number;
  /** The grid scrolls sideways, so it may be wider than the screen. */
  scrollsSideways?: boolean;
  /** The first tile has a row of its own, and is twice as wide as high. */
  hasWideFirstTile?: boolean;
  maxTiles?: number;
  reports?: GridReports;
}

interface Props extends Pick<BlockProps, 'data'> {
  grid: Grid;
  /** Called in place of opening the tile's link. */
  onOpen?: (item: ContentItem, index: number) => void;
  onViewAll?: () => void;
}

/** The width of the window in the design. All sizes refer to it. */
const DESIGN_WIDTH = 414;
const MARGIN = 16;
/** All names shrink together, but not below this size on the screen. */
const MIN_SHARED_FONT_SIZE = 11;

/** Returns the indexes of the tiles in each row. The last row may contain indexes without a tile. */
function getRows(count: number, columns: number, hasLead = false) {
  const rows = hasLead ? [[0]] : [];
  for (let first = rows.length; first < count; first += columns)
    rows.push(Array.from({ length: columns }, (_, column) => first + column));
  return rows;
}

/** A grid of pictures, each with a link. */
export function GridBlock({
  data,
  grid: { columns, gap, scrollsSideways, hasWideFirstTile, maxTiles, reports, ...tileStyle },
  ...handlers
}: Props) {
  const page = useBlockAnalytics();
  const { typography } = useTokenizedTheme();
  const { fontScale } = useWindowDimensions();
  const tiles = data.media?.slice(0, maxTiles) ?? [];
  if (!tiles.length) return null;

  const width = scrollsSideways
    ? scale(tileStyle.picture[0])
    : (scale(DESIGN_WIDTH) - 2 * MARGIN + scale(gap)) / columns - scale(gap);
  // Keeps a distance between the names of neighbouring tiles.
  const nameWidth = width + scale(gap) - 4;
  // Text may be enlarged in the phone's settings.
  const getFontSize = (names: (string | undefined)[]) =>
    getFittingFontSize(names, nameWidth / fontScale, typography.content_bold.fontSize);
  const sharedFontSize = Math.max(
    getFontSize(tiles.map(({ name }) => name)),
    MIN_SHARED_FONT_SIZE / fontScale,
  );

  function press(item: ContentItem, index: number) {
    if (handlers.onOpen) handlers.onOpen(item, index);
    else openContentLink(item.mobileLink, item.title);
    reports?.reportPress(data, page, item, index);
  }
  const renderTile = (index: number, isWideTile: boolean) => {
    const item = tiles[index];
    return (
      <View key={index} style={scrollsSideways ? { width: scale(tileStyle.picture[0]) } : styles.share}>
        {item && (
          <GridTile
            item={item}
            tileStyle={isWideTile ? { ...tileStyle, picture: [2, 1] } : tileStyle}
            color={tileStyle.isBare ? undefined : data.textColor}
            nameWidth={nameWidth}
            // Only a name with a very long word has smaller letters than the others.
            nameFontSize={Math.min(sharedFontSize, getFontSize([item.name]))}
            onPress={() => press(item, index)}
          />
        )}
      </View>
    );
  };
  const rows = getRows(tiles.length, columns, hasWideFirstTile).map(indexes => (
    <View key={indexes[0]} style={[styles.row, { gap: scale(gap) }]}>
      {indexes.map(index => renderTile(index, indexes.length < columns))}
    </View>
  ));
  const grid = scrollsSideways ? (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      {...overScrollMode}
      contentContainerStyle={styles.grid}
    >
      {rows}
    </ScrollView>
  ) : (
    <View style={styles.grid}>{rows}</View>
  );
  if (tileStyle.isBare) return <View style={styles.bare}>{grid}</View>;
  return (
    <OncePerFocus onSeen={() => reports?.reportSeen(data, page)}>
      <BlockFrame data={data} onViewAll={handlers.onViewAll}>
        {grid}
      </BlockFrame>
    </OncePerFocus>
  );
}

export const createGrid = (grid: Grid) => (props: BlockProps) => <GridBlock data={props.data} grid={grid} />;

const styles = StyleSheet.create({
  grid: { flexDirection: 'column', gap: 16, paddingHorizontal: MARGIN },
  bare: { paddingVertical: 16 },
  row: { flexDirection: 'row' },
  share: { flex: 1 },
});
