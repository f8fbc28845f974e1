import { loadTexts, type Room } from '@/base/texts/rooms';
import type { Purchase } from './purchase';

/** Who serves the payments of a kind of thing, and the words that it needs to say how they end. */
export interface PurchaseEntry {
  texts: readonly Room[];
  row: () => Promise<Purchase>;
}

let purchases: Record<string, PurchaseEntry> = {};

/** Called at the start. A kind's code is loaded when there is a payment of it. */
export const setPurchases = (known: Record<string, PurchaseEntry>) => void (purchases = known);

/** Nothing for a kind that this version of the application doesn't know. */
export async function purchaseOf(kind: string): Promise<Purchase | undefined> {
  const entry = purchases[kind];
  if (!entry) return undefined;
  await loadTexts(entry.texts);
  return entry.row();
}
