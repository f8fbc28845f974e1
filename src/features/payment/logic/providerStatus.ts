import { PAYMENT_STATUS } from '@/base/constants/payments';
import { delay, withTimeout } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { getPaymentOrderstatus, type PaymentOrder } from '../data/payments';
import { isSuccessReported, type Payment, type PurchaseAdapter } from '../shared/purchaseAdapter';
import type { ProviderStatus } from './paymentState';

/** How long the buyer waits on the checkout for the result and its confirmation. The page that opens then asks on. */
export const WAIT_MS = 30_000;
const BETWEEN_MS = 10_000;
/** A query that takes longer counts as unanswered. */
const QUERY_MS = 15_000;

const { CAPTURED, AUTHORISED, PARTIALLY_CAPTURED, FAILED, STARTED, AWAIT_3DS, REVERSED } = PAYMENT_STATUS;

const states: Record<string, ProviderStatus> = {
  [STARTED]: 'started',
  [AWAIT_3DS]: 'asking',
  [CAPTURED]: 'paid',
  [AUTHORISED]: 'paid',
  [PARTIALLY_CAPTURED]: 'paid',
  [FAILED]: 'failed',
  [REVERSED]: 'returned',
};

export interface ProviderAnswer {
  status: ProviderStatus;
  answer?: PaymentOrder;
}

/** What an answer of the payment service says. */
export function providerStatusOf(order: PaymentOrder): ProviderStatus {
  const state = order._embedded?.payment?.[0]?.state;
  return state ? (states[state] ?? 'open') : 'unknown';
}

const statusOfVisit = (reference: string) => {
  const { userId } = store.getState().userReducer.loggedInUser;
  return sendRequest(getPaymentOrderstatus, { order_ref_id: reference, user_id: userId });
};

/** Whether the service itself has refused the query, which means that it doesn't know the payment. */
function isRefused(error?: Partial<ApiError>) {
  const status = Number(error?.errorCode);
  return status >= 400 && status < 500 && !isTransientError(error);
}

/** Asks once for the state of a payment. */
export async function fetchProviderStatus<Thing extends object>(
  { fetchPaymentStatus }: PurchaseAdapter<Thing>,
  reference: string,
  thing: Thing,
  patience = QUERY_MS,
): Promise<ProviderAnswer> {
  try {
    const answer = await withTimeout(
      patience,
      fetchPaymentStatus?.(reference, thing) ?? statusOfVisit(reference),
    );
    return { status: providerStatusOf(answer), answer };
  } catch (error) {
    return { status: isRefused(error as ApiError) ? 'unseen' : 'unknown' };
  }
}

/**
 * What is said of a payment that the device remembers. If nobody has seen its page, there is nothing to ask. Once it was
 * paid it stays so until the money goes back, even if the payment service doesn't answer later.
 */
export async function fetchStoredStatus<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  { order, state }: Payment,
  thing: Thing,
  patience?: number,
): Promise<ProviderAnswer> {
  if (state === 'new') return { status: 'started' };
  const status = await fetchProviderStatus(row, order.reference, thing, patience);
  return state === 'paid' && status.status !== 'returned'
    ? { answer: order, ...status, status: 'paid' }
    : status;
}

/** Asks for the state of a payment until it is final, or `until` has come. */
export async function checkPaymentStatus<Thing extends object>(
  row: PurchaseAdapter<Thing>,
  payment: Payment<Thing>,
  until: number,
) {
  const undecided: ProviderStatus[] = [
    'open',
    'unknown',
    ...(isSuccessReported(payment.state) ? (['started', 'asking'] as const) : []),
  ];
  const look = () =>
    fetchStoredStatus(row, payment, payment.thing, Math.min(QUERY_MS, Math.max(until - Date.now(), 0)));
  let status = await look();
  while (undecided.includes(status.status) && Date.now() + BETWEEN_MS < until) {
    await delay(BETWEEN_MS);
    status = await look();
  }
  return status;
}
