import { PAYMENT_STATUS } from '@/base/constants/payments';
import { delay, withTimeout } from '@/base/helpers/promises';
import { store } from '@/base/store/store';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { getPaymentOrderstatus, type PaymentOrder } from '../data/payments';
import { isSuccessReported, type Payment, type PurchaseAdapter } from '../shared/purchaseAdapter';
import type { ProviderStatus } from './paymentState';

/**
 * How long the buyer waits on the checkout for the result and the confirmation of the order. The screen that opens then
 * keeps checking.
 */
export const WAIT_MS = 30_000;
const POLL_INTERVAL_MS = 10_000;
/** A query that takes longer counts as unanswered. */
const QUERY_MS = 15_000;

const { CAPTURED, AUTHORISED, PARTIALLY_CAPTURED, PURCHASED, FAILED, STARTED, AWAIT_3DS, REVERSED } =
  PAYMENT_STATUS;

const states: Record<string, ProviderStatus> = {
  [STARTED]: 'started',
  [AWAIT_3DS]: 'awaitingConsent',
  [CAPTURED]: 'paid',
  [AUTHORISED]: 'paid',
  [PARTIALLY_CAPTURED]: 'paid',
  [PURCHASED]: 'paid',
  [FAILED]: 'failed',
  [REVERSED]: 'refunded',
};

export interface ProviderAnswer {
  status: ProviderStatus;
  answer?: PaymentOrder;
}

const toStatus = (state?: string): ProviderStatus => (state ? (states[state] ?? 'atBank') : 'unknown');

/**
 * The payment that decides whether an order is paid. After a refused card, the payment page accepts another one, and the
 * payment service lists both payments.
 */
export function getDecidingPayment({ _embedded }: Pick<PaymentOrder, '_embedded'>) {
  const payments = _embedded?.payment ?? [];
  return (
    payments.find(({ state }) => toStatus(state) === 'paid') ??
    payments.find(({ state }) => toStatus(state) !== 'failed') ??
    payments[0]
  );
}

/** Reads the status from an answer of the payment service. */
export const providerStatusOf = (paymentOrder: PaymentOrder) =>
  toStatus(getDecidingPayment(paymentOrder)?.state);

const fetchVisitPaymentStatus = (reference: string) => {
  const { userId } = store.getState().userReducer.loggedInUser;
  return sendRequest(getPaymentOrderstatus, { order_ref_id: reference, user_id: userId });
};

/** Whether the payment service itself has refused the query, which means that it doesn't know the payment. */
function isRefused(error?: Partial<ApiError>) {
  const status = Number(error?.errorCode);
  return status >= 400 && status < 500 && !isTransientError(error);
}

/** Asks the payment service once for the status of a payment. */
export async function fetchProviderStatus<Order extends object>(
  { fetchPaymentStatus }: PurchaseAdapter<Order>,
  reference: string,
  order: Order,
  timeoutMs = QUERY_MS,
): Promise<ProviderAnswer> {
  try {
    const answer = await withTimeout(
      timeoutMs,
      fetchPaymentStatus?.(reference, order) ?? fetchVisitPaymentStatus(reference),
    );
    return { status: providerStatusOf(answer), answer };
  } catch (error) {
    return { status: isRefused(error as ApiError) ? 'notFound' : 'unknown' };
  }
}

/**
 * The status of a stored payment. If nobody has seen its page, there is nothing to ask. Once it was paid it stays paid
 * until the money is refunded, even if the payment service doesn't answer later.
 */
export async function fetchStoredStatus<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  { paymentOrder, state }: Payment,
  order: Order,
  timeoutMs?: number,
): Promise<ProviderAnswer> {
  if (state === 'new') return { status: 'started' };
  const status = await fetchProviderStatus(adapter, paymentOrder.reference, order, timeoutMs);
  // After the bank has reported a success, this answer is out of date. The order's server may already know the payment.
  if (status.status === 'notFound' && isSuccessReported(state)) {
    const serverStatus = await adapter.fetchStatus(order).catch(() => undefined);
    return serverStatus?.isPaid ? { status: 'paid', answer: paymentOrder } : { status: 'started' };
  }
  return state === 'paid' && status.status !== 'refunded'
    ? { answer: paymentOrder, ...status, status: 'paid' }
    : status;
}

/** Checks the status of a payment until it is final, or the `deadline` has passed. */
export async function checkPaymentStatus<Order extends object>(
  adapter: PurchaseAdapter<Order>,
  payment: Payment<Order>,
  deadline: number,
) {
  const undecided: ProviderStatus[] = [
    'atBank',
    'unknown',
    ...(isSuccessReported(payment.state) ? (['started', 'awaitingConsent'] as const) : []),
  ];
  const check = () =>
    fetchStoredStatus(
      adapter,
      payment,
      payment.order,
      Math.min(QUERY_MS, Math.max(deadline - Date.now(), 0)),
    );
  let status = await check();
  while (undecided.includes(status.status) && Date.now() + POLL_INTERVAL_MS < deadline) {
    await delay(POLL_INTERVAL_MS);
    status = await check();
  }
  return status;
}
