import { fireEvent, screen } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { settleWithClock, advanceClock } from '../../../../../testing/clock';
import { press } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef } from '@/base/navigation/ref';
import { setUserZone } from '@/base/helpers/zones';
import { deliverTo } from '@/features/places/logic/deliverTo';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { ensureGuestToken } from '@/server/session/guestToken';
import type { ProductListParams } from '../../logic/productSource';
import { productScreens } from '../../routes';

const Elsewhere = () => null;
const others = ['TabBar', 'GlobalSearchView'].map(name => ({ name, component: Elsewhere })) as ScreenEntry[];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

async function open(params: ProductListParams) {
  await renderScreens([...others, ...productScreens]);
  await advanceClock(500);
  navigationRef.navigate('EpharmacySearchResult', params);
  await advanceClock(1000);
}
/** The name of the first product. Offers stand above it. */
const first = () =>
  screen
    .getAllByRole('button', { name: /to the cart$/ })[0]!
    .props.accessibilityLabel.replace(/^Add (.*) to the cart$/, '$1');
const count = () => Number.parseInt(String(screen.getByText(/^\d+ products?$/).children[0]), 10);

test.each<[string, ProductListParams, string, RegExp]>([
  ['a category before its brand', { item: { categoryId: '213' }, brandId: '501' }, 'Minerals', /Magnesium/],
  ['a brand', { brandId: '501', item: { recommendationType: 'x', id: 'y' } }, 'Pellio Basics', /^Pellio B/],
  ['an offer', { offerType: 'bundle', title: 'Two for less' }, 'Two for less', /./],
  ['a set', { item: { recommendationType: 'collection', id: 'new-arrivals' }, title: 'New' }, 'New', /./],
  [
    'a text for which a category was suggested',
    { item: { categoryId: '111', isFromAutoSuggestionClick: true, matching: 'zinc', name: 'Zinc' } },
    'Zinc',
    /Zinc/,
  ],
  ['a text without its odd signs', { search: '«zinc»!', searchApi: 'zinc', title: 'Found' }, 'Found', /Zinc/],
])('shows %s', async (_, params, heading, product) => {
  await open(params);
  expect(screen.getByRole('header', { name: heading })).toBeOnTheScreen();
  expect(first()).toMatch(product);
  expect(count()).toBeLessThan(400);
});

test('a category is narrowed to a part of it, and that to a part of its own', async () => {
  await open({ item: { categoryId: '2' } });
  const counts = [count()];
  await press('For every day', 'checkbox');
  counts.push(count());
  await press(/^Filter/);
  await press(/^Minerals/, 'checkbox');
  counts.push(count());
  await press(/^Omvita/, 'checkbox');
  await press(/^Show \d+ products$/);
  expect(counts).toEqual([...new Set(counts)].sort((a, b) => b - a));
  expect(first()).toMatch(/Magnesium/);

  // Deselecting a category also deselects the chosen one inside it.
  await press('For every day', 'checkbox');
  expect(screen.getByRole('button', { name: 'Filter (1)' })).toBeOnTheScreen();

  // The brand stays when all categories are shown again.
  await press('For every day', 'checkbox');
  await press('Filter (2)');
  await press('All categories');
  expect(screen.getByRole('button', { name: 'Filter (1)' })).toBeOnTheScreen();
  await press('Clear');
  expect(count()).toBe(counts[0]);
});

test.each([
  ['Vitamin D', 'vitamin d'],
  // It is in the last category, which is out of sight at first.
  ['Toothpaste', 'toothpaste'],
])(
  'a part of a category is found by its name, and stays in sight once it is chosen: %s',
  async (part, typed) => {
    await open({ brandId: '501' });
    const all = count();
    const name = new RegExp(`^${part}`);
    await press('Filter');
    await advanceClock(1000);
    expect(screen.queryByRole('checkbox', { name })).toBeNull();
    await fireEvent.changeText(screen.getByPlaceholderText('Search: Category'), typed);
    await press(name, 'checkbox');
    await fireEvent.changeText(screen.getByPlaceholderText('Search: Category'), '');
    expect(screen.getByRole('checkbox', { name })).toBeChecked();
    await press(/^Show \d+ products?$/);
    expect(count()).toBeLessThan(all);
  },
);

test('what is on offer there shows, however late it comes', async () => {
  application.gateway.troubles.push({
    path: 'promotions/categories',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 3000,
  });
  await open({ item: { categoryId: '5' } });
  expect(count()).toBeGreaterThan(0);
  const offer = () => screen.queryByRole('link', { name: /^Less this week/ });
  expect(offer()).toBeNull();
  await advanceClock(3000);
  expect(offer()).toBeOnTheScreen();
});

