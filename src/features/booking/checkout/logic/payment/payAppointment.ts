import type { Appointment } from 'fhir/r4';
import type { PaymentOrder, SavedCardToken } from '@/features/payment/data/payments';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { initiateCardPayment } from '@/platform/payments';
import { initiateApplePay, type Merchant } from '@/platform/payments/applePay';
import { showHostedPage } from '@/platform/payments/hostedPage';
import {
  forgetPayment,
  rememberPayment,
  unsettledPayment,
  type UnsettledPayment,
} from '../../data/unsettledPayments';
import { feeOf } from '../fee';
import type { BookingParams } from '../params';
import { checkPaymentStatus, glanceAtPayment, stateOf, type PaymentStatus } from './checkPaymentStatus';
import { orderPayment } from './orderPayment';
import { reconfirm } from './reconfirm';

export interface PaymentWish {
  appointment: Appointment;
  /** The key of the way to pay. */
  method: string;
  savedCard?: SavedCardToken;
  /** Who gets the money in Apple Pay. */
  merchant: Merchant;
  booking: BookingParams;
  /** The page of the payment service is closed: from now on it is the application that works. */
  onSettling?: () => void;
}

/**
 * How a payment has ended. "left" and "broken": nothing was paid, since its page was closed, or couldn't be shown.
 * "moved on": it is paid, but somebody else has the time by now. "slot": likewise, and the payment has failed.
 */
export type PaymentOutcome =
  | { end: 'paid' | 'open'; answer?: PaymentOrder }
  | { end: 'failed' | 'unknown' | 'left' | 'broken' | 'slot' }
  | { end: 'moved on'; reference: string };

/** Finds out how a payment has ended, and books its appointment again if that was paid. */
export async function settlePayment(payment: UnsettledPayment): Promise<PaymentOutcome> {
  const { appointment, order } = payment;
  const { isSlotLost } = await reconfirm(appointment);
  const { state, answer } = await checkPaymentStatus(order.reference);
  // The money of a lost time is remembered until it has paid for another one, or gone back.
  if (state === 'paid' && isSlotLost) return { end: 'moved on', reference: order.reference };
  if (state === 'paid' || state === 'failed') forgetPayment(appointment.id!);
  else rememberPayment({ ...payment, isUnderway: state === 'unknown' || isSlotLost });
  // As long as money may still be taken for this one, no other appointment takes its place.
  if (state === 'failed' && isSlotLost) return { end: 'slot' };
  return state === 'paid' || state === 'open' ? { end: state, answer } : { end: state };
}

/** Asks for as long as somebody wants to know. */
export async function followPayment(payment: UnsettledPayment, isWanted: () => boolean) {
  let outcome = await settlePayment(payment);
  while (outcome.end === 'unknown' && isWanted()) outcome = await settlePayment(payment);
  return outcome;
}

const endOf = ({ savedCard }: PaymentWish) => savedCard?.maskedPan.slice(-4);

/** The order to pay by. One that is still open is used again: an order takes money only once. */
async function openOrder(wish: PaymentWish, known?: UnsettledPayment): Promise<PaymentStatus> {
  const { appointment, savedCard } = wish;
  if (known) {
    const status = await glanceAtPayment(known.order.reference);
    if (status.state === 'paid' || status.state === 'unknown') return status;
    if (status.state === 'open' && known.card === endOf(wish)) return status;
  }
  const fee = feeOf(appointment);
  if (fee === undefined) return { state: 'failed' };
  try {
    const answer = await orderPayment(appointment.id!, fee, savedCard);
    return { state: stateOf(answer) === 'paid' ? 'paid' : 'open', answer };
  } catch {
    return { state: 'failed' };
  }
}

function takeMoney(order: PaymentOrder, { method, merchant, savedCard }: PaymentWish) {
  if (method === PAYMENT_OPTIONS.APPLE_PAY.key) return initiateApplePay(order, merchant);
  return savedCard ? showHostedPage(order) : initiateCardPayment(order);
}

/** Takes the money for an appointment: once, however often it is asked for and whatever gets lost on the way. */
export async function payAppointment(wish: PaymentWish): Promise<PaymentOutcome> {
  const { appointment, method, booking } = wish;
  const known = unsettledPayment(appointment.id!);
  const { state, answer } = await openOrder(wish, known);
  if (state === 'unknown' || !answer) return { end: state === 'unknown' ? 'unknown' : 'failed' };

  const { reference, _links } = answer;
  const payment: UnsettledPayment = {
    order: { reference, _links },
    appointment,
    method,
    card: endOf(wish),
    isUnderway: true,
    booking,
  };
  rememberPayment(payment);
  if (state !== 'paid') {
    const ending = await takeMoney(answer, wish);
    // Somebody may have paid, and left before the page could say so.
    const now = ending === 'done' ? 'paid' : (await glanceAtPayment(reference)).state;
    if (now === 'open' || now === 'unknown') {
      rememberPayment({ ...payment, isUnderway: now === 'unknown' });
      return { end: ending === 'left' || now === 'open' ? (ending as 'left' | 'broken') : now };
    }
  }
  wish.onSettling?.();
  return settlePayment(payment);
}
