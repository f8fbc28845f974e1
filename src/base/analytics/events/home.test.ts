/*
 * Checks the events of the home page and the naming of landing pages. Each entry for `checkEvents`
 * holds an action, the name of the event it must send and the expected fields. Fields without a
 * value are left out, such as `order_id` for the shipment, while empty texts such as its
 * `delivery_type` are listed.
 */
import { checkEvents } from '../../../../testing/events';
import { getDynamicScreenParams } from '../category';
import { analyticsAddFamilyMemberInitiation } from './family';
import { analyticsHomePageNavigation, gaEventCarouselCardClick, analyticsViewAllClick } from './home';

/**
 * Serves as input and, in the case with a referrer, as the expected fields too; `page_id` is
 * missing there because a referrer suppresses it.
 */
const block = {
  screen_name: 'home',
  page_type: 'homepage',
  pellio_category: 'doctor consult',
  section_name: 'Packages',
  type: 'health packages',
};

/**
 * Has neither `deliveryMethod` nor `rxOrder`, so the delivery type falls through to ''. The status
 * is lowered to 'shipped'.
 */
const shipment = { type: 'Shipment', status: 'Shipped' };

checkEvents({
  'the user opens a business line whose button has no name': [
    () => analyticsHomePageNavigation({ businessMapping: 'AE', order: 2 }, 'navigation_button_click', 'home'),
    'navigation_button_click',
    {
      screen_name: 'epharmacy homepage',
      section_name: 'homepage_navigation',
      page_type: 'epharmacy homepage',
      referrer_page: 'home',
      navigation_name: 'AE',
      navigation_order: 2,
      navigation_position: 'top',
    },
  ],
  'the user presses a button without a business line': [
    () => analyticsHomePageNavigation(undefined, 'navigation_button_click'),
    'navigation_button_click',
    { section_name: 'homepage_navigation', referrer_page: '', navigation_position: 'top' },
  ],
  'the user opens the whole list of a block': [
    () => analyticsViewAllClick({ ...block, page_id: 'p1' }),
    'view_all_link_click',
    {
      screen_name: 'home',
      page_type: 'homepage',
      page_id: 'p1',
      pellio_category: 'doctor consult',
      section_name: 'Packages',
      type: 'health packages',
    },
  ],
  'the user opens the whole list of a block, with a referrer': [
    () => analyticsViewAllClick({ ...block, page_id: 'p1', referrerPage: 'Home Page' }),
    'view_all_link_click',
    { ...block, referrer_page: 'home page' },
  ],
  'the user begins to add a family member': [
    () => analyticsAddFamilyMemberInitiation({ screenName: 'add', pageType: 'profile page', doctorID: 'd1' }),
    'add_family_member_initiation',
    { screen_name: 'add', page_type: 'profile page', page_id: 'd1', pellio_category: 'doctor consult' },
  ],
  'the user presses the card of an order on its way': [
    () => gaEventCarouselCardClick(shipment),
    'upcoming_card_click',
    {
      card_type: 'shipment',
      screen_name: 'zeko homepage',
      page_type: 'homepage',
      status: 'shipped',
      delivery_type: '',
    },
  ],
});

// Case matters in these names: 'express' has a screen name and page type of its own, while
// 'Express' is reported as it stands, as a 'landing page'.
it.each([
  ['rx_navigation', 'rx navigation', 'rx page'],
  ['express', 'express delivery products page', 'express delivery'],
  ['Express', 'Express', 'landing page'],
])('the landing page %s is reported as %s, %s', (name, screen_name, page_type) => {
  expect(getDynamicScreenParams(name, 'epharmacy')).toEqual({
    screen_name,
    page_type,
    pellio_category: 'epharmacy',
  });
  // The category 'PellioCategoryPlaceholder' is replaced with 'zeko' on each of these pages, while
  // 'epharmacy' above is kept.
  expect(getDynamicScreenParams(name, 'PellioCategoryPlaceholder').pellio_category).toBe('zeko');
});
