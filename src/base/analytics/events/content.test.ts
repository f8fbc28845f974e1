/*
 * Runs the senders for content blocks, referrals and the skin advisor, and compares what they
 * report with literal expectations. The constants at the top serve as input and as expected
 * output, so a field that is copied unchanged is written once and a renamed or added field stands
 * out. Most checks go through one table for `checkEvents`. Two separate tests follow: one looks at
 * which service receives an event, the other calls two functions that return fields to their
 * caller.
 */
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { checkEvents, captureEvents } from '../../../../testing/events';
import * as content from './content';
import * as referrals from './referrals';
import * as advisor from './skinAdvisor';

/**
 * No `referrer_page` here, so the tile and brand cases show the `ifMissing: null` rule: they pass
 * this page and expect `referrer_page: null`.
 */
const page = { screen_name: 'home', page_type: 'homepage' };
/**
 * The same object is passed in and expected back, because both banner events copy their fields
 * under the same names. A renamed field would break both cases.
 */
const banner = {
  ...page,
  referrer_page: '',
  banner_name: 'Hero Banner',
  banner_url: 'a.png',
  banner_id: '1',
  banner_position: 1,
  banner_title: 'Spring',
};
/**
 * Input and expected result of both referral events, so neither may rename a field or add one of
 * its own.
 */
const referral = { ...page, referrer_page: 'account', pellio_category: 'epharmacy', referral_code: 'R1' };

/**
 * Has no `index` and no `currency`. The expected items add them, which keeps what the product
 * supplies apart from what the event adds.
 */
const serum = {
  item_id: 's1',
  item_name: 'Serum',
  item_brand: 'Avene',
  price: 90,
  item_category: 'Skin',
  item_category2: 'Face',
  item_category3: 'Care',
};
/**
 * `routine` sits beside the product fields in the input, but the expected events move it out of
 * `items` and report it as `skincare_routine`.
 */
const data = { ...serum, currency: 'AED', routine: 'morning' };
/**
 * Spread next to `data` in the input, and expected at the top level of the event, outside `items`.
 */
const resultPage = { screen_name: 'result', page_type: 'product listing page', referrer_page: 'selfie' };
const routineFields = { ...resultPage, skincare_routine: 'morning' };
/**
 * No input of the skin advisor cases contains this field, so the product events must add it
 * themselves.
 */
const revieve = { pellio_category: 'revieve' };
/**
 * Here `items` is a single object with index 0, whereas the list event expects an array. Choosing,
 * seeing and adding to the cart share this whole expectation. The wish list reuses its `items` and
 * adds the name and id as `product_name` and `product_sku`. The swap event has its own
 * expectation, because its item has no `index`.
 */
const productEvent = { items: { ...serum, index: 0, currency: 'AED' }, ...routineFields, ...revieve };

