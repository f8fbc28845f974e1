/*
 * Sends the analytics events of the package checkout: its opening, a call to the clinic, and the
 * course of a purchase. For a purchase, `createPackageReports` binds the package, the payment
 * method and the prices once, and the functions it returns share them. `confirm` belongs to the
 * buyer's click, `end` to the result of the payment, and `refuse` to a booking that failed.
 */
import { analyticsCallForPackage } from '@/base/analytics/events/myPackages';
import { analyticsPackageBookingFailed } from '@/base/analytics/events/packageBought';
import {
  analyticsBeginCheckoutPackage,
  analyticsConfirmPackageClickEvent,
  analyticsPackageAddPaymentInfoEvent,
  analyticsPackagePaymentFailed,
  analyticsPackagePaymentInfoInitiatedEvent,
} from '@/base/analytics/events/packageCheckout';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { errorType } from '@/base/constants/errors';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { ApiError } from '@/server/network/send';
import type { PackageCheckoutParams } from '../../params';
import { getSavedAmount } from './clinicPackageOrder';

export const reportCheckoutOpened = (
  { packageDetails, clinicDetails, referrerPage }: PackageCheckoutParams,
  facilityId?: string,
) =>
  analyticsBeginCheckoutPackage({
    packageDetail: packageDetails,
    referrerPage,
    selectedClinicItem: { id: facilityId, name: clinicDetails?.name },
  });

/** Reports that the buyer calls the clinic from the checkout. */
export const reportCall = () =>
  void analyticsCallForPackage({
    screen_name: GA_SCREEN_NAME.Package_Checkout,
    page_type: GA_EVENT_PAGE_TYPE.PACKAGE_CHECKOUT_PAGE,
  });

interface Sale {
  method: string;
  /** The full price and the price to pay, in whole minor units. */
  fullPrice?: number;
  /**
   * Unlike the full price this is required, because the amount in the events is worked out from
   * it.
   */
  amountDue: number;
}

/** Reports the purchase of a package, and why it has failed. The confirmation reports a successful purchase. */
export function createPackageReports(
  { packageDetails: offer, clinicDetails: clinic, referrerPage }: PackageCheckoutParams,
  { method, fullPrice, amountDue }: Sale,
) {
  // Events carry major units, so 44,910 becomes 449.1. The amount and the method are fixed here:
  // after a change of either, new reports have to be created, or the events tell of the old
  // choice.
  const amount = amountDue / 100;
  return {
    confirm() {
      // If the full price is missing, `getSavedAmount` takes it as 0 and the promotion is 0, since
      // a saving is never negative.
      analyticsConfirmPackageClickEvent({
        referrer: referrerPage,
        item: offer,
        facility: clinic,
        key: method,
        amount,
        promotion: getSavedAmount(fullPrice, amountDue),
      });
      // Paying at the clinic involves no payment details, so only an online method is reported as
      // started.
      if (isPaidOnline(method)) analyticsPackagePaymentInfoInitiatedEvent(method, amount);
    },
    // Only a failed payment or a broken page leads to an event here. Other ends, such as 'left',
    // pass silently.
    end({ end }: PaymentResult) {
      if (end === 'failed')
        analyticsPackageAddPaymentInfoEvent({
          hasFailed: true,
          key: method,
          amount,
          screenName: GA_SCREEN_VIEW.PACKAGE_CHECKOUT,
        });
      // With Apple Pay, 'pageFailed' isn't counted as a failed payment. An end of 'failed' is
      // still reported for it, by the other half of the condition below.
      const isPageBroken = end === 'pageFailed' && method !== PAYMENT_OPTIONS.APPLE_PAY.key;
      if (end === 'failed' || isPageBroken) analyticsPackagePaymentFailed(method);
    },
    /** Call this if the package couldn't be booked. */
    refuse: ({ errorCode = '' }: ApiError) =>
      analyticsPackageBookingFailed({
        offer,
        clinic: clinic?.name,
        paymentType: method,
        amount,
        err_type: errorType[errorCode] ?? errorType.default,
      }),
  };
}
