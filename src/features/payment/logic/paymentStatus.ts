import { PAYMENT_STATUS } from '@/base/constants/payments';
import { pause, within } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { ask } from '@/server/network/wrapper';
import { getPaymentOrderstatus, type PaymentOrder } from '../data/payments';
import type { Purchase } from '../shared/purchase';

const QUERIES = 4;
const BETWEEN_MS = 10_000;
/** A query that hangs counts as one without an answer. */
const PATIENCE_MS = 20_000;

const { CAPTURED, AUTHORISED, PARTIALLY_CAPTURED, FAILED, STARTED, REVERSED } = PAYMENT_STATUS;

/**
 * "started": nobody has given a card yet. "open": the bank is looking at it. "unknown": nobody could be asked.
 */
export type PaymentState = 'started' | 'paid' | 'failed' | 'returned' | 'open' | 'unknown';

const states: Record<string, PaymentState> = {
  [STARTED]: 'started',
  [CAPTURED]: 'paid',
  [AUTHORISED]: 'paid',
  [PARTIALLY_CAPTURED]: 'paid',
  [FAILED]: 'failed',
  [REVERSED]: 'returned',
};

export interface PaymentStatus {
  state: PaymentState;
  answer?: PaymentOrder;
}

export function stateOf(order: PaymentOrder): PaymentState {
  const state = order._embedded?.payment?.[0]?.state;
  return state ? (states[state] ?? 'open') : 'unknown';
}

const statusOfVisit = (reference: string) => {
  const { userId } = store.getState().userReducer.loggedInUser;
  return ask(getPaymentOrderstatus, { params: { reference, userId } });
};

/** How an order stands at this moment. */
export async function glanceAtPayment<Thing extends object>(
  { status = statusOfVisit }: Purchase<Thing>,
  reference: string,
  thing: Thing,
): Promise<PaymentStatus> {
  try {
    const answer = await within(PATIENCE_MS, status(reference, thing));
    return { state: stateOf(answer), answer };
  } catch {
    return { state: 'unknown' };
  }
}

/** Asks until an order is over, four times at most. Where nobody has paid yet, there is nothing to wait for. */
export async function checkPaymentStatus<Thing extends object>(
  row: Purchase<Thing>,
  reference: string,
  thing: Thing,
  isDone: boolean,
) {
  const undecided: PaymentState[] = ['open', 'unknown', ...(isDone ? ['started' as const] : [])];
  let status = await glanceAtPayment(row, reference, thing);
  for (let asked = 1; asked < QUERIES && undecided.includes(status.state); asked += 1) {
    await pause(BETWEEN_MS);
    status = await glanceAtPayment(row, reference, thing);
  }
  return status;
}
