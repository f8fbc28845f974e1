import { sentIn, type Service, type VisitorCall } from '../../doors.ts';
import { addTo, cartCalled, cartRecord, joinGuestsCart, ownCart, takeOut } from '../../homecare/carts.ts';
import { servicesOf } from '../../homecare/catalogue.ts';
import { placeIn } from '../../homecare/places.ts';
import { entryIsGone } from '../../homecare/refusals.ts';
import { datesFor, visitsFor } from '../../homecare/slots.ts';

/** When all of these can be done in one visit, or by whom each is done and when. */
function times(call: VisitorCall) {
  const { latitude, longitude, services = '', sameSlot } = call.query;
  const place = placeIn(call.country, latitude, longitude);
  const visits = visitsFor(servicesOf(services.split(',')), place);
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
  visitors.get(`${address}count`, call => ({ ...cartRecord(call, ownCart(call)), status: 200 }));
  visitors.get(`${address}:id`, call => cartRecord(call, cartCalled(call)));
  visitors.post(address, call => cartRecord(call, addTo(call)));
  patients.put(`${address}:id/map-user`, call => cartRecord(call, joinGuestsCart(call)));
  visitors.put(`${address}:id`, call => {
    const cart = cartCalled(call);
    const { entryNo, quantity } = sentIn<{ entryNo: unknown; quantity: unknown }>(call);
    const entry = cart.entries.find(known => known.entryNo === Number(entryNo));
    if (!entry) throw entryIsGone();
    entry.quantity = Math.max(1, Math.trunc(Number(quantity)) || 1);
    return cartRecord(call, cart);
  });
  visitors.delete(`${address}:id`, call => {
    delete call.state.careCarts[cartCalled(call).id];
    return cartRecord(call);
  });
  visitors.delete(`${address}:id/:entryNo`, call => {
    const cart = cartCalled(call);
    takeOut(cart, [Number(call.path.entryNo)]);
    return cartRecord(call, cart);
  });
  visitors.post(`${address}:id/delete`, call => {
    const cart = cartCalled(call);
    takeOut(cart, [call.body].flat().map(Number));
    return cartRecord(call, cart);
  });

  visitors.get(at.HOMECARE_SEARCH_API + at.HOMECARE_SLOT_CART, times);
  visitors.get(at.HOMECARE_SEARCH_API + at.HOMECARE_MAIN_SLOT_CART, times);
};
