/*
 * Carts of services at home are kept in the gateway's state, one for each owner, who is an account
 * or a guest in one market. A cart is created by the first addToCart, and a guest's cart can be
 * taken over by an account after sign-in. Prices aren't stored: cartRecord works them out for the
 * zone whenever the cart is shown.
 */
import { randomUUID } from 'node:crypto';
import { notYours, refuse } from '../refusals.ts';
import { getBody, type VisitorCall } from '../routers.ts';
import { findService } from './catalogue.ts';
import { toMarketLocation, priceInZone, zoneOf } from './places.ts';
import type { CareCart } from './records.ts';
import { noSuchEntry, noSuchService } from './refusals.ts';

const noSuchCart = () => refuse(404, { en: 'There is no such cart.', ar: 'لا توجد سلة بهذا الرقم.' });

/**
 * The country is part of the owner, so the same account has separate carts in the two markets.
 * mergeGuestCart recognizes guests by the word after the country.
 */
const ownerOf = ({ account, guestId, country }: VisitorCall) =>
  `${country} ${account ? account.id : `guest ${guestId}`}`;

/** A cart belongs to the account holder, for whichever patient the visit is. A guest has no user id. */
function checkUserId({ account, header }: VisitorCall) {
  // For a guest the account's side is undefined, so a request that does send a user id is refused.
  if (header('x-user-id') !== account?.patientId) throw notYours();
}

/** The account's or the guest's own cart. It exists only after something was added to it. */
export function findOwnCart(call: VisitorCall) {
  checkUserId(call);
  return Object.values(call.state.careCarts).find(({ owner }) => owner === ownerOf(call));
}

export function getCart(call: VisitorCall) {
  checkUserId(call);
  const cart = call.state.careCarts[call.pathParams.id ?? ''];
  // A cart of somebody else gets the same answer as one that doesn't exist.
  if (!cart || cart.owner !== ownerOf(call)) throw noSuchCart();
  return cart;
}

export function addToCart(call: VisitorCall): CareCart {
  const service = findService(getBody<{ productId?: string }>(call).productId);
  if (!service) throw noSuchService();
  // This also keeps services without a price out of carts, on which cartRecord relies when it
  // reads the price.
  if (service.lacks)
    throw refuse(409, { en: 'This can’t be booked now.', ar: 'لا يمكن حجز هذه الخدمة حاليًا.' });
  const cart = findOwnCart(call) ?? { id: randomUUID(), owner: ownerOf(call), entries: [], lastEntryNo: 0 };
  call.state.careCarts[cart.id] = cart;
  // The number only goes up, so a removed entry's number isn't given out again: after entries 1 to
  // 3, with 3 removed, the next is 4. Adding the same service twice makes two entries.
  cart.lastEntryNo += 1;
  cart.entries.push({ entryNo: cart.lastEntryNo, serviceId: service.id, quantity: 1 });
  return cart;
}

export function removeFromCart(cart: CareCart, entryNos: readonly number[]) {
  const isSelected = ({ entryNo }: CareCart['entries'][0]) => entryNos.includes(entryNo);
  // Numbers that are gone are ignored as long as at least one is found. An empty list removes
  // nothing and isn't an error.
  if (entryNos.length && !cart.entries.some(isSelected)) throw noSuchEntry();
  cart.entries = cart.entries.filter(entry => !isSelected(entry));
}

/** Merges a guest's cart with that of the account to which the guest has signed in on the same phone. */
export function mergeGuestCart(call: VisitorCall) {
  const ownCart = findOwnCart(call);
  const guestCart = call.state.careCarts[call.pathParams.id ?? ''];
  // If the request is repeated after a merge, the cart already belongs to the account and is
  // returned unchanged.
  if (guestCart?.owner === ownerOf(call)) return guestCart;
  if (!guestCart?.owner.startsWith(`${call.country} guest`)) throw noSuchCart();
  const ownServiceIds = ownCart?.entries.map(({ serviceId }) => serviceId) ?? [];
  // Entry number 0 marks the account's own entries until the renumbering below. If the account has
  // A and the guest has A and B, the list becomes A, A, B; the filter drops the guest's A, and the
  // rest get the numbers 1 and 2.
  guestCart.entries.unshift(...(ownCart?.entries ?? []).map(entry => ({ ...entry, entryNo: 0 })));
  guestCart.entries = guestCart.entries.filter(
    ({ entryNo, serviceId }) => entryNo === 0 || !ownServiceIds.includes(serviceId),
  );
  guestCart.entries.forEach((entry, index) => (entry.entryNo = index + 1));
  guestCart.lastEntryNo = guestCart.entries.length;
  guestCart.owner = ownerOf(call);
  // The merged cart keeps the guest's cart id. The account's former cart must go, or findOwnCart
  // could return that one instead.
  if (ownCart) delete call.state.careCarts[ownCart.id];
  return guestCart;
}

/** The zone of the visit, which determines the prices: from the request, else from the cart, else of the saved address. */
function zoneFor({ state, account, country, query }: VisitorCall, cart?: CareCart) {
  const [requestedZone] = query.zone?.split(',') ?? [];
  // The zone is remembered in the cart, so later requests without a zone show the same prices.
  if (cart && requestedZone) cart.zone = requestedZone;
  const selectedAddress = account && state.addresses[account.patientId]?.find(({ selected }) => selected);
  const [latitude, longitude] = (selectedAddress?.latLong ?? '').split(',');
  return cart?.zone ?? zoneOf(toMarketLocation(country, latitude, longitude));
}

export function cartRecord(call: VisitorCall, cart?: CareCart) {
  const zone = zoneFor(call, cart);
  const items = (cart?.entries ?? []).map(({ entryNo, serviceId, quantity }) => {
    const service = findService(serviceId)!;
    // A surcharge raises both prices, so the discount stays the same: 200 reduced to 150 becomes
    // 210 and 160 with a surcharge of 10, still 50 less.
    const { base, sale } = priceInZone(service, zone)!;
    return {
      entryNo,
      productId: service.id,
      productName: call.translate(service.name),
      quantity,
      price: { base, sale, discount: base - sale },
      totalAmount: sale * quantity,
    };
  });
  return {
    cartId: cart?.id,
    count: items.length,
    items,
    currency: call.country === 'SA' ? 'SAR' : 'AED',
    totalAmount: items.reduce((sum, { totalAmount }) => sum + totalAmount, 0),
  };
}
