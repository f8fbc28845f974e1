/*
 * Tests the cart through its real screens, store and navigation, against a simulated shop in
 * application.gateway. A test prepares the shop's state, such as stock, prices, addresses and
 * flags, then renders the screens, fills the cart and presses buttons as a user would. It checks
 * what is on the screen, in the store, in the shop's own carts, or which route is open. Answers
 * arrive as the clock is advanced, so a check after a request often needs advanceClock first.
 * Failures come from simulatedFailures or from a replaced fetch.
 */
import { act, screen, userEvent, within } from '@testing-library/react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { setUserZone } from '@/base/helpers/zones';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { PharmacyManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { homeScreens } from '@/features/home/routes';
import { savePayment } from '@/features/payment/data/openPayments';
import { setDeliveryAddress } from '@/features/places/logic/setDeliveryAddress';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import * as toasts from '@/server/network/toasts';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { renderScreens } from '../../../../../testing/renderScreens';
import { labelPattern, press } from '../../../../../testing/userActions';
import { skipPrescription, rememberVisit } from '../../data/endedVisit';
import { localCart, quantityInCart } from '../../data/localCart';
import { ORDER_KIND } from '../../data/order';
import { localCartItemsSelector } from '../../data/selectors';
import { addToCartAPI, addToCart, getCartInfoAPI, removeItemFromCartAPI } from '../../shared/cart';
import { wishJourney } from '../../shared/productJourney';
import { cartPage } from '../routes';

// The native module behind this library doesn't exist in Jest, so the library's own mock takes its
// place.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

/**
 * On the screen the zinc and the iron begin with Omvita, the pens with Glucoren and amlodipine
 * with Cardelio. The pens and amlodipine need a prescription, the other two don't.
 */
const [zinc, pens, iron, amlodipine] = ['21331', '14411', '21321', '14111'];
const MARIAM = '501000000';
/**
 * Stands for pages that a test only has to reach. It renders nothing, as the name and params of
 * the route are what is checked.
 */
const OtherScreen = () => null;
const landing = { name: 'MounjaroLanding', component: OtherScreen } as ScreenEntry;
const map = { name: 'EpharmLocationSelection', component: OtherScreen } as ScreenEntry;
const checkout = { name: 'EPharmacyCheckout', component: OtherScreen } as ScreenEntry;

let application: Awaited<ReturnType<typeof startApplication>>;
// Each test begins as a guest without a delivery zone. The token is awaited here because many
// tests add products before anybody signs in.
beforeEach(async () => {
  application = await startApplication();
  setUserZone({ data: [] });
  await ensureGuestToken();
});

/**
 * One match is enough, since the same text or price can appear in several places. getAllByText
 * throws if there is none.
 */
const says = (text: string | RegExp) => expect(screen.getAllByText(text)[0]).toBeOnTheScreen();
/**
 * Opens the cart for whoever is the current user. The second on the clock lets the first read
 * finish, so tests that change the shop's answers have to do so before this call.
 */
async function openCart() {
  await renderScreens([cartPage, landing]);
  await advanceClock(1000);
}

// The numbers fit a price of AED 29 for the zinc: two packs cost 58, and with 640 for the pens
// that makes 698. Without the pens and with a third pack of zinc it is 3 × 29 = 87.
test('the cart shows each change, until it is empty', async () => {
  await addToCart(zinc, 2);
  await addToCart(pens);
  await openCart();
  says('AED 698');
  says('Prescription needed');
  await press(/^Remove Glucoren/);
  expect(screen.queryByText('Prescription needed')).toBeNull();
  await press('One more');
  says('AED 87');
  await press(/^Remove Omvita/);
  says('Your cart is empty');
});

/** Splits a product over two deliveries, and adds a free pack. */
function split(cart: { delivery_groups?: { items: { qty: number }[] }[] }) {
  // With 5 packs the first delivery gets a free pack and 5 - 2 = 3 others, and the second delivery
  // gets 2. The paid rows still add up to 5. The item ids differ while the sku stays the same, so
  // only the ids tell the rows apart. A cart without groups is returned as it is.
  const [group] = cart.delivery_groups ?? [];
  if (!group) return cart;
  const [item] = group.items;
  const line = (item_id: number, qty: number, is_gift = '') => ({
    ...item,
    item_id,
    qty,
    extension_attributes: { is_gift },
  });
  const deliveries = [[line(1, 1, '1'), line(2, item!.qty - 2)], [line(3, 2)]];
  return { ...cart, delivery_groups: deliveries.map(items => ({ ...group, items })) };
}

test('if a product has several rows, each row changes separately', async () => {
  // The stock is above the six packs that the test reaches, so it doesn't limit the changes.
  application.gateway.state.productChanges[zinc] = { stock: 9 };
  await addToCart(zinc, 5);
  // Kept before the spy is installed, since the replacement calls it. Otherwise it would call
  // itself without end.
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const answer = await fetch(address, init);
    // Only answers about the cart are rewritten. The shop itself keeps a single quantity for the
    // product, which is what pressInRow reads afterwards.
    if (!/cart\/v2/.test(String(address))) return answer;
    const response = await answer.json();
    return Response.json({ ...response, body: split(response.body) });
  });
  await openCart();
  // The row counts the buttons with this name from the top of the page. The returned list has one
  // entry for each cart in the shop, so the expected lists also prove that there is one cart.
  const pressInRow = async (name: string | RegExp, row: number) => {
    await userEvent.press(screen.getAllByRole('button', { name: labelPattern(name) })[row]!);
    return Object.values(application.gateway.state.carts).map(({ lines }) => lines[zinc]);
  };
  // One pack more in the first row makes 5 + 1 = 6, one less in the second makes 5 again. Removing
  // the second row takes away its 2 packs and leaves 3. If the free pack had a button for this
  // too, the second button would belong to the row with 3 packs, and 2 would be left.
  expect(await pressInRow('One more', 0)).toEqual([6]);
  expect(await pressInRow('One less', 1)).toEqual([5]);
  expect(await pressInRow(/^Remove Omvita/, 1)).toEqual([3]);
  expect(quantityInCart(zinc)(store.getState())).toBe(3);
});

