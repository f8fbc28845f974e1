import { memo, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { ContentComponent } from '../logic/components';
import type { BlockListProps } from './blockListProps';

/** At first, and each time that somebody comes near the last one. */
const SOME = 3;
/** By then a browser has said how high the last ones are. */
const MEASURED_MS = 50;

/** While the page opens, blocks join it several times. Those that are there aren't drawn anew for that. */
const Block = memo(({ draw, block }: Pick<BlockListProps, 'draw'> & { block: ContentComponent }) =>
  draw(block),
);

/**
 * The same for a browser. A page has a dozen blocks, so those that were drawn stay: the library's list would be a tenth
 * of all that the home waits for.
 */
export function BlockList({ data, keyOf, draw, header, empty, onScroll }: BlockListProps) {
  const [count, setCount] = useState(SOME);
  const seen = useRef({ height: 0, whole: 0, offset: 0 });
  /** Two windows more than one sees are there before somebody gets to them. */
  const goOn = (changed: Partial<typeof seen.current> = {}) => {
    const { height, whole, offset } = Object.assign(seen.current, changed);
    if (whole - offset < 3 * height) setCount(drawn => Math.min(drawn + SOME, data.length));
  };
  // Blocks that have nothing to show don't change the height.
  useEffect(() => {
    const timer = setTimeout(goOn, MEASURED_MS);
    return () => clearTimeout(timer);
  }, [count, data.length]);
  return (
    <ScrollView
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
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

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
