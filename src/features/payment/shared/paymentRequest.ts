import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import type { SavedCardToken } from '../data/payments';

/**
 * The request that opens a payment. The payment page redirects to one of the `redirectUrls` afterwards. An order from
 * another market is paid in its own `currency`.
 */
export const paymentRequest = (
  minorUnits: number,
  redirectUrls: { redirect: string; cancel: string },
  savedCard?: SavedCardToken,
  currency?: string,
) => ({
  action: 'SALE' as const,
  amount: { currencyCode: currency || getMarketCurrency(), value: minorUnits },
  language: 'en',
  emailAddress: '',
  merchantAttributes: {
    redirectUrl: redirectUrls.redirect,
    cancelUrl: redirectUrls.cancel,
    skipConfirmationPage: true,
  },
  ...(savedCard && { savedCard }),
});
