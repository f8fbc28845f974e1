import { memo, useEffect, useRef, useState, type ReactElement } from 'react';
import { ScrollView, StyleSheet, type ScrollViewProps, type ViewStyle } from 'react-native';
import { overScrollMode } from '@/base/helpers/screenSize';
import type { ContentComponent } from '../logic/components';

interface Props extends Pick<ScrollViewProps, 'onScroll'> {
  data: ContentComponent[];
  keyOf: (block: ContentComponent, index: number) => string;
  draw: (block: ContentComponent) => ReactElement;
  /** Scrolls away with the first block. */
  header: ReactElement;
  empty: ReactElement;
}

/** The number of blocks drawn at first, and added each time. */
const SOME = 3;
/** After this time the height of new blocks is known. */
const MEASURED_MS = 50;

/** Blocks are added several times while a page opens. `memo` keeps the others from being drawn again. */
const Block = memo(({ draw, block }: Pick<Props, 'draw'> & { block: ContentComponent }) => draw(block));

/**
 * The blocks of a page, drawn as the user scrolls towards them. They are never removed, since each would read its data
 * and be reported again on the way back. A page has only about a dozen.
 */
export function BlockList({ data, keyOf, draw, header, empty, onScroll }: Props) {
  const [count, setCount] = useState(SOME);
  const seen = useRef({ height: 0, whole: 0, offset: 0 });
  /** Draws more blocks until there are two screens of them below the visible part. */
  const goOn = (changed: Partial<typeof seen.current> = {}) => {
    const { height, whole, offset } = Object.assign(seen.current, changed);
    if (!height || whole - offset < 3 * height) setCount(drawn => Math.min(drawn + SOME, data.length));
  };
  // Empty blocks don't change the height, so `onContentSizeChange` isn't called for them.
  useEffect(() => {
    const timer = setTimeout(goOn, MEASURED_MS);
    return () => clearTimeout(timer);
  }, [count, data.length]);
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      {...overScrollMode}
      onLayout={({ nativeEvent }) => goOn({ height: nativeEvent.layout.height })}
      onContentSizeChange={(_, whole) => goOn({ whole })}
      onScroll={event => {
        goOn({ offset: event.nativeEvent.contentOffset.y });
        onScroll?.(event);
      }}
      scrollEventThrottle={16}
    >
      {header}
      {data.length
        ? data
            .slice(0, Math.max(count, SOME))
            .map((block, index) => <Block key={keyOf(block, index)} draw={draw} block={block} />)
        : empty}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // The search and a card may cover the ends of the page. In a browser this keeps the focused element out from under
  // them.
  page: { scrollPaddingTop: 130, scrollPaddingBottom: 130 } as ViewStyle,
  content: { flexGrow: 1 },
});
