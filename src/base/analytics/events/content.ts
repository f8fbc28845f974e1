/*
 * Defines the events that content blocks report, and two functions that only build fields for the
 * marketing service. An event is a name plus a table, in which each reported field is a path into
 * the parameters, a fixed value, a localized text or a function. Several tables share
 * `copyFields`, which keeps the caller's field names, while the others rename camelCase
 * parameters. Where a list of argument names is given, its order is part of the contract with the
 * callers, since the table refers to those names.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_MORE } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_HOME, GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { defineEvent, withPositionalArguments, copyFields, copyFieldsOrBlank } from '../eventTable';
import { constructItemArray } from '../items/pharmacyDetails';

// The blocks of content pages: banners, tiles, brands, categories.

const banner = copyFields(
  'screen_name',
  'page_type',
  'referrer_page',
  'section_name',
  'banner_name',
  'banner_url',
  'banner_id',
  'banner_position',
  'banner_title',
);

/**
 * Shares its table with `analyticsBannerClick`, so a field added to `banner` appears in both
 * events.
 */
export const analyticsBannerImpression = defineEvent(GA_LOG_EVENT_HOME.BANNER_IMPRESSION, banner);
/**
 * The name is fixed here and no `to` option narrows the services, unlike
 * `handlerBannerClickAnalytics`. The image field also differs: `banner_url` here, `banner_URL`
 * there.
 */
export const analyticsBannerClick = defineEvent(GA_LOG_EVENT_HOME.BANNER_CLICK, banner);

/** The user presses a banner. The caller names the event, which only app analytics gets. */
export const handlerBannerClickAnalytics = withPositionalArguments(
  ['screenName', 'pageType', 'event', 'name', 'position', 'url', 'id', 'slot'],
  defineEvent(
    { from: 'event' },
    {
      screen_name: { from: 'screenName' },
      page_type: { from: 'pageType' },
      onevelmo_category: { text: 'EpharmacyHome.title' },
      banner_id: { from: 'id' },
      banner_name: { from: 'name' },
      banner_page_slot: { from: 'slot' },
      banner_position: { from: 'position' },
      banner_title: { from: 'name' },
      banner_URL: { from: 'url' },
    },
    {
      to: ['appAnalytics'],
    },
  ),
);

/**
 * Each field is optional, so a tile may come without a link or an image.
 */
interface Tile {
  id?: string | number;
  name?: string;
  mobile?: string;
  /**
   * Takes precedence over `mobile` when the tile is reported.
   */
  mobileLink?: string;
}

/** The user sees a grid of tiles. */
export const analyticsViewItemListBanners = defineEvent(
  GA_LOG_EVENT_PRODUCT.VIEW_ITEM_LIST,
  {
    // Puts the link into `mobile` because `constructItemArray` reports that field as `item_url`: a
    // tile with the image 'a.png' and the link 'c/skin' gives 'c/skin'. With a missing or empty
    // link, `||` keeps the image. The spread makes a new object, so the caller's tiles stay
    // unchanged. If `media` is null or missing, `constructItemArray` gets undefined.
    items: ({ media }: { media?: readonly Tile[] | null }) =>
      constructItemArray(media?.map(entry => ({ ...entry, mobile: entry.mobileLink || entry.mobile }))),
    screen_name: { from: 'block.screen_name' },
    page_type: { from: 'block.page_type' },
    referrer_page: { from: 'block.referrer_page', ifMissing: null },
    section_name: { from: 'block.section_name' },
    type: { from: 'block.type' },
  },
  { argumentNames: ['media', 'block'] },
);

/** The user presses a tile. */
export const analyticsItemSelected = defineEvent(GA_LOG_EVENT_HOME.ITEM_SELECTED, {
  ...copyFields('screen_name', 'page_type'),
  referrer_page: { from: 'referrer_page', ifMissing: null },
  ...copyFields('section_name', 'item_name', 'item_id', 'item_url', 'position', 'type'),
});

/**
 * Has the same event name as `analyticsViewAllEvent` but other fields: `page_id`, which is null if
 * the caller omits it, and a category that the caller supplies instead of a fixed one.
 */
