import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { BlockListProps } from './blockListProps';

/** At first, and each time that somebody comes near the last one. */
const SOME = 3;

/**
 * The same for a browser. A page has a dozen blocks, so those that were drawn stay: the library's list would be a tenth
 * of all that the home waits for.
 */
export function BlockList({ data, keyOf, draw, header, empty, onScroll }: BlockListProps) {
  const [count, setCount] = useState(SOME);
  const [height, setHeight] = useState(0);
  const drawn = data.slice(0, count);
  /** So much is there below the window before somebody gets there. */
  const goOn = (below: number) => {
    if (count < data.length && below < height) setCount(count + SOME);
  };
  return (
    <ScrollView
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, whole) => goOn(whole - height)}
      onScroll={event => {
        const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
        goOn(contentSize.height - contentOffset.y - layoutMeasurement.height);
        onScroll?.(event);
      }}
      scrollEventThrottle={16}
    >
      {header}
      {data.length
        ? drawn.map((block, index) => <Fragment key={keyOf(block, index)}>{draw(block)}</Fragment>)
        : empty}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
