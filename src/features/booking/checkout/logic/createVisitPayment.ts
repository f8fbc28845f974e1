import { CALLBACK_URL } from '@/base/constants/websites';
import { initiatePayment, type SavedCardToken } from '@/features/payment/data/payments';
import { paymentRequest } from '@/features/payment/shared/paymentRequest';
import { sendRequest } from '@/server/network/sendRequest';

/** Creates a payment. The server takes the amount from the appointment itself. */
export function createVisitPayment(appointmentId: string, minorUnits: number, savedCard?: SavedCardToken) {
  const returnUrls = { redirect: CALLBACK_URL.REDIRECT(), cancel: CALLBACK_URL.CANCEL() };
  return sendRequest(initiatePayment, {
    params: { appointmentId, payment: paymentRequest(minorUnits, returnUrls, savedCard) },
  });
}
