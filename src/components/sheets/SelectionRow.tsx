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
  /** The space after the last row. */
  footerHeight?: number;
  disabled?: boolean;
  /** The list opens at its first row instead of the chosen one. */
  startsAtTop?: boolean;
}

/** The row at which a list opens: the chosen one and the one before it are in sight, however far down they are. */
export function firstInSight<Item>({ items, isSelected, startsAtTop }: SelectionListProps<Item>) {
  const selected = items.findIndex(isSelected);
  return startsAtTop || selected < 2 ? 0 : selected - 1;
}

interface Props<Item> {
  item: Item;
  index: number;
  list: SelectionListProps<Item>;
}

/** What can be chosen. */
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
