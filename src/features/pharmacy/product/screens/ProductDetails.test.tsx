import { act, screen, userEvent } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { setUserZone } from '@/base/helpers/zones';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { hideLoginDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import * as outside from '@/platform/openAddress';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, withinTopDialog } from '../../../../../testing/userActions';
import { lastKnownCart } from '../../data/cart';
import { cartInfoSelector, cartQuantitySelector } from '../../data/localCart';
import { cartItemsOf } from '../../data/pharmacyCart';
import { productScreens } from '../../routes';
import { removeItemFromCartAPI } from '../../shared/cart';
import { wishJourney } from '../../shared/productJourney';
import { RatingAndBadge } from '../components/RatingAndBadge';

const OtherScreen = () => null;
const otherScreens = ['TabBar', 'LoginSSO'].map(name => ({ name, component: OtherScreen })) as ScreenEntry[];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

async function open(sku: string, mobileNumber?: string, initiation_source?: string) {
  await renderScreens([...otherScreens, ...productScreens]);
  if (mobileNumber) await signIn(mobileNumber);
  await advanceClock(500);
  navigationRef.navigate('ProductDetails', { item: { sku, initiation_source } });
  await advanceClock(1000);
}
async function changeStock(sku: string, stock: number) {
  const headers = { 'content-type': 'application/json' };
  const change = { method: 'PUT', headers, body: JSON.stringify({ stock }) };
  await application.gateway.fetch(new Request(`http://gateway/dev/products/${sku}`, change));
}
const getCartQuantity = () => cartQuantitySelector(store.getState());

test('a guest selects a size and adds two units, and a press during a request adds nothing', async () => {
  await open('31311');
  await press('30 ml', 'tab');
  expect(screen.getByRole('header', { name: 'Lumeyra Vitamin C serum, 30 ml' })).toBeOnTheScreen();
  application.gateway.simulatedFailures.push({ path: 'cart/v2', mode: 'late', status: 0, times: 1, ms: 500 });
  await press('Add to cart');
  // The app shows the new quantity before the shop has answered. A second press has to wait.
  expect(screen.getByRole('button', { name: /^One more/ })).toBeDisabled();
  expect(getCartQuantity()).toBe(0);
  await advanceClock(1000);
  expect(getCartQuantity()).toBe(1);
  await press('Close');
  await press('One more');
  expect(getCartQuantity()).toBe(2);
});

const orderedProduct = { sku: '21321', name: 'Iron', price: 12 };

test.each([
  [
    "the price of the product's card",
    1,
    { ...orderedProduct, currency: 'AED', sizes: null, mediaGalleryEntries: null },
  ],
  ['no price from an earlier order', 0, orderedProduct],
])("while a product's page is loading, the page shows %s", async (_, count, item) => {
  await renderScreens([...otherScreens, ...productScreens]);
  application.gateway.simulatedFailures.push({
    path: 'service/v3/products',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 2000,
  });
  navigationRef.navigate('ProductDetails', { item: item as typeof orderedProduct });
  await advanceClock(1000);
  expect(screen.queryAllByText(/12/)).toHaveLength(count);
  await advanceClock(2000);
  expect(screen.getByRole('header', { name: /^Omvita Iron/ })).toBeOnTheScreen();
});

test('a rating has one decimal, also for screen readers', async () => {
  const product = { sku: '1', name: 'Iron', small_image: '', avgRating: 10 / 3, reviewCount: 3 };
  const Page = () => <RatingAndBadge product={product} onPressRating={() => {}} />;
  await renderScreens([{ name: 'TabBar', component: Page } as ScreenEntry]);
  expect(screen.getByText('3.3')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: /^Rated 3\.3 of 5/ })).toBeOnTheScreen();
});

test("a buyer can't add more units than are in stock", async () => {
  await changeStock('31311', 2);
  await open('31311');
  for (const name of ['Add to cart', 'Close']) await press(name);
  expect(screen.getByRole('button', { name: /^One more/ })).toBeEnabled();
  await press('One more');
  expect(getCartQuantity()).toBe(2);
  expect(screen.getByRole('button', { name: /^One more/ })).toBeDisabled();
});

test("a changed price is shown in the cart, and on the product's page when the user returns", async () => {
  await open('31311');
  application.gateway.state.productChanges['31311'] = { price: 100 };
  await press('Add to cart');
  expect(screen.getByText('AED 80')).toBeOnTheScreen();
  await press('Close');
  await advanceClock(1000);
  expect(screen.queryByText('AED 80')).toBeNull();
  navigationRef.navigate('LoginSSO' as never);
  await advanceClock(500);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.getAllByText('AED 80')[0]).toBeOnTheScreen();
});

