import { CALLBACK_URL } from '@/base/constants/websites';
import { initiatePayment, type SavedCardToken } from '@/features/payment/data/payments';
import { paymentBody } from '@/features/payment/shared/paymentBody';
import { ask } from '@/server/network/wrapper';

/** Opens a payment. The server takes the amount from the appointment itself. */
export function orderPayment(appointmentId: string, minorUnits: number, savedCard?: SavedCardToken) {
  const endings = { redirect: CALLBACK_URL.REDIRECT(), cancel: CALLBACK_URL.CANCEL() };
  return ask(initiatePayment, {
    params: { appointmentId, payment: paymentBody(minorUnits, endings, savedCard) },
  });
}
