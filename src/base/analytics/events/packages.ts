/*
 * Reports what users do with health packages: opening, choosing a clinic, adding to the cart,
 * browsing lists, filtering and sharing. Some events are functions that compute the whole set of
 * fields from one object; others are tables that give a constant, a path into the argument or a
 * small function for each field. In the computed ones the order of the spreads matters, because
 * package data comes first and facility fields or cleared promotion names then replace equal keys.
 * Sharing has two stages behind one exported function, which picks the event by whether `shareBy`
 * is filled.
 */
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { GA_LOG_EVENT_HOME, INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_PACKAGES, PELLIO_EXCLUSIVE } from '@/base/analytics/names/packageEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { SERVICE_TYPE } from '@/base/constants/appointments';
import { defineComputedEvent, defineEvent, withPositionalArguments, copyFields } from '../eventTable';
import {
  DEFAULT_PACKAGE_FACILITY_ID,
  DEFAULT_PACKAGE_FACILITY_NAME,
  getPackageItemsDataForAnalytics,
  packageFacilityType,
  packageType,
  type ReportedPackage,
} from '../items/packageItems';

/**
 * Used as a shorthand property in the events below, so the name of this constant is also the name
 * of the reported field. Renaming it would rename the field.
 */
const pellio_category = GA_SCREEN_VIEW.DOCTOR_CONSULT;

/**
 * Null and undefined are allowed so that an event can be reported without a package; the helpers
 * receive the missing value as it is.
 */
type Item = ReportedPackage | null | undefined;

/**
 * Id and name fall back separately, and an empty string counts as missing. With id '31' and no
 * name, the result is '31' with the default name. The type comes from the package, not from the
 * clinic that is passed.
 */
const facilityOf = (item: Item, id?: string | null, name?: string | null) => ({
  facility_id: id || DEFAULT_PACKAGE_FACILITY_ID,
  facility_name: name || DEFAULT_PACKAGE_FACILITY_NAME,
  facility_type: packageFacilityType(item),
});

/**
 * Shared by the two selection events. The clinic event has a fixed screen and page type, so it
 * ignores `screenName`, `pageType` and `sectionName`.
 */
interface SelectedPackage {
  packageItem?: Item;
  screenName?: string;
  pageType?: string;
  referrerPage?: string;
  sectionName?: string | null;
  facilityId?: string;
  facilityName?: string;
}

/** The user presses the card of a package. */
export const analyticsSelectPackageEvent = defineComputedEvent(
  GA_LOG_EVENT_PACKAGES.SELECT_PACKAGE,
  ({ packageItem, facilityId, facilityName, ...page }: SelectedPackage = {}) => ({
    screen_name: page.screenName,
    referrer_page: page.referrerPage,
    page_type: page.pageType,
    pellio_category,
    section_name: page.sectionName,
    ...getPackageItemsDataForAnalytics(packageItem),
    ...facilityOf(packageItem, facilityId, facilityName),
  }),
);

/** The user chooses a clinic for a package. */
export const analyticsSelectFacilityForPackage = defineComputedEvent(
  GA_DOCTORS.SELECT_FACILITY,
  ({ packageItem, facilityId, facilityName, referrerPage }: SelectedPackage = {}) => ({
    screen_name: GA_SCREEN_VIEW.PACKAGE_CLINIC_DETAIL,
    page_type: GA_SCREEN_VIEW.PACKAGE_PAGE,
    referrer_page: referrerPage,
    pellio_category,
    ...getPackageItemsDataForAnalytics(packageItem),
    promotion_name: undefined,
    ...facilityOf(packageItem, facilityId, facilityName),
  }),
);

/**
 * These property names are repeated as strings in the two argument lists below and must stay the
 * same as those.
 */
interface Details {
  item?: Item;
  referrerPage?: string;
  facilityId?: string;
  facilityName?: string;
}

/**
 * Screen name and referrer are put in lower case, so a package named 'Full Check' is reported on
 * the screen 'full check'. Without an item the screen name is undefined. The argument itself has
 * no default, so an object is required.
 */
const detailsFields = ({ item, referrerPage, facilityId, facilityName }: Details) => ({
  screen_name: item?.name?.toLowerCase(),
  page_type: INITIATION_SOURCES.PACKAGE_DETAILS_PAGE,
  referrer_page: referrerPage?.toLowerCase(),
  pellio_category,
  ...getPackageItemsDataForAnalytics(item),
  ...facilityOf(item, facilityId, facilityName),
});

/**
 * The list ties each position to the property that `detailsFields` reads. Its order is therefore
 * part of how callers use the function.
 */
export const analyticsPackageDetailsViewed = withPositionalArguments(
  ['item', 'referrerPage', 'facilityId', 'facilityName'],
  defineComputedEvent(GA_LOG_EVENT_PACKAGES.VIEW_PACKAGE, detailsFields),
);

/**
 * The promotion name is cleared after the spread; placed before it, a value from the package data
 * would win. The view event keeps that value.
 */
export const analyticsAddPackageToCart = withPositionalArguments(
  ['item', 'referrerPage', 'facilityId', 'facilityName'],
  defineComputedEvent(GA_LOG_EVENT_PACKAGES.ADD_PACKAGE_TO_CART, (details: Details) => ({
    ...detailsFields(details),
    promotion_name: undefined,
  })),
);

