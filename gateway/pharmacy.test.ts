/*
 * Tests the pharmacy through the gateway's own `fetch`, with requests built from the same endpoint
 * definitions as the app's. Before the tests, a guest token is fetched for each of the two
 * markets, and the helpers then attach the one that fits the address. The gateway is created once,
 * so what one test puts into a guest's cart can still be there in a later one. Expected names,
 * prices and counts come from the seed data and have to change with it.
 */
import type { CatalogueProduct } from '../src/features/pharmacy/data/catalogueRecords';
import type { PharmacyProduct } from '../src/features/pharmacy/data/types';
import type { BaseUrls } from '../src/server/network/endpoints/baseUrls';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';
import { getBarCode } from './pharmacy/records';
import { getProductBySku } from './seed/pharmacy/catalogue';

const document = environmentDocument('http://gateway');
const endpoints = buildEndpoints(document.AE!.prod as BaseUrls);
const saudiEndpoints = buildEndpoints(document.SA!.prod as BaseUrls);
const gateway = createGateway();

const guestTokens: Record<string, string> = {};
async function read(address: string, language = 'en') {
  // The requests for the tokens themselves find no entry yet and send an empty header.
  const headers = { authorization: guestTokens[address.slice(0, 18)] ?? '', 'accept-language': language };
  return (await gateway.fetch(new Request(address, { headers }))).json();
}
// Goes through the markets one after the other. Without the tokens, later requests would carry no
// authorization.
beforeAll(async () => {
  for (const { BASE_URL, AUTH_GUEST_TOKEN } of [endpoints, saudiEndpoints])
    guestTokens[BASE_URL.slice(0, 18)] = `Guest ${(await read(BASE_URL + AUTH_GUEST_TOKEN)).body.guestToken}`;
});

/**
 * The language goes into both the query and the header. The defaults are Dubai and the endpoints
 * of the Emirates, so tests name only what differs.
 */
const details = async (
  sku: string,
  zone = 'DXB',
  { BASE_URL, PRODUCT_DETAILS_VENDURE } = endpoints,
  language = 'en',
) =>
  (
    await read(
      `${BASE_URL}${PRODUCT_DETAILS_VENDURE}${sku}?languageCode=${language}&pageType=pdp&zone=${zone}`,
      language,
    )
  ).body;
const searchProducts = (query: string, language?: string) =>
  read(`${endpoints.PRODUCTS_BY_SEARCH}?page=0&pageSize=10&${query}`, language);
const names = (list: { name: string }[]) => list.map(({ name }) => name);

test.each([
  ['paracetamol syrup', 'en', 'Barakid Paracetamol syrup, strawberry, 100 ml'],
  ['omvita magnes', 'en', 'Omvita Magnesium 300 mg, 30 tablets'],
  ['headache', 'en', 'Zohrel Paracetamol 500 mg, 24 tablets'],
  ['فيتامين د', 'ar', 'أومفيتا فيتامين د3 1000 وحدة، 60 كبسولة'],
  ['واقي الشمس للاطفال', 'ar', 'ساندوفي حليب واقٍ للأطفال بعامل حماية 50+، 100 مل'],
  ['vitamin d baby', 'en', 'Omvita Vitamin D drops for babies, 15 ml'],
  ['baby paracetamol', 'en', 'Barakid Paracetamol syrup, strawberry, 100 ml'],
  ['kids toothpaste', 'en', 'Miswara Children’s toothpaste, 50 ml'],
  ['fever reducer', 'en', 'Zohrel Paracetamol 500 mg, 24 tablets'],
  ['خافض حرارة', 'ar', 'زهريل باراسيتامول 500 ملغ، 24 قرصًا'],
  ['فيتامين د بيبي', 'ar', 'أومفيتا نقط فيتامين د للرضّع، 15 مل'],
])('the first result for "%s" (%s) is %s', async (text, language, name) => {
  // The text has to be encoded, as it contains spaces and Arabic letters.
  const { data } = await searchProducts(`text=${encodeURIComponent(text)}`, language);
  expect(names(data)[0]).toBe(name);
});

test('a search text with a typo leads to similar names, and other products are recommended meanwhile', async () => {
  const { data, didYouMeanData, recommendationData } = await searchProducts('text=parasetmol');
  // Exactly two suggestions are expected, but only the first one's title matters.
  expect([data, didYouMeanData]).toEqual([[], [{ title: 'Paracetamol 500 mg' }, expect.anything()]]);
  expect(recommendationData.data).toHaveLength(10);
});

