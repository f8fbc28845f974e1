import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { convertStringtoTitleCase } from '@/base/helpers/capitals';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { isOrderCancelled, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';

const {
  CANCELLED,
  CONFIRMED,
  FEE_UNDER_PROCESS,
  PAYMENT_PENDING,
  PAYMENT_PROCESSING,
  PENDING_FEE,
  PENDING_PAYMENT,
} = APPOINTMENT_STATUS;

/** The kind of order under which devices store the payments of visits. */
export const VISIT = 'visit';

/** The state of a booking. */
export interface BookingState {
  /** The server's name of the state. */
  status?: string;
  /** The state in the language of the app. */
  displayStatus?: string;
}

const toLowerCase = (status: string) => status.toLowerCase();

/** Servers have two names for each of these states. */
const preferredNames: Record<string, string> = {
  [toLowerCase(FEE_UNDER_PROCESS)]: PENDING_FEE,
  [toLowerCase(PENDING_PAYMENT)]: PAYMENT_PENDING,
};

/** The label of a state, which is the same on all screens. A code such as "ON_HOLD" becomes readable. */
export function getStateLabel({ status = '', displayStatus }: BookingState) {
  const label = (displayStatus || status).replaceAll('_', ' ');
  return convertStringtoTitleCase(preferredNames[toLowerCase(label)] ?? label);
}

export const isPaymentAwaited = ({ status }: BookingState) =>
  status === PENDING_PAYMENT || status === PAYMENT_PENDING;

const toState = (status: string, text: TextKey) => ({ status, displayStatus: getLocalizedText(text) });

/** Updates a state with the payment status that the device knows, since the server's record may be older. */
export function applyPaymentStatus(paymentStatus: PaymentStatus, state: BookingState): BookingState {
  if (paymentStatus === 'refunded' || isOrderCancelled(paymentStatus))
    return toState(CANCELLED, 'VisitStatus.cancelled');
  // The server reports an unanswered question of the bank as a payment in progress.
  if (paymentStatus === 'awaitingConsent' && state.status === PAYMENT_PROCESSING)
    return toState(PAYMENT_PENDING, 'VisitStatus.unpaid');
  if (!isPaymentAwaited(state)) return state;
  if (paymentStatus === 'paid') return toState(CONFIRMED, 'VisitStatus.booked');
  if (paymentStatus === 'atBank' || paymentStatus === 'unknown')
    return toState(PAYMENT_PROCESSING, 'VisitStatus.atBank');
  return state;
}

/** Replaces "payment pending" while the fee is unknown, since the patient can't pay yet. */
export const applyUnknownFee = (state: BookingState): BookingState =>
  isPaymentAwaited(state) ? toState(FEE_UNDER_PROCESS, 'VisitStatus.feeOpen') : state;
