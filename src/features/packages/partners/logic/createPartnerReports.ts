import {
  analyticsPartnerOrder,
  analyticsPartnerPaymentBegun,
  analyticsPartnerPaymentEnd,
} from '@/base/analytics/events/partnerPackages';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { toPaymentMode } from './paymentModes';
import type { usePartnerChoice } from './usePartnerChoice';

interface Sale {
  page: ScreenViewParams;
  method: string;
  /** The full price and the price to pay, in whole minor units. */
  fullPrice: number;
  amountDue: number;
}

/** Reports a booking at the partner, from the press on the button to the payment. */
export function createPartnerReports(choice: ReturnType<typeof usePartnerChoice>, { method, ...rest }: Sale) {
  const { offer, facility } = choice;
  const sale = { ...rest, mode: toPaymentMode(method) };
  return {
    confirm: () => analyticsPartnerOrder({ ...choice, provider: facility, sale }),
    begin: () => isPaidOnline(method) && analyticsPartnerPaymentBegun(sale, offer.currency),
    end({ end }: PaymentResult) {
      if (end === 'paid' || end === 'failed') analyticsPartnerPaymentEnd(sale, end === 'paid');
    },
  };
}