test('each value of a filter finds as many products as its number says, and the filter keeps its other values', async () => {
  const category = `${endpoints.PRODUCTS_BY_CATEGORY}/3`;
  // The list without a filter gives the total and the buckets against which each filtered answer
  // is compared.
  const { totalItems, facetList } = await read(`${category}?zone=DXB&page=0&pageSize=100`);
  for (const key of ['brand', 'delivery']) {
    const { facetBuckets } = facetList.find((facet: { key: string }) => facet.key === key);
    let sum = 0;
    for (const bucket of facetBuckets) {
      const answer = await read(`${category}?zone=DXB&page=0&pageSize=100&q=${key}:${bucket.key}`);
      expect(answer.totalItems).toBe(bucket.count);
      const same = answer.facetList.find((facet: { key: string }) => facet.key === key);
      // Choosing one value must not shrink the filter to that value, or nobody could switch to
      // another.
      expect(same.facetBuckets).toHaveLength(facetBuckets.length);
      sum += bucket.count;
    }
    // Each product has one brand and one delivery value here, so the counts of a filter add up to
    // the whole list.
    expect(sum).toBe(totalItems);
  }
});

test('a list is sorted and filtered by the present prices, and has several pages', async () => {
  // Filters and sorting share one parameter of keys and values separated by colons; the comma
  // separates the lowest and the highest price.
  const query = `q=${encodeURIComponent('brand:513:price:60,120:sort:cheapest')}`;
  const first = await searchProducts(`${query}&page=0&pageSize=4`);
  const second = await searchProducts(`${query}&page=1&pageSize=4`);
  // A product without a special price counts with its normal one, which is the price that sorting
  // has to follow.
  const costs = [...first.data, ...second.data].map(({ price, specialPrice = price }) => specialPrice);
  // Sorts a copy, because `sort` changes its array and would otherwise compare the list with
  // itself. It also shows that the second page continues where the first ends.
  expect(costs).toEqual([...costs].sort((a, b) => a - b));
  // The costs are known to be in order by now, so checking the first and the last covers those
  // between.
  expect([costs[0]! >= 60, costs.at(-1)! <= 120, first.totalPages]).toEqual([true, true, 2]);
  expect(costs.length + first.oosData.length).toBe(first.totalItems);
});

test('after a visit the pharmacy recommends products for the speciality, in both languages', async () => {
  const getTitle = async (key: string) =>
    (await read(`${endpoints.CROSS_MODULE_COMPONENT}?key=${encodeURIComponent(key)}`)).body.data.title;
  // The key is Arabic but the title is English: the key only selects the speciality, and the
  // language comes from the header.
  expect(await getTitle('الأمراض الجلدية')).toBe('For your skin');
  expect(await getTitle('dermatology')).toBe('For your skin');
});

test("products that aren't in stock are listed separately, and can't be bought", async () => {
  const { data, oosData } = await searchProducts('text=azithromycin');
  // The product still appears in the second list, with the fields for a notice when it is back.
  expect([data, oosData]).toEqual([
    [],
    [expect.objectContaining({ availableStock: 0, inStock: false, notifyMe: true, isRxProduct: true })],
  ]);
});

test('a search by name and a search by bar code find the same product', async () => {
  const { data } = await searchProducts('text=vitamin c serum');
  const { sku } = data[0];
  const product = getProductBySku(sku)!;
  // A bar code is passed as a filter in `q`, without any search text. It must lead to this one
  // product and to the same record as the search by name.
  const scanned = await searchProducts(`q=barCode:${getBarCode(product)}`);
  expect([scanned.data, scanned.totalItems]).toEqual([[data[0]], 1]);
});

test('each market has its own currency and prices, and only some places get deliveries on the same day', async () => {
  const sku = '11111';
  const inDubai = await details(sku);
  // Market, zone and language all differ from the first request, so price, currency and delivery
  // text change together. The Arabic text means "tomorrow".
  const inAlAin = await details(sku, 'AAN', saudiEndpoints, 'ar');
  expect([inDubai.price, inDubai.currency, inDubai.deliverByV2]).toEqual([8.5, 'AED', 'Today']);
  expect([inAlAin.price, inAlAin.currency, inAlAin.deliverByV2]).toEqual([9.5, 'SAR', 'غدًا']);
  // Without a zone, there is no delivery time.
  expect((await details(sku, '')).deliverByV2).toBeUndefined();
});

