import { randomUUID } from 'node:crypto';
import type { PatientCall } from '../doors.ts';
import type { PaymentOrder } from '../records.ts';
import { refuseExpired } from './keptCards.ts';

export interface Payment {
  merchantAttributes?: { redirectUrl?: string; cancelUrl?: string };
  savedCard?: { cardToken?: string };
}

/**
 * A new order at the payment gateway each time that somebody asks; one of them can be paid. The amount is in minor units,
 * and `id` is what it pays for.
 */
export function openOrder(
  call: PatientCall,
  id: string,
  amount: number,
  payment: Payment = {},
): PaymentOrder {
  const { state, account, country, now } = call;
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
    currency: country === 'SA' ? 'SAR' : 'AED',
    state: 'STARTED',
    redirectUrl,
    cancelUrl,
    card,
  };
  state.orders[order.reference] = order;
  return order;
}