test('reports contain the product and the source of the visit, and each change of the quantity', async () => {
  forgetRecordedEvents();
  await open('31311', undefined, 'ipaper');
  for (const name of ['Add to cart', 'Close', 'One more', 'One less', 'Remove from the cart'])
    await press(name);
  const reports = recordedEvents('appAnalytics').map(({ args }) => args as [string, object]);
  const items = [{ item_id: '31311', quantity: 1 }];
  const screen_name = expect.stringMatching(/^Lumeyra Vitamin C serum/);
  expect(reports.filter(([name]) => /^view_item$|_cart$/.test(name))).toMatchObject([
    ['view_item', { items, screen_name }],
    ...Array(2).fill(['add_to_cart', { items, page_id: '31311', initiation_source: 'ipaper', screen_name }]),
    ...Array(2).fill(['remove_from_cart', { items, screen_name }]),
  ]);
});

test('a product from the leaflet is remembered when it is added, and not when it is removed', async () => {
  const manager = UserManager.getInstance();
  await open('31311', undefined, 'ipaper');
  for (const name of ['Add to cart', 'Close']) await press(name);
  expect(manager.getIPaperItems()).toEqual({ 31311: true });
  manager.setIPaperItems();
  await press('Remove from the cart');
  await advanceClock(1000);
  expect(manager.getIPaperItems()).toEqual({});
});

test('a flag hides the packs, and a press on them is reported', async () => {
  const setFlag = async (bundle_deals: boolean) => {
    application.gateway.state.flags.ae_app_promotions = { enabled: true, value: { bundle_deals } };
    await act(async () => void (await fetchFlagsFor('somebody', 'AE')));
  };
  await open('12231');
  await setFlag(false);
  expect(screen.queryByRole('button', { name: /^Packs for less/ })).toBeNull();
  await setFlag(true);
  forgetRecordedEvents();
  await press(/^Packs for less/);
  expect(recordedEvents('appAnalytics')[0]?.args).toMatchObject([
    'bundle_deal_click',
    {
      page_type: 'product details page',
      page_id: '12231',
      pellio_category: 'epharmacy',
      product_sku: '12231',
    },
  ]);
});

test('a product that a guest wanted to save, and a stock notification, are saved after the sign-in', async () => {
  addJourney(wishJourney);
  await open('22231');
  await press(/^Save Tamrin Creatine/);
  expect(store.getState().app.CommonUIReducer.loginDialog).toBe(true);
  store.dispatch(hideLoginDialog());
  await press(/^Tell me when Tamrin Creatine/);
  await signIn('501000000');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('ProductDetails');
  const { stockNotices, wishLists } = application.gateway.state;
  expect([stockNotices, wishLists].flatMap(Object.values)).toEqual([['22231'], ['22231']]);
  screen.getByRole('button', { name: /^Tamrin Creatine.* is saved/ });
  screen.getByText('We’ll tell you when it’s back');
});

test('a patient saves a product for later, and removes it again', async () => {
  await open('31311', '501000000');
  const getSavedSkus = () => Object.values(application.gateway.state.wishLists).flat();
  await press(/^Save Lumeyra Vitamin/);
  expect(getSavedSkus()).toEqual(['31311']);
  await press(/^Lumeyra Vitamin.* is saved/);
  expect(getSavedSkus()).toEqual([]);
});

async function selectPower(field: RegExp, power: string) {
  await press(field);
  await userEvent.press(await screen.findByText(power));
  await advanceClock(500);
}

test('a buyer has to select a power for each eye before adding lenses', async () => {
  await open('622901');
  await press('Add to cart');
  expect(getCartQuantity()).toBe(0);
  screen.getByText('Please choose the power of your lenses');
  await press(/^Spherical/);
  expect(screen.getByText('-2.50 · Sold out')).toBeOnTheScreen();
  await userEvent.press(screen.getByText('-2.00'));
  await advanceClock(500);
  await press('My eyes need different powers', 'switch');
  await selectPower(/^Right eye/, '-1.50');
  await press('Add to cart');
  expect(cartInfoSelector(store.getState())).toHaveLength(2);
});

test.each([
  ['is added once', async () => {}],
  ['is added again after the buyer has removed it', () => removeItemFromCartAPI(['62290103'])],
])('a lens that has just sold out is named, and the lens for the other eye %s', async (_, changeCart) => {
  await open('622901');
  await press('My eyes need different powers', 'switch');
  await selectPower(/^Left eye/, '-2.00');
  await selectPower(/^Right eye/, '-1.50');
  await changeStock('62290102', 0);
  await press('Add to cart');
  expect(getCartQuantity()).toBe(1);
  expect(screen.queryByText('It’s in your cart')).toBeNull();
  expect(screen.getByText('1 pack')).toBeOnTheScreen();
  expect(screen.getByText(/^Okulia.*-1\.50/)).toBeOnTheScreen();
  await press('Close');
  await act(async () => void (await changeCart()));
  await selectPower(/^Right eye/, '-1.00');
  await press('Add to cart');
  expect(cartInfoSelector(store.getState()).map(({ quantity }) => quantity)).toEqual([1, 1]);
});