test('all pictures, categories, brands and products of a landing page exist', async () => {
  const { data } = await read(`${endpoints.BASE_URL}${endpoints.GET_LANDING_PAGE_DATA}deals`);
  const { banners, categoryListGrid, productCarousels } = data;
  const pictures = [
    ...banners.items.map(({ imageUrlNative }: { imageUrlNative: string }) => imageUrlNative),
    ...categoryListGrid.items.map(({ image }: { image: string }) => image),
  ];
  // Takes out the fields meant for display. Whatever remains in `source` is sent as the query, as
  // the app needs it to load the carousel.
  for (const { title: _, viewAllRedirectNative, visible, ...source } of productCarousels.items) {
    const query = new URLSearchParams({ pageFrom: '1', ...source });
    const list = (await read(`${endpoints.BASE_URL}${endpoints.PRODUCT_BY_FILTER}?${query}`)).data;
    // The link to the whole list must contain the id of the list that the carousel itself loads.
    expect([visible, viewAllRedirectNative]).toEqual([true, expect.stringContaining(list.metaDetails.id)]);
    pictures.push(...list.productList.map((product: { small_image: string }) => product.small_image));
  }
  // Guards against an empty page, for which the loop below would pass without checking a picture.
  expect(pictures.length).toBeGreaterThan(20);
  for (const picture of pictures) {
    const answer = await gateway.fetch(new Request(picture));
    // The `s` flag lets the dot match line breaks, since an SVG can have several lines.
    expect([answer.status, await answer.text()]).toEqual([200, expect.stringMatching(/^<svg .*<\/svg>$/s)]);
  }
});

test('a list is filtered by brand, price and delivery', async () => {
  // Naming a second brand widens the list instead of replacing the first: products of both 524 and
  // 525 are expected.
  const query = `zone=DXB&q=${encodeURIComponent('brand:524:brand:525:price:20,60:express_bool:true')}`;
  const list = await read(`${endpoints.PRODUCTS_BY_CATEGORY}/3?page=0&pageSize=100&${query}`);
  expect(list.data.length + list.oosData.length).toBe(list.totalItems);
  const brands = new Set(list.data.map(({ brandDetails }: PharmacyProduct) => brandDetails?.brandId));
  expect(brands).toEqual(new Set(['524', '525']));
});

/**
 * Adds one product as a guest of the Emirates and returns the answer's body, which holds either
 * the cart's items or the reason for a refusal.
 */
const addToCart = async (sku: string, zoneId = 'DXB', quantity = 1) => {
  const request = new Request(endpoints.BASE_URL + endpoints.ADD_ITEMS_TO_CART, {
    method: 'POST',
    headers: {
      authorization: guestTokens[endpoints.BASE_URL.slice(0, 18)]!,
      'content-type': 'application/json',
    },
    body: JSON.stringify({ user_id: '', cart_type: 'AE', zones: [{ zoneId }], items: [{ sku, quantity }] }),
  });
  return (await (await gateway.fetch(request)).json()).body;
};

test('each place has its own stock, which also applies to the cart', async () => {
  const getAvailableSkus = async (zone: string) => {
    const { data } = await read(`${endpoints.PRODUCTS_BY_CATEGORY}/4?zone=${zone}&page=0&pageSize=400`);
    return new Set<string>(data.map(({ sku }: { sku: string }) => sku));
  };
  const [dubai, alAin] = [await getAvailableSkus('DXB'), await getAvailableSkus('AAN')];
  // Picks a product that is in stock in Dubai but not in Al Ain. The test needs the stocks to
  // differ by at least one product.
  const sku = [...dubai].find(candidate => !alAin.has(candidate))!;
  expect((await addToCart(sku, 'AAN')).failed_skus).toEqual([sku]);
  // Comparing with an array also checks its length, so the refused attempt must have left nothing
  // in the cart.
  expect((await addToCart(sku)).items).toMatchObject([{ sku, qty: 1 }]);
});

