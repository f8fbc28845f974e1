import {
  analyticsPartnerOrder,
  analyticsPartnerPaymentBegun,
  analyticsPartnerPaymentEnd,
} from '@/base/analytics/events/partnerPackages';
import type { Reported } from '@/base/navigation/routes';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { isPaidOnline } from '@/features/payment/shared/ways';
import { modeOf } from './modes';
import type { usePartnerChoice } from './usePartnerChoice';

interface Sale {
  page: Reported;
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
    end({ end }: PaymentEnd) {
      if (end === 'paid' || end === 'failed') analyticsPartnerPaymentEnd(sale, end === 'paid');
    },
  };
}
