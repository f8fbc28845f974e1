import { randomUUID } from 'node:crypto';
import { currencyOf } from '../pharmacy/records.ts';
import type { PaymentOrder } from '../records.ts';
import type { PatientCall } from '../routers.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { refuseExpiredCard } from './savedCards.ts';

export interface Payment {
  merchantAttributes?: { redirectUrl?: string; cancelUrl?: string };
  savedCard?: { cardToken?: string };
}

/** The booked clinic or care at home, for bookings that can be paid from either country. All others are paid in their own. */
const findBookedPlace = ({ state }: PatientCall, id: string) =>
  state.careBookings[id] ??
  clinics.find(({ facilityId }) => facilityId === state.packageBookings[id]?.facilityId);

/**
 * Creates a new payment order with each call; only one of them can be paid. The amount is in minor units of the currency
 * in which the booking or order with this `id` is paid.
 */
export function createPaymentOrder(
  call: PatientCall,
  id: string,
  amount: number,
  payment: Payment = {},
): PaymentOrder {
  const { state, account, now } = call;
  const { redirectUrl = '', cancelUrl = '' } = payment.merchantAttributes ?? {};
  const card = state.savedCards[account.patientId]?.find(
    ({ cardToken }) => cardToken === payment.savedCard?.cardToken,
  );
  if (card) refuseExpiredCard(card, now);
  const order: PaymentOrder = {
    reference: randomUUID(),
    appointmentId: id,
    userId: account.patientId,
    amount,
    currency: currencyOf(findBookedPlace(call, id) ?? call),
    state: 'STARTED',
    redirectUrl,
    cancelUrl,
    card,
  };
  state.orders[order.reference] = order;
  return order;
}
