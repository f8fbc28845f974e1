/*
 * Declares the events about packages that the user has booked: listing, opening, cancelling and
 * rebooking them, and the steps around the order confirmation. The events differ in where they
 * find the package: the details view reads it from `booking.packageDetail`, cancelling and
 * rebooking read it from `item`, and others copy fields that the caller has already prepared. The
 * banners are the one case in which a single call can send several events.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_LOG_EVENT_PACKAGES } from '@/base/analytics/names/packageEvents';
import { GA_LOG_EVENT_LOCATION } from '@/base/analytics/names/pharmacyEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { SERVICE_TYPE } from '@/base/constants/appointments';
import { PACKAGE_TYPE } from '@/base/constants/packages';
import { defineEvent, copyFields } from '../eventTable';
import {
  DEFAULT_PACKAGE_FACILITY_NAME,
  packageFacilityType,
  packageType,
  type ReportedPackage,
} from '../items/packageItems';
import { SCREEN_VIEW } from '../marketing';

const pellio_category = GA_SCREEN_VIEW.DOCTOR_CONSULT;
const page_type = GA_SCREEN_VIEW.PACKAGE_PAGE;

/**
 * The package's values are nested in `packageDetail`, while the booking around it can carry its
 * own facility name and its own flag for collection at home.
 */
interface Params {
  booking?: ReportedPackage & { packageDetail?: ReportedPackage; facilityName?: string };
}

/** The user sees the booked packages at a clinic, or those at home. */
export const analyticsMyPackagesView = defineEvent(
  SCREEN_VIEW,
  {
    screen_name: 'my packages listing',
    page_type,
    pellio_category,
    // A type other than `AT_HOME`, including a missing one, is reported as 'At Clinic'.
    tab_name: ({ type }: { type?: string }) => (type === PACKAGE_TYPE.AT_HOME ? 'At Home' : 'At Clinic'),
  },
  { argumentNames: ['type'], to: ['appAnalytics'] },
);

/**
 * The arguments are the booking and then the referrer. Values marked `lower` are reported in lower
 * case, so a status of 'CONFIRMED' becomes 'confirmed'.
 */
export const analyticsViewMyPackageDetails = defineEvent(
  GA_LOG_EVENT_PACKAGES.VIEW_MY_PACKAGE_DETAILS,
  {
    screen_name: GA_SCREEN_NAME.My_Package_Detail.toLowerCase(),
    page_type,
    referrer_page: { from: 'referrer', lower: true },
    package_name: { from: 'booking.packageDetail.name' },
    price: { from: 'booking.packageDetail.netPrice' },
    package_id: { from: 'booking.packageDetail.packageId' },
    no_of_services: { from: 'booking.packageDetail.packageContentSize' },
    package_status: { from: 'booking.packageDetail.bookingStatus', lower: true },
    booking_id: { from: 'booking.packageDetail.referenceNumber' },
    speciality: { from: 'booking.packageDetail.speciality' },
    // The booking's own flag takes precedence. If it allows collection at home, the type is worked
    // out from the booking, even when the nested package has the flag set to false. Otherwise the
    // nested package decides.
    package_type: ({ booking }: Params) =>
      packageType(booking?.isHomeSampleCollectionAllowed ? booking : booking?.packageDetail),
    facility_name: {
      from: 'booking.facilityName',
      or: { from: 'booking.packageDetail.facilityName', or: DEFAULT_PACKAGE_FACILITY_NAME },
    },
    // Unlike the type of the package, this depends on the nested package alone.
    facility_type: ({ booking }: Params) => packageFacilityType(booking?.packageDetail),
    pellio_category,
  },
  { argumentNames: ['booking', 'referrer'] },
);

/**
 * Shared by cancelling and rebooking, which both receive the package directly as `item`, without a
 * booking around it.
 */
const detailsFields = {
  screen_name: GA_SCREEN_VIEW.MY_PACKAGE_DETAILS,
  page_type,
  package_name: { from: 'item.name' },
  package_type: ({ item }: { item?: ReportedPackage }) => packageType(item),
} as const;

