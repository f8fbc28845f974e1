/*
 * Sends the analytics events that follow a package checkout. A result other than paid or unpaid is
 * ignored, as is a booking without package details. The payment and the purchase are tracked under
 * separate keys, so a booking first reported as unpaid can still have its payment reported later.
 * The keys live in a module-level set, which lasts as long as the running app.
 */
import { analyticsBoughtPackageOpened, analyticsPackageBought } from '@/base/analytics/events/packageBought';
import {
  analyticsPackageAddPaymentInfoEvent,
  analyticsPurchasePackageEvent,
} from '@/base/analytics/events/packageCheckout';
import { catchAndLog } from '@/base/analytics/guard';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { fbAnalyticsPackageSold } from '@/base/analytics/socialEvents';
import { store } from '@/base/store/store';
import type { BookedPackage, BookedPackageDetails } from '../../data/types';
import { getBookedAmount } from '../../logic/packageState';
import type { PackageConfirmationParams } from '../../params';

const reported = new Set<string>();
/**
 * Checking a key also records it: the first call returns true and later calls with the same key
 * return false. Call it last in a condition, when the report will really be sent.
 */
const isNotReported = (key: string) => !reported.has(key) && !!reported.add(key);

/** What the buyer pays, which may differ from the price of the package. */
function getAmount(offer: BookedPackage) {
  const amount = getBookedAmount(store.getState(), offer);
  // Converts minor units, so 44910 becomes 449.1. An unknown amount stays undefined instead of
  // turning into NaN.
  return amount === undefined ? undefined : amount / 100;
}

/** Reports the payment of a package, whenever the package was booked. */
function reportPaid(offer: BookedPackage, { bookingId, paymentType }: PackageConfirmationParams) {
  const page = {
    screenName: GA_SCREEN_VIEW.PACKAGE_ORDER_CONFIRMATION,
    pageType: GA_SCREEN_VIEW.PACKAGE_PAGE,
  };
  const amount = getAmount(offer);
  analyticsPackageAddPaymentInfoEvent({
    hasFailed: false,
    key: paymentType,
    amount,
    screenName: page.screenName,
  });
  analyticsPurchasePackageEvent({
    ...page,
    transactionId: offer.referenceNumber,
    bookingId,
    netPrice: amount,
    paymentType,
    packageId: offer.packageId,
    packageName: offer.name,
  });
}

/** Reports a purchase once, and its payment once, even if the user opens the confirmation again. */
export function reportPurchase(booked: BookedPackageDetails, params: PackageConfirmationParams) {
  const { packageDetail: offer } = booked;
  const isBought = params.end === 'paid' || params.end === 'unpaid';
  if (!offer || !isBought) return;
  // The test for 'paid' must come first. Otherwise an unpaid booking would use up its payment key,
  // and the later payment would go unreported.
  if (params.end === 'paid' && isNotReported(`payment of ${params.bookingId}`)) reportPaid(offer, params);
  if (!isNotReported(params.bookingId)) return;
  void catchAndLog(() => {
    void fbAnalyticsPackageSold({
      packageId: offer.packageId,
      packageName: offer.name,
      clinicName: offer.facilityName,
      currency: 'AED',
      value: offer.netPrice,
    });
    const { end, paymentType, promotion } = params;
    analyticsPackageBought(booked, {
      isPaid: end === 'paid',
      paymentType,
      promotion,
      amount: getAmount(offer),
    });
  });
}

/** Reports that the package was opened from the confirmation. */
export const reportPackageOpened = (booked: BookedPackageDetails = {}, { end }: PackageConfirmationParams) =>
  analyticsBoughtPackageOpened(booked, end === 'paid');
