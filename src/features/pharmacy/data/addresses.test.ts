/*
 * Checks the HTTP request that a pharmacy command turns into: its method, address, zones header
 * and body. The application is started and a session opened once, then the global `fetch` is
 * replaced by one that records what it gets and answers with an empty list. Each test sends
 * commands through `sendRequest` and compares the shared record `sent` with what it expects. The
 * record is emptied before each test, and the tests compare all of it, so a surplus request fails
 * them too.
 */
import { EndpointConst as endpoints } from '@/server/network/endpoints/endpoints';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import { categories } from './categories';
import { landing } from './landing';
import { products } from './products';
import { suggestions } from './suggestions';

/**
 * Filled by the replaced `fetch` in the order of the calls. `zones` is null if the request had no
 * `x-zones` header.
 */
const sent: { line: string; zones: string | null; body: string }[] = [];

beforeAll(async () => {
  await startApplication();
  await openSession('501000000');
  // Replaced last, so that the start and the sign-in still run with the earlier `fetch` and leave
  // nothing in `sent`.
  globalThis.fetch = async (address, init) => {
    const request = new Request(address as string, init);
    // The address is recorded as the application passed it, so a difference in encoding, such as
    // `,` for `%2C`, makes a test fail.
    const line = `${request.method} ${address as string}`;
    sent.push({ line, zones: request.headers.get('x-zones'), body: await request.text() });
    return Response.json({ data: [] });
  };
});
// Empties the array in place, because the replaced `fetch` keeps adding to this same array.
beforeEach(() => void (sent.length = 0));

const { commands: product } = products;
const { commands: category } = categories;
const { commands: page } = landing;
const { commands: search } = suggestions;
/**
 * The comma shows how a request encodes its query: the category sends `Z1%2CZ2`, the speciality
 * `Z1,Z2`.
 */
const zone = 'Z1,Z2';

/**
 * `send` and `getUrl` are functions because Jest builds the table while it loads the file, before
 * `beforeAll`. A request created directly in the table would leave before `fetch` is replaced.
 */
type Case = [description: string, send: () => Promise<unknown>, getUrl: () => string];

