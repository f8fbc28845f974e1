/*
 * Reports what happens to the cart: single products and bundles added, lines removed, quantities
 * changed, and promotion banners seen or opened. The tables for adding and removing share the path
 * groups for the page and, except for bundles, the consultation. Adding a single product informs
 * the social network before the analytics event goes out, and both use the same calculation of the
 * value. The marketing variants start from the finished fields and replace some of them.
 */
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { defineEvent, withPositionalArguments, copyFields } from '../eventTable';
import { toHundredths } from '../items/item';
import { categoriesOf, getCategoriesArray } from '../items/pharmacyCategories';
import { getDeliveryPromise } from '../items/pharmacyDetails';
import { currencyOf, getItemsArrayV2, priceOf } from '../items/pharmacyItems';
import { skuOf, type OptionalProduct } from '../items/product';
import { product_type, productFields } from '../items/productFields';
import { sourceListOf } from '../items/rememberProductList';
import type { AnalyticsEventParams } from '../params';
import { fbAnalyticsAddToCartPharmacy, fbAnalyticsUpdateProductQuantityPharmacy } from '../socialEvents';

/**
 * Every path starts with "page.", so a table that spreads this group needs a parameter called
 * page. The category falls back to a constant, which keeps it filled when the caller gives none.
 */
const page = {
  page_type: { from: 'page.page_type' },
  screen_name: { from: 'page.screen_name' },
  page_id: { from: 'page.page_id', ifMissing: null },
  pellio_category: { from: 'page.pellio_category', or: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY },
  referrer_page: { from: 'page.referrer_page', ifMissing: null },
} as const;

/** The consultation on whose pages the product was offered. */
const consultation = {
  speciality: { from: 'speciality', or: '' },
  appointment_mode: { from: 'mode', or: '' },
  doctor_name: { from: 'doctor', or: '' },
  facility_name: { from: 'facility', or: '' },
} as const;

interface CartProduct {
  product?: OptionalProduct;
  quantity?: number | null;
  unitPrice?: number | null;
  section?: string | null;
}
type Params = CartProduct;

interface SeveralProducts {
  products?: readonly OptionalProduct[];
  value?: number;
  /**
   * The unit price of a bundle travels inside the page object; only the removal event reads it.
   */
  page?: AnalyticsEventParams & { bundleUnitPrice?: number };
}

/**
 * A quantity of null or undefined counts as 1, but 0 stays 0 because of ??. A price of 12.5 and a
 * quantity of 3 give 37.5. The product goes through toHundredths because floating-point
 * multiplication leaves remainders: 0.1 * 3 is 0.30000000000000004.
 */
const valueOf = ({ product, quantity, unitPrice }: CartProduct) =>
  toHundredths(Number(priceOf(product, unitPrice)) * (quantity ?? 1));

const addedToCart = defineEvent(
  GA_LOG_EVENT_PRODUCT.ADD_TO_CART,
  {
    // The list name is set after the spread so that it wins over the one in the item. An empty
    // section counts as none: then the list remembered for the product is used, and null if there
    // is none.
    items: ({ section, product, quantity, unitPrice }: Params) =>
      getItemsArrayV2([product], quantity ?? 1, unitPrice).map(item => ({
        ...item,
        item_list_name: section || sourceListOf(product).itemListName || null,
      })),
    currency: ({ product }: Params) => currencyOf(product),
    value: valueOf,
    section_name: { from: 'section', ifMissing: null },
    ...page,
    product_type,
    ...productFields,
    delivery_promise: ({ product }: Params) => getDeliveryPromise(product).toLowerCase(),
    bundle_name: { from: 'bundle', ifMissing: null },
    ...consultation,
    initiation_source: { from: 'source', or: { from: 'page.initiation_source' } },
    location: { from: 'page.location' },
  },
  {
    required: 'product',
    // The sku becomes a list with one entry here, the same shape that the bundle event uses for
    // its several products. The categories come last, so they win over fields of the same name.
    forMarketing: (fields, { product }: Params) => ({
      ...fields,
      product_sku: [skuOf(product)],
      ...categoriesOf(product),
    }),
  },
);

