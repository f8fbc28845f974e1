/*
 * Reports that a product was added to the wish list or removed from it. Both events build their
 * product fields and a one-product item list with the same two helpers, and yield undefined when
 * there is no product. Adding also reports to the social events while its fields are computed.
 */
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { getLocalizedText } from '@/base/texts/text';
import { defineComputedEvent } from '../eventTable';
import { getDeliveryPromise } from '../items/pharmacyDetails';
import { currencyOf, getGenericItemsArray, priceOf } from '../items/pharmacyItems';
import { skuOf, type OptionalProduct, type ReportedProduct } from '../items/product';
import { rememberProductList } from '../items/rememberProductList';
import type { AnalyticsEventParams } from '../params';
import { fbAnalyticsAddToWishListPharmacy } from '../socialEvents';

/**
 * In the removal event these fields are spread after those of the item, so they win where both
 * have the same name. A null or empty section becomes an empty text.
 */
const fieldsOf = (product: ReportedProduct, sectionName?: string | null) => ({
  currency: currencyOf(product),
  value: priceOf(product),
  availability: getLocalizedText(product.outOfStock ? 'GaPharmacy.outStock' : 'GaPharmacy.inStock'),
  section_name: sectionName || '',
  product_type: getLocalizedText('GaPharmacy.epharmacy'),
  delivery_promise: getDeliveryPromise(product),
});

/**
 * The helpers work on lists, so the single product is wrapped in one. The removal event takes
 * element 0 of the result.
 */
const itemsOf = (product: ReportedProduct, sectionName?: string | null) =>
  getGenericItemsArray(rememberProductList([product], () => ({ itemListName: sectionName || '' })));

/** The fields of `extra` replace those of the product. */
export const analyticsAddToWishlist = defineComputedEvent(
  GA_LOG_EVENT_PRODUCT.ADD_TO_WISHLIST,
  (sectionName?: string | null, product?: OptionalProduct, extra?: AnalyticsEventParams) => {
    if (!product) return undefined;
    // This runs only after the check above, because the SKU, currency and price are read from the
    // product. A product without a SKU is reported with an empty text.
    fbAnalyticsAddToWishListPharmacy(skuOf(product) ?? '', currencyOf(product), priceOf(product));
    return { items: itemsOf(product, sectionName), ...fieldsOf(product, sectionName), ...extra };
  },
);

/** This event contains the fields of the item directly, not in `items`. */
export const analyticsRemoveFromWishlist = defineComputedEvent(
  GA_LOG_EVENT_PRODUCT.REMOVE_FROM_WISHLIST,
  (sectionName?: string | null, product?: OptionalProduct, extra?: AnalyticsEventParams) =>
    product
      ? { ...itemsOf(product, sectionName)[0], ...fieldsOf(product, sectionName), ...extra }
      : undefined,
);