// Each entry holds the action, the expected event name and the expected fields. Some inputs differ
// from the result on purpose: the tile's numeric id 1 becomes '1' and its link 'c/skin' wins over
// the image 'a.png'. In the skin advisor list, the currency SAR is reported as AED, and an empty
// product still gets its index and currency.
checkEvents({
  'the user sees a banner': [() => content.analyticsBannerImpression(banner), 'banner_impression', banner],
  'the user presses a banner': [() => content.analyticsBannerClick(banner), 'banner_click', banner],
  'the user presses a banner whose event the caller names': [
    () =>
      content.handlerBannerClickAnalytics({
        screenName: 'home',
        pageType: 'homepage',
        event: 'hero_click',
        name: 'Spring',
        position: 2,
        url: 'a.png',
        id: '1',
        slot: 'top',
      }),
    'hero_click',
    {
      ...page,
      onevelmo_category: 'epharmacy',
      banner_id: '1',
      banner_name: 'Spring',
      banner_page_slot: 'top',
      banner_position: 2,
      banner_title: 'Spring',
      banner_URL: 'a.png',
    },
  ],
  'the user sees a grid of tiles': [
    () =>
      content.analyticsViewItemListBanners([{ name: 'Skin', id: 1, mobile: 'a.png', mobileLink: 'c/skin' }], {
        ...page,
        section_name: 'Shop',
        type: '6in1',
      }),
    'view_item_list',
    {
      items: [{ item_name: 'Skin', item_id: '1', item_url: 'c/skin', position: 1 }],
      ...page,
      referrer_page: null,
      section_name: 'Shop',
      type: '6in1',
    },
  ],
  'the user presses a tile': [
    () => content.analyticsItemSelected({ ...page, section_name: 'Shop', item_name: 'Skin', position: 1 }),
    'item_selected',
    { ...page, referrer_page: null, section_name: 'Shop', item_name: 'Skin', position: 1 },
  ],
  'the user opens the whole list of a carousel': [
    () => content.analyticsViewAllLinkClick({ ...page, section_name: 'Shop', type: 'product carousel' }),
    'view_all_link_click',
    { ...page, page_id: null, section_name: 'Shop', type: 'product carousel' },
  ],
  'the user presses a brand': [
    () => content.analyticsBrandItemClick({ ...page, brand_name: 'Avene', position: 1 }),
    'brand_item_clicked',
    { ...page, referrer_page: null, brand_name: 'Avene', position: 1 },
  ],
  'the user presses a category, and the caller names no event': [
    () => content.analyticsCategroyClick({ category: { name: 'Skin' }, position: 3 }),
    '',
    { screen_name: '', section_name: '', category_name: 'Skin', category_id: '', category_position: 3 },
  ],
  'the user presses a button of a menu': [
    () => content.analyticsGlobalButtonClick(),
    'global_button_click',
    { screen_name: '', page_type: '', button_name: '', button_location: '', pellio_category: '' },
  ],
  'the user shares an invitation': [
    () => referrals.analyticsInviteForReferrals(referral),
    'share_referral_link',
    referral,
  ],
  'the user copies the referral code': [
    () => referrals.analyticsCopyReferralCode(referral),
    'referral_code_copied',
    referral,
  ],
  'the user sees a list of products in the skin advisor': [
    () =>
      advisor.analyticsReviveViewItemList({
        ...resultPage,
        data: { items: [{ ...serum, currency: 'SAR' }, {}], routine: 'morning' },
      }),
    'view_item_list',
    {
      items: [
        { ...serum, index: 0, currency: 'AED' },
        { index: 1, currency: 'AED' },
      ],
      ...routineFields,
      ...revieve,
    },
  ],
  'the user chooses a product in the skin advisor': [
    () => advisor.analyticsReviveSelectItem({ ...resultPage, data }),
    'select_item',
    productEvent,
  ],
  'the user sees a product in the skin advisor': [
    () => advisor.analyticsReviveViewItem({ ...resultPage, data }),
    'view_item',
    productEvent,
  ],
  'the user adds a product from the skin advisor to the cart': [
    () => advisor.analyticsReviveAddToCart({ ...resultPage, data }),
    'add_to_cart',
    productEvent,
  ],
  'the user saves a product from the skin advisor': [
    () => advisor.analyticsReviveAddToWishList({ ...resultPage, data }),
    'add_to_wishlist',
    { items: productEvent.items, ...routineFields, product_name: 'Serum', product_sku: 's1', ...revieve },
  ],
  'the user replaces a product of the skin-care routine': [
    () => advisor.analyticsSwapProduct({ ...resultPage, data }),
    'select_item',
    {
      items: { ...serum, currency: 'AED' },
      section_name: 'Alternative Products',
      ...routineFields,
      ...revieve,
    },
  ],
  'the user shares the skin analysis': [
    () => advisor.analyticsReportsShare({ ...page, overall_score: 80, report_name: 'Skin Analysis Report' }),
    'click_share',
    { ...page, overall_score: 80, report_name: 'Skin Analysis Report' },
  ],
});

// The name passed here, 'banner_click', is also the name that `analyticsBannerClick` uses. The
// restriction therefore has to come from the `to` option of the category event and not from the
// event name.
it('only app analytics gets the event of a pressed category', () => {
  captureEvents(() =>
    content.analyticsCategroyClick({
      category: { name: 'Skin' },
      section: 'Shop',
      position: 1,
      event: 'banner_click',
      screenName: 'home',
    }),
  );
  // Comparing the whole list also fails if a second service gets the event or if it is recorded
  // twice.
  expect(recordedEvents().map(({ service }) => service)).toEqual(['appAnalytics']);
});

it('marketing gets the name and id of a banner, and its position counted from one', () => {
  // The order 0 matters for the swiped banner below, where 0 is replaced by 1.
  const spring = { id: 1, name: 'Spring', order: 0 };
  // The title differs from the banner's name, so the result shows which of the two becomes
  // `banner_title`.
  const pressedBanner = { banner: spring, title: 'Sale', position: 'Top', screenName: 'home' };
  // One `position` fills both `banner_position` and `banner_page_slot`. The id joins name and id:
  // 'Spring' and 1 give 'Spring_1'.
  expect(content.getBannerClickDataInsider(pressedBanner)).toEqual({
    screen_name: 'home',
    banner_position: 'Top',
    banner_page_slot: 'Top',
    banner_id: 'Spring_1',
    banner_title: 'Sale',
  });
  // No title is passed, so the expected `banner_title` is the banner's own name.
  const swiped = { banner: spring, pageSlot: 'Top', screenName: 'home', direction: 'Left' };
  expect(content.getBannerNavigationDataInsider(swiped)).toEqual({
    screen_name: 'home',
    banner_position: 1,
    banner_page_slot: 'Top',
    banner_id: 'Spring_1',
    banner_title: 'Spring',
    navigation_direction: 'Left',
  });
});
