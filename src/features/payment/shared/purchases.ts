import type { Purchase } from './purchase';

type AnyPurchase = Purchase<any, any>;
type Purchases = Record<string, () => Promise<AnyPurchase>>;

let purchases: Purchases = {};

/** Called at the start: who serves the payments of a kind. Its code is loaded when there is one. */
export const setPurchases = (known: Purchases) => void (purchases = known);

export const kindsOfPurchases = () => Object.keys(purchases);

/** Nothing for a kind that this version of the application doesn't know. */
export const purchaseOf = (kind: string): Promise<AnyPurchase | undefined> =>
  Promise.resolve(purchases[kind]?.());