/**
 * A list has no single package, and its title takes the place of the section name. An empty page
 * type becomes the home page.
 */
interface PackageCards extends Omit<SelectedPackage, 'packageItem' | 'sectionName'> {
  /**
   * A missing list leaves `items` undefined, while an empty one gives an empty array. An entry's
   * own nonzero index wins over its place: the third entry reports 5 if its index is 5, and 2 if
   * it has none.
   */
  packages?: readonly Item[] | null;
  packageTitle?: string;
}

/** The user sees a list of packages. */
export const analyticsPackageCardViewEvent = defineComputedEvent(
  GA_LOG_EVENT_HOME.VIEW_ITEM_LIST,
  ({ packages, packageTitle, facilityId, facilityName, ...page }: PackageCards = {}) => ({
    screen_name: page.screenName,
    referrer_page: page.referrerPage?.toLowerCase(),
    page_type: page.pageType || GA_EVENT_PAGE_TYPE.HOMEPAGE,
    pellio_category,
    section_name: packageTitle,
    items: packages?.map((item, index) => ({
      ...getPackageItemsDataForAnalytics(item, item?.index || index),
      ...facilityOf(item, facilityId, facilityName),
    })),
  }),
);

interface Category {
  id?: string | number;
  categoryName?: string;
  order?: number;
}

/** @public */
export const analyticsPackageCategoryClick = defineEvent(GA_LOG_EVENT_HOME.CATEGORY_CLICK, {
  ...copyFields('screen_name', 'page_type'),
  pellio_category,
  category_name: { from: 'category.categoryName' },
  category_position: { from: 'category.order' },
  // Ids are reported as text: 12 becomes '12' and 0 becomes '0', since only null and undefined
  // turn into an empty string. Without a category the field is undefined.
  category_id: ({ category }: { category?: Category }) => category && String(category.id ?? ''),
  section_name: { from: 'section_name' },
  referrer_page: INITIATION_SOURCES.ZEKO_HOMEPAGE,
});

/** The user filters the packages. The only filter shows packages that are sold by Pellio alone. */
export const analyticsPackagesFilterClick = defineEvent(GA_LOG_EVENT_PACKAGES.FILTER_CLICK, {
  screen_name: GA_SCREEN_NAME.Package_Listing_Screen.toLowerCase(),
  page_type: GA_SCREEN_VIEW.PACKAGE_PAGE,
  referrer_page: { from: 'referrerPage', lower: true },
  filter_category: 'health packages',
  filter_value: PELLIO_EXCLUSIVE,
  selection: { from: 'selection' },
  pellio_category,
});

const reportSharePressed = defineEvent(GA_LOG_EVENT_PACKAGES.SHARE_PACKAGE_DETAILS, {
  screen_name: { from: 'screenName' },
  page_type: { from: 'pageType' },
  // An empty referrer also falls back to the screen name. Only the referrer is put in lower case:
  // 'Home' becomes 'home', but a screen name used instead keeps its capitals.
  referrer_page: ({ referrerPage, screenName }: { referrerPage?: string; screenName?: string }) =>
    referrerPage?.toLowerCase() || screenName,
  pellio_category,
  section_name: { from: 'sectionName', or: null },
  package_name: { from: 'packageData.name' },
  price: { from: 'packageData.netPrice' },
  package_type: ({ packageData }: { packageData?: Item }) => packageType(packageData),
});

/**
 * Receives only the package, `shareBy` and the screen name from the exported function below. A new
 * field that reads anything else must be passed on there too.
 */
const reportShared = defineEvent(GA_LOG_EVENT_PACKAGES.SHARE_PRODUCT_DETAILS, {
  product_name: { from: 'packageData.name' },
  share_by: { from: 'shareBy' },
  currency: 'AED',
  value: { from: 'packageData.netPrice' },
  service_type: SERVICE_TYPE.PACKAGE,
  product_type: 'doctor consult',
  page_type: GA_EVENT_PAGE_TYPE.PACKAGE_DETAIL_PAGE,
  screen_name: { from: 'screenName' },
});

/** Call this when sharing begins, and again with `shareBy` once the user has shared the package. */
export const analyticsSharePackageDetailsEvent = (
  share: Parameters<typeof reportSharePressed>[0] & { shareBy?: string } = {},
) =>
  share.shareBy
    ? reportShared({ packageData: share.packageData, shareBy: share.shareBy, screenName: share.screenName })
    : reportSharePressed(share);

/**
 * The user opens the note on a package.
 *
 * @public
 */
export const analyticsPackageInfoPopUpViewed = defineEvent(
  GA_LOG_EVENT_PACKAGES.INFO_POPUP_VIEWED,
  {
    screen_name: { from: 'item.name', lower: true },
    page_type: INITIATION_SOURCES.PACKAGE_DETAILS_PAGE,
    referrer_page: { from: 'referrerPage', lower: true },
    package_name: { from: 'item.name' },
    package_type: ({ item }: { item?: Item }) => packageType(item),
    pellio_category,
  },
  { argumentNames: ['item', 'referrerPage'] },
);