// One step down from 3 would be 2, which is still more than the shop has. The press therefore has
// to lead straight to 1.
test('a quantity above the stock goes down to the stock with one press', async () => {
  await addToCart(zinc, 3);
  application.gateway.state.productChanges[zinc] = { stock: 1 };
  await openCart();
  says('Only 1 left');
  await press('One less');
  expect(quantityInCart(zinc)(store.getState())).toBe(1);
});

test('after a change of address the cart shows no products until it is read again', async () => {
  await addToCart(zinc);
  await setDeliveryAddress({ latLong: '24.45,54.38' });
  // The answer takes 3000 ms and openCart waits for 1000, so the first check falls into the time
  // before the answer. The next 3000 ms are more than the rest of the wait.
  application.gateway.simulatedFailures.push({ path: 'cart', mode: 'late', status: 0, times: 1, ms: 3000 });
  await openCart();
  expect(screen.queryByText(/^Omvita Zinc/)).toBeNull();
  await advanceClock(3000);
  says(/^Omvita Zinc/);
});

test('the cart shows how much is missing for a free delivery, and reports it', async () => {
  await addToCart(zinc);
  // Adding the product has recorded events too. They are dropped, so that the list below starts
  // with the opening of the cart.
  forgetRecordedEvents();
  await openCart();
  // One pack costs AED 29, and 29 + 21 = 50 is the amount from which the delivery is free.
  says('Add AED 21 more to this delivery, and it’s free');
  const events = recordedEvents('appAnalytics').map(({ args }) => args);
  expect(events).toContainEqual([
    'minimum_delivery_progress_bar_viewed',
    expect.objectContaining({ delivery_type: 'STANDARD', standard_delivery_charge: 8 }),
  ]);
  // The new price reaches the app with the answer to the next change. Two packs at AED 50 come to
  // 100, well above the limit of 50, so the hint has to go.
  application.gateway.state.productChanges[zinc] = { price: 50 };
  await press('One more');
  expect(screen.queryByText(/it’s free/)).toBeNull();
});

test('a buyer without a prescription for a medicine can talk to a doctor who writes one', async () => {
  await addToCart(zinc);
  await addToCart(pens);
  await openCart();
  await press('Talk to a doctor');
  // The zinc is in the cart as well, but isn't passed on, because it needs no prescription.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MounjaroLanding',
    params: { itemIds: pens },
  });
});

test('without a network the app shows the last cart, or an error if there is none', async () => {
  application.setOnline(false);
  await openCart();
  application.setOnline(true);
  await press('Try again');
  expect(screen.getByText('Your cart is empty')).toBeOnTheScreen();
  await addToCart(zinc);
  // Unmounting drops the state of the screen, but not the store. What appears after the second
  // opening without a network is therefore the cart that the store has kept.
  await screen.unmount();
  application.setOnline(false);
  await openCart();
  expect(screen.getByText(/^Omvita Zinc/)).toBeOnTheScreen();
});

