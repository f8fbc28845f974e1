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
import { SHEET_FAILED } from './agreedPayment';
import type { Due } from './due';
import { reportUnpaid } from './orderReports';
import { isApplePay, selectPaymentMethod } from './paymentModes';

interface Attempt {
  option: PaymentOption;
  due: Due;
  /** Cash on delivery can be offered instead. */
  canPayInCash: boolean;
}

/** What one reads at the checkout itself when nothing was paid. All other ends lead on by themselves. */
export function useUnpaidNotice() {
  const [kind, setKind] = useState<'payment failed' | 'page broken'>();

  function tellPayment(isBroken: boolean, { option, canPayInCash }: Attempt) {
    const isInSheet = isApplePay(option);
    const reason = getLocalizedText(isBroken && isInSheet ? 'MyCart.failedApplePay' : 'MyCart.failedPayment');
    reportUnpaid(reason);
    if (isInSheet && canPayInCash) return setKind('payment failed');
    if (isBroken && !isInSheet) return setKind('page broken');
    return isBroken ? errorMessageToast(reason) : informationToast(reason);
  }

  function tellRefusal({ option, due, canPayInCash }: Attempt, answer?: PaymentOrder) {
    const error = answer?.reason ?? getLocalizedText('EPharmacyCheckout.PaymentNotProcessed');
    if (answer?.takesCash !== false) {
      reportUnpaid(error);
      return canPayInCash ? setKind('payment failed') : errorMessageToast(error);
    }
    const payment_type = selectPaymentMethod(option, due.due, due.points);
    const analyticsData = { payment_type, payment_amount: due.due, error };
    return navigationRef.navigate('AEOrderFailed', { analyticsData });
  }

  return {
    kind,
    close: () => setKind(undefined),
    tell(end: PaymentResult, attempt: Attempt) {
      switch (end.end) {
        case 'dearer':
          return informationToast(getLocalizedText('Checkout.priceChanged'));
        case 'lost':
          return informationToast(getLocalizedText('ShopCheckout.lost'));
        case 'left':
        case 'broken':
          return tellPayment(end.end === 'broken', attempt);
        case 'asking':
          return reportUnpaid(getLocalizedText('MyCart.failedPayment'));
        case 'failed':
          return tellRefusal(attempt, end.answer);
      }
    },
    /** For an error before the order was placed. */
    tellFault(error: unknown, { canPayInCash }: Attempt) {
      errorToast(error);
      if (!isSilentError(error)) reportUnpaid(getErrorText(error));
      const isOfSheet = (error as ApiError | undefined)?.errorCode === SHEET_FAILED;
      if (isOfSheet && canPayInCash) setKind('payment failed');
    },
  };
}
