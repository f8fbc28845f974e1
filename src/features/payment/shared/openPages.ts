/** A checkout, or a page with the result of a payment, and the thing that it is about. */
export interface OpenPage {
  kind: string;
  id: () => string | undefined;
  isCheckout?: boolean;
}
/** Since when somebody is there. */
export const openPages = new Map<OpenPage, number>();

/** Says what somebody is busy with. Returns a function that ends this. */
export function registerOpenPage(place: OpenPage) {
  openPages.set(place, Date.now());
  return () => void openPages.delete(place);
}

/** Whether something has been ordered on a checkout that is still open. */
export const hasOpenOrder = () => [...openPages.keys()].some(({ isCheckout, id }) => isCheckout && id());
