import { useState } from 'react';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import type { PaymentOrder } from '@/features/payment/data/payments';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { ApiError } from '@/server/network/send';
import {
  errorMessageToast,
  errorToast,
  getErrorText,
  informationToast,
  isSilentError,
} from '@/server/network/toasts';
import type { PaymentOption } from '../../data/pharmacyCart';
import { APPLE_PAY_SHEET_FAILED } from './applePayToken';
import type { AmountsDue } from './due';
import { reportUnpaid } from './orderReports';
import { isApplePay, selectPaymentMethod } from './paymentModes';

interface Attempt {
  option: PaymentOption;
  due: AmountsDue;
  /** Cash on delivery can be offered instead. */
  canPayInCash: boolean;
}

/** What the checkout itself shows if nothing was paid. All other results open another screen. */
export function useUnpaidNotice() {
  const [kind, setKind] = useState<'payment failed' | 'page failed'>();

  function showPaymentNotice(isBroken: boolean, { option, canPayInCash }: Attempt) {
    const isInAppleSheet = isApplePay(option);
    const reason = getLocalizedText(
      isBroken && isInAppleSheet ? 'MyCart.failedApplePay' : 'MyCart.failedPayment',
    );
    reportUnpaid(reason);
    if (isInAppleSheet && canPayInCash) return setKind('payment failed');
    if (isBroken && !isInAppleSheet) return setKind('page failed');
    return isBroken ? errorMessageToast(reason) : informationToast(reason);
  }

  function showRefusal({ option, due }: Attempt, answer?: PaymentOrder) {
    const error = answer?.reason ?? getLocalizedText('EPharmacyCheckout.PaymentNotProcessed');
    if (answer?.takesCash !== false) {
      reportUnpaid(error);
      return setKind('payment failed');
    }
    const payment_type = selectPaymentMethod(option, due.due, due.points);
    const analyticsData = { payment_type, payment_amount: due.due, error };
    return navigationRef.navigate('AEOrderFailed', { analyticsData });
  }

  return {
    kind,
    close: () => setKind(undefined),
    showResult(result: PaymentResult, attempt: Attempt) {
      switch (result.end) {
        case 'priceChanged':
          return informationToast(getLocalizedText('Checkout.priceChanged'));
        case 'unpaidOrderGone':
          return informationToast(getLocalizedText('ShopCheckout.lost'));
        case 'left':
        case 'pageFailed':
          return showPaymentNotice(result.end === 'pageFailed', attempt);
        case 'awaitingConsent':
          return reportUnpaid(getLocalizedText('MyCart.failedPayment'));
        case 'failed':
          return showRefusal(attempt, result.answer);
      }
    },
    /** Shows an error from before the order was placed. */
    showError(error: unknown, { canPayInCash }: Attempt) {
      errorToast(error);
      if (!isSilentError(error)) reportUnpaid(getErrorText(error));
      const hasSheetFailed = (error as ApiError | undefined)?.errorCode === APPLE_PAY_SHEET_FAILED;
      if (hasSheetFailed && canPayInCash) setKind('payment failed');
    },
  };
}
