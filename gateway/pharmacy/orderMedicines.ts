import type { Appointment } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir.ts';
import { bookingsOf, patientOf, hasTakenPlace } from '../bookings/bookings.ts';
import { findCurrentOrder, findLastOrder } from '../bookings/medicines.ts';
import { getPrescribedMedicines } from '../bookings/prescribedMedicines.ts';
import type { PlacedOrder } from '../records.ts';
import type { PatientCall, VisitorCall } from '../routers.ts';
import { getProductBySku } from '../seed/pharmacy/catalogue.ts';
import { getCartOwner } from './carts.ts';
import { getDeliveryAddress } from './getDeliveryAddress.ts';
import { roundToCents, sum } from './money.ts';
import { listPrice, priceOf } from './records.ts';

type AccountCall = VisitorCall & Pick<PatientCall, 'account'>;

/** The patient's share: an insurance that has paid for the visit also pays four fifths of its medicines. */
const patientShareOf = ({ extension }: Appointment) =>
  getExtension(extension, 'insuranceCovered') ? 0.2 : 1;

/**
 * Orders the medicines that were prescribed at a visit, to be paid on delivery. Each visit has only one such order, and the
 * address has to be one of the account's.
 */
export function orderMedicines(
  call: AccountCall,
  visit: Appointment,
  addressId?: string,
  placedAt = call.now,
) {
  const { state, account } = call;
  const erxId = `ERX${visit.id}`;
  const currentOrder = findCurrentOrder(call, visit);
  if (currentOrder) return currentOrder.id;
  const address = state.addresses[account.patientId]?.find(({ id }) => id === addressId);
  if (!address) return undefined;
  const products = getPrescribedMedicines(call, visit).map(({ sku }) => getProductBySku(sku)!);
  const bought = products.map(product => ({
    sku: product.sku,
    quantity: 1,
    price: roundToCents(priceOf(call, product) * patientShareOf(visit)),
    listPrice: listPrice(call, product),
    kind: 'RX' as const,
  }));
  const total = sum(bought.map(({ price }) => price));
  const order: PlacedOrder = {
    id: `${710_000 + state.placedOrders.length}`,
    cartId: '',
    owner: getCartOwner(call),
    patientId: patientOf(visit),
    method: 'Standard',
    placedAt,
    country: call.country,
    ...getDeliveryAddress(address),
    prescription: { amount: sum(products.map(product => priceOf(call, product))), copay: total },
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
 * Orders the medicines of past visits if the patient asked for this before the visit. This happens once: to get more of
 * them, or to order again after a cancellation, the patient places an order.
 */
export function placePreorders(call: AccountCall) {
  for (const visit of bookingsOf(call)) {
    const { extension, end } = visit;
    if (!hasTakenPlace(visit, call.now) || findLastOrder(call, visit)) continue;
    if (getExtension(extension, 'rxPreOrderEnabled'))
      orderMedicines(call, visit, getExtension(extension, 'rxDeliveryAddressId'), Date.parse(end!));
  }
}
