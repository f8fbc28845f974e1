import { Fragment, useDeferredValue, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type HostInstance, type ScrollViewInstance } from 'react-native';
import { RadioGroup } from '../choices/RadioGroup';
import { getFirstVisibleIndex, SelectionRow, type SelectionListProps } from './SelectionRow';

/** More rows than fit in a window. */
const INITIAL_ROWS = 20;

/**
 * The list for browsers: the library's list inserts its rows in the wrong order for the keyboard and screen readers. The
 * visible rows are rendered first, and all others right after them.
 */
export function SelectionList<Item>(list: SelectionListProps<Item>) {
  const { items, keyOf } = list;
  const hasAllRows = useDeferredValue(true, false);

  const [firstVisibleIndex] = useState(() => getFirstVisibleIndex(list));
  const scrollView = useRef<ScrollViewInstance>(null);
  const firstVisibleRow = useRef<HostInstance>(null);
  useLayoutEffect(() => {
    const [scrollElement, row] = [
      scrollView.current?.getScrollableNode(),
      firstVisibleRow.current,
    ] as unknown as HTMLElement[];
    if (scrollElement && row) scrollElement.scrollTop = row.offsetTop;
  }, [hasAllRows]);

  const startIndex = hasAllRows ? 0 : Math.max(0, Math.min(firstVisibleIndex, items.length - INITIAL_ROWS));
  return (
    <RadioGroup style={[styles.shrinking, list.listStyle]}>
      <ScrollView ref={scrollView} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        {items.slice(startIndex, hasAllRows ? undefined : startIndex + INITIAL_ROWS).map((item, offset) => {
          const index = startIndex + offset;
          return (
            <Fragment key={keyOf?.(item, index) ?? index}>
              {index > 0 && <View style={list.separatorStyle} />}
              <View ref={index === firstVisibleIndex ? firstVisibleRow : undefined}>
                <SelectionRow item={item} index={index} list={list} />
              </View>
            </Fragment>
          );
        })}
        <View style={{ height: list.footerHeight }} />
      </ScrollView>
    </RadioGroup>
  );
}

const styles = StyleSheet.create({ shrinking: { flexShrink: 1 } });
