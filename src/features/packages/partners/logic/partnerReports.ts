import {
  analyticsPartnerOrder,
  analyticsPartnerPaymentBegun,
  analyticsPartnerPaymentEnd,
} from '@/base/analytics/events/partnerPackages';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { modeOf } from './modes';
import type { usePartnerChoice } from './usePartnerChoice';

interface Sale {
  page: ScreenViewParams;
  method: string;
  /** The full price, and the one to pay, in whole minor units. */
  whole: number;
  due: number;
}

/** What reports hear of a booking at the partner's, from the press on the button to its payment. */
export function partnerReports(choice: ReturnType<typeof usePartnerChoice>, { method, ...sold }: Sale) {
  const { offer, facility } = choice;
  const sale = { ...sold, mode: modeOf(method) };
  return {
    confirm: () => analyticsPartnerOrder({ ...choice, house: facility, sale }),
    begin: () => isPaidOnline(method) && analyticsPartnerPaymentBegun(sale, offer.currency),
    end({ end }: PaymentResult) {
      if (end === 'paid' || end === 'failed') analyticsPartnerPaymentEnd(sale, end === 'paid');
    },
  };
}