// Values must not break out of their place in the address: `barCode:1&q=2` becomes
// `barCode%3A1%26q%3D2`, so its `&` can't start a second parameter. In the last case
// `productPageFrom` is missing, and then `productPageSize: 10` isn't sent either.
test.each<Case>([
  [
    'a category',
    () =>
      sendRequest(product.getProductsByCategory, {
        params: { id: 123, query: { zone, page: 0, pageSize: 10 } },
      }),
    () => `${endpoints.PRODUCTS_BY_CATEGORY}/123?zone=Z1%2CZ2&page=0&pageSize=10`,
  ],
  [
    'a brand without a query',
    () => sendRequest(product.getProductsByBrand, { params: { id: 'b1', query: {} } }),
    () => `${endpoints.PRODUCTS_BY_BRAND}/b1`,
  ],
  [
    'a scanned code with special characters',
    () => sendRequest(product.getProductsBySearch, { params: { page: 0, q: 'barCode:1&q=2' } }),
    () => `${endpoints.PRODUCTS_BY_SEARCH}?page=0&q=barCode%3A1%26q%3D2`,
  ],
  [
    'promoted brands',
    () =>
      sendRequest(category.getAllBrands, {
        params: { pageSize: 10, pageFrom: 0, key: 'promoted', value: true },
      }),
    () =>
      `${endpoints.SEARCH_SERVICE_BASE_URL}${endpoints.NEW_BRANDS_API}?pageSize=10&pageFrom=0&key=promoted&value=true`,
  ],
  [
    'promotions of a brand, whose id is only in the path',
    () => sendRequest(category.getBrandsPromotions, { params: { id: 'b1' } }),
    () => `${endpoints.BASE_URL}${endpoints.COMMERCE_BRAND}b1`,
  ],
  [
    'a page whose slug contains a slash',
    () => sendRequest(page.getLandingPageData, { params: { slug: 'a/b?c' } }),
    () => `${endpoints.BASE_URL}${endpoints.GET_LANDING_PAGE_DATA}a%2Fb%3Fc`,
  ],
  [
    'products for a speciality',
    () => sendRequest(page.getCrossModuleComponentData, { params: { key: 'dermatology', zone } }),
    () => `${endpoints.CROSS_MODULE_COMPONENT}?key=dermatology&zone=Z1,Z2`,
  ],
  [
    'a product’s page, with spaces between the zones',
    () => sendRequest(product.getProductDetailsPDP, { params: { sku: 'A1', zoneIdList: 'Z1, Z2' } }),
    () => `${endpoints.API_PELLIO_URL}${endpoints.PRODUCT_DETAILS_PDP}A1?zone=Z1%2CZ2`,
  ],
  [
    'a product by its fields, including empty ones',
    () => sendRequest(product.getProductDetailsWeb, { params: { sku: 'A', store: '' } }),
    () => `${endpoints.BASE_URL}${endpoints.PRODUCT_DETAILS}?sku=A&store=`,
  ],
  [
    'a sku that would reach another address',
    () => sendRequest(product.getProductDetails, { params: { sku: 'A1?zone=X#' } }),
    () => `${endpoints.API_PELLIO_URL}${endpoints.PRODUCT_DETAILS}A1%3Fzone%3DX%23`,
  ],
  [
    'offers of one type',
    () =>
      sendRequest(product.getCommonProductCarouselApiBySearch, { params: { zone: 'Z1', offerType: 'X' } }),
    () => `${endpoints.TOP_DEALS_PRODUCTS_BY_SEARCH}&zone=Z1&q=offerType%3AX`,
  ],
  [
    'deals, without empty parameters',
    () => sendRequest(page.getTopDeals, { params: { page: 1, brand: '' } }),
    () => `${endpoints.BASE_URL}${endpoints.TOP_DEALS}?page=1`,
  ],
  [
    'the first page of suggestions',
    () =>
      sendRequest(search.getPharmacySearchAutoSuggestion, {
        query: 'a & b',
        productPageSize: 10,
        productPageFrom: 0,
      }),
    () =>
      `${endpoints.BASE_URL}${endpoints.GET_PHARMACY_SEARCH_AUTOSUGGESTION}?query=a%20%26%20b&productPageSize=10&productPageFrom=0`,
  ],
  [
    'suggestions without the start of the page',
    () => sendRequest(search.getPharmacySearchAutoSuggestion, { query: 'a', productPageSize: 10 }),
    () => `${endpoints.BASE_URL}${endpoints.GET_PHARMACY_SEARCH_AUTOSUGGESTION}?query=a`,
  ],
])('the app requests the right URL for %s', async (_, send, getUrl) => {
  await send();
  expect(sent.map(({ line }) => line)).toEqual([`GET ${getUrl()}`]);
});

test('the catalogue gets the delivery zones in a header, if the user has any', async () => {
  const params = { languageCode: '', pageType: 'pdp', sku: 'A1' };
  // Here the zones belong in the header, unencoded, so both requests have the same address.
  // Without `zoneIdList` the header is absent, not empty.
  await sendRequest(product.getProductDetailsPDPVendure, { params: { ...params, zoneIdList: zone } });
  await sendRequest(product.getProductDetailsPDPVendure, { params: params });
  const line = `GET ${endpoints.BASE_URL}${endpoints.PRODUCT_DETAILS_VENDURE}A1?pageType=pdp`;
  expect(sent).toEqual([
    { line, zones: zone, body: '' },
    { line, zones: null, body: '' },
  ]);
});

test('products that go with others are requested by their skus', async () => {
  // The body is the bare JSON list of skus, without an object around it.
  await sendRequest(product.getFBTProductsBySearch, { params: { skuIds: ['A1', 'A2'] } });
  expect(sent).toEqual([
    { line: `POST ${endpoints.FBT_PRODUCTS_BY_SEARCH}`, zones: null, body: '["A1","A2"]' },
  ]);
});

// Ids are refused where a landing page's slug is encoded: `1/2` is rejected here, while the slug
// `a/b?c` above is sent as `a%2Fb%3Fc`.
test.each([['..'], ['../users/1'], ['1/2'], ['']])('a request with the id "%s" is never sent', async id => {
  for (const request of [
    sendRequest(product.getProductsByBrand, { params: { id } }),
    sendRequest(category.getCategoryPromotions, { params: { id } }),
  ])
    await expect(request).rejects.toThrow(/an id|such id/);
  // The rejection alone could also come after the request had left. The empty record proves that
  // the id was checked first.
  expect(sent).toEqual([]);
});
