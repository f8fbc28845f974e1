import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { chargedAmount, refundedAmount } from '../data/charges';
import { selectMainPayment } from '../data/openPayments';
import type { PaymentResult, PaymentState } from './purchaseAdapter';

/** What the server's record of a thing says about its payment. It may be out of date. */
export interface RecordedStatus {
  isPaid: boolean;
  isCancelled: boolean;
  isReturned?: boolean;
}

/**
 * The state of the payment, as all pages show it. "owed": it was paid, and what it has paid for is gone. With "atBank" and
 * "unknown" money may still be taken, so no other payment can begin. With "mayGoBack" it may too, though the thing was
 * cancelled. "asking": the bank waits for the buyer's consent. "due" means that nothing is paid yet.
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

/** "confirmed": there is nothing left to pay, but the server doesn't say whether it was paid. */
export type PaymentStatusOrConfirmed = PaymentStatus | 'confirmed';

/** Whether the thing was cancelled, even if its payment is still at the bank. */
export const isOrderCancelled = (money: PaymentStatusOrConfirmed) =>
  ['cancelled', 'mayGoBack', 'owed'].includes(money);
/** Whether its buyer can pay now, or has to go on with what they have begun. */
export const isPayable = (money: PaymentStatusOrConfirmed) => ['due', 'failed', 'asking'].includes(money);

const ends: Partial<Record<PaymentResult['end'], PaymentStatus>> = {
  owed: 'owed',
  gone: 'owed',
  paid: 'paid',
  returned: 'returned',
  open: 'atBank',
  unknown: 'unknown',
  failed: 'failed',
};

/** What a payment that the device remembers says so far. */
const soFar: Partial<Record<PaymentState, PaymentStatus>> = {
  owed: 'owed',
  paid: 'paid',
  atBank: 'atBank',
  reported: 'atBank',
  opened: 'unknown',
  asking: 'asking',
};

/** What matters most comes first. */
const order: PaymentStatus[] = ['returned', 'owed', 'paid', 'atBank', 'unknown', 'asking', 'failed'];

/**
 * Combines the record with the result of a payment (`end`), and with what the device knows of others. A refund or a
 * cancellation counts before "paid", since it came later.
 */
export function paymentStatusOf(
  written: RecordedStatus | undefined,
  end?: PaymentResult['end'],
  ...known: (PaymentStatus | undefined)[]
): PaymentStatus {
  const found = [end && ends[end], ...known];
  const most = order.find(money => found.includes(money));
  if (most === 'returned' || written?.isReturned) return 'returned';
  if (most === 'owed') return 'owed';
  const mayBeTaken = most === 'atBank' || most === 'unknown';
  if (written?.isCancelled) return mayBeTaken && !written.isPaid ? 'mayGoBack' : 'cancelled';
  if (written?.isPaid) return 'paid';
  return most ?? 'due';
}

/**
 * What was charged for a thing, whether it has gone back since or not, in whole minor units and as far as this device knows.
 * If that is nothing and the thing `stands`, somebody else has paid, and nobody here knows how much.
 */
export function useChargedAmount(kind: string, id: string, stands = false) {
  const charge = useSelector((state: RootState) => chargedAmount(state, kind, id));
  const returned = useSelector((state: RootState) => refundedAmount(state, kind, id));
  const amount = charge || (returned ?? charge);
  return stands && !amount ? undefined : amount;
}

/**
 * Like `paymentStatusOf`, and includes the payments that this device knows of. `end` is the result of a payment made on this
 * page.
 */
export function usePaymentStatus(
  kind: string,
  id: string | undefined,
  written: RecordedStatus | undefined,
  end?: PaymentResult['end'],
) {
  const payment = useSelector((state: RootState) => (id ? selectMainPayment(state, kind, id) : undefined));
  const isCharged = useSelector((state: RootState) => !!chargedAmount(state, kind, id ?? ''));
  return paymentStatusOf(written, end, payment && soFar[payment.state], isCharged ? 'paid' : undefined);
}
