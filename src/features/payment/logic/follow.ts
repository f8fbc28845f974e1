import { onSessionEnd } from '@/base/helpers/sessionBound';
import { forgetPayment, openPayments } from '../data/openPayments';
import type { Payment } from '../shared/purchase';
import { purchaseOf } from '../shared/purchases';
import { settle } from '../shared/settle';
import { nextLook } from './nextLook';
import { glanceAtKnown } from './paymentStatus';

/** A payment page serves no longer than that. */
const DAY_MS = 24 * 60 * 60_000;
/** A bank that takes its time is asked less and less often. */
const [FIRST_MS, LAST_MS] = [10_000, 120_000];

const referenceOf = ({ order }: Payment) => order.reference;

/** Payments about which a screen asks that says how they end. */
const onScreen = new Set<string>();

/** Leaves a payment to its screen, until that is closed. */
export function leaveToScreen(payment: Payment) {
  onScreen.add(referenceOf(payment));
  return () => void onScreen.delete(referenceOf(payment));
}

/** Nobody waits for this one: it is spoken of only when there is money to give back, or the bank has refused it. */
export async function takeUpQuietly(payment: Payment) {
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
    for (const payment of undecided()) await takeUpQuietly(payment);
    wait = Math.min(wait * 1.5, LAST_MS);
  }
}

/** As long as nobody knows how a payment ends, or its thing isn't confirmed, it is asked about, wherever its person is. */
export function followPayments() {
  if (isFollowing) return;
  isFollowing = true;
  void follow().finally(() => void (isFollowing = false));
}
