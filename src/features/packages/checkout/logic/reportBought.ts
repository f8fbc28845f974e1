import { analyticsCheckPackagesDetailsClick } from '@/base/analytics/events/myPackages';
import {
  analyticsPackageAddPaymentInfoEvent,
  analyticsPackageBookEvent,
  analyticsPurchasePackageEvent,
} from '@/base/analytics/events/packageCheckout';
import { guarded } from '@/base/analytics/guard';
import {
  DEFAULT_PACKAGE_FACILITY_ID,
  DEFAULT_PACKAGE_FACILITY_NAME,
  packageFacilityType,
  packageType,
} from '@/base/analytics/items/packageItems';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { store } from '@/base/store/handle';
import { fbAnalyticsPackageSold } from '@/base/analytics/socialEvents';
import type { BookedPackage, BookedPackageDetails } from '../../data/types';
import { amountIn } from '../../logic/packageState';
import type { PackageEndParams } from '../../params';

const reported = new Set<string>();
const isNews = (what: string) => !reported.has(what) && !!reported.add(what);

function fieldsOf(booked: BookedPackageDetails, { end }: PackageEndParams) {
  const { packageDetail: offer } = booked;
  return {
    screen_name: GA_SCREEN_VIEW.PACKAGE_ORDER_CONFIRMATION,
    page_type: GA_SCREEN_VIEW.PACKAGE_PAGE,
    pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
    package_name: offer?.name,
    package_type: packageType(booked),
    price: offer?.netPrice,
    package_id: offer?.packageId,
    payment_status: end === 'paid' ? 'paid' : 'pending',
    package_status: offer?.bookingStatus,
    booking_id: offer?.referenceNumber,
    facility_name: booked.facilityName ?? offer?.facilityName ?? DEFAULT_PACKAGE_FACILITY_NAME,
    facility_type: packageFacilityType(offer),
  };
}

/** What its buyer pays, which needn't be the price of the package. */
function amountOf(offer: BookedPackage) {
  const amount = amountIn(store.getState(), offer);
  return amount === undefined ? undefined : amount / 100;
}

/** Reports the payment of a package, whenever that was booked. */
function reportPaid(offer: BookedPackage, { bookingId, paymentType }: PackageEndParams) {
  const page = {
    screenName: GA_SCREEN_VIEW.PACKAGE_ORDER_CONFIRMATION,
    pageType: GA_SCREEN_VIEW.PACKAGE_PAGE,
  };
  const amount = amountOf(offer);
  analyticsPackageAddPaymentInfoEvent(false, paymentType, amount, page.screenName);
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
  if (!offer || !isBought) return;
  if (params.end === 'paid' && isNews(`payment of ${params.bookingId}`)) reportPaid(offer, params);
  if (!isNews(params.bookingId)) return;
  void guarded(() => {
    void fbAnalyticsPackageSold(offer.packageId, offer.name, offer.facilityName, 'AED', offer.netPrice);
    analyticsPackageBookEvent({
      ...fieldsOf(booked, params),
      order_value: offer.netPrice,
      promotion_discount: offer.savedAmount,
      no_of_services: offer.packageContentSize,
      payment_type: params.paymentType,
      payment_amount: amountOf(offer),
      promotion_applied: params.end === 'paid' ? params.promotion : 0,
      currency: 'AED',
      secure_points_earned: offer.securePoints,
      speciality: offer.speciality,
      facility_id: offer.facilityId ?? DEFAULT_PACKAGE_FACILITY_ID,
    });
  });
}

/** Reports that the package was opened from the confirmation. */
export const reportOpened = (booked: BookedPackageDetails | undefined, params: PackageEndParams) =>
  void analyticsCheckPackagesDetailsClick(fieldsOf(booked ?? {}, params));
