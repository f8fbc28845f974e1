import { openSession, startApplication } from '../../../../testing/application';
import { ask } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { EndpointConst as at } from '@/server/network/endpoints/endpoints';
import { aroundCart } from './aroundCart';
import { categories } from './categories';
import { checkout } from './checkout';
import { contentFiles } from './contentFiles';
import { landing } from './landing';
import { orders } from './orders';
import { products } from './products';
import { suggestions } from './suggestions';

const { commands: product } = products;
const { commands: category } = categories;
const { commands: page } = landing;
const { commands: search } = suggestions;
const { commands: files } = contentFiles;
const { commands: cart } = aroundCart;
const { commands: pay } = checkout;
const { commands: order } = orders;
const firstPage = { pageSize: 5, pageFrom: 0 };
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
  ['a product', () => ask(product.getProductDetails, { params: { sku } })],
  ['its page', () => ask(product.getProductDetailsPDP, { params: { sku, zoneIdList: 'DXB' } })],
  [
    'its page, as the catalogue has it',
    () => ask(product.getProductDetailsPDPVendure, { params: { sku, languageCode: 'en', pageType: 'pdp' } }),
  ],
  ['a product by its fields', () => ask(product.getProductDetailsWeb, { params: { sku } })],
  [
    'a product by its name in an address',
    () =>
      ask(product.getProductDetailsWebUrlKey, {
        params: { urlKey: 'zohrel-paracetamol-500-mg-24-tablets', categoryId: '111' },
      }),
  ],
  ['recommendations', () => ask(product.getRecommendedProducts)],
  ['recommendations for a row', () => ask(product.getREProductsForCarousel)],
  [
    'a list of a landing page',
    () => ask(product.getProductByFilterLanding, { params: { categoryId: '11' } }),
  ],
  ['quick filters', () => ask(product.getQuickFilter)],
  ['filters', () => ask(product.getProductFilter)],
  ['a search', () => ask(product.getProductsBySearch, { params: { ...query, text: 'zinc' } })],
  ['a category', () => ask(product.getProductsByCategory, { params: { id: '11', query } })],
  ['a brand', () => ask(product.getProductsByBrand, { params: { id: '501', query } })],
  ['what holds for a product', () => ask(product.getProductPromotionRules, { params: { sku: '21111' } })],
  [
    'products for a text',
    () => ask(product.getProductsByAutoSuggest, { params: { ...query, text: 'zinc' } }),
  ],
  ['trending products', () => ask(product.getTrendingProductsBySearch)],
  ['essentials', () => ask(product.getEssentialProductsBySearch)],
  ['new products', () => ask(product.getNewArrivalsProductsBySearch)],
  ['best sellers', () => ask(product.getBestSellerProductsBySearch)],
  [
    'offers of a kind',
    () => ask(product.getCommonProductCarouselApiBySearch, { params: { offerType: 'bundle' } }),
  ],
  [
    'products in a row',
    () => ask(product.getProductsFromCommonCarousel, { params: { ...query, type: 'category', id: '11' } }),
  ],
  ['what goes with a product', () => ask(product.getFBTProductsBySearch, { params: { skuIds: [sku] } })],
  ['categories of a level', () => ask(category.getCategoryByLevel, { params: { level: 1 } })],
  ['those below one', () => ask(category.getCategoryByParentId, { params: { parentId: '1' } })],
  ['the third level', () => ask(category.getThirdCategoryByParentId, { params: { parentId: '11' } })],
  ['the banner of a category', () => ask(category.getCategoryBanner, { params: { categoryId: '32' } })],
  ['all categories', () => ask(category.getAllCategory)],
  ['their tree', () => ask(category.getCategoryTree, { params: { level: 1, subCategoryLevel: 3 } })],
  [
    'their tree in the catalogue',
    () => ask(category.getVendureCategoryTree, { params: { languageCode: 'en' } }),
  ],
  ['promotions of a category', () => ask(category.getCategoryPromotions, { params: { id: '32' } })],
  ['brands', () => ask(category.getAllBrands)],
  ['brands of a category', () => ask(category.getBrandsByCategory, { params: { categoryId: '32' } })],
  ['promotions of a brand', () => ask(category.getBrandsPromotions, { params: { id: '501' } })],
  ['popular categories', () => ask(page.getPopularCategories)],
  ['deals', () => ask(page.getTopDeals)],
  ['essentials of the home', () => ask(page.getEssentialProducts)],
  ['trends of the home', () => ask(page.getTrendingProducts)],
  ['health conditions', () => ask(page.getHealthConditions)],
  ['banners above', () => ask(page.getPharmacyBanner)],
  ['banners between', () => ask(page.getPharmacyBannersMiddle)],
  ['banners below', () => ask(page.getPharmacyBannersBottom)],
  ['brands to shop by', () => ask(page.getPharmacyShopByBrand)],
  ['the menu of categories', () => ask(page.getPharmacyCategoriesMenu)],
  ['a landing page', () => ask(page.getLandingPageData, { params: { slug: 'summer' } })],
  ['products for a speciality', () => ask(page.getCrossModuleComponentData, { params: { key: 'ent' } })],
  ['the files of editors', () => ask(files.getPopularJson, { params: { apiUrl: at.POPULAR_CATEGORIES } })],
  ['what goes well with the cart', () => ask(cart.getCartFillers)],
  ['recommendations for the cart', () => ask(cart.cartProductsRecommendation, { params: firstPage })],
  ['banners of the cart', () => ask(cart.getCartMarketingBanner)],
  ['bestsellers', () => ask(cart.getTopSellingProducts)],
  [
    'coupons',
    () => ask(pay.listOfCouponCode, { params: { moduleName: 'EPHARMACY', promoBannerType: ['others'] } }),
  ],
  [
    'ways to pay',
    () => ask(pay.getPaymentMethods, { params: { platform: 'ios', businessUnitCode: 'EPHARMACY' } }),
  ],
  ['reasons to cancel an order', () => ask(order.getCancelReason)],
  ['suggestions', () => ask(search.getPharmacySearchAutoSuggestion, { query: 'zinc' })],
])('there is something to show for %s', async (_, asked) => {
  expect(listIn(await asked()).length).toBeGreaterThan(0);
});

test('a banner alone has its picture', async () => {
  const { data } = await ask(page.getEpharmacyBanner, { params: { bannerId: 'sun' } });
  expect(data?.appImage).toContain('/static/offers/sun.en.svg');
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

test('one hears of a product that is back only for oneself', async () => {
  const notice = { eventId: '14321', email: 'mona@example.com', zones: ['DXB'] };
  const { message } = await ask(product.hitNotifyForStock, { params: { ...notice, userId } });
  expect(message).toContain('when it is back');
  const forAnother = ask(product.hitNotifyForStock, { params: { ...notice, userId: '1' } });
  await expect(forAnother).rejects.toMatchObject({ errorCode: 403 });
});

test('lists that change with every question fill no slot', async () => {
  await ask(product.getProductsBySearch, { params: { ...query, text: 'zinc' } });
  await ask(product.getBestSellerProductsBySearch);
  const { getProductsBySearch, getBestSellerProductsBySearch } = store.getState().epharmacy;
  expect([getProductsBySearch, getBestSellerProductsBySearch?.finished]).toEqual([undefined, true]);
});
