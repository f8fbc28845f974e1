import { patientIdsOf } from '../accounts.ts';
import { sentIn, type PatientCall } from '../doors.ts';
import type { PlacedOrder } from '../records.ts';
import { notYours, refuse } from '../refusals.ts';
import { ownerIn } from './carts.ts';
import { whereTo } from './whereTo.ts';

interface Sent {
  orderHeads?: {
    customerId?: string;
    paymentMode?: string;
    addresses?: { deliveryAddress?: Record<string, string> };
  }[];
}

/** A prescription that was sent becomes an order, whose products the pharmacists write down. */
export function orderPrescription(call: PatientCall, erxId: string) {
  const { state, account, now } = call;
  const [head] = sentIn<Sent>(call).orderHeads ?? [];
  const { customerId = '', addresses } = head ?? {};
  const place = addresses?.deliveryAddress;
  if (!patientIdsOf(account).includes(customerId)) throw notYours();
  if (!place?.formattedAddress)
    throw refuse(400, { en: 'Where should we bring it?', ar: 'إلى أين نوصل طلبك؟' });
  const order: PlacedOrder = {
    id: `${710_000 + state.placedOrders.length}`,
    cartId: '',
    owner: ownerIn(call),
    patientId: customerId,
    method: 'Standard',
    placedAt: now,
    country: call.country,
    ...whereTo(place),
    prescription: { amount: 0, copay: 0 },
    lines: {},
    bought: [],
    charges: [],
    points: 0,
    total: 0,
    paymentMode: head?.paymentMode === 'Insurance' ? 'INSURANCE' : 'COD',
    erxId,
    instructions: [],
  };
  state.placedOrders.push(order);
  return order.id;
}
