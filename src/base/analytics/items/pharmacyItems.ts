import { getLocalizedText } from '@/base/texts/text';
import { toHundredths, type AnalyticsItem } from './item';
import { categoryFieldName } from './pharmacyCategories';
import { getBrandName, getDeliveryPromise } from './pharmacyDetails';
import type { OptionalProduct, OptionalProducts } from './product';
import { sourceListOf } from './rememberProductList';

// A product may be inside a cart line or a list entry, and the services have different names for its fields.

const LEVELS = 6;

/** For other markets, `updateCurrency` replaces this currency before the event is sent. */
export const reportedCurrency = () => getLocalizedText('GaPharmacy.AED');

export const currencyOf = (product?: OptionalProduct): string =>
  product?.currency || product?.product?.currency || reportedCurrency();

const brandDetailsOf = (product?: OptionalProduct) =>
  product?.brandDetails ||
  product?.brand_details ||
  product?.product?.brandDetails ||
  product?.product?.brand_details;

/** The fields for the category levels, beginning with the top level. */
const categoryFields = (categories: NonNullable<OptionalProduct>['categoryDetails'], missing: '' | null) =>
  Object.fromEntries(
    (categories ?? [])
      .slice(0, LEVELS)
      .map((category, index) => [categoryFieldName(index), category?.categoryName ?? missing]),
  );

/** The reduced and the regular price of a product; 0 if a price isn't known. */
function pricesOf(product: OptionalProduct, unitPrice?: number | string | null) {
  const inner = product?.product;
  const reduced =
    unitPrice ||
    inner?.specialPrice ||
    inner?.special_price ||
    product?.sale_price ||
    inner?.sale_price ||
    product?.specialPrice ||
    product?.special_price;
  const regular = inner?.price || inner?.base_price || product?.price || product?.base_price;
  return { special: Number(reduced) || 0, regular: Number(regular) || 0 };
}

/** The current price of a product; "" if it isn't known. */
export function priceOf(product?: OptionalProduct, unitPrice?: number | string | null): number | '' {
  const { special, regular } = pricesOf(product, unitPrice);
  return special || regular || '';
}

function toItem(
  product: OptionalProduct,
  quantity: number,
  unitPrice?: number | string | null,
): AnalyticsItem {
  const inner = product?.product;
  const { special, regular } = pricesOf(product, unitPrice);
  const list = sourceListOf(product);
  return {
    item_id: product?.sku || '',
    item_name: product?.name || inner?.name || product?.matching || '',
    currency: currencyOf(product),
    discount: special && special !== regular ? toHundredths(regular - special) : 0,
    index: list.position || 0,
    item_brand: product?.brand || brandDetailsOf(product)?.brandName || '',
    ...categoryFields(product?.categoryDetails || inner?.categoryDetails, null),
    item_list_id: list.itemListId ?? null,
    price: priceOf(product, unitPrice),
    quantity,
    item_variant: product?.itemVariant ?? null,
  };
}

/** Products as the items of an event. `unitPrice` replaces their reduced prices. */
export const getItemsArrayV2 = (
  products?: OptionalProducts,
  quantity = 1,
  unitPrice?: number | string | null,
): AnalyticsItem[] => (products ?? []).map(product => toItem(product, quantity, unitPrice));

/** Whether a product is in stock, in the words of the reports. */
export const availabilityOf = (product?: OptionalProduct) =>
  getLocalizedText(
    product?.inStock || product?.outOfStock === false ? 'GaPharmacy.inStock' : 'GaPharmacy.outStock',
  );

/** Products that the user sees in a list, with the name of the list and their availability. */
export const getItemsArrayWithAvailability = (products?: OptionalProducts): AnalyticsItem[] =>
  (products ?? []).map(product => ({
    ...toItem(product, 1),
    item_list_name: sourceListOf(product).itemListName ?? null,
    availability: availabilityOf(product),
  }));

/** The lines of a cart or an order, or saved products, as the items of an event. */
export const getGenericItemsArray = (lines?: OptionalProducts): AnalyticsItem[] =>
  (lines ?? []).map(line => ({
    ...toItem(line, line?.qty || 1),
    item_brand: getBrandName(line, brandDetailsOf(line)) ?? '',
    item_list_name: sourceListOf(line).itemListName ?? null,
    delivery_promise: getDeliveryPromise(line).toLowerCase(),
  }));

/** The price of one contact lens. */
export const lensPrice = (variant?: OptionalProduct) =>
  Number(variant?.specialPrice) || Number(variant?.price) || 0;

const reductionOf = (variant: OptionalProduct) => {
  const special = Number(variant?.specialPrice) || 0;
  return special ? toHundredths((Number(variant?.price) || 0) - special) : 0;
};

/** Contact lenses, with one variant for each lens. Equal lenses form one item with their total price and discount. */
export function getItemsArrayForOptics(
  product?: OptionalProduct,
  variants?: OptionalProducts,
): AnalyticsItem[] {
  const items = new Map<string, AnalyticsItem>();
  for (const variant of variants ?? []) {
    const sku: string = variant?.sku || '';
    const existingItem = items.get(sku);
    const price = lensPrice(variant);
    if (existingItem) {
      existingItem.quantity = existingItem.quantity! + 1;
      existingItem.price = toHundredths(Number(existingItem.price) + price);
      existingItem.discount = toHundredths(existingItem.discount! + reductionOf(variant));
      continue;
    }
    const brand = product?.brandDetails ?? product?.product?.brandDetails;
    items.set(sku, {
      item_id: sku,
      item_name: variant?.name || '',
      currency: variant?.currency || reportedCurrency(),
      discount: reductionOf(variant),
      index: 0,
      item_brand: variant?.brand || brand?.brandName || '',
      item_list_id: sourceListOf(product).itemListId ?? null,
      price,
      quantity: 1,
      item_variant: product?.itemVariant ?? null,
      ...categoryFields(product?.categoryDetails || product?.product?.categoryDetails, ''),
    });
  }
  return [...items.values()];
}
