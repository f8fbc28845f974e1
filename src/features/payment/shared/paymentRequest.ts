import { marketCurrency } from '@/base/helpers/marketCurrency';
import type { SavedCardToken } from '../data/payments';

/**
 * The request that opens a payment. `endings` are the addresses to which the payment page leads afterwards. What was
 * booked in another market is paid in its `currency`.
 */
export const paymentRequest = (
  minorUnits: number,
  endings: { redirect: string; cancel: string },
  savedCard?: SavedCardToken,
  currency?: string,
) => ({
  action: 'SALE' as const,
  amount: { currencyCode: currency || marketCurrency(), value: minorUnits },
  language: 'en',
  emailAddress: '',
  merchantAttributes: {
    redirectUrl: endings.redirect,
    cancelUrl: endings.cancel,
    skipConfirmationPage: true,
  },
  ...(savedCard && { savedCard }),
});
