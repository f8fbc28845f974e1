import { randomUUID } from 'node:crypto';
import type { VisitorCall } from '../doors.ts';
import type { Cart, PlacedOrder } from '../records.ts';
import { notYours, refuse, type Words } from '../refusals.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';
import { stateOf } from './orderState.ts';
import { stockOf } from './stock.ts';

/** How many of one product are sold at a time. */
const MOST = 10;

const unknownCart = () => refuse(404, { en: 'There is no such cart.', ar: 'لا توجد سلة بهذا الرقم.' });

/** Whose carts and orders these are: those of a person or of a guest's phone, in one market. */
export function ownerIn(call: VisitorCall) {
  const { account, guestId, country } = call;
  const told = call.header('x-user-qmxId');
  if (told && told !== account?.patientId) throw notYours();
  return `${country} ${account?.id ?? `guest ${guestId}`}`;
}

export const newCart = (call: VisitorCall, owner: string, lines: Cart['lines'] = {}, partOf?: string) => {
  const cart: Cart = { id: randomUUID(), owner, lines, partOf };
  call.state.carts[cart.id] = cart;
  return cart;
};

/** The cart as it is, only to be read: somebody without one gets an empty cart that isn't stored. */
export function cartNow(call: VisitorCall): Cart {
  const owner = ownerIn(call);
  const known = Object.values(call.state.carts).find(cart => cart.owner === owner && !cart.partOf);
  return known ?? { id: '', owner, lines: {} };
}

/** Everybody has one cart in a market. It begins when somebody first asks for it. */
export function cartOf(call: VisitorCall) {
  const cart = cartNow(call);
  return cart.id ? cart : newCart(call, cart.owner);
}

/** Gives a changed cart a new id when services answer in other forms: none of them promises that it stays the same. */
export function renumbered({ hasOtherForms, state }: VisitorCall, cart: Cart) {
  if (!hasOtherForms) return cart;
  delete state.carts[cart.id];
  cart.id = randomUUID();
  state.carts[cart.id] = cart;
  return cart;
}

/** The order that a cart has become, or is waiting to become. */
export const orderOfCart = (call: VisitorCall, cartId?: string): PlacedOrder | undefined => {
  const owner = ownerIn(call);
  return call.state.placedOrders.findLast(order => order.cartId === cartId && order.owner === owner);
};

/** The cart that an address names, which has to be one's own. One that was ordered is gone. */
export function cartCalled(call: VisitorCall, id?: string) {
  if (!id) return cartOf(call);
  const cart = Object.hasOwn(call.state.carts, id) ? call.state.carts[id] : undefined;
  if (cart?.owner !== ownerIn(call)) throw unknownCart();
  return cart;
}

/** Likewise, only to be read: in place of a cart that was ordered it gives the next one. */
export const cartToShow = (call: VisitorCall, id?: string) =>
  orderOfCart(call, id) && !Object.hasOwn(call.state.carts, id!) ? cartOf(call) : cartCalled(call, id);

export const mostOf = (call: VisitorCall, ware: Ware, cartId: string) =>
  Math.min(MOST, stockOf(call, ware, cartId));

/** Why the cart takes nothing of what is to be added. */
export function refusalOf(lines: { sku: string }[]): { code: string; words: Words } | undefined {
  const wanted = lines.map(({ sku }) => wareCalled(sku));
  if (wanted.some(ware => ware?.trial === 'refused'))
    return {
      code: '10001',
      words: { en: 'This product is sold in our pharmacies only.', ar: 'يُباع هذا المنتج في صيدلياتنا فقط.' },
    };
  if (wanted.some(ware => ware?.powers))
    return { code: '10002', words: { en: 'Please choose a power first.', ar: 'يرجى اختيار القوة أولًا.' } };
}

/** Adds what can be had, and names the rest. */
export function add(call: VisitorCall, cart: Cart, lines: { sku: string; quantity: number }[]) {
  return lines.flatMap(({ sku, quantity }) => {
    const ware = wareCalled(sku);
    const wanted = (cart.lines[sku] ?? 0) + quantity;
    const isSold = ware && !ware.trial && !ware.powers && Number.isInteger(quantity) && quantity > 0;
    if (!isSold || wanted > mostOf(call, ware, cart.id)) return [sku];
    cart.lines[sku] = wanted;
    return [];
  });
}

/** Adds as many as there are, and names those of which there are too few. */
export function addAll(call: VisitorCall, cart: Cart, lines: Cart['lines']) {
  return Object.entries(lines).flatMap(([sku, quantity]) => {
    const ware = wareCalled(sku);
    const wanted = (cart.lines[sku] ?? 0) + quantity;
    const most = ware ? mostOf(call, ware, cart.id) : 0;
    if (most > 0) cart.lines[sku] = Math.min(wanted, most);
    return wanted > most ? [sku] : [];
  });
}

/** Once an order stands, its products have left the cart. What was added meanwhile is in the next one. */
export function emptyCart(state: VisitorCall['state'], { cartId, lines }: PlacedOrder) {
  const cart = state.carts[cartId];
  if (!cart) return;
  delete state.carts[cartId];
  const from = cart.partOf ? state.carts[cart.partOf] : cart;
  if (!from) return;
  const left = Object.entries(from.lines)
    .map(([sku, quantity]) => [sku, quantity - (lines[sku] ?? 0)] as const)
    .filter(([, quantity]) => quantity > 0);
  from.lines = Object.fromEntries(left);
  if (from !== cart || !left.length) return;
  const id = randomUUID();
  state.carts[id] = { id, owner: cart.owner, lines: from.lines };
}

/** Whether a cart's order is only waiting for its money. */
export const isWaiting = (call: VisitorCall, order?: PlacedOrder) =>
  !!order && stateOf(call.state, order, call.now) === 'PENDING';
