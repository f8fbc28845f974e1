import { randomUUID } from 'node:crypto';
import type { PatientCall } from '../doors.ts';
import { currencyOf } from '../pharmacy/records.ts';
import type { PaymentOrder } from '../records.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { refuseExpired } from './keptCards.ts';

export interface Payment {
  merchantAttributes?: { redirectUrl?: string; cancelUrl?: string };
  savedCard?: { cardToken?: string };
}

/** Where something was booked that can be paid from either country. All else is paid in its own. */
const placeOf = ({ state }: PatientCall, id: string) =>
  state.careBookings[id] ??
  clinics.find(({ facilityId }) => facilityId === state.packageBookings[id]?.facilityId);

/**
 * A new order at the payment gateway each time that somebody asks; one of them can be paid. The amount is in minor units,
 * and `id` is what it pays for, in the money of its own country.
 */
export function openOrder(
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
  if (card) refuseExpired(card, now);
  const order: PaymentOrder = {
    reference: randomUUID(),
    appointmentId: id,
    userId: account.patientId,
    amount,
    currency: currencyOf(placeOf(call, id) ?? call),
    state: 'STARTED',
    redirectUrl,
    cancelUrl,
    card,
  };
  state.orders[order.reference] = order;
  return order;
}
