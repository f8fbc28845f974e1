import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { overScrollMode, scale } from '@/base/helpers/screenSize';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { BlockProps, ContentItem } from '../logic/components';
import { getFittingFontSize } from '@/base/helpers/getFittingFontSize';
import type { GridReports } from '../logic/gridReports';
import { openContentLink } from '../logic/openContentLink';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';
import { GridTile, type TileLook } from './GridTile';
import { OncePerFocus } from './OncePerFocus';

export interface Grid extends TileLook {
  columns: number;
  /** The space between two tiles. */
  gap: number;
  /** The grid scrolls sideways and needn't fit the width. */
  isWide?: boolean;
  /** The first picture has a row of its own and is twice as wide as high. */
  hasLead?: boolean;
  /** The highest number of tiles. */
  most?: number;
  reports?: GridReports;
}

interface Props extends Pick<BlockProps, 'data'> {
  grid: Grid;
  /** Called in place of opening the tile's link. */
  onOpen?: (item: ContentItem, index: number) => void;
  onViewAll?: () => void;
}

/** The width of the window in the design, to which all sizes refer. */
const WINDOW = 414;
const EDGE = 16;

/** Divides the tiles into rows. The last row keeps its empty places. */
function rowsOf(count: number, columns: number, hasLead = false) {
  const rows = hasLead ? [[0]] : [];
  for (let first = rows.length; first < count; first += columns)
    rows.push(Array.from({ length: columns }, (_, column) => first + column));
  return rows;
}

/** A grid of pictures, each with a link. */
export function GridBlock({
  data,
  grid: { columns, gap, isWide, hasLead, most, reports, ...look },
  ...ways
}: Props) {
  const page = useBlockAnalytics();
  const { typography } = useTokenizedTheme();
  const { fontScale } = useWindowDimensions();
  const tiles = data.media?.slice(0, most) ?? [];
  if (!tiles.length) return null;

  const width = isWide
    ? scale(look.picture[0])
    : (scale(WINDOW) - 2 * EDGE + scale(gap)) / columns - scale(gap);
  // Names beside each other keep a distance.
  const nameRoom = width + scale(gap) - 4;
  const nameSize = getFittingFontSize(
    tiles.map(({ name }) => name),
    // Text may be enlarged in the phone's settings.
    nameRoom / fontScale,
    typography.content_bold.fontSize,
  );

  function press(item: ContentItem, index: number) {
    if (ways.onOpen) ways.onOpen(item, index);
    else openContentLink(item.mobileLink, item.title);
    reports?.pressed(data, page, item, index);
  }
  const tile = (index: number, isLead: boolean) => {
    const item = tiles[index];
    return (
      <View key={index} style={isWide ? { width: scale(look.picture[0]) } : styles.share}>
        {item && (
          <GridTile
            item={item}
            look={isLead ? { ...look, picture: [2, 1] } : look}
            color={look.isBare ? undefined : data.textColor}
            nameRoom={nameRoom}
            nameSize={nameSize}
            onPress={() => press(item, index)}
          />
        )}
      </View>
    );
  };
  const rows = rowsOf(tiles.length, columns, hasLead).map(places => (
    <View key={places[0]} style={[styles.row, { gap: scale(gap) }]}>
      {places.map(index => tile(index, places.length < columns))}
    </View>
  ));
  const grid = isWide ? (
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
  if (look.isBare) return <View style={styles.bare}>{grid}</View>;
  return (
    <OncePerFocus onSeen={() => reports?.seen(data, page)}>
      <BlockFrame data={data} onViewAll={ways.onViewAll}>
        {grid}
      </BlockFrame>
    </OncePerFocus>
  );
}

export const createGrid = (grid: Grid) => (props: BlockProps) => <GridBlock data={props.data} grid={grid} />;

const styles = StyleSheet.create({
  grid: { flexDirection: 'column', gap: 16, paddingHorizontal: EDGE },
  bare: { paddingVertical: 16 },
  row: { flexDirection: 'row' },
  share: { flex: 1 },
});