test('the cart warns about an address without delivery, and another address allows the checkout', async () => {
  const saved = application.gateway.state.addresses['9715010000000']!;
  const farm = { ...saved[0]!, id: 'farm', buildingName: 'Farm 3', latLong: '23.1,53.9' };
  // Changes the shop's own list, and does so before the sign-in, so that the farm is among the
  // addresses when the app reads them.
  saved.push(farm);
  await renderScreens([cartPage, checkout]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await setDeliveryAddress(farm);
  await advanceClock(1000);
  says('We don’t deliver to this address yet');
  expect(screen.queryByText(/^Arrives/)).toBeNull();
  // The press must not open the checkout, since nothing can be delivered to the farm. It leads to
  // the choice of an address instead, from which the test takes another one below.
  await press('Checkout');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  await press(/Marina Heights/, 'radio');
  expect(screen.queryByText('We don’t deliver to this address yet')).toBeNull();
  says(/^Arrives/);
  await press('Checkout');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
});

test('a cart without a known total isn’t shown as free', async () => {
  await addToCart(zinc);
  // Kept in order to be called by the replacement and to be put back at the end. This is a plain
  // assignment, which Jest doesn't undo as it can with a spy.
  const { fetch } = globalThis;
  globalThis.fetch = async (...args) => {
    const answer = await fetch(...args);
    // Only the first total in the answer becomes null. The old answer is passed as the second
    // argument, so the new one takes over its status and headers.
    return String(args[0]).includes('cart/v')
      ? new Response((await answer.text()).replace(/"total":[\d.]+/, '"total":null'), answer)
      : answer;
  };
  await openCart();
  // The search is limited to what stands beside the number of packs, as prices elsewhere on the
  // page, such as that of the product, are allowed.
  const { parent } = screen.getByText('1 pack');
  expect(within(parent!).queryByText(/Free|AED|null/)).toBeNull();
  globalThis.fetch = fetch;
});

test('a cart in which everything is sold out costs nothing, but isn’t shown as free', async () => {
  await addToCart(zinc);
  // The sold out pack doesn't count towards the price, so the sum is 0. That must read as an
  // amount, since “Free” would promise something that can't be ordered.
  application.gateway.state.productChanges[zinc] = { stock: 0 };
  await openCart();
  says('AED 0');
  expect(screen.queryByText('Free')).toBeNull();
});

test.each([404, 410])('if the server refuses a cart with %s, the current cart replaces it', async status => {
  await renderScreens([cartPage, landing]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await advanceClock(1000);
  const { carts } = application.gateway.state;
  // There is one cart at this point, so the first value is the one that the app is showing.
  const [refusedCart] = Object.values(carts);
  delete carts[refusedCart!.id];
  // The same owner gets a new cart with other contents. The iron on the screen then proves that
  // the app has read this cart, and didn't just keep or empty the old one.
  carts.next = { id: 'next', owner: refusedCart!.owner, lines: { [iron]: 2 } };
  // The failure applies up to nine times, so that repeated requests for the old cart are refused
  // too.
  application.gateway.simulatedFailures.push({
    path: refusedCart!.id,
    mode: 'fail',
    status,
    times: 9,
    ms: 0,
  });
  await press('One more');
  says(/^Omvita Iron/);
  // The user never had two carts, so there is nothing to choose.
  expect(screen.queryByText(/there are/)).toBeNull();
  expect(screen.queryByText(/^Omvita Zinc/)).toBeNull();
});

// The same refusal comes in two forms: as the HTTP status, and as a status inside the body of an
// answer with HTTP status 200. The app has to understand both.
test.each([
  ['with an error', () => Response.json({}, { status: 404 })],
  ['in a successful response', () => Response.json({ status: 404, message: 'Not found' })],
])('if the shop answers %s that the user has no cart, the cart is empty', async (_, answer) => {
  await renderScreens([cartPage, landing]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await advanceClock(1000);
  // The cart was ordered on another phone.
  application.gateway.state.carts = {};
  const { fetch } = globalThis;
  // Just the reading of the cart is answered this way. A PUT goes on to the simulated shop, which
  // has no carts left.
  globalThis.fetch = async (address, init) =>
    /cart\/v2\/.*page=CART/.test(String(address)) && init?.method !== 'PUT' ? answer() : fetch(address, init);
  await press('One more');
  await advanceClock(1000);
  says('Your cart is empty');
  globalThis.fetch = fetch;
  // With the real answers back, the next product has to start a new cart. An app that still held
  // on to the lost one would fail here.
  await act(async () => void (await addToCart(iron)));
  expect(screen.getByText(/^Omvita Iron/)).toBeOnTheScreen();
});

/** Fills one cart as a user and another one as a guest, and signs in. */
async function openTwoCarts() {
  // The order matters: the two packs of zinc belong to the user, and after the logout a new guest
  // token is needed before the pens can go into another cart. The second sign-in brings the carts
  // together, hence 2 + 1 = 3 packs in the question.
  await renderScreens([{ name: 'TabBar', component: createStack(homeScreens) }]);
  await signIn(MARIAM);
  await advanceClock(1000);
  await addToCart(zinc, 2);
  await logoutProcess();
  await ensureGuestToken();
  await addToCart(pens);
  await signIn(MARIAM);
  await advanceClock(2000);
  says(/there are 3 packs/);
}

// The expected quantities are those of the zinc and the pens. The zinc is what was there before,
// and the pens are what the guest has just chosen.
test.each([
  ['Everything', [2, 1]],
  ['Only what I’ve just chosen', [0, 1]],
  ['Only what was there before', [2, 0]],
])('a user who has two carts after the sign-in can keep “%s”', async (choice, expected) => {
  await openTwoCarts();
  await press(choice);
  expect([zinc, pens].map(sku => quantityInCart(sku)(store.getState()))).toEqual(expected);
  expect(screen.queryByText(/there are/)).toBeNull();
  // A product that was given up must leave the stored cart, and not stay as a row with quantity 0.
  // For [0, 1] one row is expected, for [2, 1] two.
  const storedItems = localCartItemsSelector()(store.getState());
  expect(storedItems).toHaveLength(expected.filter(Boolean).length);
});

test('if the shop refuses the choice between two carts, the user can choose again', async () => {
  await openTwoCarts();
  // The refusal is set only now, after both carts exist, so that it can hit nothing but the choice
  // itself.
  answerChanges('merge/new', refusal);
  await press('Only what I’ve just chosen');
  await advanceClock(1000);
  expect(screen.getByText(/there are 3 packs/)).toBeOnTheScreen();
});

test('if the addresses couldn’t be read before, one press opens the checkout as soon as they can be', async () => {
  // The test keeps a reference to this object after passing it on, and ends the trouble later by
  // setting times to 0.
  const trouble = { path: 'v1/addresses', mode: 'fail' as const, status: 503, times: 99, ms: 0 };
  application.gateway.simulatedFailures.push(trouble);
  await renderScreens([cartPage, checkout]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await advanceClock(1000);
  says('We couldn’t load your addresses.');
  await press('Checkout');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  trouble.times = 0;
  // The user doesn't have to ask for the addresses first: this press has to read them again and
  // then go on to the checkout by itself.
  await press('Checkout');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
});

test('the buyer can deal with all obstacles to an order, one after the other', async () => {
  const { gateway } = application;
  await renderScreens([cartPage, checkout]);
  await signIn(MARIAM);
  const [home] = gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  // Three packs of each go in while they are still available. The stock falls afterwards, and
  // getCartInfoAPI lets the app see the shortage before the first press.
  await addToCartAPI([zinc, iron, amlodipine].map(sku => ({ sku, quantity: 3 })));
  gateway.state.productChanges = { [iron]: { stock: 0 }, [zinc]: { stock: 2 } };
  await getCartInfoAPI();
  await advanceClock(1000);
  await press('Checkout');
  says('Some of it has just sold out');
  // Each answer removes one obstacle, and the next one appears without another press on
  // “Checkout”. The iron goes to the saved products here, and the zinc then goes down from 3 to 2.
  await press('Save for later');
  await advanceClock(1000);
  says('We don’t have as many as you want');
  await press('Take these and continue');
  await advanceClock(1000);
  says('This medicine needs a prescription');
  await press('Add my prescription');
  says('Where is the prescription for these medicines?');
  // Giving up the upload ends this attempt. A new press on “Checkout” starts another one, which
  // meets only the obstacle that is left, the prescription.
  await press('Cancel');
  await press('Checkout');
  await press('Remove from cart and continue');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
  // Amlodipine was removed and the iron was saved, so 2 packs of zinc remain.
  expect(Object.values(gateway.state.carts).map(({ lines }) => lines)).toEqual([{ [zinc]: 2 }]);
  // The key of the list is chosen by the shop, so it is taken from the result. The comparison
  // still proves that there is one list, and that it holds just the iron.
  expect(gateway.state.wishLists).toEqual({ [Object.keys(gateway.state.wishLists)[0]!]: [iron] });
});

test('a medicine from a visit that has just ended needs no upload, and leads back to the visit', async () => {
  await renderScreens([cartPage, { name: 'MounjaroAppointmentSummary', component: OtherScreen }]);
  await signIn(MARIAM);
  const [home] = application.gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  await addToCart(pens);
  // The visit names the pens, which ties it to the medicine in the cart. That is why neither an
  // upload nor a consultation is offered below.
  rememberVisit({ appointmentId: 'v1', itemIds: pens });
  await advanceClock(1000);
  expect(screen.queryByRole('button', { name: /Talk to a doctor|prescription/ })).toBeNull();
  // Both buttons have to lead to the same visit. Going back after the first one returns to the
  // cart, where the second one can be pressed.
  for (const button of ['Continue', 'Checkout']) {
    await press(button);
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'MounjaroAppointmentSummary',
      params: { appointmentId: 'v1', itemIds: pens },
    });
    navigationRef.goBack();
    await advanceClock(500);
  }
});

test('a patient who hasn’t waited for the prescription can upload one, talk to a doctor, or return to the visit', async () => {
  await renderScreens([cartPage, landing, { name: 'MounjaroAppointmentSummary', component: OtherScreen }]);
  await signIn(MARIAM);
  const [home] = application.gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  await addToCart(pens);
  rememberVisit({ appointmentId: 'v1', itemIds: pens });
  // The visit is still remembered after this, but no longer takes the place of a prescription. So
  // the upload and the talk to a doctor are offered again, and “Continue” still leads to the
  // visit.
  await act(() => skipPrescription());
  await advanceClock(1000);
  says('Upload prescription');
  await press('Checkout');
  says('This medicine needs a prescription');
  await press('Close');
  for (const [button, page] of [
    ['Talk to a doctor', 'MounjaroLanding'],
    ['Continue', 'MounjaroAppointmentSummary'],
  ] as const) {
    await press(button);
    expect(navigationRef.getCurrentRoute()?.name).toBe(page);
    navigationRef.goBack();
    await advanceClock(500);
  }
});

/** The sold out products, below their heading. */
const soldOut = () => within(screen.getByRole('header', { name: 'Sold out' }).parent!.parent!);

/** Three packs can be delivered today. Two are sold out, and so is the free one. */
test.each<[string, () => Promise<unknown>, string[]]>([
  [
    'can be removed on the way to the checkout',
    async () => {
      await press('Checkout');
      // Removes just what is sold out, here 2 of the 5 packs. The checkout opens directly with the
      // other 3.
      await press('Remove from cart and continue');
      expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
    },
    [],
  ],
  [
    'can be saved on the way to the checkout',
    async () => {
      await press('Checkout');
      await press('Save for later');
    },
    ['SPLIT'],
  ],
  ['can be saved in its row', () => press(/^Save .*Bed pads/, 'button', soldOut()), ['SPLIT']],
  [
    'can be selected and removed',
    async () => {
      await press('Select');
      // The query fails if several checkboxes match, so it asks for one that can be used. A
      // checkbox that is disabled doesn't count.
      await userEvent.press(soldOut().getByRole('checkbox', { name: /^Select .*Bed pads/, disabled: false }));
      await press('Remove 1 product');
    },
    [],
  ],
])(
  'if one of two rows of a product is sold out, it %s, and the other row stays',
  async (_, removeSoldOut, saved) => {
    const { state } = application.gateway;
    await renderScreens([cartPage, checkout]);
    await signIn(MARIAM);
    const [home] = state.addresses['9715010000000']!;
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
    setUserZone({ data: ['DXB'] });
    // The five packs are added while they are available. With the stock at 3, two of them become
    // sold out, and the next read tells the app.
    await addToCart('SPLIT', 5);
    state.productChanges.SPLIT = { stock: 3 };
    await getCartInfoAPI();
    await advanceClock(1000);
    await removeSoldOut();
    await advanceClock(1000);
    // Both rows share one sku, so a removal by sku alone would leave 0 packs. Correct is 5 - 2 =
    // 3, whichever way the sold out row was removed.
    expect(Object.values(state.carts).map(({ lines }) => lines)).toEqual([{ SPLIT: 3 }]);
    expect(Object.values(state.wishLists).flat()).toEqual(saved);
  },
);

test('sold out packs aren’t included in the price, and show no remaining stock', async () => {
  const { state } = application.gateway;
  await addToCart('SPLIT', 5);
  state.productChanges.SPLIT = { stock: 3 };
  await openCart();
  expect(screen.getAllByText('Sold out')).toHaveLength(2);
  expect(screen.getAllByText('Only 3 left')).toHaveLength(1);
  // The button counts 3 of the 5 packs, the same ones that the price covers.
  expect(screen.getByRole('button', { name: /^3 packs,? ?AED/ })).toBeOnTheScreen();
});

test('the checkout waits for a running change of the cart, and doesn’t open if the user has left the cart', async () => {
  const { gateway } = application;
  await renderScreens([cartPage, checkout, landing]);
  await signIn(MARIAM);
  const [home] = gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  await addToCart(zinc);
  // Delays one answer by three seconds, which is long enough to press “Checkout” before the change
  // has finished.
  const answerLate = (path: string) =>
    gateway.simulatedFailures.push({ path, mode: 'late', status: 0, times: 1, ms: 3000 });
  // Cardelio needs a prescription. If the checkout didn't wait, it would still find the medicine
  // in the cart and ask for one.
  for (const [touch, path] of [
    [/^Remove Cardelio/, amlodipine],
    [/^Save Cardelio/, 'wishlist'],
  ] as const) {
    // Needed in each round, since the round before has taken the medicine out of the cart.
    await addToCart(amlodipine);
    await advanceClock(1000);
    answerLate(path);
    await press(touch);
    await press('Checkout');
    await advanceClock(3000);
    expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
    navigationRef.goBack();
  }

  await addToCart(amlodipine);
  // With a known prescription, and with amlodipine as the only product left, the checkout first
  // has to ask the shop for a separate cart. This is the request that answers late.
  store.dispatch(localCart.setPomErxId('erx-1'));
  await removeItemFromCartAPI([zinc]);
  answerLate('checkout/rx');
  await press('Checkout');
  navigationRef.navigate('MounjaroLanding' as never);
  // Longer than the delay of 3000 ms, so the answer has arrived by now. It must not pull the user
  // away from the page that was opened in the meantime.
  await advanceClock(4000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('MounjaroLanding');
});

test('“Add address” opens the map, even if there are other obstacles to the order', async () => {
  await renderScreens([cartPage, map]);
  // Without a saved address there is nothing to choose from, so the button goes to the map. The
  // medicine without a prescription is the other obstacle, and must not get in the way.
  application.gateway.state.addresses = {};
  await signIn(MARIAM);
  await addToCart(amlodipine);
  await advanceClock(1000);
  await press('Add address');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EpharmLocationSelection');
});

test('a user who looks at a location without a saved address can choose one of the saved addresses', async () => {
  await renderScreens([cartPage, map]);
  await signIn(MARIAM);
  // These are just coordinates, without an id, so the app knows a place but no saved address that
  // an order could use.
  await act(() => setDeliveryAddress({ latLong: '25.11,55.2' }));
  await addToCart(zinc);
  await advanceClock(1000);
  expect(screen.queryByText(/^Add an address/)).toBeNull();
  await press('Choose an address');
  says('Add new address');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  // An order needs a saved address. Afterwards the user can look at other locations again.
  expect(screen.queryByText('Use a different location')).toBeNull();
  await press(/Marina Heights/, 'radio');
  await advanceClock(2000);
  await press('Change the delivery address');
  await press('Use a different location');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EpharmLocationSelection');
});

const recommended = { active: true, type: 'collection', id: 'essentials' };
const title = { en: 'Good to have' };
// The title comes from a different field in each form of the flag, either inside
// velmoRecommendation or beside it. In the last case the collection has no products, so the app
// has to fall back on others.
test.each([
  ['its recommendations', { velmoRecommendation: { ...recommended, title } }],
  ['products that go with the cart', { fallback: { active: true }, recommendationTitle: title }],
  [
    'products that go with the cart, if no recommendations are left',
    { velmoRecommendation: { ...recommended, id: 'none' }, recommendationTitle: title },
  ],
])('before the checkout the shop offers more products, under its own title: %s', async (_, value) => {
  const { gateway } = application;
  gateway.state.flags.ae_app_upselling = { enabled: true, value };
  // Changing the flag in the shop isn't enough, as the app works with the flags it has read last.
  // They are read before the screens are rendered.
  await fetchFlagsFor('somebody', 'AE');
  await renderScreens([cartPage, checkout]);
  await signIn(MARIAM);
  const [home] = gateway.state.addresses['9715010000000']!;
  await act(() => setDeliveryAddress(home!));
  await addToCart(zinc);
  await advanceClock(2000);
  await press('Checkout');
  expect(screen.getByText('Good to have')).toBeOnTheScreen();
});

test('the recommendations stay the same while the user adds products from them', async () => {
  const { gateway } = application;
  const fillerBelowShipments = [{ type: 'category', id: '21', title: { en: 'Beside it' } }];
  gateway.state.flags.cart_filler_position = { enabled: true, value: { fillerBelowShipments } };
  await fetchFlagsFor('somebody', 'AE');
  setUserZone({ data: ['DXB'] });
  await addToCart(zinc);
  await openCart();
  // Counts links whose name starts with Omvita. The pens have another name, so adding them to the
  // cart doesn't change the number by itself.
  const countOffered = () => screen.getAllByRole('link', { name: /^Omvita/ }).length;
  const before = countOffered();
  // From now on new requests for recommendations get no answer. If the changed cart led to a new
  // list, the old products would disappear and the count would fall.
  gateway.simulatedFailures.push({ path: 'carousel', mode: 'hang', status: 0, times: 9, ms: 0 });
  // The new product is the first one in the cart.
  await addToCart(pens);
  await advanceClock(500);
  expect(countOffered()).toBe(before);
});

test('the title of the offers appears and disappears while the cart is open', async () => {
  const { flags } = application.gateway.state;
  const offers = flags.ae_app_promotions!;
  await addToCart(zinc);
  await openCart();
  // The third round shows that the title can return after it has gone. Without a value the flag is
  // still enabled, but there are no offers to put under a title.
  for (const isConfigured of [true, false, true]) {
    flags.ae_app_promotions = isConfigured ? offers : { enabled: true };
    await act(() => fetchFlagsFor('somebody', 'AE'));
    expect(screen.queryAllByText('Offers for you')).toHaveLength(isConfigured ? 1 : 0);
  }
});

test('the saved products are below those in the cart', async () => {
  await renderScreens([cartPage]);
  await signIn(MARIAM);
  await addToCartAPI([zinc, iron].map(sku => ({ sku, quantity: 1 })));
  await advanceClock(1000);
  // The iron moves from the cart to the list, so the list counts 1 product.
  await press(/^Save Omvita Iron/);
  expect(screen.getByText('My shopping list (1)')).toBeOnTheScreen();
});

test('the shop can show the saved products in a row, with a link to all of them', async () => {
  const row = { title: { en: 'Saved for you', ar: 'محفوظاتك' }, showViewAll: true };
  // The flag has to be read before the cart is rendered, and it replaces the usual list by a row
  // with its own title and link.
  application.gateway.state.flags.ae_app_common = { enabled: true, value: { shopping_list: row } };
  await fetchFlagsFor('somebody', 'AE');
  const list = { name: 'MyShoppingList', component: OtherScreen } as ScreenEntry;
  await renderScreens([cartPage, list]);
  await signIn(MARIAM);
  await addToCartAPI([zinc, iron].map(sku => ({ sku, quantity: 1 })));
  await advanceClock(1000);
  await press(/^Save Omvita Iron/);
  says(/^Saved for you \(1 product\)/);
  // A product that has sold out stays in the row, so that the user can be notified.
  application.gateway.state.productChanges[iron] = { stock: 0 };
  await act(() => deviceEvents.emit('OpenedAgain'));
  await advanceClock(1000);
  says(/^Omvita Iron/);
  await press(/^View all/);
  expect(navigationRef.getCurrentRoute()?.name).toBe('MyShoppingList');
});

test('a product that a guest saves for later leaves the cart after the sign-in', async () => {
  // Has to be registered before the guest presses “Save”, so that the interrupted step can be
  // completed after the sign-in.
  addJourney(wishJourney);
  await addToCart(zinc);
  await addToCart(iron);
  await renderScreens([cartPage, { name: 'TabBar', component: OtherScreen } as ScreenEntry]);
  await advanceClock(1000);
  await press(/^Save Omvita Zinc/);
  expect(store.getState().app.CommonUIReducer.loginDialog).toBe(true);
  const inCart = () => [zinc, iron].map(sku => quantityInCart(sku)(store.getState()));
  // Asking for the sign-in must not change the cart yet. If the guest gave up here, both products
  // would still be in it.
  expect(inCart()).toEqual([1, 1]);
  await signIn(MARIAM);
  await advanceClock(2000);
  expect(inCart()).toEqual([0, 1]);
  expect(Object.values(application.gateway.state.wishLists).flat()).toEqual([zinc]);
});

test('a guest can apply a coupon with one press, and remove it again', async () => {
  await addToCart(zinc, 2);
  await openCart();
  forgetRecordedEvents();
  await press('Apply SAVE10');
  // That is a tenth of AED 58, the price of two packs.
  says('You save AED 5.80');
  // Another coupon can replace this one.
  expect(screen.getByRole('button', { name: 'Apply REF20' })).toBeEnabled();
  expect(screen.queryByRole('button', { name: 'Apply SAVE10' })).toBeNull();
  await press('One more');
  await advanceClock(1000);
  // The third pack has changed the cart, and the coupon still applies. Applying it is reported
  // once all the same, with the 5.80 from the moment of the press, and not again with each new
  // answer.
  const applied = recordedEvents('appAnalytics').filter(({ args: [name] }) => name === 'coupon_applied');
  expect(applied.map(({ args }) => args[1])).toMatchObject([
    { coupon_name: 'SAVE10', coupon_discount: 5.8, coupon_applied_type: 'coupon card' },
  ]);
  // The same details are kept outside the store, and have to be empty once the coupon is removed.
  // Otherwise later reports would still name it.
  const outsideData = () => PharmacyManager.getInstance().getCouponAnalyticsData();
  expect(outsideData()).toMatchObject({
    coupon_applied_type: 'coupon card',
    coupon_discount: 5.8,
    coupon_type: 'regular coupon',
    pellio_category: 'epharmacy',
  });
  forgetRecordedEvents();
  await press('Remove');
  expect(screen.queryByText(/^You save/)).toBeNull();
  expect(outsideData()).toEqual({});
  expect(recordedEvents('appAnalytics').map(({ args }) => args)).toContainEqual([
    'remove_coupon',
    expect.objectContaining({ coupon_name: 'SAVE10', screen_name: 'guest checkout' }),
  ]);
  await press('4 coupons');
  says('Your cart has to come to AED 100 at least.');
});

test('the coupons stay on the page while they are read again for a changed cart', async () => {
  await addToCart(zinc, 2);
  await openCart();
  // The new request for coupons never gets an answer. What is on the page afterwards is therefore
  // the earlier list.
  application.gateway.simulatedFailures.push({ path: 'coupon', mode: 'hang', status: 0, times: 9, ms: 0 });
  await press('One more');
  await advanceClock(1000);
  expect(screen.getByRole('button', { name: 'Apply SAVE10' })).toBeOnTheScreen();
});

test('if a coupon replaces another one, a message says so, since the other one may have saved more', async () => {
  await addToCart(zinc, 2);
  await openCart();
  const message = () => store.getState().app.CommonUIReducer.dialogData.message;
  await press('Apply REF20');
  // The first coupon replaces nothing, so its message names no other one.
  expect(message()).toBe('REF20 is applied');
  await press('Apply SAVE10');
  expect(message()).toBe('SAVE10 is applied instead of REF20');
});

test('the cart explains why a coupon was lost, unless the user has removed it', async () => {
  // At AED 35 three packs come to 105, which is enough for the coupon. Two packs come to 70, below
  // the required 100.
  application.gateway.state.productChanges[zinc] = { price: 35 };
  await addToCart(zinc, 3);
  await openCart();
  await press('Apply PELLIO10');
  const toast = jest.spyOn(toasts, 'deferredToast');
  await press('One less');
  const loss = 'PELLIO10 doesn’t count now. Your cart has to come to AED 100 at least.';
  says(loss);
  // The coupon section may be far below the button that was pressed.
  expect(toast.mock.calls).toEqual([[loss]]);
  // One pack at AED 35 is too little as well, but the coupon was already lost at two. The second
  // message would say nothing new, so the toast stays at one call.
  await press('One less');
  await advanceClock(1000);
  expect(toast).toHaveBeenCalledTimes(1);
  // Two presses lead back to three packs and AED 105. The coupon counts again, and the explanation
  // disappears.
  await press('One more');
  await press('One more');
  expect(screen.queryByText(loss)).toBeNull();
  // The user gives up the coupon while it counts. Falling below AED 100 afterwards is no loss, so
  // there is nothing to explain.
  await press('Remove');
  await press('One less');
  await advanceClock(1000);
  expect(screen.queryByText(/doesn’t count now/)).toBeNull();
});

/** Replaces the shop's answer to changes at this path. */
function answerChanges(path: string, answer: object) {
  // Reading at the same path still reaches the simulated shop, and a request without a method
  // counts as reading. The HTTP status of the replaced answer is 200, so a refusal is visible only
  // in its body.
  const { fetch } = globalThis;
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, init) =>
      String(address).includes(path) && (init?.method ?? 'GET') !== 'GET'
        ? Response.json(answer)
        : fetch(address, init),
    );
}

/**
 * The refusal is in the status of the body. In the next constant even that status says 200, and
 * the statusCode one level deeper carries the refusal.
 */
const refusal = { status: 409, body: { message: 'Not today.' } };
const refusedCart = { status: 200, body: { statusCode: '10001', data: 'Not today.' } };
test.each([
  ['coupon', '/coupon', 'Apply SAVE10', refusal, 'Not today.'],
  ['list of saved products', '/wishlist', /^Save Omvita/, refusal, 'Not today.'],
  ['prescription', '/rx', 'Checkout', refusedCart, 'Not today.'],
  // Without the separate cart, the checkout would order the everyday one.
  ['prescription', '/rx', 'Checkout', { status: 200 }, 'This cart can’t be ordered'],
])(
  'a refusal about the %s in a successful answer shows the reason, and has no other effect',
  async (_, path, touch, answer, reason) => {
    await renderScreens([cartPage, checkout]);
    await signIn(MARIAM);
    const [home] = application.gateway.state.addresses['9715010000000']!;
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
    // The case of a prescription needs both a known prescription and a medicine for it. Otherwise
    // the checkout wouldn't ask for the separate cart whose refusal is tested.
    if (path === '/rx') store.dispatch(localCart.setPomErxId('erx-1'));
    await addToCart(path === '/rx' ? amlodipine : zinc, 2);
    await advanceClock(1000);
    const succeeded = jest.spyOn(toasts, 'successToast');
    // Replaced after the cart is filled, so that the preparation above isn't refused.
    answerChanges(path, answer);
    await press(touch);
    const { message } = store.getState().app.CommonUIReducer.dialogData;
    // The reason is below the field for a coupon, and in a toast for everything else.
    expect(path === '/coupon' ? screen.getByText(reason).props.children : message).toContain(reason);
    expect(succeeded).not.toHaveBeenCalled();
    expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  },
);

test('a prescription is removed with its medicine, even if the cart is empty then', async () => {
  // The medicine is the only product, so the cart is empty after its removal. The prescription
  // must be forgotten in this case too, or a later order could use it.
  await addToCart(amlodipine);
  store.dispatch(localCart.setPomErxId('erx-1'));
  await openCart();
  await press(/^Remove Cardelio/);
  expect(store.getState().epharmacyReducer.cartReducer.pomErxId).toBeNull();
});

test('a lens opens the page on which the user can choose another power', async () => {
  const { fetch } = globalThis;
  globalThis.fetch = async (...args) => {
    const answer = await fetch(...args);
    if (!String(args[0]).includes('cart/v')) return answer;
    const text = await answer.text();
    // Puts a parent_sku before each quantity in the answer, since a lens is one variant of a
    // product with several powers. The page has to open with this sku, and not with that of the
    // chosen variant.
    return new Response(text.replaceAll('"qty"', '"parent_sku":"622901","qty"'), answer);
  };
  await addToCart('62290103');
  await renderScreens([cartPage, { name: 'ProductDetails', component: OtherScreen } as ScreenEntry]);
  await advanceClock(1000);
  await press(/^Okulia/, 'link');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetails',
    params: { item: { parent_sku: '622901' } },
  });
});

