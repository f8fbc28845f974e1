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

/** At first, and each time that somebody comes near the last one. */
const SOME = 3;
/** By then it is known how high the last ones are. */
const MEASURED_MS = 50;

/** While the page opens, blocks join it several times. Those that are there aren't drawn anew for that. */
const Block = memo(({ draw, block }: Pick<Props, 'draw'> & { block: ContentComponent }) => draw(block));

/**
 * The blocks of a page, drawn as somebody comes near them. There are a dozen, so they stay: what has gone would read its
 * data anew, and be reported anew, whenever somebody scrolls back. A browser would also wait for the library's list.
 */
export function BlockList({ data, keyOf, draw, header, empty, onScroll }: Props) {
  const [count, setCount] = useState(SOME);
  const seen = useRef({ height: 0, whole: 0, offset: 0 });
  /** Two windows more than one sees are there before somebody gets to them. */
  const goOn = (changed: Partial<typeof seen.current> = {}) => {
    const { height, whole, offset } = Object.assign(seen.current, changed);
    if (!height || whole - offset < 3 * height) setCount(drawn => Math.min(drawn + SOME, data.length));
  };
  // Blocks that have nothing to show don't change the height.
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
  // A search and a card can lie over its ends. What gets the focus in a browser comes out from under them.
  page: { scrollPaddingTop: 130, scrollPaddingBottom: 130 } as ViewStyle,
  content: { flexGrow: 1 },
});
