/*
 * Declares the events of buying contact lenses: adding them to the cart, choosing one or two
 * powers, and ordering while a power is missing. For the cart, the chosen powers are first
 * resolved to variants of the product, and the items, SKUs and total value are all derived from
 * these. Marketing receives the same fields with a few replaced.
 */
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { toHundredths } from '../items/item';
import { categoriesOf } from '../items/pharmacyCategories';
import { currencyOf, getItemsArrayForOptics, lensPrice } from '../items/pharmacyItems';
import type { OptionalProduct } from '../items/product';
import { productFields } from '../items/productFields';

interface Lenses {
  product?: OptionalProduct;
  /** The power of each lens. Its `id` is the position of the lens among the variants. */
  powers?: readonly { id?: number; label?: string }[] | null;
}

/**
 * Finds the variant behind each chosen power. Only the first entry of `variantData` is searched,
 * and a product without variants gives undefined for each power.
 */
const variantsOf = ({ product, powers }: Lenses) => {
  const variants = product?.extensionAttributes?.variantData?.[0]?.variants;
  // The result has one entry per power, in the same order, so the same power for both eyes gives
  // the same lens twice. A missing `id` becomes -1, an index that finds nothing, so it isn't
  // mistaken for the first variant.
  return (powers ?? []).map(({ id = -1 }) => {
    const lens = variants?.[id]?.productData;
    // The copy swaps the localized name for its plain text and leaves the product's own data
    // unchanged.
    return lens && { ...lens, name: lens.name.localizedValue };
  });
};

const itemsOf = (lenses: Lenses) => getItemsArrayForOptics(lenses.product, variantsOf(lenses));
const skusOf = (lenses: Lenses) => itemsOf(lenses).map(item => item.item_id);

/** The buyer has added contact lenses to the cart. */
export const analyticsAddToCartOptics = withPositionalArguments(
  ['product', 'powers', 'page', 'promise', 'bundle', null],
  defineEvent(
    GA_LOG_EVENT_PRODUCT.ADD_TO_CART,
    {
      items: itemsOf,
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      // The set removes repeated labels: two lenses of '-2.00' are reported as the text ["-2.00"],
      // although both still count in the value.
      sph_value: ({ powers }: Lenses) =>
        JSON.stringify([...new Set((powers ?? []).map(power => power.label))]),
      // Adds up the price of each chosen lens, so two lenses that `lensPrice` puts at 40 come to
      // 80.
      value: (lenses: Lenses) =>
        toHundredths(variantsOf(lenses).reduce((sum, variant) => sum + lensPrice(variant), 0)),
      currency: ({ product }: Lenses) => currencyOf(product),
      delivery_promise: { from: 'promise' },
      // An unknown availability stays undefined, which keeps it apart from a known false, reported
      // as the text 'false'.
      express_availability: ({ product }: Lenses) =>
        product?.express === undefined ? undefined : String(product.express),
      availability: { text: 'GaPharmacy.inStock' },
      page_type: { from: 'page.page_type' },
      screen_name: { from: 'page.screen_name' },
      page_id: { from: 'page.page_id', ifMissing: null },
      referrer_page: { from: 'page.referrer_page', ifMissing: null },
      initiation_source: { from: 'page.initiation_source', ifMissing: '' },
      promotion_name: productFields.promotion_name,
      promotion_value_tag: productFields.promotion_value_tag,
      bundle_deal_availability: productFields.bundle_deal_availability,
      bundle_name: { from: 'bundle', ifMissing: null },
      product_type: { from: 'product.productType' },
      product_sku: (lenses: Lenses) => JSON.stringify(skusOf(lenses)),
    },
    {
      // Replaces the JSON text of the SKUs with a real array. The categories are spread last, so
      // they win over fields of the same name.
      forMarketing: (fields, lenses: Lenses) => ({
        ...fields,
        product_sku: skusOf(lenses),
        ...categoriesOf(lenses.product),
      }),
    },
  ),
);

/** On the product's page, the buyer chooses one power for both eyes, or one for each. */
const productPageFields = {
  screen_name: { from: 'product.name' },
  page_type: 'product details page',
  product_name: { from: 'product.name' },
  product_sku: { from: 'product.sku' },
  pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
} as const;
/**
 * Shared by the two events below, which both take the product first and the flag second.
 */
const argumentNames = ['product', 'hasTwoPowers'] as const;

export const analyticsEyePowerToggle = defineEvent(
  GA_LOG_EVENT_PRODUCT.EYE_POWER_TOGGLE,
  {
    ...productPageFields,
    selection: ({ hasTwoPowers }: { hasTwoPowers?: boolean }) => (hasTwoPowers ? 'enable' : 'disable'),
  },
  { argumentNames },
);

/** The buyer wants to order, but a power is missing. */
export const analyticsEyePowerError = defineEvent(
  GA_LOG_EVENT_PRODUCT.EYE_POWER_ERROR,
  {
    ...productPageFields,
    error: { text: 'ProductDetail.selectSPHValue' },
    type: ({ hasTwoPowers }: { hasTwoPowers?: boolean }) => (hasTwoPowers ? 'double sph' : 'single sph'),
  },
  { argumentNames },
);
