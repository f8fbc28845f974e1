/*
 * Serves the cart for care at home and the times at which services can be booked. Cart routes look
 * up the cart, change it in place and answer through cartRecord. The routes for times don't read
 * the cart: they take service ids and a position from the query, group the services into visits
 * and ask for the dates of each visit's crew.
 */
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
import { getBody, type Service, type VisitorCall } from '../../routers.ts';

/** The available times for all services in one visit, or for each visit separately. */
function getTimes(call: VisitorCall) {
  const { latitude, longitude, services = '', sameSlot } = call.query;
  const location = toMarketLocation(call.country, latitude, longitude);
  const visits = visitsFor(findServices(services.split(',')), location);
  // Only the exact text 'false' asks for dates by visit; a missing sameSlot means one shared time.
  if (sameSlot === 'false') {
    const data = visits.map(({ crew, services: visitServices }) => ({
      services: visitServices,
      availableDates: datesFor(call, location, crew),
    }));
    return { response: { data } };
  }
  // A shared time exists only if visitsFor puts everything into exactly one visit. Two visits, or
  // none, give an empty list of dates.
  const [singleVisit, ...otherVisits] = visits;
  const availableDates = singleVisit && !otherVisits.length ? datesFor(call, location, singleVisit.crew) : [];
  return { response: { data: { availableDates } } };
}

/** The cart for care at home, for guests too, and the times when its services are available. */
export const careCart: Service = ({ visitors, patients }, endpoints) => {
  const cartUrl = endpoints.HOMECARE_CART_API;

  // Must come before the route for carts with an id, because its path also matches this URL.
  visitors.get(`${cartUrl}count`, call => ({ ...cartRecord(call, findOwnCart(call)), status: 200 }));
  visitors.get(`${cartUrl}:id`, call => cartRecord(call, getCart(call)));
  visitors.post(cartUrl, call => cartRecord(call, addToCart(call)));
  patients.put(`${cartUrl}:id/map-user`, call => cartRecord(call, mergeGuestCart(call)));
  visitors.put(`${cartUrl}:id`, call => {
    const cart = getCart(call);
    const { entryNo, quantity } = getBody<{ entryNo: unknown; quantity: unknown }>(call);
    const entry = cart.entries.find(candidate => candidate.entryNo === Number(entryNo));
    if (!entry) throw noSuchEntry();
    // The quantity becomes a whole number of at least 1: 3.7 gives 3, while 0, -2, a missing value
    // or plain words give 1.
    entry.quantity = Math.max(1, Math.trunc(Number(quantity)) || 1);
    return cartRecord(call, cart);
  });
  visitors.delete(`${cartUrl}:id`, call => {
    // No cart is passed to cartRecord afterwards, because this one no longer exists.
    delete call.state.careCarts[getCart(call).id];
    return cartRecord(call);
  });
  visitors.delete(`${cartUrl}:id/:entryNo`, call => {
    const cart = getCart(call);
    removeFromCart(cart, [Number(call.pathParams.entryNo)]);
    return cartRecord(call, cart);
  });
  visitors.post(`${cartUrl}:id/delete`, call => {
    const cart = getCart(call);
    // The body may be one entry number or a list: "3" becomes [3], and ["3", 4] becomes [3, 4].
    removeFromCart(cart, [call.body].flat().map(Number));
    return cartRecord(call, cart);
  });

  // Both URLs share one handler; the query's sameSlot, not the path, picks the form of the answer.
  visitors.get(endpoints.HOMECARE_SEARCH_API + endpoints.HOMECARE_SLOT_CART, getTimes);
  visitors.get(endpoints.HOMECARE_SEARCH_API + endpoints.HOMECARE_MAIN_SLOT_CART, getTimes);
};
