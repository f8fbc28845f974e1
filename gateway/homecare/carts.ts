import { randomUUID } from 'node:crypto';
import { sentIn, type VisitorCall } from '../doors.ts';
import { notYours, refuse } from '../refusals.ts';
import { serviceOf } from './catalogue.ts';
import { placeIn, priceIn, zoneOf } from './places.ts';
import type { CareCart } from './records.ts';
import { entryIsGone, noSuchService } from './refusals.ts';

const noSuchCart = () => refuse(404, { en: 'There is no such cart.', ar: 'لا توجد سلة بهذا الرقم.' });

const ownerIn = ({ account, guestId, country }: VisitorCall) =>
  `${country} ${account ? account.id : `guest ${guestId}`}`;

/** A cart belongs to the account holder, whoever is to be visited. A guest has no id. */
function checkPerson({ account, header }: VisitorCall) {
  if (header('x-user-id') !== account?.patientId) throw notYours();
}

/** The person's own cart, if anything was ever put into it. */
export function ownCart(call: VisitorCall) {
  checkPerson(call);
  return Object.values(call.state.careCarts).find(({ owner }) => owner === ownerIn(call));
}

export function cartCalled(call: VisitorCall) {
  checkPerson(call);
  const cart = call.state.careCarts[call.path.id ?? ''];
  if (!cart || cart.owner !== ownerIn(call)) throw noSuchCart();
  return cart;
}

export function addTo(call: VisitorCall): CareCart {
  const service = serviceOf(sentIn<{ productId?: string }>(call).productId);
  if (!service) throw noSuchService();
  if (service.lacks)
    throw refuse(409, { en: 'This can’t be booked now.', ar: 'لا يمكن حجز هذه الخدمة حاليًا.' });
  const cart = ownCart(call) ?? { id: randomUUID(), owner: ownerIn(call), entries: [], lastEntryNo: 0 };
  call.state.careCarts[cart.id] = cart;
  cart.lastEntryNo += 1;
  cart.entries.push({ entryNo: cart.lastEntryNo, serviceId: service.id, quantity: 1 });
  return cart;
}

export function takeOut(cart: CareCart, entryNos: readonly number[]) {
  const isMeant = ({ entryNo }: CareCart['entries'][0]) => entryNos.includes(entryNo);
  if (entryNos.length && !cart.entries.some(isMeant)) throw entryIsGone();
  cart.entries = cart.entries.filter(entry => !isMeant(entry));
}

/** Joins a guest's cart with that of the person who has signed in on the same phone. */
export function joinGuestsCart(call: VisitorCall) {
  const own = ownCart(call);
  const guests = call.state.careCarts[call.path.id ?? ''];
  if (guests?.owner === ownerIn(call)) return guests;
  if (!guests?.owner.startsWith(`${call.country} guest`)) throw noSuchCart();
  const known = own?.entries.map(({ serviceId }) => serviceId) ?? [];
  guests.entries.unshift(...(own?.entries ?? []).map(entry => ({ ...entry, entryNo: 0 })));
  guests.entries = guests.entries.filter(
    ({ entryNo, serviceId }) => entryNo === 0 || !known.includes(serviceId),
  );
  guests.entries.forEach((entry, index) => (entry.entryNo = index + 1));
  guests.lastEntryNo = guests.entries.length;
  guests.owner = ownerIn(call);
  if (own) delete call.state.careCarts[own.id];
  return guests;
}

/**
 * The zone of a visit, on which the prices depend. Unless the request or the cart names one, it is that of the saved
 * address.
 */
function zoneFor({ state, account, country, query }: VisitorCall, cart?: CareCart) {
  const [told] = query.zone?.split(',') ?? [];
  if (cart && told) cart.zone = told;
  const saved = account && state.addresses[account.patientId]?.find(({ selected }) => selected);
  const [latitude, longitude] = (saved?.latLong ?? '').split(',');
  return cart?.zone ?? zoneOf(placeIn(country, latitude, longitude));
}

export function cartRecord(call: VisitorCall, cart?: CareCart) {
  const zone = zoneFor(call, cart);
  const items = (cart?.entries ?? []).map(({ entryNo, serviceId, quantity }) => {
    const service = serviceOf(serviceId)!;
    const { base, sale } = priceIn(service, zone)!;
    return {
      entryNo,
      productId: service.id,
      productName: call.say(service.name),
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
