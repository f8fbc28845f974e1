import type { Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import { overScrollMode } from '@/base/helpers/screenSize';

interface Props<Item> extends Pick<FlatListProps<Item>, 'data' | 'keyExtractor' | 'renderItem' | 'testID'> {
  ref?: Ref<FlatList<Item>>;
  /** Whether the cards can be pressed. If not, the row itself is focusable, so that the arrow keys scroll it. */
  hasLinks: boolean;
}

/** A row of cards that scrolls sideways, from edge to edge of the screen. */
export const CardRow = <Item,>({ hasLinks, ...list }: Props<Item>) => (
  <FlatList
    horizontal
    showsHorizontalScrollIndicator={false}
    {...overScrollMode}
    tabIndex={hasLinks ? undefined : 0}
    contentContainerStyle={{ gap: 12, paddingHorizontal: 16 }}
    {...list}
  />
);