test('a buyer who adds more lenses than are in stock sees the limit, and no confirmation', async () => {
  await open('622901');
  await selectPower(/^Spherical/, '-2.00');
  await press('Add to cart');
  await press('Close');
  await changeStock('62290103', 1);
  await press('Add to cart');
  expect(screen.queryByText('It’s in your cart')).toBeNull();
  expect(screen.getAllByText('We can send you 1 of these at most.')).not.toHaveLength(0);
});

test('the button to add related products shows the total price, with a lens for each eye', async () => {
  application.gateway.state.productChanges['62290102'] = { price: 200 };
  await open('622901');
  await press('My eyes need different powers', 'switch');
  // The prices are in the list, because this product's lenses don't all cost the same.
  await selectPower(/^Left eye/, '-2.00 · AED 95');
  await selectPower(/^Right eye/, '-1.50 · AED 200');
  const label = screen.getByText(/^Add \d products? for/).props.children;
  await press(/^Add \d products? for/);
  const lines = cartItemsOf(lastKnownCart(store.getState())!);
  const sum = lines.reduce((total, { qty, sale_price }) => total + qty! * sale_price!, 0);
  expect(lines.length).toBeGreaterThan(2);
  expect(label).toMatch(new RegExp(`^Add ${lines.length} .* ${sum}$`));
});

test('all selected products that are bought together are added at once', async () => {
  await open('31211');
  const [, deselected, ...others] = screen.getAllByRole('checkbox');
  expect(others.length).toBeGreaterThan(0);
  await userEvent.press(deselected!);
  await press(/^Add \d products? for/);
  expect(getCartQuantity()).toBe(others.length + 1);
});

test("a product that has just sold out stays selected, and the added products don't", async () => {
  await open('31211');
  await changeStock('31111', 0);
  await press(/^Add 4 products for/);
  expect(getCartQuantity()).toBe(3);
  expect(screen.getByRole('button', { name: /^Add 1 product for/ })).toBeEnabled();
});

test('a buyer whose product the shop refuses sees the reason', async () => {
  await open('ERR-1');
  await press('Add to cart');
  await advanceClock(1000);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBeTruthy();
  expect(getCartQuantity()).toBe(0);
  screen.getByRole('button', { name: 'Add to cart' });
});

test("a product that the shop leaves out isn't confirmed", async () => {
  await open('FAIL-1');
  await press('Add to cart');
  expect(getCartQuantity()).toBe(0);
  expect(screen.queryByText('It’s in your cart')).toBeNull();
  screen.getByText('This product isn’t available right now.');
});

test("an empty message about the delivery doesn't hide the time until which to order", async () => {
  const { fetch } = globalThis;
  globalThis.fetch = async (...args) => {
    const answer = await fetch(...args);
    const text = await answer.text();
    return new Response(text.replace('"orderWithin"', '"scheduledDeliveryMessage":"","orderWithin"'), answer);
  };
  setUserZone({ data: ['DXB'] });
  await open('21311');
  expect(screen.getByText('Order by 8 pm')).toBeOnTheScreen();
  globalThis.fetch = fetch;
});

test('the page of a medicine opens if the shop sends 0 because no doctor can prescribe it', async () => {
  changeResponses<object>('product', answer =>
    JSON.parse(JSON.stringify(answer).replace(/"isShowConsultNow":\w+/, '"isShowConsultNow":0')),
  );
  await open('14111');
  expect(screen.getByText('This medicine needs a prescription')).toBeOnTheScreen();
});

test('a pack is added to the quantity in the cart', async () => {
  await open('12231');
  await press('Add to cart');
  await press('Add 1 to the cart');
  await press('Close');
  await press(/Pack of 2: 10% off/);
  await press(/^Pack of 2/, 'radio');
  await press('Add 2 to the cart');
  expect(getCartQuantity()).toBe(3);
});

test('a product that was removed from the cart is selected again among the products that are bought together', async () => {
  await open('31211');
  const getOwnCheckbox = () => screen.getAllByRole('checkbox')[0];
  await press('Add to cart');
  await press('Close');
  expect(getOwnCheckbox()).not.toBeChecked();
  await press('Remove from the cart');
  expect(getOwnCheckbox()).toBeChecked();
});

