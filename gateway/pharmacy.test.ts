import type { CatalogueProduct } from '../src/features/pharmacy/data/catalogueRecords';
import type { PharmacyProduct } from '../src/features/pharmacy/data/types';
import type { Bases } from '../src/server/network/endpoints/bases';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { createGateway } from './gateway';
import { barCodeOf } from './pharmacy/records';
import { wareCalled } from './seed/pharmacy/catalogue';

const document = environmentDocument('http://gateway');
const at = buildEndpoints(document.AE!.prod as Bases);
const inSaudiArabia = buildEndpoints(document.SA!.prod as Bases);
const gateway = createGateway();

const guests: Record<string, string> = {};
async function read(address: string, language = 'en') {
  const headers = { authorization: guests[address.slice(0, 18)] ?? '', 'accept-language': language };
  return (await gateway.fetch(new Request(address, { headers }))).json();
}
beforeAll(async () => {
  for (const { BASE_URL, AUTH_GUEST_TOKEN } of [at, inSaudiArabia])
    guests[BASE_URL.slice(0, 18)] = `Guest ${(await read(BASE_URL + AUTH_GUEST_TOKEN)).body.guestToken}`;
});

const details = async (
  sku: string,
  zone = 'DXB',
  { BASE_URL, PRODUCT_DETAILS_VENDURE } = at,
  language = 'en',
) =>
  (
    await read(
      `${BASE_URL}${PRODUCT_DETAILS_VENDURE}${sku}?languageCode=${language}&pageType=pdp&zone=${zone}`,
      language,
    )
  ).body;
const find = (query: string, language?: string) =>
  read(`${at.PRODUCTS_BY_SEARCH}?page=0&pageSize=10&${query}`, language);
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
])('"%s" (%s) finds first', async (text, language, name) => {
  const { data } = await find(`text=${encodeURIComponent(text)}`, language);
  expect(names(data)[0]).toBe(name);
});

test('who mistypes hears what may be meant, and sees something else meanwhile', async () => {
  const { data, didYouMeanData, recommendationData } = await find('text=parasetmol');
  expect([data, didYouMeanData]).toEqual([[], [{ title: 'Paracetamol 500 mg' }, expect.anything()]]);
  expect(recommendationData.data).toHaveLength(10);
});

test('each value of a facet brings as many products as it says, and its own facet stays whole', async () => {
  const category = `${at.PRODUCTS_BY_CATEGORY}/3`;
  const { totalItems, facetList } = await read(`${category}?zone=DXB&page=0&pageSize=100`);
  for (const key of ['brand', 'delivery']) {
    const { facetBuckets } = facetList.find((facet: { key: string }) => facet.key === key);
    let sum = 0;
    for (const bucket of facetBuckets) {
      const answer = await read(`${category}?zone=DXB&page=0&pageSize=100&q=${key}:${bucket.key}`);
      expect(answer.totalItems).toBe(bucket.count);
      const same = answer.facetList.find((facet: { key: string }) => facet.key === key);
      expect(same.facetBuckets).toHaveLength(facetBuckets.length);
      sum += bucket.count;
    }
    expect(sum).toBe(totalItems);
  }
});

test('a list is sorted and narrowed by what a product costs now, and comes in pages', async () => {
  const query = `q=${encodeURIComponent('brand:513:price:60,120:sort:cheapest')}`;
  const first = await find(`${query}&page=0&pageSize=4`);
  const second = await find(`${query}&page=1&pageSize=4`);
  const costs = [...first.data, ...second.data].map(({ price, specialPrice = price }) => specialPrice);
  expect(costs).toEqual([...costs].sort((a, b) => a - b));
  expect([costs[0]! >= 60, costs.at(-1)! <= 120, first.totalPages]).toEqual([true, true, 2]);
  expect(costs.length + first.oosData.length).toBe(first.totalItems);
});

test('after a visit the pharmacy has something for its speciality, whatever the language', async () => {
  const titleFor = async (key: string) =>
    (await read(`${at.CROSS_MODULE_COMPONENT}?key=${encodeURIComponent(key)}`)).body.data.title;
  expect(await titleFor('الأمراض الجلدية')).toBe('For your skin');
  expect(await titleFor('dermatology')).toBe('For your skin');
});

