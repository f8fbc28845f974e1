import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { chargeOf } from '../data/charges';
import { paymentNamed } from '../data/openPayments';
import type { Payment, PaymentEnd } from './purchase';

/** What the record of a thing says of its money. It may be older than its payment, or say nothing of it. */
export interface WrittenMoney {
  isPaid: boolean;
  isCancelled: boolean;
  isReturned?: boolean;
}

/**
 * What every page says of the money for a thing. "atBank" and "unknown": it may still be taken, so nothing else is paid.
 * "due": nobody has paid yet.
 */
export type Money = 'paid' | 'returned' | 'cancelled' | 'atBank' | 'unknown' | 'failed' | 'due';

/** "confirmed": there is nothing to pay, and nobody says whether somebody has. */
export type KnownMoney = Money | 'confirmed';

const ends: Partial<Record<PaymentEnd['end'], Money>> = {
  paid: 'paid',
  returned: 'returned',
  open: 'atBank',
  unknown: 'unknown',
  failed: 'failed',
};

/** Paid is what the payment's end or the record calls paid. What was called off or given back since then is said too. */
export function moneyOf(written: WrittenMoney | undefined, end?: PaymentEnd['end']): Money {
  if (end === 'returned' || written?.isReturned) return 'returned';
  if (written?.isCancelled) return 'cancelled';
  if (written?.isPaid) return 'paid';
  return (end && ends[end]) ?? 'due';
}

/** How a payment stands that the device remembers. */
function endSoFar(payment?: Payment): PaymentEnd['end'] | undefined {
  if (payment?.isPaid) return 'paid';
  if (!payment?.isUndecided) return undefined;
  return payment.isDone ? 'open' : 'unknown';
}

/** What was charged for a thing, in whole minor units, as far as this device knows. */
export const useCharge = (kind: string, id: string) =>
  useSelector((state: RootState) => chargeOf(state, kind, id));

/**
 * The same, with what the device knows of payments that were made, or whose end is still to come. `end` is how one has
 * ended on this page.
 */
export function useMoney(
  kind: string,
  id: string | undefined,
  written: WrittenMoney | undefined,
  end?: PaymentEnd['end'],
) {
  const payment = useSelector((state: RootState) => (id ? paymentNamed(state, kind, id) : undefined));
  const isCharged = useCharge(kind, id ?? '') !== undefined;
  return moneyOf(written, isCharged && end !== 'returned' ? 'paid' : (end ?? endSoFar(payment)));
}
