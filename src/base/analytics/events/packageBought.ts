/*
 * Turns a booked package, or an offer whose booking failed, into the flat fields of the package
 * events. `fieldsOf` builds the part that the purchase and the later opening of the package have
 * in common, so both describe it alike. Purchases and failures go through the same
 * `analyticsPackageBookEvent`, which tells them apart by whether `error` is set.
 */
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import {
  DEFAULT_PACKAGE_FACILITY_ID,
  DEFAULT_PACKAGE_FACILITY_NAME,
  packageFacilityType,
  packageType,
  type ReportedPackage,
} from '../items/packageItems';
import { analyticsCheckPackagesDetailsClick } from './myPackages';
import { analyticsPackageBookEvent } from './packageCheckout';

interface Offer extends ReportedPackage {
  bookingStatus?: string;
  referenceNumber?: string;
  facilityId?: string;
  facilityName?: string;
  securePoints?: number;
}

/** A package as its booking contains it. */
interface BookedPackage extends ReportedPackage {
  /**
   * Holds the price, name and status that are reported. It may be missing, and the fields read
   * from it are then undefined.
   */
  packageDetail?: Offer;
  facilityName?: string;
}

const page = { page_type: GA_SCREEN_VIEW.PACKAGE_PAGE, pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT };

/**
 * The type of the package is worked out from the booking, but the type of the facility from the
 * offer in it. The facility's name is taken from the booking, then the offer, then the default;
 * `??` moves on only for null or undefined, so an empty name is kept.
 */
const fieldsOf = (bookedPackage: BookedPackage, isPaid: boolean) => {
  const { packageDetail: offer } = bookedPackage;
  return {
    screen_name: GA_SCREEN_VIEW.PACKAGE_ORDER_CONFIRMATION,
    ...page,
    package_name: offer?.name,
    package_type: packageType(bookedPackage),
    price: offer?.netPrice,
    package_id: offer?.packageId,
    payment_status: isPaid ? 'paid' : 'pending',
    package_status: offer?.bookingStatus,
    booking_id: offer?.referenceNumber,
    facility_name: bookedPackage.facilityName ?? offer?.facilityName ?? DEFAULT_PACKAGE_FACILITY_NAME,
    facility_type: packageFacilityType(offer),
  };
};

interface Sale {
  isPaid: boolean;
  paymentType: string;
  /** The amount that the buyer pays, which may differ from the price of the package. */
  amount?: number;
  /** The amount that the buyer saves by paying in the app. */
  promotion?: number;
}

/**
 * The order value is the offer's net price, while the payment amount is what the sale states, so
 * the two can differ. An unpaid order reports a promotion of 0, even if the sale has one.
 */
export function analyticsPackageBought(
  bookedPackage: BookedPackage,
  { isPaid, paymentType, amount, promotion }: Sale,
) {
  const { packageDetail: offer } = bookedPackage;
  analyticsPackageBookEvent({
    ...fieldsOf(bookedPackage, isPaid),
    order_value: offer?.netPrice,
    promotion_discount: offer?.savedAmount,
    no_of_services: offer?.packageContentSize,
    payment_type: paymentType,
    payment_amount: amount,
    promotion_applied: isPaid ? promotion : 0,
    currency: 'AED',
    secure_points_earned: offer?.securePoints,
    speciality: offer?.speciality,
    facility_id: offer?.facilityId ?? DEFAULT_PACKAGE_FACILITY_ID,
  });
}

/** The buyer opens the package from the confirmation. */
export const analyticsBoughtPackageOpened = (bookedPackage: BookedPackage, isPaid: boolean) =>
  analyticsCheckPackagesDetailsClick(fieldsOf(bookedPackage, isPaid));

/**
 * Describes an attempt without a booking, so the offer is passed directly. `err_type` also decides
 * whether the failure is reported at all: `analyticsPackageBookEvent` drops one that equals the
 * network type.
 */
interface FailedBooking extends Pick<Sale, 'paymentType' | 'amount'> {
  offer: Offer;
  clinic?: string;
  err_type: string;
}

/** The package couldn't be booked. */
export const analyticsPackageBookingFailed = ({
  offer,
  clinic,
  paymentType,
  amount,
  err_type,
}: FailedBooking) =>
  analyticsPackageBookEvent({
    screen_name: GA_SCREEN_VIEW.PACKAGE_CHECKOUT,
    ...page,
    package_name: offer.name,
    package_type: packageType(offer),
    payment_amount: amount,
    payment_type: paymentType,
    facility_name: clinic ?? DEFAULT_PACKAGE_FACILITY_NAME,
    facility_type: packageFacilityType(offer),
    error: 'Something went wrong',
    err_type,
  });