test('a medicine needs no other prescription while a bank checks the payment for it', async () => {
  await renderScreens([cartPage, checkout]);
  await signIn(MARIAM);
  const cart = await addToCartAPI([zinc, amlodipine].map(sku => ({ sku, quantity: 1 })));
  await advanceClock(1000);
  says('Upload prescription');
  // What the payment covers: one pack of the medicine, and not the zinc. While the payment is at
  // the bank, this one pack asks for no prescription.
  const taken = { lines: [{ sku: amlodipine, quantity: 1 }] };
  const order = { orderId: '1', cartId: cart.cart_id, due: 0, skus: [amlodipine], taken };
  const times = { since: Date.now(), begunAt: Date.now() };
  const payment = { kind: ORDER_KIND, order, paymentOrder: { reference: 'p1' }, method: 'CARD', ...times };
  await act(() => savePayment('1', { ...payment, state: 'atBank' }));
  expect(screen.queryByText('Upload prescription')).toBeNull();
  // The order contains one pack.
  await addToCart(amlodipine);
  await advanceClock(1000);
  says('Upload prescription');
  // Back to one pack, as many as the payment covers, so nothing stands in the way of the checkout.
  await press('One less');
  await press('Checkout');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
});

test('a user can select several products and remove them together', async () => {
  await addToCartAPI([zinc, iron, pens].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await press('Select');
  // Nothing is selected yet, so this press must not remove anything. The three products keep their
  // checkboxes, and there is one more besides theirs.
  await press('Remove');
  await advanceClock(1000);
  expect(screen.getAllByRole('checkbox')).toHaveLength(4);
  for (const name of [/^Select Omvita Zinc/, /^Select Omvita Iron/]) await press(name, 'checkbox');
  const quantities = () => [zinc, iron, pens].map(sku => quantityInCart(sku)(store.getState()));
  // answerChanges puts a spy in the place of fetch. The kept function is assigned again below, so
  // that the second try can succeed.
  const realFetch = globalThis.fetch;
  answerChanges('/items', refusal);
  await press('Remove 2 products');
  await advanceClock(1000);
  expect(quantities()).toEqual([1, 1, 1]);
  globalThis.fetch = realFetch;
  // The products are still selected.
  await press('Remove 2 products');
  expect(quantities()).toEqual([0, 0, 1]);
  expect(screen.queryByRole('checkbox')).toBeNull();
});

test('if a removal fails halfway, the next try doesn’t remove more of a partly selected product', async () => {
  setUserZone({ data: ['DXB'] });
  await addToCart('SPLIT', 5);
  await addToCart(zinc);
  await openCart();
  await press('Select');
  // The packs come in two deliveries, with a checkbox for each. The first one stands for 3 of the
  // 5 packs.
  const [packsOfToday] = screen.getAllByRole('checkbox', { name: /^Select .*Bed pads/ });
  await userEvent.press(packsOfToday!);
  await press(/^Select Omvita Zinc/, 'checkbox');
  const quantities = () => ['SPLIT', zinc].map(sku => quantityInCart(sku)(store.getState()));
  const realFetch = globalThis.fetch;
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, init) =>
      init?.method === 'DELETE' ? Response.json(refusal) : realFetch(address, init),
    );
  await press('Remove 2 products');
  expect(quantities()).toEqual([2, 1]);
  globalThis.fetch = realFetch;
  // The button names one product now, as the finished part is no longer selected. If it were, this
  // press would take away more packs, and fewer than 2 would be left.
  await press('Remove 1 product');
  expect(quantities()).toEqual([2, 0]);
});

