import { onSessionEnd } from '@/base/helpers/sessionBound';
import { forgetPayment, openPayments } from '../data/openPayments';
import type { Payment } from '../shared/purchase';
import { purchaseOf } from '../shared/purchases';
import { settle } from '../shared/settle';
import { nextLook } from './nextLook';
import { glanceAtKnown } from './paymentStatus';

/** A payment page expires after a day. */
const DAY_MS = 24 * 60 * 60_000;
/** The pause between two queries grows from the first value to the last. */
const [FIRST_MS, LAST_MS] = [10_000, 120_000];

const referenceOf = ({ order }: Payment) => order.reference;

/** References of payments that an open screen is already asking about. */
const onScreen = new Set<string>();

/** Lets a screen ask about the payment instead. Returns a function that ends this. */
export function leaveToScreen(payment: Payment) {
  onScreen.add(referenceOf(payment));
  return () => void onScreen.delete(referenceOf(payment));
}

/**
 * Checks a payment that no screen is waiting for. Its buyer is only told when money has to go back, or when the bank
 * has refused a payment that was undecided.
 */
export async function checkInBackground(payment: Payment) {
  const row = await purchaseOf(payment.kind);
  if (!row) return;
  const { thing, begunAt } = payment;
  const { state } = await glanceAtKnown(row, payment, thing);
  const isOld = Date.now() - begunAt > DAY_MS;
  if ((state === 'started' || state === 'asking') && isOld) forgetPayment(row.kind, row.idOf(thing));
  if (!['paid', 'failed', 'returned', 'unseen'].includes(state)) return;
  const end = await settle(row, payment);
  const isNews = ['gone', 'returned', 'owed', ...(payment.isUndecided ? ['failed'] : [])].includes(end.end);
  if (isNews && !onScreen.has(referenceOf(payment))) row.tell(end, payment);
}

const undecided = () =>
  openPayments().filter(
    payment => (payment.isUndecided || payment.isAsking) && !onScreen.has(referenceOf(payment)),
  );

let isFollowing = false;
onSessionEnd(() => void (isFollowing = false));

async function follow() {
  let wait = FIRST_MS;
  while (undecided().length) {
    await nextLook(wait);
    for (const payment of undecided()) await checkInBackground(payment);
    wait = Math.min(wait * 1.5, LAST_MS);
  }
}

/** Asks about all undecided payments in the background until each result is known and each thing is confirmed. */
export function followPayments() {
  if (isFollowing) return;
  isFollowing = true;
  void follow().finally(() => void (isFollowing = false));
}