test.each([
  ['a medicine', '11211'],
  ['vitamins for babies', '21121'],
  ['baby bottles', '52111'],
])(
  'with %s, nobody gets recommendations for medicines, vitamins or products for a pregnancy',
  async (_, sku) => {
    const { frequentlyBoughtTogether, brandDetails } = await details(sku);
    const headers = {
      authorization: guestTokens[endpoints.FBT_PRODUCTS_BY_SEARCH.slice(0, 18)]!,
      'content-type': 'application/json',
    };
    const body = JSON.stringify([sku]);
    const boughtTogether = await gateway.fetch(
      new Request(endpoints.FBT_PRODUCTS_BY_SEARCH, { method: 'POST', headers, body }),
    );
    const cartFillers = await read(`${endpoints.BASE_URL}${endpoints.CART_FILLERS}?skus=${sku}`);
    // The carousels that the app shows below a product.
    const getCarousel = async (type: string, id: string) =>
      (await read(`${endpoints.RE_COMMON_CAROUSEL_PRODUCTS}?type=${type}&id=${id}&page=0&pageSize=100`)).data;
    // Gathers the recommendations from all five sources, so that one check covers them together.
    const recommended: { sku: string }[] = [
      ...frequentlyBoughtTogether,
      ...(await boughtTogether.json()).data,
      ...cartFillers.body,
      ...(await getCarousel('collection', 'best-sellers')),
      ...(await getCarousel('brand', brandDetails.brandId)),
    ];
    // An empty list would pass the check below without proving anything.
    expect(recommended.length).toBeGreaterThan(0);
    const categoryIds = recommended.map(product => getProductBySku(product.sku)!.category.id);
    // Matches ids that start with 1, 2 or 531: "5311" would be reported, while "52111" is allowed.
    // Filtering instead of a plain yes or no shows the offending ids when the test fails.
    expect(categoryIds.filter(id => /^[12]|^531/.test(id))).toEqual([]);
  },
);

test('the page of a brand lists all products of the brand', async () => {
  const { data } = await read(`${endpoints.BASE_URL}${endpoints.GET_LANDING_PAGE_END_POINT}brand-502?page=1`);
  // Follows the app's path: the page names only the source of its first component, and a second
  // request loads the products.
  const [{ source_id, source_type }] = data.sections[0].components;
  const query = `type=${source_type}&id=${source_id}&page=0&pageSize=10`;
  const row = await read(`${endpoints.RE_COMMON_CAROUSEL_PRODUCTS}?${query}`);
  // The page size of 10 leaves room for more than the four products, so a surplus one would be
  // noticed.
  expect([row.id, row.data.length]).toEqual(['502', 4]);
});

test.each(['deals', 'summer', 'baby'])('no banner on the page "%s" links to the page itself', async slug => {
  const { banners } = (await read(`${endpoints.BASE_URL}${endpoints.GET_LANDING_PAGE_DATA}${slug}`)).data;
  expect(banners.items.length).toBeGreaterThan(0);
  // With a string, `toMatch` looks for it anywhere in the link.
  for (const { redirectNative } of banners.items) expect(redirectNative).not.toMatch(`landing/${slug}`);
});

test("several packs of a product cost as much in the cart as on the product's page", async () => {
  const sku = '1131101';
  const { tierPrices } = await details(sku);
  // The last tier is used, and its `price` is for the whole quantity, not for one pack.
  const { quantity, price } = tierPrices.at(-1);
  const { items } = await addToCart(sku, 'DXB', quantity);
  const { sale_price } = items.find((item: { sku: string }) => item.sku === sku);
  // The cart has a price for each pack, so multiplying can leave a tiny remainder; a difference
  // below 0.00005 is accepted.
  expect(sale_price * quantity).toBeCloseTo(price, 4);
});

test('each power of a lens is sold with its own sku', async () => {
  const { body } = await read(
    `${endpoints.BASE_URL}${endpoints.PRODUCT_DETAILS_VENDURE}622901?languageCode=en&pageType=pdp`,
  );
  const variants: CatalogueProduct[] = body.variants;
  // A set drops duplicates, so equal sizes mean that no power occurs twice.
  expect(new Set(variants.map(({ options }) => options![0]!.name)).size).toBe(variants.length);
  // The sku of the lens itself can be viewed but not bought, because it doesn't say which power is
  // wanted.
  expect((await addToCart('622901')).statusCode).toBe('10002');
  // Variants can be out of stock one by one, and such a variant would be refused by the cart.
  const { sku } = variants.find(({ deliveryPromise }) => !deliveryPromise!.isOutOfStock)!;
  const { items } = await addToCart(sku);
  // The cart may hold products from earlier tests, so the one just added is taken from the end.
  expect(items.at(-1).display_attributes).toEqual([{ attributeCode: 'power', label: expect.any(String) }]);
});

test.each([
  ['OOS-1', { failed_skus: ['OOS-1'] }],
  ['FAIL-1', { failed_skus: ['FAIL-1'] }],
  ['ERR-1', { statusCode: '10001', data: expect.any(String) }],
])('a product that exists for trying out refusals is refused: %s', async (sku, answer) => {
  expect(await addToCart(sku)).toMatchObject(answer);
  // Only "OOS-1" shows the problem on its page. The other two seem to be in stock and are refused
  // only when they are added.
  expect((await details(sku)).inStock).toBe(sku !== 'OOS-1');
});
