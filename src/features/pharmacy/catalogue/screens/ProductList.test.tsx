import { fireEvent, screen } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { setUserZone } from '@/base/helpers/zones';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { setDeliveryAddress } from '@/features/places/logic/setDeliveryAddress';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { ensureGuestToken } from '@/server/session/guestToken';
import { signIn, startApplication } from '../../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press } from '../../../../../testing/userActions';
import type { ProductListParams } from '../../logic/productSource';
import { productScreens } from '../../routes';

const OtherScreen = () => null;
const otherScreens = ['TabBar', 'GlobalSearchView'].map(name => ({
  name,
  component: OtherScreen,
})) as ScreenEntry[];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

async function open(params: ProductListParams) {
  await renderScreens([...otherScreens, ...productScreens]);
  await advanceClock(500);
  navigationRef.navigate('EpharmacySearchResult', params);
  await advanceClock(1000);
}
/** The name of the first product. Offers are above it. */
const getFirstName = () =>
  screen
    .getAllByRole('button', { name: /to the cart$/ })[0]!
    .props.accessibilityLabel.replace(/^Add (.*) to the cart$/, '$1');
const getCount = () => Number.parseInt(String(screen.getByText(/^\d+ products?$/).children[0]), 10);

test.each<[string, ProductListParams, string, RegExp]>([
  [
    'a category, even if there is also a brand',
    { item: { categoryId: '213' }, brandId: '501' },
    'Minerals',
    /Magnesium/,
  ],
  ['a brand', { brandId: '501', item: { recommendationType: 'x', id: 'y' } }, 'Pellio Basics', /^Pellio B/],
  ['an offer', { offerType: 'bundle', title: 'Two for less' }, 'Two for less', /./],
  [
    'a collection',
    { item: { recommendationType: 'collection', id: 'new-arrivals' }, title: 'New' },
    'New',
    /./,
  ],
  [
    'the results for a text whose category was suggested',
    { item: { categoryId: '111', isFromAutoSuggestionClick: true, matching: 'zinc', name: 'Zinc' } },
    'Zinc',
    /Zinc/,
  ],
  [
    'the results for a text without special characters',
    { search: '«zinc»!', searchApi: 'zinc', title: 'Found' },
    'Found',
    /Zinc/,
  ],
])('the page shows %s', async (_, params, heading, product) => {
  await open(params);
  expect(screen.getByRole('header', { name: heading })).toBeOnTheScreen();
  expect(getFirstName()).toMatch(product);
  expect(getCount()).toBeLessThan(400);
});

test('a user filters a category by a subcategory, and by a subcategory of this one', async () => {
  await open({ item: { categoryId: '2' } });
  const counts = [getCount()];
  await press('For every day', 'checkbox');
  counts.push(getCount());
  await press(/^Filter/);
  await press(/^Minerals/, 'checkbox');
  counts.push(getCount());
  await press(/^Omvita/, 'checkbox');
  await press(/^Show \d+ products$/);
  expect(counts).toEqual([...new Set(counts)].sort((a, b) => b - a));
  expect(getFirstName()).toMatch(/Magnesium/);

  // Deselecting a category also deselects the selected subcategory.
  await press('For every day', 'checkbox');
  expect(screen.getByRole('button', { name: 'Filter (1)' })).toBeOnTheScreen();

  // The brand stays selected when all categories are shown again.
  await press('For every day', 'checkbox');
  await press('Filter (2)');
  await press('All categories');
  expect(screen.getByRole('button', { name: 'Filter (1)' })).toBeOnTheScreen();
  await press('Clear');
  expect(getCount()).toBe(counts[0]);
});

test.each([
  ['Vitamin D', 'vitamin d'],
  // This is in the last category, which isn't visible at first.
  ['Toothpaste', 'toothpaste'],
])(
  'a user finds a subcategory by its name, and it stays visible when it is selected: %s',
  async (category, text) => {
    await open({ brandId: '501' });
    const totalCount = getCount();
    const name = new RegExp(`^${category}`);
    await press('Filter');
    await advanceClock(1000);
    expect(screen.queryByRole('checkbox', { name })).toBeNull();
    await fireEvent.changeText(screen.getByPlaceholderText('Search: Category'), text);
    await press(name, 'checkbox');
    await fireEvent.changeText(screen.getByPlaceholderText('Search: Category'), '');
    expect(screen.getByRole('checkbox', { name })).toBeChecked();
    await press(/^Show \d+ products?$/);
    expect(getCount()).toBeLessThan(totalCount);
  },
);

test('the offers of a category appear even if they load slowly', async () => {
  application.gateway.simulatedFailures.push({
    path: 'promotions/categories',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 3000,
  });
  await open({ item: { categoryId: '5' } });
  expect(getCount()).toBeGreaterThan(0);
  const queryOffer = () => screen.queryByRole('link', { name: /^Less this week/ });
  expect(queryOffer()).toBeNull();
  await advanceClock(3000);
  expect(queryOffer()).toBeOnTheScreen();
});

