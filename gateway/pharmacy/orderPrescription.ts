/*
 * Turns the request for an uploaded prescription into a placed order without products, with all
 * amounts at zero. The patient and the address are checked first, so a refused request leaves
 * `state.placedOrders` unchanged.
 */
import { patientIdsOf } from '../accounts.ts';
import type { PlacedOrder } from '../records.ts';
import { notYours, refuse } from '../refusals.ts';
import { getBody, type PatientCall } from '../routers.ts';
import { getCartOwner } from './carts.ts';
import { getDeliveryAddress } from './getDeliveryAddress.ts';

interface PrescriptionRequest {
  orderHeads?: {
    customerId?: string;
    /**
     * Only the exact value `Insurance` is kept as insurance; anything else, or nothing, becomes
     * cash on delivery.
     */
    paymentMode?: string;
    addresses?: { deliveryAddress?: Record<string, string> };
  }[];
}

/** Places an order for an uploaded prescription. The pharmacists add its products later. */
export function orderPrescription(call: PatientCall, erxId: string) {
  const { state, account, now } = call;
  const [orderHead] = getBody<PrescriptionRequest>(call).orderHeads ?? [];
  const { customerId = '', addresses } = orderHead ?? {};
  const address = addresses?.deliveryAddress;
  if (!patientIdsOf(account).includes(customerId)) throw notYours();
  if (!address?.formattedAddress)
    throw refuse(400, { en: 'Where should we bring it?', ar: 'إلى أين نوصل طلبك؟' });
  // The id comes from the number of stored orders: with 3 of them it is 710003. Removing orders
  // from the list would make ids repeat.
  const order: PlacedOrder = {
    id: `${710_000 + state.placedOrders.length}`,
    cartId: '',
    owner: getCartOwner(call),
    patientId: customerId,
    method: 'Standard',
    placedAt: now,
    country: call.country,
    ...getDeliveryAddress(address),
    prescription: { amount: 0, copay: 0 },
    lines: {},
    bought: [],
    charges: [],
    points: 0,
    total: 0,
    paymentMode: orderHead?.paymentMode === 'Insurance' ? 'INSURANCE' : 'COD',
    erxId,
    instructions: [],
  };
  state.placedOrders.push(order);
  return order.id;
}
