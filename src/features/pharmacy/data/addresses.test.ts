import { openSession, startApplication } from '../../../../testing/application';
import { EndpointConst as at } from '@/server/network/endpoints/endpoints';
import { sendRequest } from '@/server/network/wrapper';
import { categories } from './categories';
import { landing } from './landing';
import { products } from './products';
import { suggestions } from './suggestions';

const sent: { line: string; zones: string | null; body: string }[] = [];

beforeAll(async () => {
  await startApplication();
  await openSession('501000000');
  globalThis.fetch = async (address, init) => {
    const request = new Request(address as string, init);
    const line = `${request.method} ${address as string}`;
    sent.push({ line, zones: request.headers.get('x-zones'), body: await request.text() });
    return Response.json({ data: [] });
  };
});
beforeEach(() => void (sent.length = 0));

const { commands: product } = products;
const { commands: category } = categories;
const { commands: page } = landing;
const { commands: search } = suggestions;
const zone = 'Z1,Z2';

type Case = [what: string, asked: () => Promise<unknown>, address: () => string];

test.each<Case>([
  [
    'a category',
    () =>
      sendRequest(product.getProductsByCategory, {
        params: { id: 123, query: { zone, page: 0, pageSize: 10 } },
      }),
    () => `${at.PRODUCTS_BY_CATEGORY}/123?zone=Z1%2CZ2&page=0&pageSize=10`,
  ],
  [
    'a brand, with nothing else asked',
    () => sendRequest(product.getProductsByBrand, { params: { id: 'b1', query: {} } }),
    () => `${at.PRODUCTS_BY_BRAND}/b1`,
  ],
  [
    'a scanned code, whatever is in it',
    () => sendRequest(product.getProductsBySearch, { params: { page: 0, q: 'barCode:1&q=2' } }),
    () => `${at.PRODUCTS_BY_SEARCH}?page=0&q=barCode%3A1%26q%3D2`,
  ],
  [
    'promoted brands',
    () =>
      sendRequest(category.getAllBrands, {
        params: { pageSize: 10, pageFrom: 0, key: 'promoted', value: true },
      }),
    () => `${at.SEARCH_SERVICE_BASE_URL}${at.NEW_BRANDS_API}?pageSize=10&pageFrom=0&key=promoted&value=true`,
  ],
  [
    'promotions of a brand, whose id stands in the path alone',
    () => sendRequest(category.getBrandsPromotions, { params: { id: 'b1' } }),
    () => `${at.BASE_URL}${at.COMMERCE_BRAND}b1`,
  ],
  [
    'a page by its slug, which stays one segment',
    () => sendRequest(page.getLandingPageData, { params: { slug: 'a/b?c' } }),
    () => `${at.BASE_URL}${at.GET_LANDING_PAGE_DATA}a%2Fb%3Fc`,
  ],
  [
    'products for a speciality',
    () => sendRequest(page.getCrossModuleComponentData, { params: { key: 'dermatology', zone } }),
    () => `${at.CROSS_MODULE_COMPONENT}?key=dermatology&zone=Z1,Z2`,
  ],
  [
    'a product page whose zones come with blanks',
    () => sendRequest(product.getProductDetailsPDP, { params: { sku: 'A1', zoneIdList: 'Z1, Z2' } }),
    () => `${at.API_PELLIO_URL}${at.PRODUCT_DETAILS_PDP}A1?zone=Z1%2CZ2`,
  ],
  [
    'a product by any of its fields, empty ones too',
    () => sendRequest(product.getProductDetailsWeb, { params: { sku: 'A', store: '' } }),
    () => `${at.BASE_URL}${at.PRODUCT_DETAILS}?sku=A&store=`,
  ],
  [
    'a sku that would reach another address',
    () => sendRequest(product.getProductDetails, { params: { sku: 'A1?zone=X#' } }),
    () => `${at.API_PELLIO_URL}${at.PRODUCT_DETAILS}A1%3Fzone%3DX%23`,
  ],
  [
    'offers of a kind',
    () =>
      sendRequest(product.getCommonProductCarouselApiBySearch, { params: { zone: 'Z1', offerType: 'X' } }),
    () => `${at.TOP_DEALS_PRODUCTS_BY_SEARCH}&zone=Z1&q=offerType%3AX`,
  ],
  [
    'deals, without what is empty',
    () => sendRequest(page.getTopDeals, { params: { page: 1, brand: '' } }),
    () => `${at.BASE_URL}${at.TOP_DEALS}?page=1`,
  ],
  [
    'suggestions by the page, from the first on',
    () =>
      sendRequest(search.getPharmacySearchAutoSuggestion, {
        query: 'a & b',
        productPageSize: 10,
        productPageFrom: 0,
      }),
    () =>
      `${at.BASE_URL}${at.GET_PHARMACY_SEARCH_AUTOSUGGESTION}?query=a%20%26%20b&productPageSize=10&productPageFrom=0`,
  ],
  [
    'suggestions with half of a page',
    () => sendRequest(search.getPharmacySearchAutoSuggestion, { query: 'a', productPageSize: 10 }),
    () => `${at.BASE_URL}${at.GET_PHARMACY_SEARCH_AUTOSUGGESTION}?query=a`,
  ],
])('%s', async (_, asked, address) => {
  await asked();
  expect(sent.map(({ line }) => line)).toEqual([`GET ${address()}`]);
});

test('the catalogue learns the zones by a header, if there are any', async () => {
  const wanted = { languageCode: '', pageType: 'pdp', sku: 'A1' };
  await sendRequest(product.getProductDetailsPDPVendure, { params: { ...wanted, zoneIdList: zone } });
  await sendRequest(product.getProductDetailsPDPVendure, { params: wanted });
  const line = `GET ${at.BASE_URL}${at.PRODUCT_DETAILS_VENDURE}A1?pageType=pdp`;
  expect(sent).toEqual([
    { line, zones: zone, body: '' },
    { line, zones: null, body: '' },
  ]);
});

test('what goes with a product is asked by the skus', async () => {
  await sendRequest(product.getFBTProductsBySearch, { params: { skuIds: ['A1', 'A2'] } });
  expect(sent).toEqual([{ line: `POST ${at.FBT_PRODUCTS_BY_SEARCH}`, zones: null, body: '["A1","A2"]' }]);
});

test.each([['..'], ['../users/1'], ['1/2'], ['']])('the id "%s" goes nowhere', async id => {
  for (const asked of [
    sendRequest(product.getProductsByBrand, { params: { id } }),
    sendRequest(category.getCategoryPromotions, { params: { id } }),
  ])
    await expect(asked).rejects.toThrow(/an id|such id/);
  expect(sent).toEqual([]);
});
