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

/** A package as its booking has it. */
interface Booked extends ReportedPackage {
  packageDetail?: Offer;
  facilityName?: string;
}

const page = { page_type: GA_SCREEN_VIEW.PACKAGE_PAGE, pellio_category: GA_SCREEN_VIEW.DOCTOR_CONSULT };

const fieldsOf = (booked: Booked, isPaid: boolean) => {
  const { packageDetail: offer } = booked;
  return {
    screen_name: GA_SCREEN_VIEW.PACKAGE_ORDER_CONFIRMATION,
    ...page,
    package_name: offer?.name,
    package_type: packageType(booked),
    price: offer?.netPrice,
    package_id: offer?.packageId,
    payment_status: isPaid ? 'paid' : 'pending',
    package_status: offer?.bookingStatus,
    booking_id: offer?.referenceNumber,
    facility_name: booked.facilityName ?? offer?.facilityName ?? DEFAULT_PACKAGE_FACILITY_NAME,
    facility_type: packageFacilityType(offer),
  };
};

interface Sale {
  isPaid: boolean;
  paymentType: string;
  /** What its buyer pays, which needn't be the price of the package. */
  amount?: number;
  /** What was saved by paying in the application. */
  promotion?: number;
}

export function analyticsPackageBought(booked: Booked, { isPaid, paymentType, amount, promotion }: Sale) {
  const { packageDetail: offer } = booked;
  analyticsPackageBookEvent({
    ...fieldsOf(booked, isPaid),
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

/** From there somebody opens what they have bought. */
export const analyticsBoughtOpened = (booked: Booked, isPaid: boolean) =>
  analyticsCheckPackagesDetailsClick(fieldsOf(booked, isPaid));

interface Refused extends Pick<Sale, 'paymentType' | 'amount'> {
  offer: Offer;
  clinic?: string;
  err_type: string;
}

/** It couldn't be booked. */
export const analyticsPackageRefused = ({ offer, clinic, paymentType, amount, err_type }: Refused) =>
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