test('a user can change quantities while selecting products, and the selection ends with the last product', async () => {
  await addToCartAPI([zinc, iron].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await press('Select');
  // The buttons for quantities work during the selection too. Removing both products one by one
  // empties the cart without the button for selected products.
  await press(/^Remove from the cart, Omvita Zinc/);
  await press('Remove from the cart');
  says('Your cart is empty');
  await addToCart(pens);
  await advanceClock(1000);
  // The selection must end with the last product. Otherwise the pens, added later, would appear
  // with checkboxes that nobody asked for.
  expect(screen.queryByRole('checkbox')).toBeNull();
});

test('crash reports contain the steps before a failure, but not the user’s phone number', async () => {
  const messageSpy = jest.spyOn(crashReports, 'message');
  await renderScreens([cartPage]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await getCartInfoAPI();
  await advanceClock(1000);
  await press('One more');
  // The first press has succeeded. With the stock at 0 the second one fails, and that causes a
  // report with both steps.
  application.gateway.state.productChanges[zinc] = { stock: 0 };
  await press('One more');
  // Takes the latest report with this tag, as there can be earlier ones. Its second argument holds
  // the steps.
  const steps = messageSpy.mock.calls.findLast(([tag]) => tag === '@log cart steps')![1] as {
    data: string[];
  };
  expect(steps.data).toEqual([
    'successfully updated to cart.',
    // The shop's message is left out, since it names the product.
    "error updating to cart: 10001, 'userId: ', …, 'routeName: ', Cart.",
  ]);
  // Searches the whole report, and not just the steps, for the number that was used for the
  // sign-in.
  expect(JSON.stringify(steps)).not.toContain(MARIAM);
});

test('the cart is reported once each time that the user opens it', async () => {
  await addToCart(zinc);
  // Adding the product above was part of the preparation, and must not count as a report of this
  // visit.
  forgetRecordedEvents();
  const eventsNamed = (event: string) =>
    recordedEvents('appAnalytics')
      .filter(({ args }) => args[0] === event)
      .map(({ args }) => args[1]);
  const views = () => eventsNamed('view_cart');
  await openCart();
  await press('One more');
  // The reports contain the same details of a product as in the shop.
  expect(eventsNamed('add_to_cart')).toMatchObject([
    {
      delivery_promise: expect.stringMatching(/^to/),
      items: [{ item_id: zinc, item_brand: 'Omvita', quantity: 1 }],
    },
  ]);
  // The quantity of 1 shows that the report dates from the opening. The second pack has changed
  // the cart since, but causes no further report.
  expect(views()).toEqual([
    expect.objectContaining({ total_quantity: 1, delivery_address_availability: 'false' }),
  ]);
  navigationRef.navigate('MounjaroLanding' as never);
  await advanceClock(1000);
  navigationRef.goBack();
  await advanceClock(1000);
  // Coming back from another page counts as opening the cart again, even though the screen was not
  // rendered anew by the test.
  expect(views()).toHaveLength(2);
});
