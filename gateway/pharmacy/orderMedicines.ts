import type { Appointment } from 'fhir/r4';
import { patientOf } from '../bookings/bookings.ts';
import type { PatientCall } from '../doors.ts';
import type { PlacedOrder } from '../records.ts';
import { medicines } from '../seed/medicines.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import { ownerIn } from './carts.ts';
import { sum } from './money.ts';
import { listPrice, priceOf, titleOf } from './records.ts';

/** What the doctor of a visit has prescribed, as an order that is paid at the door. Each visit has one. */
export function orderMedicines(call: PatientCall, visit: Appointment, addressId?: string) {
  const { state, account, now } = call;
  const erxId = `ERX${visit.id}`;
  const former = state.placedOrders.find(order => order.erxId === erxId);
  if (former) return former.id;
  const places = state.addresses[account.patientId] ?? [];
  const place = places.find(({ id }) => id === addressId) ?? places[0];
  const address = [place?.flatNumber, place?.buildingName, place?.formattedAddress]
    .filter(Boolean)
    .join(', ');
  const wares = medicines.map(({ sku }) => wareCalled(sku)!);
  const bought = wares.map(ware => ({
    sku: ware.sku,
    quantity: 1,
    price: priceOf(call, ware),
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
    placedAt: now,
    items: wares.map(titleOf),
    address: { en: address, ar: address },
    prescription: { amount: total, copay: total },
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
