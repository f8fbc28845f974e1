import { useSyncExternalStore } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';

/**
 * What somebody wants of a product, by its sku, as long as the shop hasn't answered. Every place that shows the product
 * shows it at once.
 */
function wantedOf<Value>() {
  let wanted: Readonly<Record<string, Value>> = {};
  const listeners = new Set<() => void>();
  function set(next: typeof wanted) {
    wanted = next;
    for (const listener of listeners) listener();
  }
  function subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }
  onSessionEnd(() => set({}));

  return {
    useOne: (sku: string) => useSyncExternalStore(subscribe, () => wanted[sku]),
    useAll: () => useSyncExternalStore(subscribe, () => wanted),
    /** One change of a product at a time: others do nothing. */
    async during<Result>(sku: string, value: Value, change: () => Promise<Result>) {
      if (sku in wanted) return undefined;
      set({ ...wanted, [sku]: value });
      try {
        return await change();
      } finally {
        const { [sku]: _, ...others } = wanted;
        set(others as typeof wanted);
      }
    },
  };
}

/** How many of it are to be in the cart. */
export const wantedQuantities = wantedOf<number>();
/** Whether it is to be kept for later. */
export const wantedMarks = wantedOf<boolean>();
