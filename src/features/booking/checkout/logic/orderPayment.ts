import { CALLBACK_URL } from '@/base/constants/websites';
import { marketCurrency } from '@/base/helpers/marketCurrency';
import { initiatePayment, type SavedCardToken } from '@/features/payment/data/payments';
import { ask } from '@/server/network/wrapper';

/** Opens an order at the payment service. The server takes the amount from the appointment itself. */
export function orderPayment(appointmentId: string, minorUnits: number, savedCard?: SavedCardToken) {
  const payment = {
    action: 'SALE' as const,
    amount: { currencyCode: marketCurrency(), value: minorUnits },
    language: 'en',
    emailAddress: '',
    merchantAttributes: {
      redirectUrl: CALLBACK_URL.REDIRECT(),
      cancelUrl: CALLBACK_URL.CANCEL(),
      skipConfirmationPage: true,
    },
    ...(savedCard && { savedCard }),
  };
  return ask(initiatePayment, { params: { appointmentId, payment } });
}
