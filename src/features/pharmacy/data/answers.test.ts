/*
 * Sends pharmacy commands to the gateway of the test application and checks what comes back and
 * what it leaves behind. A table first makes sure that the answers contain a list with something
 * in it. The other tests follow the effects: the cart that is read again, the clicks that the
 * gateway keeps, a refused notice, and lists that stay out of the store. One application and one
 * session serve all tests, so a change to the store or the gateway can still be there in a later
 * test.
 */
import { waitFor } from '@testing-library/react-native';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { addItemsToCart } from './cart';
import { categories } from './categories';
import { checkout } from './checkout';
import { landing } from './landing';
import { orders } from './orders';
import { otherCartRequests } from './otherCartRequests';
import { products } from './products';
import { suggestions } from './suggestions';

const { commands: product } = products;
const { commands: category } = categories;
const { commands: page } = landing;
const { commands: search } = suggestions;
const { commands: cart } = otherCartRequests;
const { commands: pay } = checkout;
const { commands: order } = orders;
const query = { page: 0, pageSize: 5 };
/**
 * Has to be the id of the user signed in below: the stock notice is accepted for it and refused
 * for `1`.
 */
const userId = '9715010000000';

/**
 * Assigned in `beforeAll`, so it can be used inside tests but not while the table below is being
 * built.
 */
let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
  await openSession('501000000');
});

/** The first list in an answer. */
function listIn(answer: unknown): unknown[] {
  // A list at the top is returned even if it is empty. The search doesn't look inside the elements
  // of a list.
  if (Array.isArray(answer)) return answer;
  // `typeof null` is also `object`, so null values get through here. The recursive call turns them
  // into `{}` and finds nothing.
  const inner = Object.values(answer ?? {}).filter(value => typeof value === 'object');
  // Searches depth first and passes over empty lists: `{ data: { items: [], brands: [1] } }` gives
  // `[1]`. If there is nothing but empty lists, the result is `[]` and the test fails.
  return inner.map(listIn).find(list => list.length > 0) ?? [];
}

const sku = '11111';
// The requests are wrapped in functions, since the table is built before the session exists.
test.each<[string, () => Promise<unknown>]>([
  [
    'a product’s page',
    () =>
      sendRequest(product.getProductDetailsPDPVendure, {
        params: { sku, languageCode: 'en', pageType: 'pdp' },
      }),
  ],
  ['recommendations', () => sendRequest(product.getRecommendedProducts)],
  [
    'a list of a landing page',
    () => sendRequest(product.getProductByFilterLanding, { params: { categoryId: '11' } }),
  ],
  ['a search', () => sendRequest(product.getProductsBySearch, { params: { ...query, text: 'zinc' } })],
  ['a category', () => sendRequest(product.getProductsByCategory, { params: { id: '11', query } })],
  ['a brand', () => sendRequest(product.getProductsByBrand, { params: { id: '501', query } })],
  [
    'the promotions of a product',
    () => sendRequest(product.getProductPromotionRules, { params: { sku: '21111' } }),
  ],
  [
    'products in a row',
    () =>
      sendRequest(product.getProductsFromCommonCarousel, {
        params: { ...query, type: 'category', id: '11' },
      }),
  ],
  [
    'products that go with another',
    () => sendRequest(product.getFBTProductsBySearch, { params: { skuIds: [sku] } }),
  ],
  [
    'the tree of categories',
    () => sendRequest(category.getVendureCategoryTree, { params: { languageCode: 'en' } }),
  ],
  ['promotions of a category', () => sendRequest(category.getCategoryPromotions, { params: { id: '32' } })],
  ['brands', () => sendRequest(category.getAllBrands)],
  ['promotions of a brand', () => sendRequest(category.getBrandsPromotions, { params: { id: '501' } })],
  ['a landing page', () => sendRequest(page.getLandingPageData, { params: { slug: 'summer' } })],
  [
    'products for a speciality',
    () => sendRequest(page.getCrossModuleComponentData, { params: { key: 'ent' } }),
  ],
  ['products that go with the cart', () => sendRequest(cart.getCartFillers)],
  ['banners of the cart', () => sendRequest(cart.getCartMarketingBanner)],
  [
    'coupons',
    () =>
      sendRequest(pay.listOfCouponCode, { params: { moduleName: 'EPHARMACY', promoBannerType: ['others'] } }),
  ],
  [
    'ways to pay',
    () => sendRequest(pay.getPaymentMethods, { params: { platform: 'ios', businessUnitCode: 'EPHARMACY' } }),
  ],
  ['reasons to cancel an order', () => sendRequest(order.getCancelReason)],
])('the answer for %s contains data', async (_, send) => {
  // Looks for a list at any depth, since the answers differ in shape: some are the list itself,
  // others hold it in a field.
  expect(listIn(await send()).length).toBeGreaterThan(0);
});

