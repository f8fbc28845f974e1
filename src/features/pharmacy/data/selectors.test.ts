import { openSession, startApplication } from '../../../../testing/application';
import { replaceStore } from '../../../../testing/held';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { sendRequest } from '@/server/network/wrapper';
import { aroundCart } from './aroundCart';
import { cart } from './cart';
import { categories } from './categories';
import { landing } from './landing';
import * as selectors from './selectors';
import { trackNow } from './tracking';

const mine = { cartId: '', cart_type: 'AE', page: 'CART' };

beforeAll(async () => {
  await startApplication();
  await openSession('501000007');
});

test.each<
  [name: string, select: () => (state: RootState) => unknown, missing: unknown, asked: () => Promise<unknown>]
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
    () => sendRequest(aroundCart.commands.getCartMarketingBanner),
  ],
  [
    'a cart',
    selectors.cartDataReducerSelector,
    {},
    () => sendRequest(cart.commands.getCartDetails, { params: mine }),
  ],
  ['an older cart', selectors.getCartDataSelector, null, () => sendRequest(aroundCart.commands.getCartInfo)],
  [
    'a package on its way',
    selectors.trackPackageSelector,
    {},
    () => sendRequest(trackNow, { params: { orderNumbers: [{ orderNo: 'T700101', qmxOrderId: '700101' }] } }),
  ],
])('%s is read as it was answered last', async (_, select, missing, asked) => {
  const read = () => select()(store.getState());
  expect(read()).toEqual(missing);
  await asked();
  expect(read()).not.toEqual(missing);
  expect(read()).toBe(read());
});

const ofHome = [
  selectors.getOfferTypeSelector(),
  selectors.getTopDealsSelector(),
  selectors.getPopularCategoriesSelector(),
  selectors.getrewardixpointsSelector(),
];
const productList = [{ sku: '1' }];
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
])('deals, categories and points %s', (_, epharmacy, expected) => {
  replaceStore({ epharmacy });
  expect(ofHome.map(select => select(store.getState()))).toEqual(expected);
});

test('the cart on this phone is read by its own names', () => {
  const own = [selectors.cartQuantitySelector(), selectors.cartInfoSelector(), selectors.wholeCartShimmer()];
  const read = () => own.map(select => select(store.getState()));
  replaceStore({ epharmacyReducer: {} });
  expect(read()).toEqual([0, [], false]);
  const cartArr = [{ sku: '1', quantity: 2 }];
  replaceStore({ epharmacyReducer: { cartReducer: { cartQuantity: 2, cartArr, wholeCartShimmer: true } } });
  expect(read()).toEqual([2, cartArr, true]);
});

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
])('%s reads its place in the store, and nothing where there is no store', (_, read, key, place) => {
  const slot = {};
  expect([read({ [key]: { [place]: slot } } as never), read()]).toEqual([slot, undefined]);
});
