import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import type { TextKey } from '@/base/texts/text';
import { isPaymentAwaited } from '@/features/appointments/shared/bookingState';

const { CONFIRMED, PAYMENT_PROCESSING, FEE_UNDER_PROCESS } = APPOINTMENT_STATUS;

export interface BookingMessageParams {
  /** The server's name of the state. */
  status?: string;
  isPaid: boolean;
  /** The last payment has failed, or its result is unknown. */
  hasFailed: boolean;
  isUnknown: boolean;
  isAtBank?: boolean;
  /** The bank waits for the buyer's consent. */
  isAsking?: boolean;
  isVideo: boolean;
  isHospital: boolean;
  /** The patient pays at the clinic, not in the app. */
  isPaidOnSite: boolean;
  /** The patient pays when the medicines are delivered. */
  isPaidOnDelivery?: boolean;
  isSaudi: boolean;
}

/** The text that describes the state of a booking. */
export function bookingMessage(state: BookingMessageParams): TextKey {
  const { status, isVideo } = state;
  const isProcessing = state.isUnknown && (state.isPaid || state.isAtBank);
  if (state.isUnknown && !isProcessing) return 'Payment.unknown';
  if (isProcessing || status === PAYMENT_PROCESSING)
    return isVideo
      ? 'BookingConfirmation.apptPaymentProcessingVideo'
      : 'BookingConfirmation.apptPaymentProcessingInPerson';
  if (isPaymentAwaited(state) && state.isAsking) return 'Payment.asking';
  if (isPaymentAwaited(state) && state.isPaidOnSite) return 'BookingConfirmation.apptPayThere';
  if (isPaymentAwaited(state))
    return state.hasFailed ? 'BookingConfirmation.apptPaymentPending' : 'BookingConfirmation.apptPayLater';
  if (status === CONFIRMED) {
    if (state.isSaudi) return 'BookingConfirmation.apptConfirmedSaudi';
    if (state.hasFailed && !state.isPaid && !state.isPaidOnSite)
      return 'BookingConfirmation.apptConfirmedPaymentFailed';
    if (state.isPaid) return 'BookingConfirmation.apptConfirmed';
    if (state.isPaidOnDelivery) return 'BookingConfirmation.apptConfirmedPayOnDelivery';
    return state.isHospital
      ? 'BookingConfirmation.apptConfirmedPayAtHospital'
      : 'BookingConfirmation.apptConfirmedPayAtClinic';
  }
  if (status === FEE_UNDER_PROCESS)
    return isVideo
      ? 'BookingConfirmation.apptFeeUnderProcessVideo'
      : 'BookingConfirmation.apptFeeUnderProcessInPerson';
  return 'BookingConfirmation.apptConfirmed';
}
