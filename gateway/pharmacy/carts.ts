import { randomUUID } from 'node:crypto';
import type { Cart, PlacedOrder } from '../records.ts';
import { notYours, refuse, type LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { getProductBySku } from '../seed/pharmacy/catalogue.ts';
import type { Product } from '../seed/pharmacy/product.ts';
import { stateOf } from './orderState.ts';
import { getStock } from './stock.ts';

/** The highest quantity of one product in a cart. */
const MAX_QUANTITY = 10;

const noSuchCart = () => refuse(404, { en: 'There is no such cart.', ar: 'لا توجد سلة بهذا الرقم.' });

/** The owner of carts and orders: an account or a guest's phone, in one market. */
export function getCartOwner(call: VisitorCall) {
  const { account, guestId, country } = call;
  const sentUserId = call.header('x-user-qmxId');
  if (sentUserId && sentUserId !== account?.patientId) throw notYours();
  return `${country} ${account?.id ?? `guest ${guestId}`}`;
}

export const createCart = (call: VisitorCall, owner: string, lines: Cart['lines'] = {}, partOf?: string) => {
  const cart: Cart = { id: randomUUID(), owner, lines, partOf };
  call.state.carts[cart.id] = cart;
  return cart;
};

/** The cart, without creating one: a person without a cart gets an empty one that isn't stored. */
export function readCart(call: VisitorCall): Cart {
  const owner = getCartOwner(call);
  const existing = Object.values(call.state.carts).find(cart => cart.owner === owner && !cart.partOf);
  return existing ?? { id: '', owner, lines: {} };
}

/** Everybody has one cart in each market. It is created with the first request for it. */
export function getOrCreateCart(call: VisitorCall) {
  const cart = readCart(call);
  return cart.id ? cart : createCart(call, cart.owner);
}

/** Gives a changed cart a new id if `usesAlternativeFormats` is on: no service promises that the id stays the same. */
export function withNewId({ usesAlternativeFormats, state }: VisitorCall, cart: Cart) {
  if (!usesAlternativeFormats) return cart;
  delete state.carts[cart.id];
  cart.id = randomUUID();
  state.carts[cart.id] = cart;
  return cart;
}

/** The order that was placed from a cart, even if it isn't paid yet. */
export const findOrderOfCart = (call: VisitorCall, cartId?: string): PlacedOrder | undefined => {
  const owner = getCartOwner(call);
  return call.state.placedOrders.findLast(order => order.cartId === cartId && order.owner === owner);
};

/** The cart with this id, which has to be the person's own. A cart that was ordered doesn't exist any more. */
export function getCart(call: VisitorCall, id?: string) {
  if (!id) return getOrCreateCart(call);
  const cart = Object.hasOwn(call.state.carts, id) ? call.state.carts[id] : undefined;
  if (cart?.owner !== getCartOwner(call)) throw noSuchCart();
  return cart;
}

/** The same for reading: if the cart was ordered, this returns the next one. */
export const getCurrentCart = (call: VisitorCall, id?: string) =>
  findOrderOfCart(call, id) && !Object.hasOwn(call.state.carts, id!)
    ? getOrCreateCart(call)
    : getCart(call, id);

export const getMaxQuantity = (call: VisitorCall, product: Product, cartId: string) =>
  Math.min(MAX_QUANTITY, getStock(call, product, cartId));

/** Why none of these products can be added to a cart. */
export function getRefusal(lines: { sku: string }[]): { code: string; text: LocalizedText } | undefined {
  const requestedProducts = lines.map(({ sku }) => getProductBySku(sku));
  if (requestedProducts.some(product => product?.cartFault === 'refused'))
    return {
      code: '10001',
      text: { en: 'This product is sold in our pharmacies only.', ar: 'يُباع هذا المنتج في صيدلياتنا فقط.' },
    };
  if (requestedProducts.some(product => product?.powers))
    return { code: '10002', text: { en: 'Please choose a power first.', ar: 'يرجى اختيار القوة أولًا.' } };
}

/** Adds each line whose whole quantity is available. Returns the skus of the others. */
export function addToCart(call: VisitorCall, cart: Cart, lines: { sku: string; quantity: number }[]) {
  return lines.flatMap(({ sku, quantity }) => {
    const product = getProductBySku(sku);
    const newQuantity = (cart.lines[sku] ?? 0) + quantity;
    const isSold =
      product && !product.cartFault && !product.powers && Number.isInteger(quantity) && quantity > 0;
    if (!isSold || newQuantity > getMaxQuantity(call, product, cart.id)) return [sku];
    cart.lines[sku] = newQuantity;
    return [];
  });
}

/** Adds as many of each product as are available. Returns the skus of the products that aren't available in full. */
export function addAvailable(call: VisitorCall, cart: Cart, lines: Cart['lines']) {
  return Object.entries(lines).flatMap(([sku, quantity]) => {
    const product = getProductBySku(sku);
    const newQuantity = (cart.lines[sku] ?? 0) + quantity;
    const maxQuantity = product ? getMaxQuantity(call, product, cart.id) : 0;
    if (maxQuantity > 0) cart.lines[sku] = Math.min(newQuantity, maxQuantity);
    return newQuantity > maxQuantity ? [sku] : [];
  });
}

/** Removes the products of a placed order from the cart. Products that were added later go into a new cart. */
export function emptyCart(state: VisitorCall['state'], { cartId, lines }: PlacedOrder) {
  const cart = state.carts[cartId];
  if (!cart) return;
  delete state.carts[cartId];
  const sourceCart = cart.partOf ? state.carts[cart.partOf] : cart;
  if (!sourceCart) return;
  const remainingLines = Object.entries(sourceCart.lines)
    .map(([sku, quantity]) => [sku, quantity - (lines[sku] ?? 0)] as const)
    .filter(([, quantity]) => quantity > 0);
  sourceCart.lines = Object.fromEntries(remainingLines);
  if (sourceCart !== cart || !remainingLines.length) return;
  const id = randomUUID();
  state.carts[id] = { id, owner: cart.owner, lines: sourceCart.lines };
}

/** Whether a cart's order only waits for its payment. */
export const isPaymentPending = (call: VisitorCall, order?: PlacedOrder) =>
  !!order && stateOf(call.state, order, call.now) === 'PENDING';
