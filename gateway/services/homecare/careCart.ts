import { getBody, type Service, type VisitorCall } from '../../routers.ts';
import {
  addToCart,
  getCart,
  cartRecord,
  mergeGuestCart,
  findOwnCart,
  removeFromCart,
} from '../../homecare/carts.ts';
import { findServices } from '../../homecare/catalogue.ts';
import { toMarketLocation } from '../../homecare/places.ts';
import { noSuchEntry } from '../../homecare/refusals.ts';
import { datesFor, visitsFor } from '../../homecare/slots.ts';

/** When all of these can be done in one visit, or by whom each is done and when. */
function times(call: VisitorCall) {
  const { latitude, longitude, services = '', sameSlot } = call.query;
  const place = toMarketLocation(call.country, latitude, longitude);
  const visits = visitsFor(findServices(services.split(',')), place);
  if (sameSlot === 'false') {
    const data = visits.map(({ crew, services: inner }) => ({
      services: inner,
      availableDates: datesFor(call, place, crew),
    }));
    return { response: { data } };
  }
  const [only, ...others] = visits;
  const availableDates = only && !others.length ? datesFor(call, place, only.crew) : [];
  return { response: { data: { availableDates } } };
}

/** What somebody wants to have done at home, guests too, and when that can be. */
export const careCart: Service = ({ visitors, patients }, at) => {
  const address = at.HOMECARE_CART_API;

  // Before the carts with an id, whose address it shares.
  visitors.get(`${address}count`, call => ({ ...cartRecord(call, findOwnCart(call)), status: 200 }));
  visitors.get(`${address}:id`, call => cartRecord(call, getCart(call)));
  visitors.post(address, call => cartRecord(call, addToCart(call)));
  patients.put(`${address}:id/map-user`, call => cartRecord(call, mergeGuestCart(call)));
  visitors.put(`${address}:id`, call => {
    const cart = getCart(call);
    const { entryNo, quantity } = getBody<{ entryNo: unknown; quantity: unknown }>(call);
    const entry = cart.entries.find(known => known.entryNo === Number(entryNo));
    if (!entry) throw noSuchEntry();
    entry.quantity = Math.max(1, Math.trunc(Number(quantity)) || 1);
    return cartRecord(call, cart);
  });
  visitors.delete(`${address}:id`, call => {
    delete call.state.careCarts[getCart(call).id];
    return cartRecord(call);
  });
  visitors.delete(`${address}:id/:entryNo`, call => {
    const cart = getCart(call);
    removeFromCart(cart, [Number(call.pathParams.entryNo)]);
    return cartRecord(call, cart);
  });
  visitors.post(`${address}:id/delete`, call => {
    const cart = getCart(call);
    removeFromCart(cart, [call.body].flat().map(Number));
    return cartRecord(call, cart);
  });

  visitors.get(at.HOMECARE_SEARCH_API + at.HOMECARE_SLOT_CART, times);
  visitors.get(at.HOMECARE_SEARCH_API + at.HOMECARE_MAIN_SLOT_CART, times);
};
