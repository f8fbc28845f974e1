import type { Appointment } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir.ts';
import { bookingsOf, patientOf, wasHeld } from '../bookings/bookings.ts';
import type { PatientCall, VisitorCall } from '../doors.ts';
import type { PlacedOrder } from '../records.ts';
import { lastingOrder, lastOrder } from '../bookings/medicines.ts';
import { prescribedAt } from '../bookings/prescribed.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import { ownerIn } from './carts.ts';
import { cents, sum } from './money.ts';
import { listPrice, priceOf } from './records.ts';
import { whereTo } from './whereTo.ts';

type SignedIn = VisitorCall & Pick<PatientCall, 'account'>;

/** What the patient pays: an insurance that has paid for the visit pays four fifths of its medicines, too. */
const shareOf = ({ extension }: Appointment) => (getExtension(extension, 'insuranceCovered') ? 0.2 : 1);

/**
 * Orders what the doctor of a visit has prescribed, to be paid at the door. Each visit has one such order, and its
 * address has to be one of the account's.
 */
export function orderMedicines(call: SignedIn, visit: Appointment, addressId?: string, placedAt = call.now) {
  const { state, account } = call;
  const erxId = `ERX${visit.id}`;
  const former = lastingOrder(call, visit);
  if (former) return former.id;
  const place = state.addresses[account.patientId]?.find(({ id }) => id === addressId);
  if (!place) return undefined;
  const wares = prescribedAt(call, visit).map(({ sku }) => wareCalled(sku)!);
  const bought = wares.map(ware => ({
    sku: ware.sku,
    quantity: 1,
    price: cents(priceOf(call, ware) * shareOf(visit)),
    listPrice: listPrice(call, ware),
    kind: 'RX' as const,
  }));
  const total = sum(bought.map(({ price }) => price));
  const order: PlacedOrder = {
    id: `${710_000 + state.placedOrders.length}`,
    cartId: '',
    owner: ownerIn(call),
    patientId: patientOf(visit),
    method: 'Standard',
    placedAt,
    country: call.country,
    ...whereTo(place),
    prescription: { amount: sum(wares.map(ware => priceOf(call, ware))), copay: total },
    lines: Object.fromEntries(bought.map(({ sku, quantity }) => [sku, quantity])),
    bought,
    charges: [],
    points: 0,
    total,
    paymentMode: 'COD',
    erxId,
    instructions: [],
  };
  state.placedOrders.push(order);
  return order.id;
}

/**
 * Orders the medicines of visits that are over, where the patient has asked for that before the visit. That is done once:
 * whoever needs more of them, or has called them off, orders them.
 */
export function orderWantedAhead(call: SignedIn) {
  for (const visit of bookingsOf(call)) {
    const { extension, end } = visit;
    if (!wasHeld(visit, call.now) || lastOrder(call, visit)) continue;
    if (getExtension(extension, 'rxPreOrderEnabled'))
      orderMedicines(call, visit, getExtension(extension, 'rxDeliveryAddressId'), Date.parse(end!));
  }
}
