/*
 * Turns the end of a visit's payment into the next screen. If the order is paid but its
 * appointment is gone, a screen for the expired slot is pushed; the other ends handled here open
 * the confirmation screen, which gets the end as a parameter. A payment that didn't succeed also
 * shows an error toast first. An end without a case opens nothing.
 */
import { StackActions } from '@react-navigation/native';
import { getExtension } from '@/base/helpers/fhir';
import { openInHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import { errorMessageToast } from '@/server/network/toasts';
import { isVideo } from '../../shared/modes';
import type { VisitOrder } from './params';

/** The message after a payment that has failed, or whose appointment no longer exists. */
function failureText(isLost: boolean, { appointment, isAtOnce }: VisitOrder): TextKey {
  if (isLost) return 'Checkout.paymentFailed';
  if (isAtOnce) return 'GaTeleconsultation.failureVideoMessage';
  return isVideo(getExtension(appointment.extension, 'appointmentMode'))
    ? 'GaTeleconsultation.failureVideo'
    : 'GaTeleconsultation.failureInPerson';
}

/** Opens the screen that shows the result of a visit's payment. */
export const showVisitResult: PurchaseAdapter<VisitOrder>['showResult'] = (outcome, { order, method }) => {
  const { end } = outcome;
  const params = { ...order.booking, appointmentData: order.appointment };
  switch (end) {
    case 'paidOrderGone':
      return navigationRef.dispatch(
        StackActions.push('ExpiredSlotIntermediateScreen', { ...params, paymentType: method }),
      );
    case 'unpaidOrderGone':
    case 'failed':
      // The confirmation screen gets 'failed' for both of these ends, so only the text of the
      // toast tells them apart.
      errorMessageToast(getLocalizedText(failureText(end === 'unpaidOrderGone', order)));
      return openInHome('BookingConfirmationScreen', { ...params, end: 'failed' });
    case 'paid':
    case 'atBank': {
      // The answer is passed on as a new card only if canSaveCard accepts it together with the
      // method.
      const newCard = canSaveCard(outcome.answer, method) ? outcome.answer : undefined;
      return openInHome('BookingConfirmationScreen', { ...params, end, newCard });
    }
    case 'refunded':
    case 'refundDue':
    case 'unknown':
      return openInHome('BookingConfirmationScreen', { ...params, end });
    default:
      return undefined;
  }
};
