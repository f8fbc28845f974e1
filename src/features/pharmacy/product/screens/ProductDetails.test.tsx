import { act, screen, userEvent } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { press, withinTopDialog } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { setUserZone } from '@/base/helpers/zones';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { hideLoginDialog } from '@/base/store/slices/commonUI';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { addJourney } from '@/server/session/journeys';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import * as outside from '@/platform/openAddress';
import { ensureGuestToken } from '@/server/session/guestToken';
import { lastKnownCart } from '../../data/cart';
import { cartInfoSelector, cartQuantitySelector } from '../../data/localCart';
import { cartItemsOf } from '../../data/pharmacyCart';
import { productScreens } from '../../routes';
import { RatingAndBadge } from '../components/RatingAndBadge';
import { removeItemFromCartAPI } from '../../shared/cart';
import { wishJourney } from '../../shared/productJourney';

const Elsewhere = () => null;
const others = ['TabBar', 'LoginSSO'].map(name => ({ name, component: Elsewhere })) as ScreenEntry[];

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

async function open(sku: string, mobileNumber?: string, initiation_source?: string) {
  await renderScreens([...others, ...productScreens]);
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
const inCart = () => cartQuantitySelector(store.getState());

test('a guest chooses a size and takes two of it, and one press is one', async () => {
  await open('31311');
  await press('30 ml', 'tab');
  expect(screen.getByRole('header', { name: 'Lumeyra Vitamin C serum, 30 ml' })).toBeOnTheScreen();
  application.gateway.troubles.push({ path: 'cart/v2', mode: 'late', status: 0, times: 1, ms: 500 });
  await press('Add to cart');
  // It shows before the shop has answered, and a second press would come too early.
  expect(screen.getByRole('button', { name: /^One more/ })).toBeDisabled();
  expect(inCart()).toBe(0);
  await advanceClock(1000);
  expect(inCart()).toBe(1);
  await press('Close');
  await press('One more');
  expect(inCart()).toBe(2);
});

const paid = { sku: '21321', name: 'Iron', price: 12 };

test.each([
  [
    'the price that its card has said',
    1,
    { ...paid, currency: 'AED', sizes: null, mediaGalleryEntries: null },
  ],
  ['nothing of what somebody has once paid, as an order says', 0, paid],
])('until a product’s page has come it shows %s', async (_, count, item) => {
  await renderScreens([...others, ...productScreens]);
  application.gateway.troubles.push({
    path: 'service/v3/products',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 2000,
  });
  navigationRef.navigate('ProductDetails', { item: item as typeof paid });
  await advanceClock(1000);
  expect(screen.queryAllByText(/12/)).toHaveLength(count);
  await advanceClock(2000);
  expect(screen.getByRole('header', { name: /^Omvita Iron/ })).toBeOnTheScreen();
});

test('a rating has one decimal, also where it is read aloud', async () => {
  const product = { sku: '1', name: 'Iron', small_image: '', avgRating: 10 / 3, reviewCount: 3 };
  const Page = () => <RatingAndBadge product={product} onPressRating={() => {}} />;
  await renderScreens([{ name: 'TabBar', component: Page } as ScreenEntry]);
  expect(screen.getByText('3.3')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: /^Rated 3\.3 of 5/ })).toBeOnTheScreen();
});

test('nobody can take more than there are', async () => {
  await changeStock('31311', 2);
  await open('31311');
  for (const name of ['Add to cart', 'Close']) await press(name);
  expect(screen.getByRole('button', { name: /^One more/ })).toBeEnabled();
  await press('One more');
  expect(inCart()).toBe(2);
  expect(screen.getByRole('button', { name: /^One more/ })).toBeDisabled();
});

