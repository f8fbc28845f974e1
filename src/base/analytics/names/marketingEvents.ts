import { fixedNames } from '@/platform/analytics/fixedNames';

/** Values of banner, instant consultation and payment events. */
export const INSIDER_EVENT_PARAM = fixedNames({
  TOP_BANNER: 'Top Banner',
  MIDDLE_BANNER: 'Middle Banner',
  BANNER_CLICK: 'banner_click',
  BANNER_NAVIGATION: 'banner_navigation_click',
  BANNER_PAGE_SLOT_Middle: 'Middle',
  BANNER_PAGE_SLOT_TOP: 'Top',
  NAVIGATION_DIRECTION_LEFT: 'Left',
  NAVIGATION_DIRECTION_RIGHT: 'Right',
  APPLE_PAY: 'Apple Pay',
  INSTANT_GP: 'instant_gp',
  SIDE_MENU: 'side_menu',
  HOME_PAGE: 'homepage',
  FAIL: 'fail',
  SUCCESS: 'success',
  UNPAID: 'unpaid',
  PAID: 'paid',
});
