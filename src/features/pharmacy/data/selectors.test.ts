/*
 * Checks the pharmacy selectors in two ways. The first group sends real requests through the
 * started application and compares the store before and after each answer. The later groups
 * replace the store with small handmade states, which makes missing and empty parts easy to set
 * up. They come last because the first group needs the store that the session has filled.
 */
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { replaceStore } from '../../../../testing/replaceStore';
import { cart } from './cart';
import { categories } from './categories';
import { landing } from './landing';
import { otherCartRequests } from './otherCartRequests';
import * as selectors from './selectors';
import { trackNow } from './tracking';

const cartParams = { cartId: '', cart_type: 'AE', page: 'CART' };

beforeAll(async () => {
  await startApplication();
  await openSession('501000007');
});

// Each row names a selector factory, the value expected before the answer, and the request that
// fills the slot. A row works only if no earlier row or start-up step has filled the same slot.
test.each<
  [name: string, select: () => (state: RootState) => unknown, fallback: unknown, send: () => Promise<unknown>]
>([
  ['all deals', selectors.getTopDealsSelector, [], () => sendRequest(landing.commands.getTopDeals)],
  [
    'the categories',
    selectors.getVendureCategoryTreeSelector,
    [],
    () => sendRequest(categories.commands.getVendureCategoryTree, { params: { languageCode: 'en' } }),
  ],
  [
    'the banners of the cart',
    selectors.cartMarketBannerSelector,
    [],
    () => sendRequest(otherCartRequests.commands.getCartMarketingBanner),
  ],
  [
    'a cart',
    selectors.cartDataReducerSelector,
    {},
    () => sendRequest(cart.commands.getCartDetails, { params: cartParams }),
  ],
  [
    'a cart of the older services',
    selectors.getCartDataSelector,
    null,
    () => sendRequest(otherCartRequests.commands.getCartInfo),
  ],
  [
    'a package that is being delivered',
    selectors.trackPackageSelector,
    {},
    () => sendRequest(trackNow, { params: { orderNumbers: [{ orderNo: 'T700101', qmxOrderId: '700101' }] } }),
  ],
])('the selector for %s returns the latest answer', async (_, select, fallback, send) => {
  // The factory is called anew for each read, so the check for identity below also covers two
  // separately created selectors.
  const read = () => select()(store.getState());
  expect(read()).toEqual(fallback);
  await send();
  expect(read()).not.toEqual(fallback);
  // `toBe` compares references: repeated reads of an unchanged store must not build a new object
  // or array.
  expect(read()).toBe(read());
});

/**
 * These selectors are created once and reused with several stores, so they must not keep a value
 * from an earlier state. The order matches the expected arrays below: offer type, deals,
 * categories, points.
 */
const homeSelectors = [
  selectors.getOfferTypeSelector(),
  selectors.getTopDealsSelector(),
  selectors.getPopularCategoriesSelector(),
  selectors.getrewardixpointsSelector(),
];
const productList = [{ sku: '1' }];
/**
 * One answer for the deals feeds two selectors, the offer type and the product list.
 */
const answers = {
  getTopDeals: { data: { data: { offerType: 'Deals', productList } } },
  getPopularCategories: { data: { data: productList } },
  getRewaridixpoints: { data: { data: { points: 40 } } },
};

test.each([
  ['before any answer', {}, ['', [], [], '']],
  [
    'after empty answers',
    { getTopDeals: { data: { data: null } }, getRewaridixpoints: { data: {} } },
    ['', [], [], ''],
  ],
  ['after an answer', answers, ['Deals', productList, productList, { points: 40 }]],
])('the selectors for deals, categories and points return their values %s', (_, epharmacy, expected) => {
  // Only the `epharmacy` part is given, and the first row leaves even that empty, so every step of
  // a path may be missing.
  replaceStore({ epharmacy });
  expect(homeSelectors.map(select => select(store.getState()))).toEqual(expected);
});

test('the selectors for the cart on this device return its fields', () => {
  const cartSelectors = [
    selectors.cartQuantitySelector(),
    selectors.cartInfoSelector(),
    selectors.wholeCartShimmer(),
  ];
  const read = () => cartSelectors.map(select => select(store.getState()));
  // Without a `cartReducer` the fallbacks 0, [] and false must appear.
  replaceStore({ epharmacyReducer: {} });
  expect(read()).toEqual([0, [], false]);
  const cartArr = [{ sku: '1', quantity: 2 }];
  replaceStore({ epharmacyReducer: { cartReducer: { cartQuantity: 2, cartArr, wholeCartShimmer: true } } });
  expect(read()).toEqual([2, cartArr, true]);
});

// Unlike the factories above, these functions take the state directly. The last column is the
// slot's key in the store.
test.each([
  ['cartDataReducer', selectors.cartDataReducer, 'epharmacy', 'getCartDetails'],
  ['erxCartDataReducer', selectors.erxCartDataReducer, 'epharmacy', 'createRxCart'],
  ['serviceCartDataReducer', selectors.serviceCartDataReducer, 'epharmacy', 'getCommonServiceCartData'],
  [
    'selectCartFillersDataReducer',
    selectors.selectCartFillersDataReducer,
    'epharmacyReducer',
    'cartFillersReducer',
  ],
])('%s reads its slot, and returns nothing without a store', (_, read, key, slotName) => {
  const slot = {};
  expect([read({ [key]: { [slotName]: slot } } as never), read()]).toEqual([slot, undefined]);
});
