import type { Badges, Reported } from './product';

// What reports tell of a product beside its item.

const BRAND = 'brandName';

export function getBrandName(
  product?: Reported,
  brandDetails?: { brandName?: string } | null,
): string | null {
  const attribute = product?.customAttribute?.findLast(({ attributeCode }) => attributeCode === BRAND);
  return product?.brand || product?.item?.brand || brandDetails?.brandName || attribute?.value || null;
}

/** The texts of a product's badges and of its lowest price, whose mark-up is left out. */
export function getPromotionName(badges?: Badges, lowestPriceLabel?: string | null): string | null {
  const label = (lowestPriceLabel ?? '').replace(/<[^>]+>/g, '');
  const texts = [
    ...(badges ?? []).map(badge => (typeof badge === 'string' ? badge : badge.content)),
    ...(label ? [label] : []),
  ];
  return texts.length > 1 ? texts.join(',') : (texts[0] ?? null);
}

/** "15% Off". */
export const offerText = (product?: Reported): string | null => {
  const offer = product?.badgeDetails?.offerBadge;
  return offer ? `${offer}% Off` : null;
};

/** When a product will be there, in the service's own words. */
export const getDeliveryPromise = (product?: Reported): string =>
  product?.deliverByV2 ||
  product?.product?.deliverByV2 ||
  product?.delivery_by_V2 ||
  product?.product?.delivery_by_V2 ||
  product?.deliverBy ||
  product?.product?.deliverBy ||
  '';

/** The first of these that is there, as a text; null without any. */
export const bundleMark = (...marks: unknown[]): string | null => {
  const mark = marks.find(value => value !== undefined && value !== null);
  return mark === undefined ? null : String(mark);
};

/** What stands where a product lacks something. */
const NOT_KNOWN = 'NA';

/** @public */
export function getImageURLForProduct(product?: Reported): string {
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
  return image || NOT_KNOWN;
}

/**
 * A product by the short names that the marketing service was set up for.
 *
 * @public
 */
export function customEventProductObject(product?: Reported) {
  const categories = product?.categoryDetails ?? [];
  const badge = Number(product?.badgeDetails?.offerBadge);
  return {
    pid: product?.sku ?? NOT_KNOWN,
    na: product?.name ?? NOT_KNOWN,
    up: Number(product?.price ?? 0) || '',
    unit_sale_price: Number(product?.specialPrice || product?.special_price || product?.price || 0) || '',
    st: product?.quantity ?? product?.availableStock ?? 0,
    pd: badge > 0 ? badge : 0,
    product_category: categories.at(-2)?.categoryName ?? NOT_KNOWN,
    sub_category_name: categories.at(-1)?.categoryName ?? NOT_KNOWN,
  };
}

interface Tile {
  id?: string | number;
  name?: string;
  mobile?: string;
}

/** The pictures or tiles of a block on a content page. */
export const constructItemArray = (entries?: readonly Tile[] | null) =>
  (entries ?? []).map((entry, index) => ({
    item_name: entry.name || '',
    item_id: String(entry.id ?? ''),
    item_url: entry.mobile || '',
    position: index + 1,
  }));
