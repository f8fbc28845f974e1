import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';

/** The selected products of an order. Products with the same key are selected together. */
export function useItemSelection<Item>(
  items: readonly Item[],
  getKey: (item: Item, index: number) => string,
) {
  const [keys, setKeys] = useRestorableState<readonly string[]>('items', []);
  /** The user has tried to continue without a selection. */
  const [isSelectionMissing, setIsSelectionMissing] = useState(false);
  const isSelected = (item: Item, index: number) => keys.includes(getKey(item, index));
  const selected = items.filter(isSelected);
  const isAllSelected = selected.length === items.length;

  function change(next: readonly string[]) {
    setIsSelectionMissing(false);
    setKeys(next);
  }
  return {
    items,
    selected,
    isAllSelected,
    isSelectionMissing,
    isSelected,
    showMissingSelection: () => setIsSelectionMissing(true),
    toggleAll: () => change(isAllSelected ? [] : items.map(getKey)),
    toggle(item: Item, index: number) {
      const key = getKey(item, index);
      change(keys.includes(key) ? keys.filter(other => other !== key) : [...keys, key]);
    },
  };
}

export type ItemSelection<Item> = ReturnType<typeof useItemSelection<Item>>;