test('a link filters the list when it opens, and an invalid link shows an error instead of other products', async () => {
  await open({ item: { categoryId: '2' }, q: 'brand:501:offerType:bundle' });
  expect(getFirstName()).toMatch(/^Pellio Basics Vitamin D3/);
  expect(getCount()).toBe(1);
  navigationRef.navigate('EpharmacySearchResult', { item: { categoryId: '../users' } });
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: 'Try again' })).toBeOnTheScreen();
});

test("a filter of a link that isn't in the list shows no key, and can be removed", async () => {
  await open({ search: 'paracetamol', q: 'categoryPath:/2/21/' });
  expect(screen.queryByText(/\/2\/21/)).toBeNull();
  await press('Filter (1)');
  await press('Clear');
  expect(getCount()).toBeGreaterThan(0);
});

test('sold-out products are last', async () => {
  await open({ item: { categoryId: '143' } });
  const actions = screen.getAllByRole('button', { name: /to the cart$|^Tell me/ });
  const soldOut = screen.getAllByRole('button', { name: /^Tell me/ });
  expect(actions.length).toBeGreaterThan(soldOut.length);
  expect(actions.slice(-soldOut.length)).toEqual(soldOut);
});

test('a user who finds only sold-out products sees what others buy', async () => {
  await open({ search: 'azithromycin' });
  expect(getCount()).toBe(1);
  screen.getByRole('button', { name: /^Tell me/ });
  screen.getByRole('header', { name: 'Others often buy' });
});

test('a user who mistypes is offered corrected spellings, and a filter without results can be removed', async () => {
  // A corrected spelling is a link. Links wait for the splash screen and the flags of their features.
  UserManager.getInstance().setSplashProcessed(true);
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  await open({ search: 'parasetmol' });
  expect(screen.getByRole('header', { name: 'Others often buy' })).toBeOnTheScreen();
  await press('Paracetamol 500 mg');
  expect(getFirstName()).toMatch(/Paracetamol 500 mg/);
  navigationRef.navigate('EpharmacySearchResult', { search: 'paracetamol', q: 'brand:504:price:900,950' });
  await advanceClock(1000);
  await press('Show all products');
  expect(getCount()).toBeGreaterThan(3);
});

test("a user filters a list by today's deliveries and by price", async () => {
  store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
  setUserZone({ data: ['DXB'] });
  await open({ item: { categoryId: '7' } });
  const totalCount = getCount();
  await press('Here today', 'checkbox');
  const expressCount = getCount();
  expect(expressCount).toBeLessThan(totalCount);
  await press('Filter (1)');
  const [from, to] = ['From', 'To'].map(name => screen.getByLabelText(new RegExp(`^${name} \\(`)));
  const highestPrice = to!.props.value;
  // A price above the highest one is replaced by the last valid one.
  await fireEvent.changeText(to!, '9999');
  await fireEvent(to!, 'blur');
  expect(to!.props.value).toBe(highestPrice);
  await fireEvent.changeText(from!, '١00x');
  await fireEvent(from!, 'blur');
  await advanceClock(1500);
  expect(from!.props.value).toBe('100');
  expect(getCount()).toBeLessThan(expressCount);
  await press('Clear');
  expect(getCount()).toBe(totalCount);
});

