import { getLocalizedText } from '@/base/texts/text';
import { toHundredths, type AnalyticsItem } from './item';
import { levelName } from './pharmacyCategories';
import type { Reported, ReportedList } from './product';
import { getBrandName, getDeliveryPromise } from './pharmacyDetails';
import { listOf } from './seenIn';

// A product comes bare, or inside a cart line or an entry of a list, and several services name its fields differently.

const LEVELS = 6;

/** In another market the event gets that one's on its way out. */
export const reportedCurrency = () => getLocalizedText('GaPharmacy.AED');

export const currencyOf = (product?: Reported): string =>
  product?.currency || product?.product?.currency || reportedCurrency();

const brandDetailsOf = (product?: Reported) =>
  product?.brandDetails ||
  product?.brand_details ||
  product?.product?.brandDetails ||
  product?.product?.brand_details;

/** The levels of a category, the top one first. */
const categoryFields = (categories: NonNullable<Reported>['categoryDetails'], missing: '' | null) =>
  Object.fromEntries(
    (categories ?? [])
      .slice(0, LEVELS)
      .map((category, index) => [levelName(index), category?.categoryName ?? missing]),
  );

/** What a product costs now, if it is reduced, and what it costs otherwise; 0 where that isn't known. */
function pricesOf(product: Reported, unitPrice?: number | string | null) {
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

/** What a product costs; "" where that isn't known. */
export function priceOf(product?: Reported, unitPrice?: number | string | null): number | '' {
  const { special, regular } = pricesOf(product, unitPrice);
  return special || regular || '';
}

function itemOf(product: Reported, quantity: number, unitPrice?: number | string | null): AnalyticsItem {
  const inner = product?.product;
  const { special, regular } = pricesOf(product, unitPrice);
  const list = listOf(product);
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

/** Products as the items of an event; a price of one unit replaces their reduced ones. */
export const getItemsArrayV2 = (
  products?: ReportedList,
  quantity = 1,
  unitPrice?: number | string | null,
): AnalyticsItem[] => (products ?? []).map(product => itemOf(product, quantity, unitPrice));

/** Whether a product can be had, as reports carry it. */
export const availabilityOf = (product?: Reported) =>
  getLocalizedText(
    product?.inStock || product?.outOfStock === false ? 'GaPharmacy.inStock' : 'GaPharmacy.outStock',
  );

/** The products of a list that is seen, each with its list and whether it can be had. */
export const getItemsArrayWithAvailability = (products?: ReportedList): AnalyticsItem[] =>
  (products ?? []).map(product => ({
    ...itemOf(product, 1),
    item_list_name: listOf(product).itemListName ?? null,
    availability: availabilityOf(product),
  }));

/** The lines of a cart or an order, or products that are saved. */
export const getGenericItemsArray = (lines?: ReportedList): AnalyticsItem[] =>
  (lines ?? []).map(line => ({
    ...itemOf(line, line?.qty || 1),
    item_brand: getBrandName(line, brandDetailsOf(line)) ?? '',
    item_list_name: listOf(line).itemListName ?? null,
    delivery_promise: getDeliveryPromise(line).toLowerCase(),
  }));

/** What one lens costs. */
export const lensPrice = (variant?: Reported) => Number(variant?.specialPrice) || Number(variant?.price) || 0;

const reductionOf = (variant: Reported) => {
  const special = Number(variant?.specialPrice) || 0;
  return special ? toHundredths((Number(variant?.price) || 0) - special) : 0;
};

/** Lenses: one variant for each unit chosen. Price and reduction of an item are those of all its units. */
export function getItemsArrayForOptics(product?: Reported, variants?: ReportedList): AnalyticsItem[] {
  const items = new Map<string, AnalyticsItem>();
  for (const variant of variants ?? []) {
    const sku: string = variant?.sku || '';
    const known = items.get(sku);
    const price = lensPrice(variant);
    if (known) {
      known.quantity = known.quantity! + 1;
      known.price = toHundredths(Number(known.price) + price);
      known.discount = toHundredths(known.discount! + reductionOf(variant));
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
      item_list_id: listOf(product).itemListId ?? null,
      price,
      quantity: 1,
      item_variant: product?.itemVariant ?? null,
      ...categoryFields(product?.categoryDetails || product?.product?.categoryDetails, ''),
    });
  }
  return [...items.values()];
}
