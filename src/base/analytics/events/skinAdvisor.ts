/*
 * Reports what the user does in the skin advisor. Products are first reduced to a fixed set of
 * item fields, then combined with page fields that callers pass beside `data`, and with the
 * advisor's category. Lists and single products differ in where the currency comes from: the list
 * has one for its items, a single product brings its own.
 */
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { createEvent } from '../events';
import { defineEvent, copyFields } from '../eventTable';
import type { AnalyticsItem } from '../items/item';
import type { AnalyticsEventParams } from '../params';

/** This category marks all events of the skin advisor. */
const advisorCategory = { pellio_category: 'revieve' } as const;

/**
 * The category is spread last, so a category in `params` can't replace it. Spreading undefined
 * adds nothing, which lets callers leave out `params`.
 */
export const analyticsRevieveScreenView = (event: string, params?: AnalyticsEventParams) =>
  void createEvent(event, { ...params, ...advisorCategory });

/**
 * Copies by name instead of spreading, so other properties of a product don't reach the event.
 * Without a product the result still has these keys, with undefined values.
 */
const fieldsOf = (product?: AnalyticsItem | null): AnalyticsItem => ({
  item_id: product?.item_id,
  item_name: product?.item_name,
  item_brand: product?.item_brand,
  price: product?.price,
  item_category: product?.item_category,
  item_category2: product?.item_category2,
  item_category3: product?.item_category3,
});

/** The products of a list, in the list's currency. */
export const getItemArray = ({
  objParams = [],
  currency = '',
}: { objParams?: readonly AnalyticsItem[] | null; currency?: string } = {}) =>
  objParams?.map((product, index): AnalyticsItem => ({ ...fieldsOf(product), index, currency }));

/**
 * Even null gives an item, at index 0, so the event has a list entry to report in this shape.
 */
export const getAddToWishListItemArray = (product?: AnalyticsItem | null): AnalyticsItem => ({
  ...fieldsOf(product),
  index: 0,
  currency: product?.currency,
});

interface Params {
  data?: AnalyticsItem | null;
}

/**
 * Both the list's items and the time of day come from this object, which callers pass as `data`.
 */
interface Routine {
  items?: readonly AnalyticsItem[];
  currency?: string;
  /** The time of the day. */
  routine?: string;
}

const page = {
  ...copyFields('screen_name', 'page_type', 'referrer_page'),
  skincare_routine: { from: 'data.routine' },
} as const;

/**
 * Leaves out the category, so the wish list event can add further fields before it.
 */
const product = { items: ({ data }: Params) => getAddToWishListItemArray(data), ...page } as const;
const productEvent = { ...product, ...advisorCategory };

/**
 * Without items, the default in `getItemArray` gives an empty list. Otherwise the second of two
 * products gets index 1 and the routine's currency, even if it has its own.
 */
export const analyticsReviveViewItemList = defineEvent(GA_LOG_EVENT_HOME.VIEW_ITEM_LIST, {
  items: ({ data }: { data?: Routine }) => getItemArray({ objParams: data?.items, currency: data?.currency }),
  ...page,
  ...advisorCategory,
});

/** When the user opens a product, two events are sent: a choice from a list, and a view. */
export const analyticsReviveSelectItem = defineEvent(GA_LOG_EVENT_PRODUCT.SELECT_ITEM, productEvent);
/**
 * Sends the view alone; the caller reports the choice separately.
 */
export const analyticsReviveViewItem = defineEvent(GA_LOG_EVENT_PRODUCT.VIEW_ITEM, productEvent);
export const analyticsReviveAddToCart = defineEvent(GA_LOG_EVENT_PRODUCT.ADD_TO_CART, productEvent);

export const analyticsReviveAddToWishList = defineEvent(GA_LOG_EVENT_PRODUCT.ADD_TO_WISHLIST, {
  ...product,
  product_name: { from: 'data.item_name' },
  product_sku: { from: 'data.item_id' },
  ...advisorCategory,
});

/** The user replaces a product of the routine by another one. */
export const analyticsSwapProduct = defineEvent(GA_LOG_EVENT_PRODUCT.SELECT_ITEM, {
  // This item has no index, unlike those of the other events. The event name is the one for
  // choosing from a list, so section_name tells the two apart.
  items: ({ data }: Params): AnalyticsItem => ({ ...fieldsOf(data), currency: data?.currency }),
  section_name: 'Alternative Products',
  ...page,
  ...advisorCategory,
});

/**
 * Here the category comes from the caller, as one of the copied fields.
 */
export const analyticsReportsShare = defineEvent(
  GA_LOG_EVENT_PRODUCT.CLICK_SHARE,
  copyFields(
    'screen_name',
    'page_type',
    'pellio_category',
    'overall_score',
    'status',
    'value',
    'report_name',
    'referrer_page',
  ),
);
