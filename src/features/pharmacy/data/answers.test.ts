import { waitFor } from '@testing-library/react-native';
import { openSession, startApplication } from '../../../../testing/application';
import { ask } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { aroundCart } from './aroundCart';
import { addItemsToCart } from './cart';
import { categories } from './categories';
import { checkout } from './checkout';
import { landing } from './landing';
import { orders } from './orders';
import { products } from './products';
import { suggestions } from './suggestions';

const { commands: product } = products;
const { commands: category } = categories;
const { commands: page } = landing;
const { commands: search } = suggestions;
const { commands: cart } = aroundCart;
const { commands: pay } = checkout;
const { commands: order } = orders;
const query = { page: 0, pageSize: 5 };
const userId = '9715010000000';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
  await openSession('501000000');
});

/** The first list in an answer. */
function listIn(answer: unknown): unknown[] {
  if (Array.isArray(answer)) return answer;
  const inner = Object.values(answer ?? {}).filter(value => typeof value === 'object');
  return inner.map(listIn).find(list => list.length > 0) ?? [];
}

const sku = '11111';
test.each<[string, () => Promise<unknown>]>([
  [
    'its page, as the catalogue has it',
    () => ask(product.getProductDetailsPDPVendure, { params: { sku, languageCode: 'en', pageType: 'pdp' } }),
  ],
  ['recommendations', () => ask(product.getRecommendedProducts)],
  [
    'a list of a landing page',
    () => ask(product.getProductByFilterLanding, { params: { categoryId: '11' } }),
  ],
  ['a search', () => ask(product.getProductsBySearch, { params: { ...query, text: 'zinc' } })],
  ['a category', () => ask(product.getProductsByCategory, { params: { id: '11', query } })],
  ['a brand', () => ask(product.getProductsByBrand, { params: { id: '501', query } })],
  ['what holds for a product', () => ask(product.getProductPromotionRules, { params: { sku: '21111' } })],
  [
    'products in a row',
    () => ask(product.getProductsFromCommonCarousel, { params: { ...query, type: 'category', id: '11' } }),
  ],
  ['what goes with a product', () => ask(product.getFBTProductsBySearch, { params: { skuIds: [sku] } })],
  [
    'their tree in the catalogue',
    () => ask(category.getVendureCategoryTree, { params: { languageCode: 'en' } }),
  ],
  ['promotions of a category', () => ask(category.getCategoryPromotions, { params: { id: '32' } })],
  ['brands', () => ask(category.getAllBrands)],
  ['promotions of a brand', () => ask(category.getBrandsPromotions, { params: { id: '501' } })],
  ['a landing page', () => ask(page.getLandingPageData, { params: { slug: 'summer' } })],
  ['products for a speciality', () => ask(page.getCrossModuleComponentData, { params: { key: 'ent' } })],
  ['what goes well with the cart', () => ask(cart.getCartFillers)],
  ['banners of the cart', () => ask(cart.getCartMarketingBanner)],
  [
    'coupons',
    () => ask(pay.listOfCouponCode, { params: { moduleName: 'EPHARMACY', promoBannerType: ['others'] } }),
  ],
  [
    'ways to pay',
    () => ask(pay.getPaymentMethods, { params: { platform: 'ios', businessUnitCode: 'EPHARMACY' } }),
  ],
  ['reasons to cancel an order', () => ask(order.getCancelReason)],
])('there is something to show for %s', async (_, asked) => {
  expect(listIn(await asked()).length).toBeGreaterThan(0);
});

test('a change of the cart counts as done when its service says only that, and the cart is read', async () => {
  const real = application.gateway.fetch;
  const service = jest.spyOn(application.gateway, 'fetch').mockImplementation(async request => {
    const answer = await real(request);
    return request.method === 'POST' ? Response.json({}) : answer;
  });
  const params = { cartType: 'AE', items: [{ sku, quantity: 2 }] };
  const onSuccess = jest.fn();
  await ask(addItemsToCart, { params, onSuccess } as never);
  service.mockRestore();
  expect(onSuccess).toHaveBeenCalledWith({}, { status: 200 });
  await waitFor(() => expect(store.getState().epharmacyReducer.cartReducer.cartQuantity).toBe(2));
});

test('clicks after a search are all kept, however quickly they follow', async () => {
  const click = {
    clickType: 'PRODUCT',
    type: 'products',
    moduleType: 'Epharmacy',
    requestFrom: 'search',
  } as const;
  const skus = ['11111', '11112', '11121'];
  await Promise.all(
    skus.map(clickedOn => ask(search.searchTermProductInsertion, { params: { ...click, clickedOn } })),
  );
  expect(application.gateway.state.productClicks).toMatchObject(skus.map(clickedOn => ({ clickedOn })));
});

test('nobody asks in another person’s name for a notice that a product is back', async () => {
  const notice = { eventId: '14321', email: 'mona@example.com', zones: ['DXB'] };
  const { message } = await ask(product.hitNotifyForStock, { params: { ...notice, userId } });
  expect(message).toContain('when it is back');
  const forAnother = ask(product.hitNotifyForStock, { params: { ...notice, userId: '1' } });
  await expect(forAnother).rejects.toMatchObject({ errorCode: 403 });
});

test('lists that differ for every request aren’t kept', async () => {
  await ask(product.getProductsBySearch, { params: { ...query, text: 'zinc' } });
  await ask(product.getFBTProductsBySearch, { params: { skuIds: [sku] } });
  const { getProductsBySearch, getFBTProductsBySearch } = store.getState().epharmacy;
  expect([getProductsBySearch?.data, getFBTProductsBySearch?.finished]).toEqual([undefined, true]);
});
