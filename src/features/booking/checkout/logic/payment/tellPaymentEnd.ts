import { StackActions } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, informationToast } from '@/server/network/toasts';
import { openConfirmation } from '../confirmation';
import type { BookingParams } from '../params';
import { isVideo } from '../../../shared/modes';
import { textIn } from '../record';
import type { PaymentOutcome } from './payAppointment';

interface Payment {
  appointment: Appointment;
  method: string;
  booking: BookingParams;
}

/** Leads on from a payment that has ended, to the screen that says how. What ends on the checkout itself isn't told here. */
export function tellPaymentEnd(outcome: PaymentOutcome, { appointment, method, booking }: Payment) {
  const shared = { ...booking, appointmentData: appointment, paymentType: method };
  switch (outcome.end) {
    case 'moved on':
      return navigationRef.dispatch(
        StackActions.push('ExpiredSlotIntermediateScreen', { ...shared, orderRef: outcome.reference }),
      );
    case 'paid':
    case 'open': {
      const { answer } = outcome;
      const canBeSaved =
        answer?.isPaymentCardExists === false && method === PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key;
      return openConfirmation({
        ...shared,
        isPaymentComplete: outcome.end === 'paid',
        fromOnlinePayment: isVideo(textIn(appointment, 'appointmentMode')),
        ...(canBeSaved && { showSaveCardPopup: true, savedCardResponse: answer }),
      });
    }
    case 'unknown':
      informationToast(getLocalizedText('Payment.unknown'));
      return openConfirmation({ ...shared, isPaymentUnknown: true });
    case 'failed': {
      const isOnline = isVideo(textIn(appointment, 'appointmentMode'));
      errorMessageToast(
        getLocalizedText(isOnline ? 'GaTeleconsultation.failureVideo' : 'GaTeleconsultation.failureInPerson'),
      );
      return openConfirmation({ ...shared, isPaymentFailed: true });
    }
    default:
      return undefined;
  }
}
