import { loadTexts, type Room } from '@/base/texts/rooms';
import type { PurchaseAdapter } from './purchaseAdapter';

/** The module that handles payments for a kind of thing, and the texts that it needs. */
export interface PurchaseModule {
  texts: readonly Room[];
  row: () => Promise<PurchaseAdapter>;
}

let purchases: Record<string, PurchaseModule> = {};

/** Called at the start. The module of a kind is only loaded when there is a payment for it. */
export const registerPurchases = (known: Record<string, PurchaseModule>) => void (purchases = known);

/** Undefined for a kind that this version of the application doesn't know. */
export async function loadPurchaseAdapter(kind: string): Promise<PurchaseAdapter | undefined> {
  const entry = purchases[kind];
  if (!entry) return undefined;
  await loadTexts(entry.texts);
  return entry.row();
}
