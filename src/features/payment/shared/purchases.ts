import { loadTexts, type TextBundle } from '@/base/texts/textBundles';
import type { PurchaseAdapter } from './purchaseAdapter';

/** Loads the adapter for a kind of order, and lists the texts that it needs. */
export interface PurchaseModule {
  texts: readonly TextBundle[];
  loadAdapter: () => Promise<PurchaseAdapter>;
}

let purchases: Record<string, PurchaseModule> = {};

/** Called at the start. The module of a kind is only loaded when there is a payment for it. */
export const registerPurchases = (modules: Record<string, PurchaseModule>) => void (purchases = modules);

/** Undefined for a kind that this version of the app doesn't know. */
export async function loadPurchaseAdapter(kind: string): Promise<PurchaseAdapter | undefined> {
  const entry = purchases[kind];
  if (!entry) return undefined;
  await loadTexts(entry.texts);
  return entry.loadAdapter();
}
