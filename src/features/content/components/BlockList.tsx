import { memo, useEffect, useRef, useState, type ReactElement } from 'react';
import { ScrollView, StyleSheet, type ScrollViewProps, type ViewStyle } from 'react-native';
import { overScrollMode } from '@/base/helpers/screenSize';
import type { ContentComponent } from '../logic/components';

interface Props extends Pick<ScrollViewProps, 'onScroll'> {
  data: ContentComponent[];
  getKey: (block: ContentComponent, index: number) => string;
  renderBlock: (block: ContentComponent) => ReactElement;
  /** Scrolls away with the first block. */
  header: ReactElement;
  empty: ReactElement;
}

/** The number of blocks that are rendered at first, and added each time. */
const BATCH_SIZE = 3;
/** After this time React Native has reported the height of new blocks. */
const LAYOUT_MS = 50;

/** Blocks are added several times while a page opens. `memo` avoids rendering the earlier blocks again. */
const Block = memo(({ renderBlock, block }: Pick<Props, 'renderBlock'> & { block: ContentComponent }) =>
  renderBlock(block),
);

/**
 * Renders the blocks of a page as the user scrolls towards them. Blocks are never removed: if the user scrolled back,
 * each would read its data and be reported again. A page has only about a dozen blocks.
 */
export function BlockList({ data, getKey, renderBlock, header, empty, onScroll }: Props) {
  const [count, setCount] = useState(BATCH_SIZE);
  const scrollState = useRef({ height: 0, contentHeight: 0, offset: 0 });
  /** Renders more blocks until there are two screens of them below the visible part. */
  const renderMore = (changes: Partial<typeof scrollState.current> = {}) => {
    const { height, contentHeight, offset } = Object.assign(scrollState.current, changes);
    if (!height || contentHeight - offset < 3 * height)
      setCount(rendered => Math.min(rendered + BATCH_SIZE, data.length));
  };
  // Empty blocks don't change the height, so `onContentSizeChange` isn't called for them.
  useEffect(() => {
    const timer = setTimeout(renderMore, LAYOUT_MS);
    return () => clearTimeout(timer);
  }, [count, data.length]);
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      {...overScrollMode}
      onLayout={({ nativeEvent }) => renderMore({ height: nativeEvent.layout.height })}
      onContentSizeChange={(_, contentHeight) => renderMore({ contentHeight })}
      onScroll={event => {
        renderMore({ offset: event.nativeEvent.contentOffset.y });
        onScroll?.(event);
      }}
      scrollEventThrottle={16}
    >
      {header}
      {data.length
        ? data
            .slice(0, Math.max(count, BATCH_SIZE))
            .map((block, index) => (
              <Block key={getKey(block, index)} renderBlock={renderBlock} block={block} />
            ))
        : empty}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // The search bar and a card may cover the ends of the page. In a browser, this padding keeps the focused element
  // visible.
  page: { scrollPaddingTop: 130, scrollPaddingBottom: 130 } as ViewStyle,
  content: { flexGrow: 1 },
});
