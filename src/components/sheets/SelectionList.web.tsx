import { Fragment, useDeferredValue, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type HostInstance, type ScrollViewInstance } from 'react-native';
import { firstInSight, SelectionRow, type SelectionListProps } from './SelectionRow';
import { RadioGroup } from '../choices/RadioGroup';

/** More than a window shows. */
const FIRST = 20;

/**
 * The same for a browser, where the library's list puts its rows out of order for the keyboard and screen readers. Those
 * in sight are there at once, all others right behind them.
 */
export function SelectionList<Item>(list: SelectionListProps<Item>) {
  const { items, keyOf } = list;
  const isWhole = useDeferredValue(true, false);

  const [first] = useState(() => firstInSight(list));
  const scroller = useRef<ScrollViewInstance>(null);
  const start = useRef<HostInstance>(null);
  useLayoutEffect(() => {
    const [window, row] = [scroller.current?.getScrollableNode(), start.current] as unknown as HTMLElement[];
    if (window && row) window.scrollTop = row.offsetTop;
  }, [isWhole]);

  const from = isWhole ? 0 : Math.max(0, Math.min(first, items.length - FIRST));
  return (
    <RadioGroup style={[styles.shrinking, list.listStyle]}>
      <ScrollView ref={scroller} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        {items.slice(from, isWhole ? undefined : from + FIRST).map((item, at) => {
          const index = from + at;
          return (
            <Fragment key={keyOf?.(item, index) ?? index}>
              {index > 0 && <View style={list.separatorStyle} />}
              <View ref={index === first ? start : undefined}>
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
