import { useState } from 'react';
import { useRestorableState } from '@/base/navigation/useRestorableState';

/** The selection among the products of an order. Those with the same key are selected together. */
export function useItemSelection<Item>(items: readonly Item[], keyOf: (item: Item, place: number) => string) {
  const [keys, setKeys] = useRestorableState<readonly string[]>('items', []);
  /** Somebody has tried to go on without a selection. */
  const [isFaulty, setIsFaulty] = useState(false);
  const isSelected = (item: Item, place: number) => keys.includes(keyOf(item, place));
  const selected = items.filter(isSelected);
  const areAll = selected.length === items.length;

  function change(next: readonly string[]) {
    setIsFaulty(false);
    setKeys(next);
  }
  return {
    items,
    selected,
    areAll,
    isFaulty,
    isSelected,
    refuse: () => setIsFaulty(true),
    toggleAll: () => change(areAll ? [] : items.map(keyOf)),
    toggle(item: Item, place: number) {
      const key = keyOf(item, place);
      change(keys.includes(key) ? keys.filter(other => other !== key) : [...keys, key]);
    },
  };
}

export type ItemSelection<Item> = ReturnType<typeof useItemSelection<Item>>;