test('a link narrows the list from the start, and a bad one shows nothing of others', async () => {
  await open({ item: { categoryId: '2' }, q: 'brand:501:offerType:bundle' });
  expect(first()).toMatch(/^Pellio Basics Vitamin D3/);
  expect(count()).toBe(1);
  navigationRef.navigate('EpharmacySearchResult', { item: { categoryId: '../users' } });
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: 'Try again' })).toBeOnTheScreen();
});

test('a link to a category that isn’t in the list shows no key, and can be let go', async () => {
  await open({ search: 'paracetamol', q: 'categoryPath:/2/21/' });
  expect(screen.queryByText(/\/2\/21/)).toBeNull();
  await press('Filter (1)');
  await press('Clear');
  expect(count()).toBeGreaterThan(0);
});

test('what is sold out comes last', async () => {
  await open({ item: { categoryId: '143' } });
  const actions = screen.getAllByRole('button', { name: /to the cart$|^Tell me/ });
  const gone = screen.getAllByRole('button', { name: /^Tell me/ });
  expect(actions.length).toBeGreaterThan(gone.length);
  expect(actions.slice(-gone.length)).toEqual(gone);
});

test('who finds only what is sold out sees what others buy', async () => {
  await open({ search: 'azithromycin' });
  expect(count()).toBe(1);
  screen.getByRole('button', { name: /^Tell me/ });
  screen.getByRole('header', { name: 'Others often buy' });
});

test('who mistypes is offered what may be meant, and a filter that leaves nothing can be taken back', async () => {
  // Another spelling is a link, and links wait for the splash and the switches of their families.
  UserManager.getInstance().setSplashProcessed(true);
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  await open({ search: 'parasetmol' });
  expect(screen.getByRole('header', { name: 'Others often buy' })).toBeOnTheScreen();
  await press('Paracetamol 500 mg');
  expect(first()).toMatch(/Paracetamol 500 mg/);
  navigationRef.navigate('EpharmacySearchResult', { search: 'paracetamol', q: 'brand:504:price:900,950' });
  await advanceClock(1000);
  await press('Show all products');
  expect(count()).toBeGreaterThan(3);
});

test('only what is here today, at a price that there is', async () => {
  store.dispatch(userPreferencesCreators.setReduxCountryCode('AE'));
  setUserZone({ data: ['DXB'] });
  await open({ item: { categoryId: '7' } });
  const all = count();
  await press('Here today', 'checkbox');
  const today = count();
  expect(today).toBeLessThan(all);
  await press('Filter (1)');
  const [from, to] = ['From', 'To'].map(name => screen.getByLabelText(new RegExp(`^${name} \\(`)));
  const most = to!.props.value;
  // A price above the highest one is replaced by the last valid one.
  await fireEvent.changeText(to!, '9999');
  await fireEvent(to!, 'blur');
  expect(to!.props.value).toBe(most);
  await fireEvent.changeText(from!, '١00x');
  await fireEvent(from!, 'blur');
  await advanceClock(1500);
  expect(from!.props.value).toBe('100');
  expect(count()).toBeLessThan(today);
  await press('Clear');
  expect(count()).toBe(all);
});

test('what comes within the hour is offered where the shop brings it, and that alone can be shown', async () => {
  setUserZone({ data: ['DXB'] });
  await open({ item: { categoryId: '1' } });
  expect(screen.queryByRole('checkbox', { name: 'Here within the hour' })).toBeNull();

  application.gateway.state.flags.ae_app_flash = { enabled: true, value: { flash_enabled: true } };
  await fetchFlagsFor('somebody', 'AE');
  navigationRef.navigate('EpharmacySearchResult', { item: { categoryId: '1' }, q: 'express_bool:true' });
  await advanceClock(1000);
  const today = count();
  await press('Here within the hour', 'checkbox');
  const soon = count();
  expect(soon).toBeLessThan(today);
  expect(screen.getAllByText('Delivery: Within the hour').length).toBeGreaterThan(0);
  expect(screen.queryByText('Delivery: Today')).toBeNull();
  // Without the filter the list is as long as before.
  await press('Here within the hour', 'checkbox');
  expect(count()).toBe(today);
});

test('the filters stay in reach while the list that they ask for is on its way', async () => {
  await open({ item: { categoryId: '2' } });
  await press('For every day', 'checkbox');
  application.gateway.troubles.push({ path: '/category/2', mode: 'late', status: 200, times: 1, ms: 5000 });
  // The filter is removed, and the list is being read.
  await press('For every day', 'checkbox');
  expect(screen.queryByText(/^\d+ products?$/)).toBeNull();
  await press('For every day', 'checkbox');
  expect(screen.getByRole('button', { name: 'Filter (1)' })).toBeOnTheScreen();
});

