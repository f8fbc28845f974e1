import { cartTotal, type PharmacyCart } from '../data/pharmacyCart';

/** Reads a cart, and reads it again if the shop hasn't calculated the total yet. */
export async function readPricedCart(readCart: () => Promise<PharmacyCart>) {
  const cart = await readCart();
  return cart.total_quantity && cartTotal(cart) === undefined ? readCart() : cart;
}
