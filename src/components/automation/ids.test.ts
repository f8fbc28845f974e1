/*
 * Checks that ids from the tables and from labels come out as fixed strings, and that a missing id
 * yields no props.
 */
import { AutomationIds } from './automationIds';
import { CommonAutomationIds } from './commonIds';
import { HomecareAutomationIds } from './homecareIds';
import { removeSpace, renderAutomationIDs } from './ids';

it('views get their id from a table or a label, or no id', () => {
  // The label has leading, inner and trailing spaces plus a line break, and all of them vanish.
  expect([
    HomecareAutomationIds.HC_HOMEPAGE.SERVICE_CAROUSEL,
    HomecareAutomationIds.HC_CART.CLICK_EXPLORE_EMPTY_CART,
    AutomationIds.CHECKOUT.INFO_RED,
    AutomationIds.PACKAGES.INFO_RED,
    CommonAutomationIds.SHARE_ICON,
    removeSpace(' Read \n More '),
  ]).toEqual([
    'service_carousel',
    'click_on_explore_button_in_cart',
    'checkout_info_red',
    'packages_info_red',
    'share_icon',
    'ReadMore',
  ]);
  // A missing label becomes an empty id, which counts as none.
  const marks = ['cart', '', undefined, null, removeSpace(undefined)].map(id => renderAutomationIDs(id));
  expect(marks).toEqual([{ testID: 'cart' }, {}, {}, {}, {}]);
});
