import { useSyncExternalStore } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';

/**
 * Values that the user has changed, by the product's sku, until the shop has answered. All places on the screen that
 * show the product show the new value immediately.
 */
function definePendingValues<Value>() {
  let pendingValues: Readonly<Record<string, Value>> = {};
  const listeners = new Set<() => void>();
  function set(next: typeof pendingValues) {
    pendingValues = next;
    for (const listener of listeners) listener();
  }
  function subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }
  onSessionEnd(() => set({}));

  return {
    useValue: (sku: string) => useSyncExternalStore(subscribe, () => pendingValues[sku]),
    useAllValues: () => useSyncExternalStore(subscribe, () => pendingValues),
    /** Only one change of a product runs at a time. A second one does nothing. */
    async whilePending<Result>(sku: string, value: Value, change: () => Promise<Result>) {
      if (sku in pendingValues) return undefined;
      set({ ...pendingValues, [sku]: value });
      try {
        return await change();
      } finally {
        const { [sku]: _, ...others } = pendingValues;
        set(others as typeof pendingValues);
      }
    },
  };
}

/** The quantities in the cart. */
export const pendingQuantities = definePendingValues<number>();
/** Whether the products are saved for later. */
export const pendingSaves = definePendingValues<boolean>();