test('a change of the cart succeeds if the service only confirms it, and the cart is read again', async () => {
  // Taken before the spy is installed. Calling `application.gateway.fetch` inside the replacement
  // would call the replacement again, without end.
  const fetchFromGateway = application.gateway.fetch;
  const fetchSpy = jest.spyOn(application.gateway, 'fetch').mockImplementation(async request => {
    const answer = await fetchFromGateway(request);
    // The POST has already reached the gateway, so its cart has changed, but the application sees
    // an empty confirmation. Other requests, such as the one that reads the cart again, get their
    // real answer.
    return request.method === 'POST' ? Response.json({}) : answer;
  });
  const params = { cartType: 'AE', items: [{ sku, quantity: 2 }] };
  const onSuccess = jest.fn();
  await sendRequest(addItemsToCart, { params, onSuccess } as never);
  fetchSpy.mockRestore();
  // The answer has no `body`, so the cart's `selectForSender` hands over `{}`.
  expect(onSuccess).toHaveBeenCalledWith({}, { status: 200 });
  // The quantity can't come from the empty confirmation, only from the cart that is read
  // afterwards. `sendRequest` doesn't wait for that, hence `waitFor`.
  await waitFor(() => expect(store.getState().epharmacyReducer.cartReducer.cartQuantity).toBe(2));
});

test('all clicks after a search are stored, however quickly they follow each other', async () => {
  const click = {
    clickType: 'PRODUCT',
    type: 'products',
    moduleType: 'Epharmacy',
    requestFrom: 'search',
  } as const;
  const skus = ['11111', '11112', '11121'];
  // All three requests start before the first is answered. If a new click cancelled the one before
  // it, some would be missing below.
  await Promise.all(
    skus.map(clickedOn =>
      sendRequest(search.searchTermProductInsertion, { params: { ...click, clickedOn } }),
    ),
  );
  // `toMatchObject` also compares the length and order of the lists, but ignores further fields of
  // each click.
  expect(application.gateway.state.productClicks).toMatchObject(skus.map(clickedOn => ({ clickedOn })));
});

test('a user can’t request a stock notice in another person’s name', async () => {
  const notice = { eventId: '14321', email: 'mona@example.com', zones: ['DXB'] };
  const { message } = await sendRequest(product.hitNotifyForStock, { params: { ...notice, userId } });
  expect(message).toContain('when it is back');
  // Differs from the accepted notice only in `userId`, so the 403 must be due to that.
  const forAnother = sendRequest(product.hitNotifyForStock, { params: { ...notice, userId: '1' } });
  await expect(forAnother).rejects.toMatchObject({ errorCode: 403 });
});

test('lists that differ for every request aren’t stored', async () => {
  await sendRequest(product.getProductsBySearch, { params: { ...query, text: 'zinc' } });
  await sendRequest(product.getFBTProductsBySearch, { params: { skuIds: [sku] } });
  const { getProductsBySearch, getFBTProductsBySearch } = store.getState().epharmacy;
  // The search has succeeded, yet its slot holds no data. The other slot still records that its
  // request has finished.
  expect([getProductsBySearch?.data, getFBTProductsBySearch?.finished]).toEqual([undefined, true]);
});
