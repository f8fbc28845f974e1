/*
 * Answers a merge request with an empty cart whose id contains the patient's.
 */
import type { Service } from '../doors.ts';

/** The pharmacy's cart. */
export const cart: Service = ({ patients }, at) => {
  patients.put(at.BASE_URL + at.MERGE_CART_DETAILS, ({ account }) => ({
    status: 200,
    body: { cart_id: `cart-${account.patientId}`, total_quantity: 0 },
  }));
};
