/*
 * Reports a finished package purchase to analytics, at most once for each booking while the module
 * stays loaded. The purchase and its payment are remembered separately, so a booking that is first
 * unpaid and later paid gets its purchase event at the first look and its payment events at the
 * second. Both take the buyer's price from the store.
 */
import { analyticsBoughtOpened, analyticsPackageBought } from '@/base/analytics/events/packageBought';
import {
  analyticsPackageAddPaymentInfoEvent,
  analyticsPurchasePackageEvent,
} from '@/base/analytics/events/packageCheckout';
import { catchAndLog } from '@/base/analytics/guard';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { store } from '@/base/store/handle';
import { fbAnalyticsPackageSold } from '@/base/analytics/socialEvents';
import type { BookedPackage, BookedPackageDetails } from '../../data/types';
import { amountIn } from '../../logic/packageState';
import type { PackageEndParams } from '../../params';

const reported = new Set<string>();
/**
 * Asking also marks: the first call for a text adds it and gives true, later ones give false. So
 * call it only when the report is really about to be sent.
 */
const isNews = (what: string) => !reported.has(what) && !!reported.add(what);

/** What its buyer pays, which needn't be the price of the package. */
function amountOf(offer: BookedPackage) {
  const amount = amountIn(store.getState(), offer);
  // A missing amount stays undefined, as dividing it would give NaN in the events.
  return amount === undefined ? undefined : amount / 100;
}

/** Reports the payment of a package, whenever that was booked. */
function reportPaid(offer: BookedPackage, { bookingId, paymentType }: PackageEndParams) {
  const page = {
    screenName: GA_SCREEN_VIEW.PACKAGE_ORDER_CONFIRMATION,
    pageType: GA_SCREEN_VIEW.PACKAGE_PAGE,
  };
  const amount = amountOf(offer);
  analyticsPackageAddPaymentInfoEvent({
    hasFailed: false,
    key: paymentType,
    amount,
    screenName: page.screenName,
  });
  // Here `netPrice` is what the buyer pays, not the `netPrice` of the package.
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

/** A purchase is reported once, however often its end is looked at, and so is its payment. */
export function reportBought(booked: BookedPackageDetails, params: PackageEndParams) {
  const { packageDetail: offer } = booked;
  const isBought = params.end === 'paid' || params.end === 'unpaid';
  // This comes before anything is marked, so a call without package details, or with an end such
  // as 'open', doesn't use up the later report.
  if (!offer || !isBought) return;
  // The payment has to be handled before the check of the booking below. If booking 7 was already
  // reported as unpaid, '7' is known and the function returns there, but 'payment of 7' is still
  // new.
  if (params.end === 'paid' && isNews(`payment of ${params.bookingId}`)) reportPaid(offer, params);
  if (!isNews(params.bookingId)) return;
  void catchAndLog(() => {
    void fbAnalyticsPackageSold({
      packageId: offer.packageId,
      packageName: offer.name,
      clinicName: offer.facilityName,
      currency: 'AED',
      value: offer.netPrice,
    });
    // The purchase event gets what the buyer pays as its amount, while the social event above gets
    // the package's own `netPrice`.
    const { end, paymentType, promotion } = params;
    analyticsPackageBought(booked, {
      isPaid: end === 'paid',
      paymentType,
      promotion,
      amount: amountOf(offer),
    });
  });
}

/** Reports that the package was opened from the confirmation. */
export const reportOpened = (booked: BookedPackageDetails = {}, { end }: PackageEndParams) =>
  analyticsBoughtOpened(booked, end === 'paid');
