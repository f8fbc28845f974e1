import { useRef } from 'react';

interface Options<Change> {
  send: (change: Change) => Promise<unknown>;
  /** Whether the order contains this change. Rejects if the shop doesn't answer. */
  isApplied: (change: Change) => Promise<boolean>;
}

/**
 * Returns a function that changes an order, and sends each change only once. If the request fails, the answer may have
 * been lost, so the app asks the shop whether the order has changed. If the shop doesn't answer this either, the app
 * asks again before it sends the next change.
 */
export function useOrderChange<Change>({ send, isApplied }: Options<Change>) {
  const unconfirmedChange = useRef<Change>(undefined);

  /** Returns the applied change. This is the one of the previous press, if the shop has applied it after all. */
  return async (change: Change) => {
    const previousChange = unconfirmedChange.current;
    if (previousChange && (await isApplied(previousChange))) return previousChange;
    unconfirmedChange.current = undefined;
    try {
      await send(change);
    } catch (error) {
      const wasApplied = await isApplied(change).catch(() => undefined);
      if (wasApplied === undefined) unconfirmedChange.current = change;
      if (!wasApplied) throw error;
    }
    return change;
  };
}
