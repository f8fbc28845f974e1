import type { Reported } from './items/product';

// Records in the form that the marketing service was set up for. They are sent by their callers.

const NOT_KNOWN = 'NA';

/** A product, by the service's short names. */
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

interface Banner {
  id?: string | number;
  name?: string;
  order?: number;
}

const bannerId = (banner?: Banner) => `${banner?.name ?? ''}_${banner?.id ?? ''}`;

/** A banner is pressed. */
export const getBannerClickDataInsider = (
  banner?: Banner,
  title?: string,
  position?: string | number,
  screenName?: string,
) => ({
  screen_name: screenName,
  banner_position: position,
  banner_page_slot: position,
  banner_id: bannerId(banner),
  banner_title: title,
});

/** The banners are swiped. */
export const getBannerNavigationDataInsider = (
  banner?: Banner,
  _unused?: unknown,
  pageSlot?: string,
  screenName?: string,
  direction?: string,
) => ({
  screen_name: screenName,
  banner_position: banner?.order || 1,
  banner_page_slot: pageSlot,
  banner_id: bannerId(banner),
  banner_title: banner?.name,
  navigation_direction: direction,
});