test('what can’t be had stands apart, and is nobody’s to buy', async () => {
  const { data, oosData } = await find('text=azithromycin');
  expect([data, oosData]).toEqual([
    [],
    [expect.objectContaining({ availableStock: 0, inStock: false, notifyMe: true, isRxProduct: true })],
  ]);
});

test('a product is the same one by its name and its bar code', async () => {
  const { data } = await find('text=vitamin c serum');
  const { sku } = data[0];
  const ware = wareCalled(sku)!;
  const scanned = await find(`q=barCode:${barCodeOf(ware)}`);
  expect([scanned.data, scanned.totalItems]).toEqual([[data[0]], 1]);
});

test('each market has its currency and its prices, and only some places are reached today', async () => {
  const sku = '11111';
  const here = await details(sku);
  const there = await details(sku, 'AAN', inSaudiArabia, 'ar');
  expect([here.price, here.currency, here.deliverByV2]).toEqual([8.5, 'AED', 'Today']);
  expect([there.price, there.currency, there.deliverByV2]).toEqual([9.5, 'SAR', 'غدًا']);
  // Who names no place hears of no day.
  expect((await details(sku, '')).deliverByV2).toBeUndefined();
});

test('all that pages point to is there: pictures, categories, brands, products', async () => {
  const { data } = await read(`${at.BASE_URL}${at.GET_LANDING_PAGE_DATA}deals`);
  const { banners, categoryListGrid, productCarousels } = data;
  const pictures = [
    ...banners.items.map(({ imageUrlNative }: { imageUrlNative: string }) => imageUrlNative),
    ...categoryListGrid.items.map(({ image }: { image: string }) => image),
  ];
  for (const { title: _, viewAllRedirectNative, visible, ...wanted } of productCarousels.items) {
    const query = new URLSearchParams({ pageFrom: '1', ...wanted });
    const list = (await read(`${at.BASE_URL}${at.PRODUCT_BY_FILTER}?${query}`)).data;
    expect([visible, viewAllRedirectNative]).toEqual([true, expect.stringContaining(list.metaDetails.id)]);
    pictures.push(...list.productList.map((product: { small_image: string }) => product.small_image));
  }
  expect(pictures.length).toBeGreaterThan(20);
  for (const picture of pictures) {
    const answer = await gateway.fetch(new Request(picture));
    expect([answer.status, await answer.text()]).toEqual([200, expect.stringMatching(/^<svg .*<\/svg>$/s)]);
  }
});

test('a list is narrowed by maker, price and delivery', async () => {
  const query = `zone=DXB&q=${encodeURIComponent('brand:524:brand:525:price:20,60:express_bool:true')}`;
  const list = await read(`${at.PRODUCTS_BY_CATEGORY}/3?page=0&pageSize=100&${query}`);
  expect(list.data.length + list.oosData.length).toBe(list.totalItems);
  const makers = new Set(list.data.map(({ brandDetails }: PharmacyProduct) => brandDetails?.brandId));
  expect(makers).toEqual(new Set(['524', '525']));
});

const add = async (sku: string, zoneId = 'DXB', quantity = 1) => {
  const request = new Request(at.BASE_URL + at.ADD_ITEMS_TO_CART, {
    method: 'POST',
    headers: { authorization: guests[at.BASE_URL.slice(0, 18)]!, 'content-type': 'application/json' },
    body: JSON.stringify({ user_id: '', cart_type: 'AE', zones: [{ zoneId }], items: [{ sku, quantity }] }),
  });
  return (await (await gateway.fetch(request)).json()).body;
};

test('another place has another stock, and the cart knows it', async () => {
  const there = async (zone: string) => {
    const { data } = await read(`${at.PRODUCTS_BY_CATEGORY}/4?zone=${zone}&page=0&pageSize=400`);
    return new Set<string>(data.map(({ sku }: { sku: string }) => sku));
  };
  const [dubai, alAin] = [await there('DXB'), await there('AAN')];
  const sku = [...dubai].find(one => !alAin.has(one))!;
  expect((await add(sku, 'AAN')).failed_skus).toEqual([sku]);
  expect((await add(sku)).items).toMatchObject([{ sku, qty: 1 }]);
});

