/*
 * Leads the patient from the end of a visit's payment to the screen that explains it. The
 * parameters that the cases have in common are built once, and each case that opens the
 * confirmation adds flags of its own. Only 'gone' pushes a different screen, and an end without a
 * case does nothing.
 */
import { getExtension } from '@/base/helpers/fhir';
import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import type { PurchaseAdapter } from '@/features/payment/shared/purchaseAdapter';
import { canSaveCard } from '@/features/payment/shared/useSaveCardOffer';
import { errorMessageToast } from '@/server/network/toasts';
import { isVideo } from '../../shared/modes';
import { openConfirmation } from './confirmation';
import type { Visit } from './params';

/** Opens the screen that shows the result of a visit's payment. */
export const tellVisitEnd: PurchaseAdapter<Visit>['showResult'] = (outcome, { thing, method }) => {
  const { appointment, booking } = thing;
  // The last two keys come after the spread, so they win over keys of the same name in the
  // booking.
  const shared = { ...booking, appointmentData: appointment, paymentType: method };
  const isOnline = isVideo(getExtension(appointment.extension, 'appointmentMode'));
  switch (outcome.end) {
    case 'gone':
      return navigationRef.dispatch(StackActions.push('ExpiredSlotIntermediateScreen', shared));
    case 'returned':
      return openConfirmation({ ...shared, appointmentIsRefunded: true });
    case 'owed':
      return openConfirmation({ ...shared, isMoneyDue: true });
    case 'unknown':
      return openConfirmation({ ...shared, isPaymentUnknown: true });
    case 'lost':
    case 'failed':
      // A lost order is tested first, then isAtOnce, and the mode of the appointment only after
      // that.
      errorMessageToast(
        getLocalizedText(
          outcome.end === 'lost'
            ? 'Checkout.paymentFailed'
            : thing.isAtOnce
              ? 'GaTeleconsultation.failureVideoMessage'
              : isOnline
                ? 'GaTeleconsultation.failureVideo'
                : 'GaTeleconsultation.failureInPerson',
        ),
      );
      return openConfirmation({ ...shared, isPaymentFailed: true });
    case 'paid':
    case 'open':
      // Exactly one of the first two flags is true: 'open' gives isPaymentComplete false and
      // isPaymentOpen true. If canSaveCard refuses, the spread adds nothing, and both keys for
      // saving the card are absent.
      return openConfirmation({
        ...shared,
        isPaymentComplete: outcome.end === 'paid',
        isPaymentOpen: outcome.end === 'open',
        fromOnlinePayment: isOnline,
        ...(canSaveCard(outcome.answer, method) && {
          showSaveCardPopup: true,
          savedCardResponse: outcome.answer,
        }),
      });
    default:
      return undefined;
  }
};
