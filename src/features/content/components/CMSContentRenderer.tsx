/*
 * Puts a page's known blocks into a scrolling list and lays a search bar over its top once the
 * header is out of sight. The header's measured height and the scroll offset together decide when
 * the bar appears. The blocks themselves are drawn by `renderBlock`, which also gets the user's
 * id.
 */
import { useState, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { MY_RADIA, type ContentComponent } from '../logic/components';
import { BlockList } from './BlockList';
import { getKnownBlocks, renderBlock } from './renderBlock';
import { WithSearchContainer } from './WithSearchContainer';

interface Props {
  components: readonly ContentComponent[];
  identifier: string;
  /** Shown above the first block, and scrolls away with it. */
  header: ReactElement | null;
  headerColor?: string | null;
  /** Shown below the search bar that appears after the header has scrolled away. */
  belowSearch?: ReactNode;
  /** Shown while there are no blocks. */
  empty: ReactNode;
}

/** Shows the blocks of a page, and a search bar after the header has scrolled away. */
export function CMSContentRenderer({
  components,
  identifier,
  header,
  headerColor,
  belowSearch,
  empty,
}: Props) {
  const userId = useSelector(signedInAccount).userId || 'guest';
  const { border, colors, surface } = useTokenizedTheme();
  // Until the header has been measured, no offset is greater than `Infinity`, so the bar can't
  // appear too early.
  const [headerHeight, setHeaderHeight] = useState(Infinity);
  // Holds the result of the comparison and not the offset. Scroll events that don't change the
  // answer set the same boolean, so they don't cause the page to be drawn again.
  const [isHeaderGone, setIsHeaderGone] = useState(false);
  // The index in the key keeps two blocks of the same kind and id apart. `header` may be null, but
  // its wrapper is still measured, then with height 0, so the bar comes with the first bit of
  // scrolling. With a header of 120, an offset of 120 still hides the bar and 121 shows it. The
  // fragment around `empty` turns any node into the element that `BlockList` asks for.
  return (
    <View style={styles.page}>
      <BlockList
        data={getKnownBlocks(components)}
        getKey={({ __component, id }, index) => `${index}.${__component}.${id ?? ''}`}
        renderBlock={data => renderBlock({ data, identifier }, userId)}
        header={
          <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>{header}</View>
        }
        empty={<>{empty}</>}
        onScroll={({ nativeEvent }) => setIsHeaderGone(nativeEvent.contentOffset.y > headerHeight)}
      />
      {isHeaderGone && identifier !== MY_RADIA && (
        <View
          style={[
            styles.bar,
            { backgroundColor: surface.surface_card, borderBottomColor: border.border_default },
          ]}
        >
          <WithSearchContainer
            identifier={identifier}
            style={[styles.search, { backgroundColor: headerColor || colors.primary_400 }]}
          />
          {belowSearch}
        </View>
      )}
    </View>
  );
}

/**
 * The bar is positioned absolutely, so it covers the top of the list instead of pushing the blocks
 * down when it appears. `start` and `end` are both 0, which stretches it over the full width.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { position: 'absolute', top: 0, start: 0, end: 0, borderBottomWidth: StyleSheet.hairlineWidth },
  search: { paddingVertical: 8 },
});
