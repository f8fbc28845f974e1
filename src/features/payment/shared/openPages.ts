/** A checkout, or the screen with the result of a payment, and the order that it is about. */
export interface OpenPage {
  kind: string;
  id: () => string | undefined;
  isCheckout?: boolean;
}
/** The pages on which the buyer is, with the time when each was opened. */
export const openPages = new Map<OpenPage, number>();

/** Registers a page on which the buyer is. Returns a function that removes it. */
export function registerOpenPage(page: OpenPage) {
  openPages.set(page, Date.now());
  return () => void openPages.delete(page);
}

/** Whether an order was placed on a checkout that is still open. */
export const hasOpenOrder = () => [...openPages.keys()].some(({ isCheckout, id }) => isCheckout && id());
