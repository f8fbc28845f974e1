import { loadTexts, type Room } from '@/base/texts/rooms';
import type { Purchase } from './purchase';

/** The module that handles payments for a kind of thing, and the texts that it needs. */
export interface PurchaseEntry {
  texts: readonly Room[];
  row: () => Promise<Purchase>;
}

let purchases: Record<string, PurchaseEntry> = {};

/** Called at the start. The module of a kind is only loaded when there is a payment for it. */
export const setPurchases = (known: Record<string, PurchaseEntry>) => void (purchases = known);

/** Undefined for a kind that this version of the application doesn't know. */
export async function purchaseOf(kind: string): Promise<Purchase | undefined> {
  const entry = purchases[kind];
  if (!entry) return undefined;
  await loadTexts(entry.texts);
  return entry.row();
}