test.each([
  ['a medicine', '11211'],
  ['vitamins for babies', '21121'],
  ['baby bottles', '52111'],
])('beside %s nobody is offered medicines, vitamins or what is for a pregnancy', async (_, sku) => {
  const { frequentlyBoughtTogether, brandDetails } = await details(sku);
  const headers = {
    authorization: guests[at.FBT_PRODUCTS_BY_SEARCH.slice(0, 18)]!,
    'content-type': 'application/json',
  };
  const body = JSON.stringify([sku]);
  const found = await gateway.fetch(
    new Request(at.FBT_PRODUCTS_BY_SEARCH, { method: 'POST', headers, body }),
  );
  const around = await read(`${at.BASE_URL}${at.CART_FILLERS}?skus=${sku}`);
  // Rows that a page puts below it.
  const row = async (type: string, id: string) =>
    (await read(`${at.RE_COMMON_CAROUSEL_PRODUCTS}?type=${type}&id=${id}&page=0&pageSize=100`)).data;
  const offered: { sku: string }[] = [
    ...frequentlyBoughtTogether,
    ...(await found.json()).data,
    ...around.body,
    ...(await row('collection', 'best-sellers')),
    ...(await row('brand', brandDetails.brandId)),
  ];
  expect(offered.length).toBeGreaterThan(0);
  const shelvesOf = offered.map(one => wareCalled(one.sku)!.shelf.id);
  expect(shelvesOf.filter(id => /^[12]|^531/.test(id))).toEqual([]);
});

test('the page of a brand has all that is of it', async () => {
  const { data } = await read(`${at.BASE_URL}${at.GET_LANDING_PAGE_END_POINT}brand-502?page=1`);
  const [{ source_id, source_type }] = data.sections[0].components;
  const query = `type=${source_type}&id=${source_id}&page=0&pageSize=10`;
  const row = await read(`${at.RE_COMMON_CAROUSEL_PRODUCTS}?${query}`);
  expect([row.id, row.data.length]).toEqual(['502', 4]);
});

test.each(['deals', 'summer', 'baby'])('no banner of the page "%s" leads to where one is', async slug => {
  const { banners } = (await read(`${at.BASE_URL}${at.GET_LANDING_PAGE_DATA}${slug}`)).data;
  expect(banners.items.length).toBeGreaterThan(0);
  for (const { redirectNative } of banners.items) expect(redirectNative).not.toMatch(`landing/${slug}`);
});

test('several of a product cost in the cart what its page has said', async () => {
  const sku = '1131101';
  const { tierPrices } = await details(sku);
  const { quantity, price } = tierPrices.at(-1);
  const { items } = await add(sku, 'DXB', quantity);
  const { sale_price } = items.find((item: { sku: string }) => item.sku === sku);
  expect(sale_price * quantity).toBeCloseTo(price, 4);
});

test('a lens is sold by its power, each with a sku of its own', async () => {
  const { body } = await read(
    `${at.BASE_URL}${at.PRODUCT_DETAILS_VENDURE}622901?languageCode=en&pageType=pdp`,
  );
  const variants: CatalogueProduct[] = body.variants;
  expect(new Set(variants.map(({ options }) => options![0]!.name)).size).toBe(variants.length);
  expect((await add('622901')).statusCode).toBe('10002');
  const { sku } = variants.find(({ deliveryPromise }) => !deliveryPromise!.isOutOfStock)!;
  const { items } = await add(sku);
  expect(items.at(-1).display_attributes).toEqual([{ attributeCode: 'power', label: expect.any(String) }]);
});

test.each([
  ['OOS-1', { failed_skus: ['OOS-1'] }],
  ['FAIL-1', { failed_skus: ['FAIL-1'] }],
  ['ERR-1', { statusCode: '10001', data: expect.any(String) }],
])('a product for trying out refusals is refused: %s', async (sku, answer) => {
  expect(await add(sku)).toMatchObject(answer);
  expect((await details(sku)).inStock).toBe(sku !== 'OOS-1');
});
