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
  if (appointmentIsRefunded) return 'refunded';
  if (isPaymentFailed) return 'failed';
  return isPaymentComplete ? 'paid' : undefined;
}

/** Converts the flags that pages outside this repository pass into `end`, which our own screens pass. */
export function convertResultFlags(params: FlaggedResult): ConfirmationParams {
  if ('end' in params) return params;
  const result = params.params ?? params;
  return {
    ...result,
    end: endOf(result),
    newCard: result.showSaveCardPopup ? result.savedCardResponse : undefined,
  };
}
