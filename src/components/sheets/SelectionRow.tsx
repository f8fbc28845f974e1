import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Press } from '../buttons/Press';

export interface Row<Item> {
  item: Item;
  index: number;
  isSelected: boolean;
}

export interface SelectionListProps<Item> {
  items: readonly Item[];
  isSelected: (item: Item) => boolean;
  onSelect: (item: Item) => void;
  renderRow: (row: Row<Item>) => ReactNode;
  keyOf?: (item: Item, index: number) => string;
  separatorStyle?: StyleProp<ViewStyle>;
  listStyle?: StyleProp<ViewStyle>;
  /** The space below the last row. */
  footerHeight?: number;
  disabled?: boolean;
  /** Whether the list opens at its first row, not at the selected one. */
  startsAtTop?: boolean;
}

/** The index of the row at which a list opens: the one before the selected row, so that both are visible. */
export function getFirstVisibleIndex<Item>({ items, isSelected, startsAtTop }: SelectionListProps<Item>) {
  const selectedIndex = items.findIndex(isSelected);
  return startsAtTop || selectedIndex < 2 ? 0 : selectedIndex - 1;
}

interface Props<Item> {
  item: Item;
  index: number;
  list: SelectionListProps<Item>;
}

export function SelectionRow<Item>({ item, index, list }: Props<Item>) {
  const isSelected = list.isSelected(item);
  return (
    <Press
      accessibilityRole="radio"
      aria-checked={isSelected}
      disabled={list.disabled}
      onPress={() => list.onSelect(item)}
    >
      {list.renderRow({ item, index, isSelected })}
    </Press>
  );
}
