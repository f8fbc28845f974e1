/*
 * Turns what a shopper does with products, lists and filters into named analytics events. Most
 * events are tables in which an output field gets a constant, a path into the parameters or a
 * function of them, and the helpers of eventTable make the sending function from the table. Where
 * withPositionalArguments is used, its array ties argument positions to the parameter names that
 * the table reads, so the two must change together. The list view computes its fields in a
 * function instead, which also informs the social network.
 */
import { GA_LOG_EVENT_FILTER, GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import {
  defineComputedEvent,
  defineEvent,
  withPositionalArguments,
  copyFields,
  copyFieldsOrBlank,
} from '../eventTable';
import { currencyOf, getItemsArrayV2, priceOf } from '../items/pharmacyItems';
import { skuOf, type OptionalProduct } from '../items/product';
import { product_type, productFields } from '../items/productFields';
import { productListFields, type ProductListView } from '../items/productListFields';
import { rememberProductList } from '../items/rememberProductList';
import type { AnalyticsEventParams } from '../params';
import { fbAnalyticsViewedContentPharmacy } from '../socialEvents';

/**
 * Used where the caller has no say in the category; the product view and the notify button take it
 * from their parameters instead.
 */
const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;
/**
 * A cart or order line may wrap its product, so the name is looked up on the object itself first
 * and then one level deeper.
 */
const product_name = { from: 'product.name', or: { from: 'product.product.name' } } as const;

/**
 * Only what the functions in the tables read is typed here; other parameters, such as pageType or
 * doctor, are reached by path.
 */
interface Params {
  product?: OptionalProduct;
  section?: string;
}

/** The user opens a product from a list. */
export const analyticsProductClick = withPositionalArguments(
  [
    'section',
    'product',
    null,
    'pageType',
    'screenName',
    'referrer',
    'pageId',
    'speciality',
    'mode',
    'doctor',
    'facility',
    'extra',
  ],
  defineEvent(
    GA_LOG_EVENT_PRODUCT.SELECT_ITEM,
    {
      // The section goes to rememberProductList along with the product, because the add-to-cart
      // event can later ask sourceListOf for the list name when it has no section itself.
      items: ({ product, section }: Params) =>
        getItemsArrayV2(rememberProductList([product], () => ({ itemListName: section || '' }))),
      section_name: { from: 'section' },
      screen_name: { from: 'screenName' },
      page_type: { from: 'pageType' },
      product_name,
      product_sku: { from: 'product.sku' },
      product_type,
      page_id: { from: 'pageId', ifMissing: null },
      referrer_page: { from: 'referrer', ifMissing: null },
      pellio_category,
      ...productFields,
      speciality: { from: 'speciality', or: '' },
      appointment_mode: { from: 'mode', or: '' },
      doctor_name: { from: 'doctor', or: '' },
      facility_name: { from: 'facility', or: '' },
    },
    {
      required: 'product',
      overrides: 'extra',
    },
  ),
);

/**
 * Paths begin with "page." because analyticsViewProduct gathers everything except item into one
 * object and passes it as the second argument.
 */
const reportProductView = defineEvent(
  GA_LOG_EVENT_PRODUCT.VIEW_ITEM,
  {
    items: ({ product }: Params) => getItemsArrayV2([product]),
    currency: ({ product }: Params) => currencyOf(product),
    // No quantity enters here, unlike the value of the add-to-cart event.
    value: ({ product }: Params) => priceOf(product),
    screen_name: { from: 'page.screen_name' },
    page_type: { from: 'page.page_type' },
    product_name,
    product_sku: { from: 'product.sku' },
    product_type,
    page_id: { from: 'page.page_id' },
    referrer_page: { from: 'page.referrer_page' },
    pellio_category: { from: 'page.pellio_category' },
    ...productFields,
    initiation_source: { from: 'page.initiation_source' },
  },
  { argumentNames: ['product', 'page'], required: 'product' },
);

/** The user sees the page of a product. */
export const analyticsViewProduct = ({
  item,
  ...page
}: AnalyticsEventParams & { item?: OptionalProduct } = {}) => reportProductView(item, page);

/** On a product's page, the user looks at the price of several units. */
export const analyticsBundleDealClick = defineEvent(GA_LOG_EVENT_PRODUCT.BUNDLE_DEAL_CLICK, {
  ...copyFields('screen_name', 'page_type'),
  page_id: { from: 'page_id', ifMissing: null },
  pellio_category,
  product_sku: { from: 'product.sku', ifMissing: '' },
  product_name: { from: 'product.name', ifMissing: '' },
});

/** The user sees a list of products. */
export const analyticsViewItemList = withPositionalArguments(
  ['section', 'products', 'listId', null, 'page'],
  defineComputedEvent(GA_LOG_EVENT_PRODUCT.VIEW_ITEM_LIST, (view: ProductListView) => {
    // An empty list sends nothing to the social network, yet its fields are still computed below.
    // The skus 'a' and 'b' are sent as the one text 'a | b'.
    if (view.products?.length) fbAnalyticsViewedContentPharmacy(view.products.map(skuOf).join(' | '));
    return productListFields(view);
  }),
);

/** The user wants to be told when a sold-out product is available again. */
export const notifyButtonPressAnalytics = defineEvent(GA_LOG_EVENT_PRODUCT.NOTIFY_ME_ON_CLICK, {
  ...copyFields('product_sku', 'product_name'),
  referrer_page: { from: 'referrer_page', ifMissing: null },
  ...copyFields('pellio_category', 'screen_name', 'page_type'),
});

/**
 * These names are both the parameters to pass and the fields of the event, so renaming one affects
 * the callers as well.
 */
export const analyticsFilterPress = defineEvent(
  GA_LOG_EVENT_FILTER.FILTER_CLICK,
  copyFieldsOrBlank(
    'screen_name',
    'page_type',
    'filter_category',
    'selection',
    'filter_value',
    'pellio_category',
  ),
);