test('a price that changes while somebody looks is the new one in the cart, and on the page when they are back', async () => {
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

test('the reports name the product and what has led to it, and hear of every unit that comes or goes', async () => {
  forgetRecordedEvents();
  await open('31311', undefined, 'ipaper');
  for (const name of ['Add to cart', 'Close', 'One more', 'One less', 'Remove from the cart'])
    await press(name);
  const sent = recordedEvents('appAnalytics').map(({ given }) => given as [string, object]);
  const items = [{ item_id: '31311', quantity: 1 }];
  const screen_name = expect.stringMatching(/^Lumeyra Vitamin C serum/);
  expect(sent.filter(([name]) => /^view_item$|_cart$/.test(name))).toMatchObject([
    ['view_item', { items, screen_name }],
    ...Array(2).fill(['add_to_cart', { items, page_id: '31311', initiation_source: 'ipaper', screen_name }]),
    ...Array(2).fill(['remove_from_cart', { items, screen_name }]),
  ]);
});

test('what has come into the cart from the leaflet is remembered, and not what only left it', async () => {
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
  const show = async (bundle_deals: boolean) => {
    application.gateway.state.flags.ae_app_promotions = { enabled: true, value: { bundle_deals } };
    await act(async () => void (await fetchFlagsFor('somebody', 'AE')));
  };
  await open('12231');
  await show(false);
  expect(screen.queryByRole('button', { name: /^Packs for less/ })).toBeNull();
  await show(true);
  forgetRecordedEvents();
  await press(/^Packs for less/);
  expect(recordedEvents('appAnalytics')[0]?.given).toMatchObject([
    'bundle_deal_click',
    {
      page_type: 'product details page',
      page_id: '12231',
      pellio_category: 'epharmacy',
      product_sku: '12231',
    },
  ]);
});

test('what a guest wants to keep, or to hear of, is done after the sign-in', async () => {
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

test('a patient saves it for later, and takes it back', async () => {
  await open('31311', '501000000');
  const saved = () => Object.values(application.gateway.state.wishLists).flat();
  await press(/^Save Lumeyra Vitamin/);
  expect(saved()).toEqual(['31311']);
  await press(/^Lumeyra Vitamin.* is saved/);
  expect(saved()).toEqual([]);
});

async function choose(field: RegExp, power: string) {
  await press(field);
  await userEvent.press(await screen.findByText(keepLeftToRight(power)));
  await advanceClock(500);
}

test('lenses need a power for each eye before they can be bought', async () => {
  await open('622901');
  await press('Add to cart');
  expect(inCart()).toBe(0);
  screen.getByText('Please choose the power of your lenses');
  await press(/^Spherical/);
  expect(screen.getByText(/^.-2\.50. · Sold out$/)).toBeOnTheScreen();
  await userEvent.press(screen.getByText(keepLeftToRight('-2.00')));
  await advanceClock(500);
  await press('My eyes need different powers', 'switch');
  await choose(/^Right eye/, '-1.50');
  await press('Add to cart');
  expect(cartInfoSelector(store.getState())).toHaveLength(2);
});

test.each([
  ['is added once', async () => {}],
  ['comes back after it was removed', () => removeItemFromCartAPI(['62290103'])],
])('a lens that has just sold out is named, and that of the other eye %s', async (_, meanwhile) => {
  await open('622901');
  await press('My eyes need different powers', 'switch');
  await choose(/^Left eye/, '-2.00');
  await choose(/^Right eye/, '-1.50');
  await changeStock('62290102', 0);
  await press('Add to cart');
  expect(inCart()).toBe(1);
  expect(screen.queryByText('It’s in your cart')).toBeNull();
  expect(screen.getByText('1 pack')).toBeOnTheScreen();
  expect(screen.getByText(/^Okulia.*-1\.50/)).toBeOnTheScreen();
  await press('Close');
  await act(async () => void (await meanwhile()));
  await choose(/^Right eye/, '-1.00');
  await press('Add to cart');
  expect(cartInfoSelector(store.getState()).map(({ quantity }) => quantity)).toEqual([1, 1]);
});

test('one more lens than there are isn’t said to be in the cart, though others of it are', async () => {
  await open('622901');
  await choose(/^Spherical/, '-2.00');
  await press('Add to cart');
  await press('Close');
  await changeStock('62290103', 1);
  await press('Add to cart');
  expect(screen.queryByText('It’s in your cart')).toBeNull();
  expect(screen.getAllByText('We can send you 1 of these at most.')).not.toHaveLength(0);
});

test('a lens for each eye costs together with others what the button says', async () => {
  application.gateway.state.productChanges['62290102'] = { price: 200 };
  await open('622901');
  await press('My eyes need different powers', 'switch');
  await choose(/^Left eye/, '-2.00');
  await choose(/^Right eye/, '-1.50');
  const said = screen.getByText(/^Add \d products? for/).props.children;
  await press(/^Add \d products? for/);
  const lines = cartItemsOf(lastKnownCart(store.getState())!);
  const sum = lines.reduce((total, { qty, sale_price }) => total + qty! * sale_price!, 0);
  expect(lines.length).toBeGreaterThan(2);
  expect(said).toMatch(new RegExp(`^Add ${lines.length} .* ${sum}$`));
});

test('what is bought together comes along with one press, but for what one leaves out', async () => {
  await open('31211');
  const [, left, ...taken] = screen.getAllByRole('checkbox');
  expect(taken.length).toBeGreaterThan(0);
  await userEvent.press(left!);
  await press(/^Add \d products? for/);
  expect(inCart()).toBe(taken.length + 1);
});

test('what has just been sold out stays chosen, and the others aren’t offered twice', async () => {
  await open('31211');
  await changeStock('31111', 0);
  await press(/^Add 4 products for/);
  expect(inCart()).toBe(3);
  expect(screen.getByRole('button', { name: /^Add 1 product for/ })).toBeEnabled();
});

test('what the shop refuses isn’t in the cart, and it says why', async () => {
  await open('ERR-1');
  await press('Add to cart');
  await advanceClock(1000);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBeTruthy();
  expect(inCart()).toBe(0);
  screen.getByRole('button', { name: 'Add to cart' });
});

test('what the shop leaves out isn’t said to be in the cart', async () => {
  await open('FAIL-1');
  await press('Add to cart');
  expect(inCart()).toBe(0);
  expect(screen.queryByText('It’s in your cart')).toBeNull();
  screen.getByText('This product isn’t available right now.');
});

test('a product says until when to order it, though its message about later deliveries is empty', async () => {
  const { fetch } = globalThis;
  globalThis.fetch = async (...asked) => {
    const answer = await fetch(...asked);
    const text = await answer.text();
    return new Response(text.replace('"orderWithin"', '"scheduledDeliveryMessage":"","orderWithin"'), answer);
  };
  setUserZone({ data: ['DXB'] });
  await open('21311');
  expect(screen.getByText('Order by 8 pm')).toBeOnTheScreen();
  globalThis.fetch = fetch;
});

test('a pack comes on top of what is in the cart', async () => {
  await open('12231');
  await press('Add to cart');
  await press('Add 1 to the cart');
  await press('Close');
  await press(/Pack of 2: 10% off/);
  await press(/^Pack of 2/, 'radio');
  await press('Add 2 to the cart');
  expect(inCart()).toBe(3);
});

test('who takes a product out of the cart is offered it again beside the others', async () => {
  await open('31211');
  const own = () => screen.getAllByRole('checkbox')[0];
  await press('Add to cart');
  await press('Close');
  expect(own()).not.toBeChecked();
  await press('Remove from the cart');
  expect(own()).toBeChecked();
});

test('who has put a product into the cart is offered what goes with it, once', async () => {
  await open('31211');
  await press('Add to cart');
  const [own, ...others] = withinTopDialog().getAllByRole('checkbox');
  expect(own).toBeChecked();
  expect(own).toBeDisabled();
  await userEvent.press(others[0]!);
  await press(/^Add 2 products for/, 'button', withinTopDialog());
  await advanceClock(1000);
  expect(inCart()).toBe(3);
  // The product that was left out can still be selected.
  expect(screen.getAllByRole('button', { name: /^Add 1 product for/ }).length).toBeGreaterThan(0);
});

test('who has gone on before the shop answers isn’t offered more, not even back on the page', async () => {
  await open('21311');
  application.gateway.troubles.push({ path: 'cart/v2', mode: 'late', status: 0, times: 1, ms: 2000 });
  await press('Add to cart');
  await act(() => navigationRef.navigate('LoginSSO'));
  await advanceClock(2000);
  expect(inCart()).toBe(1);
  await act(() => navigationRef.goBack());
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: /^One more/ })).toBeOnTheScreen();
  expect(screen.queryByText('It’s in your cart')).toBeNull();
});

test('after an add, each touch on a little picture adds one more, and its price leads to its page', async () => {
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
  expect(inCart()).toBe(3);
  await press(name, 'link');
  expect(screen.getByRole('header', { name })).toBeOnTheScreen();
});

test('all of a row leads to its own list, or to the page that editors want', async () => {
  setUserZone({ data: ['DXB'] });
  const row = { type: 'collection', id: 'trending', title: 'Popular' };
  const set = async (linkMobileViewAll?: string) => {
    const first = { fallBack: { id: 'essentials', active: true } };
    const value = { insider: { pdp: { default: [first, { ...row, linkMobileViewAll }] } } };
    application.gateway.state.flags.ae_native_config = { enabled: true, value };
    await fetchFlagsFor('somebody', 'AE');
  };
  await set();
  await open('14111');
  await press('View all, Popular');
  expect(navigationRef.getCurrentRoute()).toMatchObject({ name: 'EpharmacySearchResult' });
  navigationRef.goBack();
  const openAddress = jest.spyOn(outside, 'openAddress').mockImplementation();
  await act(() => set('https://offers.test/popular'));
  await advanceClock(1000);
  await press('View all, Popular');
  expect(openAddress).toHaveBeenCalledWith('https://offers.test/popular');
});

test('where nobody has put anything together, the shop’s search finds what goes with a product', async () => {
  setUserZone({ data: ['DXB'] });
  delete application.gateway.state.flags.ae_native_config;
  await fetchFlagsFor('somebody', 'AE');
  await open('14111');
  for (const name of ['Often bought together', 'Recommended products']) screen.getByRole('header', { name });
  forgetRecordedEvents();
  await press('Lumeyra Vitamin C serum, 15 ml', 'link');
  await advanceClock(1000);
  expect(recordedEvents('appAnalytics')[0]?.given[1]).toMatchObject({
    page_id: '14111',
    section_name: 'Recommended products',
  });
});

test.each([
  ['DXB', 'Order by 8 pm'],
  ['AAN', 'We come to you tomorrow.'],
])('in %s the page says about the delivery: %s', async (zone, words) => {
  setUserZone({ data: [zone] });
  await open('21311');
  expect(screen.getByText(words)).toBeOnTheScreen();
});

test('among the pictures a film plays, and one comes back to it', async () => {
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