export const analyticsViewAllLinkClick = defineEvent(GA_LOG_EVENT_PRODUCT.VIEW_ALL_LINK_CLICK, {
  ...copyFields('screen_name', 'page_type'),
  page_id: { from: 'page_id', ifMissing: null },
  ...copyFields('pellio_category', 'section_name', 'type'),
});

/** @public The user opens the whole list of doctors or packages. */
export const analyticsViewAllEvent = withPositionalArguments(
  ['section_name', 'type', 'screen_name', 'referrer_page', 'page_type'],
  defineEvent(GA_LOG_EVENT_PRODUCT.VIEW_ALL_LINK_CLICK, {
    ...copyFields('screen_name', 'page_type', 'referrer_page'),
    pellio_category: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
    ...copyFields('section_name', 'type'),
  }),
);

/**
 * Without a referrer the event still carries `referrer_page`, as null. The other fields have no
 * such fallback.
 */
export const analyticsBrandItemClick = defineEvent(GA_LOG_EVENT_HOME.BRAND_ITEM_CLICKED, {
  ...copyFields('screen_name', 'page_type'),
  referrer_page: { from: 'referrer_page', ifMissing: null },
  ...copyFields('pellio_category', 'section_name', 'brand_name', 'brand_id', 'position'),
});

/** The user presses a category. The caller names the event, which only app analytics gets. */
export const analyticsCategroyClick = withPositionalArguments(
  ['category', 'section', 'position', 'event', 'screenName'],
  defineEvent(
    { from: 'event', ifMissing: '' },
    {
      screen_name: { from: 'screenName', ifMissing: '' },
      section_name: { from: 'section', ifMissing: '' },
      category_name: { from: 'category.name', ifMissing: '' },
      category_id: { from: 'category.categoryId', ifMissing: '' },
      category_position: { from: 'position' },
    },
    { to: ['appAnalytics'] },
  ),
);

/** The user presses an entry of a menu. */
export const analyticsGlobalButtonClick = defineEvent(
  GA_MORE.GLOBAL_BUTTON_CLICK,
  copyFieldsOrBlank('screen_name', 'page_type', 'button_name', 'button_location', 'pellio_category'),
);

/**
 * The part of a banner that the two marketing functions read.
 */
interface Banner {
  id?: string | number;
  name?: string;
  /**
   * `getBannerNavigationDataInsider` reports 1 when this is 0 or missing.
   */
  order?: number;
}

/**
 * The parameters that both marketing functions share. Each function adds its own with an
 * intersection type, and `bannerId` accepts either.
 */
interface BannerParams {
  banner?: Banner;
  screenName?: string;
}

/**
 * Joins name and id with an underscore: the name 'Spring' and the id 1 give 'Spring_1'. A missing
 * part becomes empty but the underscore stays, so a call without a banner gives '_'. Because of
 * `??`, an id of 0 is kept.
 */
const bannerId = ({ banner }: BannerParams) => `${banner?.name ?? ''}_${banner?.id ?? ''}`;

/**
 * The fields that the marketing service gets about a pressed banner. The callers send them.
 *
 * @public
 */
export const getBannerClickDataInsider = withPositionalArguments(
  ['banner', 'title', 'position', 'screenName'],
  (params: BannerParams & { title?: string; position?: string | number }) => ({
    screen_name: params.screenName,
    banner_position: params.position,
    banner_page_slot: params.position,
    banner_id: bannerId(params),
    banner_title: params.title,
  }),
);

/**
 * Like `getBannerClickDataInsider`, for banners that the user swipes.
 *
 * @public
 */
export const getBannerNavigationDataInsider = withPositionalArguments(
  ['banner', null, 'pageSlot', 'screenName', 'direction'],
  (params: BannerParams & { pageSlot?: string; direction?: string }) => ({
    screen_name: params.screenName,
    banner_position: params.banner?.order || 1,
    banner_page_slot: params.pageSlot,
    banner_id: bannerId(params),
    banner_title: params.banner?.name,
    navigation_direction: params.direction,
  }),
);
