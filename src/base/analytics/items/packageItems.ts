/*
 * Maps health packages from differing sources to the flat fields of package events. For the
 * clinic's own packages, small helpers try the known field names in turn and take the first value
 * that isn't empty. Partner packages have one fixed shape and are mapped directly.
 */
import {
  CLINIC_PACKAGE,
  HOME_SAMPLE_COLLECTION_PACKAGE,
  PELLIO_EXCLUSIVE,
} from '@/base/analytics/names/packageEvents';
import { PACKAGE_HIS_SYSTEM_NAME } from '@/base/constants/packages';
import { formatDuration } from '@/base/helpers/dates';
import { settings } from '@/platform/settings';

/** Reported if the clinic of a package isn't known. */
export const DEFAULT_PACKAGE_FACILITY_ID = settings.packageClinicId;
export const DEFAULT_PACKAGE_FACILITY_NAME = settings.packageClinicName;

/** A health package. Each list of packages has its own names for the fields. */
export interface ReportedPackage {
  /**
   * The id for reports is packageId, then the one in packageDetails, and this one last.
   */
  id?: string | number;
  packageId?: string | number;
  name?: string;
  packageDetails?: { packageId?: string | number; title?: string };
  /**
   * Prices are tried in the order netPrice, patientPayableAmount, price. A 0 counts as missing, so
   * a package with only zero prices is reported with an empty text.
   */
  netPrice?: number | string;
  patientPayableAmount?: number | string;
  price?: number | string;
  savedAmount?: number | string;
  SavedAmount?: number | string;
  discount?: number | string;
  packageContentSize?: number;
  countOfServicesListed?: number;
  isHomeSampleCollectionAllowed?: boolean;
  /**
   * Overrides isHomeSampleCollectionAllowed in the reported package type and also sets the
   * promotion name.
   */
  isPellioExclusive?: boolean;
  /**
   * Only one system name means a hospital; any other value, or none, is reported as a clinic.
   */
  hisSystemName?: string;
  speciality?: string;
  index?: number;
}
type Item = ReportedPackage | null;

/** A package of the partner clinics. */
export interface PartnerPackage {
  id?: string | number;
  name?: string;
  /**
   * Unlike the prices above, a 0 here is kept and reported as 0.
   */
  price?: number;
  base_price?: number;
  currency?: string;
  discount?: number | string;
  category?: string;
  service_available_at?: string;
  duration?: string | number;
}

/**
 * Looks only at the home collection flag; the exclusive packages are handled by
 * getPackageItemsDataForAnalytics.
 */
export const packageType = (item?: Item): string =>
  item?.isHomeSampleCollectionAllowed ? HOME_SAMPLE_COLLECTION_PACKAGE : CLINIC_PACKAGE;

/** Whether a package belongs to a hospital or a clinic. */
export const packageFacilityType = (item?: Item) =>
  item?.hisSystemName === PACKAGE_HIS_SYSTEM_NAME.TAVRIN ? 'hospital' : 'clinic';

export const packagePrice = (item?: Item) =>
  item?.netPrice || item?.patientPayableAmount || item?.price || '';
/**
 * The same saving is spelled in two ways, depending on the list, so both spellings are tried
 * before discount.
 */
export const packageDiscount = (item?: Item) =>
  item?.savedAmount || item?.SavedAmount || item?.discount || '';
export const packageServiceCount = (item?: Item) =>
  item?.packageContentSize || item?.countOfServicesListed || '';

/** The fields of a package, whatever list it comes from. */
export const getPackageItemsDataForAnalytics = (item?: Item, index?: number) => ({
  package_id: item?.packageId || item?.packageDetails?.packageId || item?.id || '',
  package_name: item?.name || item?.packageDetails?.title || '',
  price: packagePrice(item),
  currency: 'AED',
  promotion_discount: packageDiscount(item),
  no_of_services: packageServiceCount(item),
  package_type: item?.isPellioExclusive ? HOME_SAMPLE_COLLECTION_PACKAGE : packageType(item),
  promotion_name: item?.isPellioExclusive ? PELLIO_EXCLUSIVE : null,
  speciality: item?.speciality || '',
  index,
});

/** The fields of a partner clinic's package, which comes from another service. */
export function getPackageListDataForAnalytics(item?: PartnerPackage) {
  // With a base price of 120 and a price of 90, the reduction is 30 and is added as discount. If
  // the base price is missing, it counts as 0, the result isn't positive, and the field is left
  // out.
  const reduction = (item?.base_price ?? 0) - (item?.price ?? 0);
  return {
    package_id: item?.id ?? '',
    package_name: item?.name ?? '',
    price: item?.price ?? '',
    currency: item?.currency ?? 'AED',
    promotion_discount: item?.discount ?? '',
    package_category: item?.category,
    package_type: item?.service_available_at,
    service_time: formatDuration(item?.duration),
    promotion_name: '',
    promotion_value_tag: '',
    ...(reduction > 0 && { discount: reduction }),
  };
}
