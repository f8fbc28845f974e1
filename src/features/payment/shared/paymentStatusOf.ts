import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { chargedAmount, refundedAmount } from '../data/charges';
import { selectMainPayment } from '../data/openPayments';
import type { PaymentResult, PaymentState } from './purchaseAdapter';

/** What the server's record of an order says about its payment. It may be out of date. */
export interface RecordedStatus {
  isPaid: boolean;
  isCancelled: boolean;
  isReturned?: boolean;
}

/**
 * The status of a payment, as all screens show it.
 * - "refundDue": the order was paid, but no longer exists.
 * - "atBank", "unknown": money may still be taken, so no other payment can begin.
 * - "refundPossible": money may still be taken, though the order was cancelled.
 * - "awaitingConsent": the bank waits for the buyer's consent.
 * - "due": nothing is paid yet.
 */
export type PaymentStatus =
  | 'refundDue'
  | 'paid'
  | 'refunded'
  | 'cancelled'
  | 'refundPossible'
  | 'atBank'
  | 'unknown'
  | 'awaitingConsent'
  | 'failed'
  | 'due';

/** "confirmed": there is nothing left to pay, but the server doesn't say whether the order was paid. */
export type PaymentStatusOrConfirmed = PaymentStatus | 'confirmed';

/** Whether the order was cancelled, even if its payment is still at the bank. */
export const isOrderCancelled = (status: PaymentStatusOrConfirmed) =>
  ['cancelled', 'refundPossible', 'refundDue'].includes(status);
/** Whether the buyer can pay now, or has to continue a payment that they have begun. */
export const isPayable = (status: PaymentStatusOrConfirmed) =>
  ['due', 'failed', 'awaitingConsent'].includes(status);

const statusAfterEnd: Partial<Record<PaymentResult['end'], PaymentStatus>> = {
  refundDue: 'refundDue',
  paidOrderGone: 'refundDue',
  paid: 'paid',
  refunded: 'refunded',
  atBank: 'atBank',
  unknown: 'unknown',
  failed: 'failed',
};

/** What the state of a stored payment says so far. */
const statusInState: Partial<Record<PaymentState, PaymentStatus>> = {
  refundDue: 'refundDue',
  paid: 'paid',
  atBank: 'atBank',
  successReported: 'atBank',
  opened: 'unknown',
  awaitingConsent: 'awaitingConsent',
};

/** The most important status comes first. */
const statusesByImportance: PaymentStatus[] = [
  'refunded',
  'refundDue',
  'paid',
  'atBank',
  'unknown',
  'awaitingConsent',
  'failed',
];

/**
 * Combines the server's record with the result of a payment (`end`), and with the statuses of other payments. A refund
 * or a cancellation counts more than "paid", since it came later.
 */
export function paymentStatusOf(
  recordedStatus: RecordedStatus | undefined,
  end?: PaymentResult['end'],
  ...otherStatuses: (PaymentStatus | undefined)[]
): PaymentStatus {
  const statuses = [end && statusAfterEnd[end], ...otherStatuses];
  const mainStatus = statusesByImportance.find(status => statuses.includes(status));
  if (mainStatus === 'refunded' || recordedStatus?.isReturned) return 'refunded';
  if (mainStatus === 'refundDue') return 'refundDue';
  const mayBeTaken = mainStatus === 'atBank' || mainStatus === 'unknown';
  if (recordedStatus?.isCancelled)
    return mayBeTaken && !recordedStatus.isPaid ? 'refundPossible' : 'cancelled';
  if (recordedStatus?.isPaid) return 'paid';
  return mainStatus ?? 'due';
}

/**
 * The amount that was charged for an order, in whole minor units, even if it was refunded since, as far as this device
 * knows. If the device knows of no charge but the order `exists`, somebody else has paid, and the amount is unknown.
 */
export function useChargedAmount(kind: string, id: string, exists = false) {
  const charge = useSelector((state: RootState) => chargedAmount(state, kind, id));
  const refund = useSelector((state: RootState) => refundedAmount(state, kind, id));
  const amount = charge || (refund ?? charge);
  return exists && !amount ? undefined : amount;
}

/**
 * Like `paymentStatusOf`, but includes the payments that this device knows. `end` is the result of a payment made on
 * this screen.
 */
export function usePaymentStatus(
  kind: string,
  id: string | undefined,
  recordedStatus: RecordedStatus | undefined,
  end?: PaymentResult['end'],
) {
  const payment = useSelector((state: RootState) => (id ? selectMainPayment(state, kind, id) : undefined));
  const isCharged = useSelector((state: RootState) => !!chargedAmount(state, kind, id ?? ''));
  return paymentStatusOf(
    recordedStatus,
    end,
    payment && statusInState[payment.state],
    isCharged ? 'paid' : undefined,
  );
}
