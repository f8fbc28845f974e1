/** A checkout, or a page with the result of a payment, and the thing that it is about. */
export interface Place {
  kind: string;
  id: () => string | undefined;
  isCheckout?: boolean;
}
/** Since when somebody is there. */
export const places = new Map<Place, number>();

/** Says what somebody is busy with. Returns a function that ends this. */
export function standAt(place: Place) {
  places.set(place, Date.now());
  return () => void places.delete(place);
}

/** Whether something has been ordered on a checkout that is still open. */
export const hasOrdered = () => [...places.keys()].some(({ isCheckout, id }) => isCheckout && id());
