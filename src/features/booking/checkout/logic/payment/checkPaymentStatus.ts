import { PAYMENT_STATUS } from '@/base/constants/payments';
import { pause } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { getPaymentOrderstatus, type PaymentOrder } from '@/features/payment/data/payments';
import { ask } from '@/server/network/wrapper';

const QUERIES = 4;
const BETWEEN_MS = 10_000;
/** A query that hangs counts as one without an answer. */
const PATIENCE_MS = 20_000;

const { CAPTURED, AUTHORISED, PARTIALLY_CAPTURED, FAILED } = PAYMENT_STATUS;
const paidStates: (string | undefined)[] = [CAPTURED, AUTHORISED, PARTIALLY_CAPTURED];

/** "unknown" when nobody could be asked. */
export type PaymentState = 'paid' | 'failed' | 'open' | 'unknown';

export interface PaymentStatus {
  state: PaymentState;
  answer?: PaymentOrder;
}

export function stateOf(order: PaymentOrder): PaymentState {
  const state = order._embedded?.payment?.[0]?.state;
  if (!state) return 'unknown';
  if (paidStates.includes(state)) return 'paid';
  return state === FAILED ? 'failed' : 'open';
}

/** How an order stands at this moment. */
export async function glanceAtPayment(reference: string): Promise<PaymentStatus> {
  const { userId } = store.getState().userReducer.loggedInUser;
  try {
    const answer = await ask(getPaymentOrderstatus, { params: { reference, userId }, patience: PATIENCE_MS });
    return { state: stateOf(answer), answer };
  } catch {
    return { state: 'unknown' };
  }
}

/** Asks until an order is paid or has failed, four times at most. */
export async function checkPaymentStatus(reference: string) {
  let status = await glanceAtPayment(reference);
  for (let asked = 1; asked < QUERIES && ['open', 'unknown'].includes(status.state); asked += 1) {
    await pause(BETWEEN_MS);
    status = await glanceAtPayment(reference);
  }
  return status;
}
