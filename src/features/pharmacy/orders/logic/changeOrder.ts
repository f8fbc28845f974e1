import { useRef } from 'react';

interface Change<Wanted> {
  send: (wanted: Wanted) => Promise<unknown>;
  /** Whether the order has changed so. Fails if nobody can say. */
  hasArrived: (wanted: Wanted) => Promise<boolean>;
}

/**
 * Sends changes of an order, each once. When that fails the answer may have got lost: the shop is asked whether the order
 * has changed. If it doesn't say that either, it is asked again before anything more is sent.
 */
export function useOrderChange<Wanted>({ send, hasArrived }: Change<Wanted>) {
  const unknown = useRef<Wanted>(undefined);

  /** Gives what has been changed: that of the press before, if it has arrived after all. */
  return async (wanted: Wanted) => {
    const before = unknown.current;
    if (before && (await hasArrived(before))) return before;
    unknown.current = undefined;
    try {
      await send(wanted);
    } catch (error) {
      const isThere = await hasArrived(wanted).catch(() => undefined);
      if (isThere === undefined) unknown.current = wanted;
      if (!isThere) throw error;
    }
    return wanted;
  };
}