test("a buyer who adds a product is offered related products, and can't add the product twice", async () => {
  await open('31211');
  await press('Add to cart');
  const [ownCheckbox, ...others] = withinTopDialog().getAllByRole('checkbox');
  // The confirmation and the first card have the same name, whose end can be the strength.
  const names = withinTopDialog().getAllByText(ownCheckbox!.props.accessibilityLabel);
  expect(names.map(({ props }) => props.numberOfLines)).toEqual([undefined, undefined]);
  expect(ownCheckbox).toBeChecked();
  expect(ownCheckbox).toBeDisabled();
  await userEvent.press(others[0]!);
  await press(/^Add 2 products for/, 'button', withinTopDialog());
  await advanceClock(1000);
  expect(getCartQuantity()).toBe(3);
  // The deselected product can still be selected.
  expect(screen.getAllByRole('button', { name: /^Add 1 product for/ }).length).toBeGreaterThan(0);
});

test("a buyer who leaves the page before the shop answers isn't offered more products, even after returning", async () => {
  await open('21311');
  application.gateway.simulatedFailures.push({
    path: 'cart/v2',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 2000,
  });
  await press('Add to cart');
  await act(() => navigationRef.navigate('LoginSSO'));
  await advanceClock(2000);
  expect(getCartQuantity()).toBe(1);
  await act(() => navigationRef.goBack());
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: /^One more/ })).toBeOnTheScreen();
  expect(screen.queryByText('It’s in your cart')).toBeNull();
});

test('each press on a small product picture adds a unit, and a press on its price opens the product', async () => {
  setUserZone({ data: ['DXB'] });
  application.gateway.state.flags.micro_mini_carousel = { enabled: true, value: '"micro"' };
  await fetchFlagsFor('somebody', 'AE');
  await open('73111');
  await press('Add to cart');
  const name = screen
    .getAllByRole('button', { name: /^Add .* to the cart$/ })
    .at(-1)!
    .props.accessibilityLabel.replace(/^Add (.*) to the cart$/, '$1');
  await press(`Add ${name} to the cart`);
  await press(`Add ${name} to the cart`);
  expect(getCartQuantity()).toBe(3);
  await press(name, 'link');
  expect(screen.getByRole('header', { name })).toBeOnTheScreen();
});

test('the link of a row opens the whole list, or the page that editors have configured', async () => {
  setUserZone({ data: ['DXB'] });
  const row = { type: 'collection', id: 'trending', title: 'Popular' };
  const configure = async (linkMobileViewAll?: string) => {
    const first = { fallBack: { id: 'essentials', active: true } };
    const value = { insider: { pdp: { default: [first, { ...row, linkMobileViewAll }] } } };
    application.gateway.state.flags.ae_native_config = { enabled: true, value };
    await fetchFlagsFor('somebody', 'AE');
  };
  await configure();
  await open('14111');
  await press('View all, Popular');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'EpharmacySearchResult' });
  navigationRef.goBack();
  const openAddress = jest.spyOn(outside, 'openAddress').mockImplementation();
  await act(() => configure('https://offers.test/popular'));
  await advanceClock(1000);
  await press('View all, Popular');
  expect(openAddress).toHaveBeenCalledWith('https://offers.test/popular');
});

test("without configured rows, the page shows products from the shop's search", async () => {
  setUserZone({ data: ['DXB'] });
  delete application.gateway.state.flags.ae_native_config;
  await fetchFlagsFor('somebody', 'AE');
  await open('14111');
  for (const name of ['Often bought together', 'Recommended products']) screen.getByRole('header', { name });
  forgetRecordedEvents();
  await press('Lumeyra Vitamin C serum, 15 ml', 'link');
  await advanceClock(1000);
  expect(recordedEvents('appAnalytics')[0]?.args[1]).toMatchObject({
    page_id: '14111',
    section_name: 'Recommended products',
  });
});

test.each([
  ['DXB', 'Order by 8 pm'],
  ['AAN', 'We come to you tomorrow.'],
])('in %s the page shows the delivery time: %s', async (zone, text) => {
  setUserZone({ data: [zone] });
  await open('21311');
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('a user plays a video in the gallery, and returns to its picture', async () => {
  await open('31311');
  navigationRef.navigate('ProductImageGallery', {
    selectedIndex: 1,
    productImages: [{ url: 'https://x.test/1.png' }, { url: 'https://x.test/2.png', videoId: 'film' }],
  });
  await advanceClock(1000);
  await press('Play video');
  await press('Close', 'button', withinTopDialog());
  await advanceClock(1000);
  const [first, second] = screen.getAllByRole('tab');
  expect(second).toBeSelected();
  await userEvent.press(first!);
  expect(screen.queryByRole('button', { name: 'Play video' })).toBeNull();
});
