import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { chargeOf } from '../data/charges';
import { paymentNamed } from '../data/openPayments';
import type { PaymentEnd, PaymentState } from './purchase';

/** What the server's record of a thing says about its payment. It may be out of date. */
export interface WrittenMoney {
  isPaid: boolean;
  isCancelled: boolean;
  isReturned?: boolean;
}

/**
 * The state of the payment, as all pages show it. With "atBank" and "unknown" money may still be taken, so no other
 * payment can begin. With "mayGoBack" it may too, though the thing was cancelled. "due" means that nothing is paid yet.
 */
export type Money = 'paid' | 'returned' | 'cancelled' | 'mayGoBack' | 'atBank' | 'unknown' | 'failed' | 'due';

/** "confirmed": there is nothing left to pay, but the server doesn't say whether it was paid. */
export type KnownMoney = Money | 'confirmed';

/** Whether the thing was cancelled, even if its payment is still at the bank. */
export const isCalledOff = (money: KnownMoney) => money === 'cancelled' || money === 'mayGoBack';

const ends: Partial<Record<PaymentEnd['end'], Money>> = {
  paid: 'paid',
  returned: 'returned',
  open: 'atBank',
  unknown: 'unknown',
  failed: 'failed',
};

/**
 * Combines the record with the result of a payment (`end`). A refund or a cancellation counts before "paid", since it
 * came later.
 */
export function moneyOf(written: WrittenMoney | undefined, end?: PaymentEnd['end']): Money {
  if (end === 'returned' || written?.isReturned) return 'returned';
  const ended = end && ends[end];
  const isAtBank = ended === 'atBank' || ended === 'unknown';
  if (written?.isCancelled && !written.isPaid && isAtBank) return 'mayGoBack';
  // The record of what is gone may still call it confirmed.
  if (written?.isCancelled || end === 'owed' || end === 'gone') return 'cancelled';
  if (written?.isPaid) return 'paid';
  return ended ?? 'due';
}

/** The result so far of a payment that the device remembers. */
const soFar: Partial<Record<PaymentState, PaymentEnd['end']>> = {
  opened: 'unknown',
  reported: 'open',
  atBank: 'open',
  paid: 'paid',
  owed: 'owed',
};

/** What was charged for a thing, in whole minor units, as far as this device knows. */
export const useCharge = (kind: string, id: string) =>
  useSelector((state: RootState) => chargeOf(state, kind, id));

/**
 * Like `moneyOf`, and includes the payments that this device knows of. `end` is the result of a payment made on this
 * page.
 */
export function useMoney(
  kind: string,
  id: string | undefined,
  written: WrittenMoney | undefined,
  end?: PaymentEnd['end'],
) {
  const payment = useSelector((state: RootState) => (id ? paymentNamed(state, kind, id) : undefined));
  const isCharged = !!useCharge(kind, id ?? '');
  return moneyOf(
    written,
    isCharged && end !== 'returned' ? 'paid' : (end ?? (payment && soFar[payment.state])),
  );
}
