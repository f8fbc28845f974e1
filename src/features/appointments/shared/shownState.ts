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

/** The kind under which devices keep the payments of visits. */
export const VISIT = 'visit';

/** How it stands with something that was booked. */
export interface State {
  /** As the server names it. */
  status?: string;
  /** The same in the language of the application. */
  displayStatus?: string;
}

const plain = (status: string) => status.toLowerCase();

/** Servers have two names for these. */
const shownAs: Record<string, string> = {
  [plain(FEE_UNDER_PROCESS)]: PENDING_FEE,
  [plain(PENDING_PAYMENT)]: PAYMENT_PENDING,
};

/** The one word for a state, on whatever page or card it stands. */
export function stateWord({ status = '', displayStatus }: State) {
  const shown = displayStatus || status;
  return convertStringtoTitleCase(shownAs[plain(shown)] ?? shown);
}

export const isPaymentAwaited = ({ status }: State) =>
  status === PENDING_PAYMENT || status === PAYMENT_PENDING;

const stated = (status: string, text: TextKey) => ({ status, displayStatus: getLocalizedText(text) });

/** What the device knows of the money for something comes first: its record may be older. */
export function stateBy(money: PaymentStatus, state: State): State {
  if (money === 'returned' || isOrderCancelled(money)) return stated(CANCELLED, 'VisitStatus.cancelled');
  // The server takes that for a payment at the bank.
  if (money === 'asking' && state.status === PAYMENT_PROCESSING)
    return stated(PAYMENT_PENDING, 'VisitStatus.unpaid');
  if (!isPaymentAwaited(state)) return state;
  if (money === 'paid') return stated(CONFIRMED, 'VisitStatus.booked');
  if (money === 'atBank' || money === 'unknown') return stated(PAYMENT_PROCESSING, 'VisitStatus.atBank');
  return state;
}

/** Nobody can pay before the fee is known. */
export const withOpenFee = (state: State): State =>
  isPaymentAwaited(state) ? stated(FEE_UNDER_PROCESS, 'VisitStatus.feeOpen') : state;
