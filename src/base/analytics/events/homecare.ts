/*
 * Declares the analytics events for browsing homecare services, from viewing, listing and sharing
 * an entry to cart changes and page views. An event is a table given to `defineEvent`, where a
 * field is a literal, a text key, a path into the parameters or a function that computes the value
 * from them. The small field definitions at the top are shared, so changing one alters the payload
 * of every event that lists it. Names in an argument list must match the `from` paths and the keys
 * that the functions destructure.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_HOMECARE } from '@/base/analytics/names/homecareEvents';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_PRODUCT, GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { defineEvent, withPositionalArguments } from '../eventTable';
import {
  entryCurrency,
  entryValue,
  getGenericHCItemsArray,
  listedServiceTypes,
  needsPrescription,
  serviceType,
  type ReportedHomecareEntry,
} from '../items/homecareItems';

/**
 * Covers just what the functions below destructure. Parameters such as `screenName` and `pageType`
 * are reached by path in the tables, so the compiler doesn't check them against this type.
 */
interface Params {
  item?: ReportedHomecareEntry | null;
}

/**
 * A text key, not the text to report. It fills the purchase type, the product type and, in the
 * screen view, the category too.
 */
const homecare = { text: 'GAHomecare.purchaseType' } as const;
const marketCurrency = { text: 'GaPharmacy.AED' } as const;
/**
 * The helper takes a list, so the single entry is wrapped. A missing entry gives a list holding
 * one undefined element, not an empty list.
 */
const items = ({ item }: Params) => getGenericHCItemsArray([item]);
/**
 * Passes on the helper's result as it is, even when the entry has no type. `namedServiceType` is
 * the variant with a fallback.
 */
const service_type = ({ item }: Params) => serviceType(item);
/** Some events report entries without a type under this name. */
const namedServiceType = ({ item }: Params) => serviceType(item) || 'Service Only';
const currency = ({ item }: Params) => entryCurrency(item);
/**
 * Reported as text, so a result of false becomes 'false'. The wish list events pass on the same
 * helper's result unconverted.
 */
const rx_required = ({ item }: Params) => String(needsPrescription(item));
const screen_name = { from: 'screenName', ifMissing: '' } as const;
const section_name = { from: 'sectionName', ifMissing: '' } as const;
const page_type = { from: 'pageType', lower: true, ifMissing: '' } as const;

/**
 * The currency is the market's text here, whereas the cart and search events take it from the
 * entry.
 */
export const analyticsViewItemHCEvent = defineEvent(GA_LOG_EVENT_PRODUCT.VIEW_ITEM, {
  items,
  currency: marketCurrency,
  service_type: namedServiceType,
  purchase_type: homecare,
  product_type: homecare,
  page_type,
  screen_name,
  rx_required,
});

interface ListParams {
  item?: readonly ReportedHomecareEntry[] | null;
}

/**
 * Here `item` is a list.
 *
 * @public
 */
export const analyticsViewItemListHCEvent = defineEvent(GA_LOG_EVENT_PRODUCT.VIEW_ITEM_LIST, {
  // The list goes straight to the helper, so the shared `items`, which wraps a single entry, can't
  // be used here.
  items: ({ item }: ListParams) => getGenericHCItemsArray(item),
  page_type: { from: 'pageType', ifMissing: '' },
  screen_name,
  section_name,
  service_type: ({ item }: ListParams) => listedServiceTypes(item),
  product_type: homecare,
});

/**
 * Shared by both share events. Their argument lists have no `screenName`, which is why the screen
 * name is read from `pageType` as well.
 */
const productFields = {
  product_name: { from: 'item.name' },
  currency: marketCurrency,
  // `||` skips zero as well as a missing or non-numeric price. A sales price of 0 with an original
  // price of 120 reports 120, and with neither price the result is 0.
  price: ({ item }: Params) => Number(item?.price?.salesPrice) || Number(item?.price?.originalPrice) || 0,
  service_type: namedServiceType,
  purchase_type: homecare,
  product_type: homecare,
  page_type: { from: 'pageType' },
  screen_name: { from: 'pageType' },
  rx_required,
} as const;

/** @public */
export const analyticsClickShareHCEvent = defineEvent(GA_LOG_EVENT_PRODUCT.CLICK_SHARE, productFields, {
  argumentNames: ['item', 'pageType'],
});

/** `shareBy` is the app through which the user has shared the service, as far as the phone tells it. */
export const analyticsShareService = defineEvent(
  GA_LOG_EVENT_PRODUCT.SHARE_PRODUCT_DETAIL,
  { ...productFields, Share_by: { from: 'shareBy', ifMissing: '' } },
  { argumentNames: ['item', 'pageType', 'shareBy'], to: ['appAnalytics'] },
);

/** The user opens an entry from a list. */
export const analyticsSearchSelectItemEvent = defineEvent(GA_LOG_EVENT_SEARCH.SELECT_ITEM, {
  items,
  screen_name,
  section_name,
  service_type,
  product_type: homecare,
  page_type,
  currency,
});

/**
 * Holds the fields common to adding and removing, so both cart events describe the entry in the
 * same way.
 */
const cartChange = { items, screen_name, section_name, service_type, currency } as const;
const value = ({ item }: Params) => entryValue(item);
const cartPage = { product_type: homecare, page_type, rx_required } as const;

export const analyticsAddtoCartEvent = defineEvent(GA_HOMECARE.ADD_TO_CART, {
  ...cartChange,
  value,
  ...cartPage,
});

/**
 * Differs from adding in one field: the same amount goes under `price` instead of `value`.
 */
export const analyticsRemoveFromCartEvent = defineEvent(GA_HOMECARE.REMOVE_FROM_CART, {
  ...cartChange,
  price: value,
  ...cartPage,
});

/** The user answers the sheet that asks for a prescription. */
export const analyticsBottomSheetEvent = withPositionalArguments(
  ['item', 'section', 'screenName', 'option'],
  defineEvent(GA_HOMECARE.RX_BOTTOM_SHEET, {
    screen_name: { from: 'screenName' },
    section_name: { from: 'section' },
    service_type,
    option: { from: 'option' },
    product_type: homecare,
    page_type: { from: 'section' },
  }),
);

/**
 * Reports expect these examples, whatever filters the user has set.
 *
 * @public
 */
export const analyticsFilterEvent = defineEvent(
  GA_SEARCH.FILTER_CLICK,
  {
    page_type: { text: 'Search.search' },
    screen_name: { from: 'screenName' },
    sort_by: '',
    filter_minprice: 'e.g. 50',
    filter_maxprice: 'e.g. 800',
    filter_nurse_visit: 'e.g. Vaccinations',
    filter_packages: 'e.g., Packages only',
  },
  { argumentNames: ['screenName'] },
);

/** @public */
export const analyticsHCScreenView = defineEvent(
  GA_LOG_EVENT_HOME.SCREEN_VIEW,
  {
    screen_name: { from: 'screenName' },
    onevelmo_category: homecare,
    page_type: homecare,
    referrer_page: { from: 'referrer', ifMissing: GA_TABBAR_EVENT.CATEGORY_VELMO_CORE },
  },
  { argumentNames: ['screenName', 'referrer'] },
);

/** @public */
export const analyticsHomeCarePage = defineEvent(
  GA_LOG_EVENT_HOME.SCREEN_VIEW,
  {
    page_type: { from: 'pageType' },
    screen_name: { from: 'screenName' },
    referrer_page: { text: 'GAHomecare.screenName' },
    onevelmo_category: { text: 'GAHomecare.screenName' },
  },
  { argumentNames: ['screenName', 'pageType'] },
);
