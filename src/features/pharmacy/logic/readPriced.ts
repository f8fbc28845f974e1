import { cartTotal, type PharmacyCart } from '../data/pharmacyCart';

/** Reads a cart, and once more if the shop hasn't worked out yet what all of it costs. */
export async function readPriced(read: () => Promise<PharmacyCart>) {
  const cart = await read();
  return cart.total_quantity && cartTotal(cart) === undefined ? read() : cart;
}