/** The buyer has added units of a product to the cart. */
export const analyticsAddToCart: typeof addedToCart = withPositionalArguments(
  [
    'section',
    'product',
    'page',
    'quantity',
    'bundle',
    'unitPrice',
    'speciality',
    'mode',
    'doctor',
    'facility',
    'source',
  ],
  (params: Parameters<typeof addedToCart>[0] = {}) => {
    // Without a product the social network gets nothing, while addedToCart is still called and
    // applies its own required rule.
    const { product } = params;
    if (product) fbAnalyticsAddToCartPharmacy(skuOf(product), currencyOf(product), valueOf(params));
    addedToCart(params);
  },
);

/**
 * Adds one price per product and ignores quantities. A price that is absent or not a number counts
 * as 0, so 10, '5' and undefined give 15.
 */
const sumOf = (products: readonly OptionalProduct[]) =>
  products.reduce((sum, product) => sum + (Number(product?.price) || 0), 0);

/** The buyer has added products that are often bought together, at one price. */
export const fbtAnalyticsAddToCart = withPositionalArguments(
  ['section', 'products', 'value', 'page'],
  defineEvent(
    GA_LOG_EVENT_PRODUCT.ADD_TO_CART,
    {
      items: ({ products = [] }: SeveralProducts) => getItemsArrayV2(products),
      // The first product decides the currency for the whole bundle.
      currency: ({ products = [] }: SeveralProducts) => currencyOf(products[0]),
      value: { from: 'value' },
      section_name: { from: 'section' },
      ...page,
      // What the bundle saves against the separate prices: 30 and 25 sold for 45 give 10. A bundle
      // dearer than its parts gives 0, not a negative discount, and the final || 0 turns NaN from
      // an unusable value into 0.
      total_discount: ({ products = [], value = 0 }: SeveralProducts) =>
        toHundredths(Math.max(sumOf(products) - value, 0) || 0),
      bundle_deal_availability: false,
      bundle_name: null,
      promotion_name: null,
      promotion_value_tag: null,
    },
    {
      required: 'products',
      forMarketing: (fields, { products = [] }: SeveralProducts) => ({
        ...fields,
        product_sku: products.map(product => product?.sku),
        ...getCategoriesArray(products),
      }),
    },
  ),
);

/** The buyer has removed products from the cart. */
export const analyticsRemoveFromCart = withPositionalArguments(
  ['section', 'products', 'page', 'speciality', 'mode', 'doctor', 'facility'],
  defineEvent(
    GA_LOG_EVENT_PRODUCT.REMOVE_FROM_CART,
    {
      // Each line is converted in a call of its own, because getItemsArrayV2 takes one quantity
      // for all the products it is given. A quantity of 0 or none becomes 1. The parameter is
      // renamed to keep it apart from the page table above.
      items: ({ products = [], page: currentPage }: SeveralProducts) =>
        products.flatMap(line => getItemsArrayV2([line], line?.qty || 1, currentPage?.bundleUnitPrice)),
      currency: ({ products = [] }: SeveralProducts) => currencyOf(products[0]),
      section_name: { from: 'section', ifMissing: null },
      ...page,
      bundle_name: { from: 'page.bundle_name', ifMissing: null },
      ...consultation,
    },
    {
      required: 'products',
    },
  ),
);

/** Only the social network gets an event about a changed quantity. */
export const analyticsUpdateProductQuantity = (product?: OptionalProduct) =>
  fbAnalyticsUpdateProductQuantityPharmacy(skuOf(product) ?? '', currencyOf(product), priceOf(product));

/**
 * Shared by the impression and the click, so both carry the same fields and a change here reaches
 * both.
 */
const promoBanner = {
  ...copyFields('screen_name', 'page_type'),
  pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
  section_name: { from: 'section_name', ifMissing: null },
  ...copyFields('coupon_name', 'banner_name', 'banner_id'),
  banner_url: { from: 'banner_url', ifMissing: null },
  ...copyFields('banner_position', 'banner_page_slot'),
} as const;

/** The user sees an offer beside the cart, or opens the offer. */
export const analyticsCartPromoImpression = defineEvent('cart_promo_banner_impression', promoBanner);
export const analyticsCartPromoClick = defineEvent('cart_promo_banner_click', promoBanner);
