import type { Badges, OptionalProduct } from './product';

// Further facts about a product, which aren't fields of its item.

const BRAND = 'brandName';

export function getBrandName(
  product?: OptionalProduct,
  brandDetails?: { brandName?: string } | null,
): string | null {
  const attribute = product?.customAttribute?.findLast(({ attributeCode }) => attributeCode === BRAND);
  return product?.brand || product?.item?.brand || brandDetails?.brandName || attribute?.value || null;
}

/** The texts of a product's badges and of its lowest-price label, without HTML tags. */
export function getPromotionName(badges?: Badges, lowestPriceLabel?: string | null): string | null {
  const label = (lowestPriceLabel ?? '').replace(/<[^>]+>/g, '');
  const texts = [
    ...(badges ?? []).map(badge => (typeof badge === 'string' ? badge : badge.content)),
    ...(label ? [label] : []),
  ];
  return texts.length > 1 ? texts.join(',') : (texts[0] ?? null);
}

/** "15% Off". */
export const offerText = (product?: OptionalProduct): string | null => {
  const offer = product?.badgeDetails?.offerBadge;
  return offer ? `${offer}% Off` : null;
};

/** When a product will be delivered, in the words of the service. */
export const getDeliveryPromise = (product?: OptionalProduct): string =>
  product?.deliverByV2 ||
  product?.product?.deliverByV2 ||
  product?.delivery_by_V2 ||
  product?.product?.delivery_by_V2 ||
  product?.deliverBy ||
  product?.product?.deliverBy ||
  '';

/** The first value that is neither undefined nor null, as a text; null if there is none. */
export const firstValueAsText = (...marks: unknown[]): string | null => {
  const mark = marks.find(value => value !== undefined && value !== null);
  return mark === undefined ? null : String(mark);
};

/** Reported in place of a missing value. */
const UNKNOWN = 'NA';

/** @public */
export function getImageURLForProduct(product?: OptionalProduct): string {
  const inner = product?.product;
  const files = product?.mediaGalleryEntries;
  const urls = product?.media_gallery_entries;
  const image = files
    ? files[0]?.file
    : urls
      ? urls[0]?.url
      : inner?.mediaGalleryEntries
        ? inner.mediaGalleryEntries[0]?.file
        : inner?.media_gallery_entries?.[0]?.url;
  return image || UNKNOWN;
}

/**
 * A product with the short field names that the marketing service expects.
 *
 * @public
 */
export function customEventProductObject(product?: OptionalProduct) {
  const categories = product?.categoryDetails ?? [];
  const badge = Number(product?.badgeDetails?.offerBadge);
  return {
    pid: product?.sku ?? UNKNOWN,
    na: product?.name ?? UNKNOWN,
    up: Number(product?.price ?? 0) || '',
    unit_sale_price: Number(product?.specialPrice || product?.special_price || product?.price || 0) || '',
    st: product?.quantity ?? product?.availableStock ?? 0,
    pd: badge > 0 ? badge : 0,
    product_category: categories.at(-2)?.categoryName ?? UNKNOWN,
    sub_category_name: categories.at(-1)?.categoryName ?? UNKNOWN,
  };
}

interface Tile {
  id?: string | number;
  name?: string;
  mobile?: string;
}

/** The pictures or tiles of a block on a content page, as items of an event. */
export const constructItemArray = (entries?: readonly Tile[] | null) =>
  (entries ?? []).map((entry, index) => ({
    item_name: entry.name || '',
    item_id: String(entry.id ?? ''),
    item_url: entry.mobile || '',
    position: index + 1,
  }));