test('a list that is opened again is there at once, with what narrows it', async () => {
  const wanted = { item: { categoryId: '2' } };
  await open(wanted);
  const before = first();
  navigationRef.goBack();
  await advanceClock(500);
  application.gateway.troubles.push({ path: '/category/2', mode: 'late', status: 200, times: 1, ms: 9000 });
  navigationRef.navigate('EpharmacySearchResult', wanted);
  await advanceClock(500);
  expect(first()).toBe(before);
  expect(screen.getByRole('checkbox', { name: 'For every day' })).toBeOnTheScreen();
});

test('the order counts among the filters, and goes with them', async () => {
  await open({ item: { categoryId: '2' } });
  await press(/^Filter/);
  await press(/^Price: low to high/, 'checkbox');
  await press(/^Show \d+ products$/);
  await press('Filter (1)');
  await press('Clear');
  expect(screen.getByRole('button', { name: 'Filter' })).toBeOnTheScreen();
});

test('the shop says how many products come at a time', async () => {
  application.gateway.state.flags.ae_native_config = { enabled: true, value: { products_per_page: 3 } };
  await fetchFlagsFor('somebody', 'AE');
  const sending = jest.spyOn(globalThis, 'fetch');
  await open({ item: { categoryId: '2' } });
  const asked = sending.mock.calls.map(([address]) => String(address)).filter(line => /pageSize/.test(line));
  expect(asked.length).toBeGreaterThan(0);
  expect(asked.filter(address => !/pageSize=3\b/.test(address))).toEqual([]);
});

test('reports say what a list was narrowed by, and where in it a product stood', async () => {
  await open({ item: { categoryId: '2' } });
  forgetRecordedEvents();
  await press('For every day', 'checkbox');
  await fireEvent.press(screen.getAllByRole('button', { name: /to the cart$/ })[2]!);
  await advanceClock(1000);
  const told = new Map(recordedEvents('appAnalytics').map(({ given: [name, fields] }) => [name, fields]));
  expect(told.get('filter_click')).toMatchObject({
    filter_category: 'categories',
    filter_value: 'for every day',
    selection: 'filter enabled',
  });
  expect(told.get('add_to_cart')).toMatchObject({ items: [{ index: 2 }] });
});

test('what was searched for stays here when a product is saved, or isn’t any more', async () => {
  await open({ search: 'zinc', searchApi: 'zinc', title: 'Found' });
  await signIn('501000000');
  navigationRef.navigate('EpharmacySearchResult', { search: 'zinc', searchApi: 'zinc', title: 'Found' });
  await advanceClock(1000);
  forgetRecordedEvents();
  await press(/^Save Omvita Zinc/);
  await press(/^Omvita Zinc.* is saved/);
  const told = recordedEvents('appAnalytics').filter(({ given: [name] }) => /wishlist/.test(String(name)));
  expect(told).toHaveLength(2);
  for (const { given } of told) {
    expect(given[1]).toMatchObject({ page_type: expect.any(String), pellio_category: 'epharmacy' });
    expect(Object.keys(given[1] as object).filter(name => /search|title|item$/i.test(name))).toEqual([]);
  }
});

/** Changes what the shop answers to whoever asks for products. */
function answerWith(change: () => object | undefined) {
  const send = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const reply = await send(address, init);
    return /products/.test(String(address)) ? Response.json({ ...(await reply.json()), ...change() }) : reply;
  };
}

test('what others buy at one address isn’t offered at another', async () => {
  let answer: object | undefined;
  answerWith(() => answer);
  await open({ search: 'parasetmol' });
  screen.getByRole('header', { name: 'Others often buy' });
  answer = { recommendationData: null };
  await settleWithClock(deliverTo({ latLong: '24.45,54.38' }));
  await advanceClock(1500);
  screen.getByText('No results found');
  expect(screen.queryByRole('header', { name: 'Others often buy' })).toBeNull();
});

test('an answer with holes in it is shown as far as it goes', async () => {
  let holes: object | undefined;
  answerWith(() => holes);
  holes = { oosData: null, facetList: [{ key: 'price', name: 'Price', dataType: 'range', min: 1, max: 90 }] };
  await open({ item: { categoryId: '2' } });
  await press('Filter');
  expect(screen.getByLabelText(/^From \(/).props.value).toBe('1');

  holes = { data: null, oosData: null, didYouMeanData: null, recommendationData: null, facetList: null };
  navigationRef.navigate('EpharmacySearchResult', { search: 'zinc' });
  await advanceClock(1000);
  screen.getByText('No results found');
});
