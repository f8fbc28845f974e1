import type { PaymentOrder } from '@/features/payment/data/payments';
import type { ConfirmationParams } from './params';

/** The result of a booking as pages outside this repository pass it. */
interface FlaggedResult extends ConfirmationParams {
  /** Also set after a failed payment, and after a refund. */
  isPaymentComplete?: boolean;
  isPaymentFailed?: boolean;
  appointmentIsRefunded?: boolean;
  /** Whether to offer to save the card of the payment in `savedCardResponse`. */
  showSaveCardPopup?: boolean;
  savedCardResponse?: PaymentOrder;
  /** Some pages pass all of this one level deeper. */
  params?: FlaggedResult;
}

function endOf({ isPaymentComplete, isPaymentFailed, appointmentIsRefunded }: FlaggedResult) {
  if (appointmentIsRefunded) return 'returned';
  if (isPaymentFailed) return 'failed';
  return isPaymentComplete ? 'paid' : undefined;
}

/** Pages outside this repository pass flags, where our own pages pass `end`. */
export function flagsAsEnd(given: FlaggedResult): ConfirmationParams {
  if ('end' in given) return given;
  const result = given.params ?? given;
  return {
    ...result,
    end: endOf(result),
    newCard: result.showSaveCardPopup ? result.savedCardResponse : undefined,
  };
}
