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
 * - "owed": the order was paid, but no longer exists.
 * - "atBank", "unknown": money may still be taken, so no other payment can begin.
 * - "mayGoBack": money may still be taken, though the order was cancelled.
 * - "asking": the bank waits for the buyer's consent.
 * - "due": nothing is paid yet.
 */
export type PaymentStatus =
  | 'owed'
  | 'paid'
  | 'returned'
  | 'cancelled'
  | 'mayGoBack'
  | 'atBank'
  | 'unknown'
  | 'asking'
  | 'failed'
  | 'due';

/** "confirmed": there is nothing left to pay, but the server doesn't say whether the order was paid. */
export type PaymentStatusOrConfirmed = PaymentStatus | 'confirmed';

/** Whether the order was cancelled, even if its payment is still at the bank. */
export const isOrderCancelled = (status: PaymentStatusOrConfirmed) =>
  ['cancelled', 'mayGoBack', 'owed'].includes(status);
/** Whether the buyer can pay now, or has to continue a payment that they have begun. */
export const isPayable = (status: PaymentStatusOrConfirmed) => ['due', 'failed', 'asking'].includes(status);

const statusAfterEnd: Partial<Record<PaymentResult['end'], PaymentStatus>> = {
  owed: 'owed',
  gone: 'owed',
  paid: 'paid',
  returned: 'returned',
  open: 'atBank',
  unknown: 'unknown',
  failed: 'failed',
};

/** What the state of a stored payment says so far. */
const statusInState: Partial<Record<PaymentState, PaymentStatus>> = {
  owed: 'owed',
  paid: 'paid',
  atBank: 'atBank',
  reported: 'atBank',
  opened: 'unknown',
  asking: 'asking',
};

/** The most important status comes first. */
const statusesByImportance: PaymentStatus[] = [
  'returned',
  'owed',
  'paid',
  'atBank',
  'unknown',
  'asking',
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
  if (mainStatus === 'returned' || recordedStatus?.isReturned) return 'returned';
  if (mainStatus === 'owed') return 'owed';
  const mayBeTaken = mainStatus === 'atBank' || mainStatus === 'unknown';
  if (recordedStatus?.isCancelled) return mayBeTaken && !recordedStatus.isPaid ? 'mayGoBack' : 'cancelled';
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