test('a typed price counts even if the user closes the filters at once, but not if they remove them', async () => {
  await open({ item: { categoryId: '2' } });
  const totalCount = getCount();
  const typePrice = async () => {
    await press(/^Filter/);
    await fireEvent.changeText(screen.getByLabelText(/^From \(/), '40');
  };
  await typePrice();
  await press('Clear');
  await advanceClock(1500);
  expect(getCount()).toBe(totalCount);

  await typePrice();
  await press(/^Show \d+ products$/);
  expect(getCount()).toBeLessThan(totalCount);
});

test('a filter that the user presses right after typing a price doesn’t undo it', async () => {
  await open({ item: { categoryId: '2' } });
  await press('Filter');
  await fireEvent.changeText(screen.getByLabelText(/^From \(/), '40');
  await press(/^Noorvia/, 'checkbox');
  await advanceClock(1500);
  await press(/^Show \d+ products?$/);
  expect(screen.getByRole('button', { name: 'Filter (2)' })).toBeOnTheScreen();
});

test('a user can filter by deliveries within the hour, where they are available', async () => {
  setUserZone({ data: ['DXB'] });
  await open({ item: { categoryId: '1' } });
  expect(screen.queryByRole('checkbox', { name: 'Here within the hour' })).toBeNull();

  application.gateway.state.flags.ae_app_flash = { enabled: true, value: { flash_enabled: true } };
  await fetchFlagsFor('somebody', 'AE');
  navigationRef.navigate('EpharmacySearchResult', { item: { categoryId: '1' }, q: 'express_bool:true' });
  await advanceClock(1000);
  const expressCount = getCount();
  await press('Here within the hour', 'checkbox');
  const flashCount = getCount();
  expect(flashCount).toBeLessThan(expressCount);
  expect(screen.getAllByText('Delivery: Within the hour').length).toBeGreaterThan(0);
  expect(screen.queryByText('Delivery: Today')).toBeNull();
  // Without the filter, the list has its previous length again.
  await press('Here within the hour', 'checkbox');
  expect(getCount()).toBe(expressCount);
});

test('the filters can be changed while the list is loading', async () => {
  await open({ item: { categoryId: '2' } });
  await press('For every day', 'checkbox');
  application.gateway.simulatedFailures.push({
    path: '/category/2',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 5000,
  });
  // The filter has been removed, and the list is loading.
  await press('For every day', 'checkbox');
  expect(screen.queryByText(/^\d+ products?$/)).toBeNull();
  await press('For every day', 'checkbox');
  expect(screen.getByRole('button', { name: 'Filter (1)' })).toBeOnTheScreen();
});

test('a list that is opened again shows its products and filters at once', async () => {
  const params = { item: { categoryId: '2' } };
  await open(params);
  const firstName = getFirstName();
  navigationRef.goBack();
  await advanceClock(500);
  application.gateway.simulatedFailures.push({
    path: '/category/2',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 9000,
  });
  navigationRef.navigate('EpharmacySearchResult', params);
  await advanceClock(500);
  expect(getFirstName()).toBe(firstName);
  expect(screen.getByRole('checkbox', { name: 'For every day' })).toBeOnTheScreen();
});

test('the sort order counts as a filter, and is removed with the others', async () => {
  await open({ item: { categoryId: '2' } });
  await press(/^Filter/);
  await press(/^Price: low to high/, 'checkbox');
  await press(/^Show \d+ products$/);
  await press('Filter (1)');
  await press('Clear');
  expect(screen.getByRole('button', { name: 'Filter' })).toBeOnTheScreen();
});

test('the page size is configured by a flag', async () => {
  application.gateway.state.flags.ae_native_config = { enabled: true, value: { products_per_page: 3 } };
  await fetchFlagsFor('somebody', 'AE');
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  await open({ item: { categoryId: '2' } });
  const urls = fetchSpy.mock.calls.map(([address]) => String(address)).filter(line => /pageSize/.test(line));
  expect(urls.length).toBeGreaterThan(0);
  expect(urls.filter(address => !/pageSize=3\b/.test(address))).toEqual([]);
});

test("reports contain the filter of a list, and a product's position in it", async () => {
  await open({ item: { categoryId: '2' } });
  forgetRecordedEvents();
  await press('For every day', 'checkbox');
  await fireEvent.press(screen.getAllByRole('button', { name: /to the cart$/ })[2]!);
  await advanceClock(1000);
  const reports = new Map(recordedEvents('appAnalytics').map(({ args: [name, fields] }) => [name, fields]));
  expect(reports.get('filter_click')).toMatchObject({
    filter_category: 'categories',
    filter_value: 'for every day',
    selection: 'filter enabled',
  });
  expect(reports.get('add_to_cart')).toMatchObject({ items: [{ index: 2 }] });
});

test("reports about saved products don't contain the search text", async () => {
  await open({ search: 'zinc', searchApi: 'zinc', title: 'Found' });
  await signIn('501000000');
  navigationRef.navigate('EpharmacySearchResult', { search: 'zinc', searchApi: 'zinc', title: 'Found' });
  await advanceClock(1000);
  forgetRecordedEvents();
  await press(/^Save Omvita Zinc/);
  await press(/^Omvita Zinc.* is saved/);
  const reports = recordedEvents('appAnalytics').filter(({ args: [name] }) => /wishlist/.test(String(name)));
  expect(reports).toHaveLength(2);
  for (const { args } of reports) {
    expect(args[1]).toMatchObject({ page_type: expect.any(String), pellio_category: 'epharmacy' });
    expect(Object.keys(args[1] as object).filter(name => /search|title|item$/i.test(name))).toEqual([]);
  }
});

/** Changes the shop's answers to requests for products. */
function changeAnswers(change: () => object | undefined) {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const response = await originalFetch(address, init);
    return /products/.test(String(address))
      ? Response.json({ ...(await response.json()), ...change() })
      : response;
  };
}

test('products that others buy disappear when the delivery address changes', async () => {
  let answer: object | undefined;
  changeAnswers(() => answer);
  await open({ search: 'parasetmol' });
  screen.getByRole('header', { name: 'Others often buy' });
  answer = { recommendationData: null };
  await settleWithClock(setDeliveryAddress({ latLong: '24.45,54.38' }));
  await advanceClock(1500);
  screen.getByText('No results found');
  expect(screen.queryByRole('header', { name: 'Others often buy' })).toBeNull();
});

test('a list is shown even if its answer lacks fields', async () => {
  let missingFields: object | undefined;
  changeAnswers(() => missingFields);
  missingFields = {
    oosData: null,
    facetList: [{ key: 'price', name: 'Price', dataType: 'range', min: 1, max: 90 }],
  };
  await open({ item: { categoryId: '2' } });
  await press('Filter');
  expect(screen.getByLabelText(/^From \(/).props.value).toBe('1');

  missingFields = {
    data: null,
    oosData: null,
    didYouMeanData: null,
    recommendationData: null,
    facetList: null,
  };
  navigationRef.navigate('EpharmacySearchResult', { search: 'zinc' });
  await advanceClock(1000);
  screen.getByText('No results found');
});