/**
 * The price and the payment amount both come from `netPrice`, so a package with a net price of 0
 * reports 0 for both.
 */
export const analyticsCancelPackage = defineEvent(
  GA_LOG_EVENT_PACKAGES.CANCEL_PACKAGE,
  {
    ...detailsFields,
    price: { from: 'item.netPrice' },
    pellio_category,
    package_status: { from: 'item.bookingStatus', lower: true },
    payment_amount: { from: 'item.netPrice' },
    booking_id: { from: 'item.bookingId' },
    speciality: { from: 'item.speciality' },
    reason_of_cancel: { from: 'reason' },
  },
  { argumentNames: ['item', 'reason'] },
);

export const analyticsRebookPackage = defineEvent(
  GA_LOG_EVENT_PACKAGES.REBOOK_PACKAGE,
  { ...detailsFields, pellio_category, payment_amount: { from: 'item.netPrice' } },
  { argumentNames: ['item'] },
);

/** The user opens a package from the confirmation of its order. */
export const analyticsCheckPackagesDetailsClick = defineEvent(
  GA_LOG_EVENT_PACKAGES.CHECK_PACKAGE_DETAILS_CLICK,
  copyFields(
    'screen_name',
    'page_type',
    'pellio_category',
    'package_name',
    'package_type',
    'price',
    'package_id',
    'payment_status',
    'package_status',
    'booking_id',
    'facility_name',
    'facility_type',
  ),
);

/** The user calls the clinic of a package. */
export const analyticsCallForPackage = defineEvent(GA_LOG_EVENT_PACKAGES.CONTACT_CALL_CENTER, {
  booking_id: { from: 'bookingId', or: '' },
  purchase_type: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
  service_type: SERVICE_TYPE.PACKAGE,
  ...copyFields('screen_name', 'page_type'),
});

/** The user wants another address at the checkout of a package. */
export const analyticsChangeLocation = defineEvent(GA_LOG_EVENT_LOCATION.CHANGE_LOCATION, {
  screen_name: { from: 'screenName' },
  page_type: { from: 'pageType' },
  referrer_page: { from: 'referrerPage' },
  pellio_category,
});

/**
 * A banner can come with either of two sets of names, so no property is required. `displayName`,
 * `imageForMobile` and `id` are tried first; `bannerName`, `bannerImage` and `bannerId` fill in
 * for them.
 */
interface Banner {
  id?: string | number;
  bannerId?: string | number;
  bannerName?: string;
  displayName?: string;
  imageForMobile?: string;
  bannerImage?: string;
}

/**
 * The event's name is itself an argument, so the caller decides which event the banners send. A
 * banner with only `bannerName` 'B' and `bannerImage` 'b.png' is reported with these as its title
 * and URL. Positions count from 1, as the loop below adds 1 to the index. A missing or null list
 * sends nothing.
 */
const reportBanner = defineEvent(
  { from: 'event' },
  {
    screen_name: GA_SCREEN_VIEW.PACKAGE_ORDER_CONFIRMATION,
    page_type,
    referrer_page: GA_SCREEN_VIEW.PACKAGE_CHECKOUT,
    pellio_category,
    banner_page_slot: 'bottom',
    banner_name: '2in1 banner',
    banner_title: { from: 'banner.displayName', or: { from: 'banner.bannerName' } },
    banner_url: { from: 'banner.imageForMobile', or: { from: 'banner.bannerImage' } },
    banner_id: { from: 'banner.id', or: { from: 'banner.bannerId' } },
    banner_position: { from: 'position' },
  },
  { argumentNames: ['event', 'banner', 'position'] },
);

/**
 * Reports the banners below the confirmation of an order, each with an event of its own.
 *
 * @public
 */
export const logAnalyticsForPackageBannerImpression = (
  event: string,
  { bannerList }: { bannerList?: readonly Banner[] | null } = {},
) => bannerList?.forEach((banner, index) => reportBanner(event, banner, index + 1));
