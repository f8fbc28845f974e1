import { act, screen, userEvent, within } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { called, press } from '../../../../../testing/person';
import { drawScreens } from '../../../../../testing/screens';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { setUserZone } from '@/base/helpers/zones';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { PharmacyManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { homeScreens } from '@/features/home/routes';
import { savePayment } from '@/features/payment/data/openPayments';
import { deliverTo } from '@/features/places/logic/deliverTo';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { crashReports } from '@/platform/crashReports';
import * as toasts from '@/server/network/toasts';
import { ensureGuestToken } from '@/server/session/guestToken';
import { addJourney } from '@/server/session/journeys';
import { logoutProcess } from '@/server/session/logout';
import { leaveVisit, rememberVisit } from '../../data/endedVisit';
import { ORDER_KIND } from '../../data/order';
import { wishJourney } from '../../shared/leftWishes';
import { localCart, quantityInCart } from '../../data/localCart';
import { localCartItemsSelector } from '../../data/selectors';
import { addToCartAPI, addToCart, getCartInfoAPI, removeItemFromCartAPI } from '../../shared/cart';
import { cartPage } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const [zinc, pens, iron, amlodipine] = ['21331', '14411', '21321', '14111'];
const MARIAM = '501000000';
const Landing = () => null;
const landing = { name: 'MounjaroLanding', component: Landing } as ScreenEntry;
const map = { name: 'EpharmLocationSelection', component: Landing } as ScreenEntry;
const checkout = { name: 'EPharmacyCheckout', component: Landing } as ScreenEntry;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  setUserZone({ data: [] });
  await ensureGuestToken();
});

const says = (text: string | RegExp) => expect(screen.getAllByText(text)[0]).toBeOnTheScreen();
async function openCart() {
  await drawScreens([cartPage, landing]);
  await advanceClock(1000);
}

test('the cart follows each change, up to the last thing in it', async () => {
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

/** The shop brings two packs on another day, and gives one more as a present. */
function split(cart: { delivery_groups?: { items: { qty: number }[] }[] }) {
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

test('of a product that stands there several times each line changes by itself', async () => {
  application.gateway.state.wareChanges[zinc] = { stock: 9 };
  await addToCart(zinc, 5);
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const answer = await fetch(address, init);
    if (!/cart\/v2/.test(String(address))) return answer;
    const told = await answer.json();
    return Response.json({ ...told, body: split(told.body) });
  });
  await openCart();
  const touch = async (name: string | RegExp, place: number) => {
    await userEvent.press(screen.getAllByRole('button', { name: called(name) })[place]!);
    return Object.values(application.gateway.state.carts).map(({ lines }) => lines[zinc]);
  };
  expect(await touch('One more', 0)).toEqual([6]);
  expect(await touch('One less', 1)).toEqual([5]);
  expect(await touch(/^Remove Omvita/, 1)).toEqual([3]);
  expect(quantityInCart(zinc)(store.getState())).toBe(3);
});

test('a quantity above the stock goes down to the stock with one press', async () => {
  await addToCart(zinc, 3);
  application.gateway.state.wareChanges[zinc] = { stock: 1 };
  await openCart();
  says('Only 1 left');
  await press('One less');
  expect(quantityInCart(zinc)(store.getState())).toBe(1);
});

test('after a change of address the cart shows no products until it is read', async () => {
  await addToCart(zinc);
  await deliverTo({ latLong: '24.45,54.38' });
  application.gateway.troubles.push({ path: 'cart', mode: 'late', status: 0, times: 1, ms: 3000 });
  await openCart();
  expect(screen.queryByText(/^Omvita Zinc/)).toBeNull();
  await advanceClock(3000);
  says(/^Omvita Zinc/);
});

test('the cart says what is lacking until its delivery is free, and reports hear of it', async () => {
  await addToCart(zinc);
  forgetRecordedEvents();
  await openCart();
  says('Add AED 21 more to this delivery, and it’s free');
  const told = recordedEvents('appAnalytics').map(({ given }) => given);
  expect(told).toContainEqual([
    'minimum_delivery_progress_bar_viewed',
    expect.objectContaining({ delivery_type: 'STANDARD', standard_delivery_charge: 8 }),
  ]);
  application.gateway.state.wareChanges[zinc] = { price: 50 };
  await press('One more');
  expect(screen.queryByText(/it’s free/)).toBeNull();
});

test('a medicine without a prescription leads to a doctor who can write one', async () => {
  await addToCart(zinc);
  await addToCart(pens);
  await openCart();
  await press('Talk to a doctor');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'MounjaroLanding',
    params: { itemIds: pens },
  });
});

test('without a network the cart is as it was last, or says what is wrong', async () => {
  application.setOnline(false);
  await openCart();
  application.setOnline(true);
  await press('Try again');
  expect(screen.getByText('Your cart is empty')).toBeOnTheScreen();
  await addToCart(zinc);
  await screen.unmount();
  application.setOnline(false);
  await openCart();
  expect(screen.getByText(/^Omvita Zinc/)).toBeOnTheScreen();
});

test('an address to which nothing is delivered is told in the cart, and another leads on', async () => {
  const saved = application.gateway.state.addresses['9715010000000']!;
  const farm = { ...saved[0]!, id: 'farm', buildingName: 'Farm 3', latLong: '23.1,53.9' };
  saved.push(farm);
  await drawScreens([cartPage, checkout]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await deliverTo(farm);
  await advanceClock(1000);
  says('We don’t deliver to this address yet');
  expect(screen.queryByText(/^Arrives/)).toBeNull();
  await press('Checkout');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  await press(/Marina Heights/, 'radio');
  expect(screen.queryByText('We don’t deliver to this address yet')).toBeNull();
  says(/^Arrives/);
  await press('Checkout');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
});

test('a cart whose total nobody has said yet isn’t free', async () => {
  await addToCart(zinc);
  const { fetch } = globalThis;
  globalThis.fetch = async (...asked) => {
    const answer = await fetch(...asked);
    return String(asked[0]).includes('cart/v')
      ? new Response((await answer.text()).replace(/"total":[\d.]+/, '"total":null'), answer)
      : answer;
  };
  await openCart();
  const { parent } = screen.getByText('1 pack');
  expect(within(parent!).queryByText(/Free|AED|null/)).toBeNull();
  globalThis.fetch = fetch;
});

test('a cart in which everything is sold out costs nothing, and isn’t free', async () => {
  await addToCart(zinc);
  application.gateway.state.wareChanges[zinc] = { stock: 0 };
  await openCart();
  says('AED 0');
  expect(screen.queryByText('Free')).toBeNull();
});

test.each([404, 410])(
  'a cart that its server refuses with %s is replaced by the current one',
  async status => {
    await drawScreens([cartPage, landing]);
    await signIn(MARIAM);
    await addToCart(zinc);
    await advanceClock(1000);
    const { carts } = application.gateway.state;
    const [gone] = Object.values(carts);
    delete carts[gone!.id];
    carts.next = { id: 'next', owner: gone!.owner, lines: { [iron]: 2 } };
    application.gateway.troubles.push({ path: gone!.id, mode: 'fail', status, times: 9, ms: 0 });
    await press('One more');
    says(/^Omvita Iron/);
    // There never was another cart to choose from.
    expect(screen.queryByText(/there are/)).toBeNull();
    expect(screen.queryByText(/^Omvita Zinc/)).toBeNull();
  },
);

/** A patient fills a cart as a guest, and finds another one after the sign-in. */
async function openTwoCarts() {
  await drawScreens([{ name: 'TabBar', component: createStack(homeScreens) }]);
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

test.each([
  ['Everything', [2, 1]],
  ['Only what I’ve just chosen', [0, 1]],
  ['Only what was there before', [2, 0]],
])('whoever finds another cart after the sign-in keeps “%s”', async (choice, expected) => {
  await openTwoCarts();
  await press(choice);
  expect([zinc, pens].map(sku => quantityInCart(sku)(store.getState()))).toEqual(expected);
  expect(screen.queryByText(/there are/)).toBeNull();
  const shown = localCartItemsSelector()(store.getState());
  expect(shown).toHaveLength(expected.filter(Boolean).length);
});

test('a choice between two carts that the shop refuses can be made again', async () => {
  await openTwoCarts();
  answerChanges('merge/new', refusal);
  await press('Only what I’ve just chosen');
  await advanceClock(1000);
  expect(screen.getByText(/there are 3 packs/)).toBeOnTheScreen();
});

test('a cart whose addresses couldn’t be read goes to the checkout with one press, once they can be', async () => {
  const trouble = { path: 'v1/addresses', mode: 'fail' as const, status: 503, times: 99, ms: 0 };
  application.gateway.troubles.push(trouble);
  await drawScreens([cartPage, checkout]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await advanceClock(1000);
  says('We couldn’t load your addresses.');
  await press('Checkout');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  trouble.times = 0;
  await press('Checkout');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
});

test('the obstacles to an order are settled one after the other', async () => {
  const { gateway } = application;
  await drawScreens([cartPage, checkout]);
  await signIn(MARIAM);
  const [home] = gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  await addToCartAPI([zinc, iron, amlodipine].map(sku => ({ sku, quantity: 3 })));
  gateway.state.wareChanges = { [iron]: { stock: 0 }, [zinc]: { stock: 2 } };
  await getCartInfoAPI();
  await advanceClock(1000);
  await press('Checkout');
  says('Some of it has just sold out');
  await press('Save for later');
  await advanceClock(1000);
  says('We don’t have as many as you want');
  await press('Take these and continue');
  await advanceClock(1000);
  says('This medicine needs a prescription');
  await press('Add my prescription');
  says('Where is the prescription for these medicines?');
  await press('Cancel');
  await press('Checkout');
  await press('Remove from cart and continue');
  await advanceClock(1000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
  expect(Object.values(gateway.state.carts).map(({ lines }) => lines)).toEqual([{ [zinc]: 2 }]);
  expect(gateway.state.wishLists).toEqual({ [Object.keys(gateway.state.wishLists)[0]!]: [iron] });
});

test('a medicine from a visit that has just ended needs no upload, and leads back to the visit', async () => {
  await drawScreens([cartPage, { name: 'MounjaroAppointmentSummary', component: Landing }]);
  await signIn(MARIAM);
  const [home] = application.gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  await addToCart(pens);
  rememberVisit({ appointmentId: 'v1', itemIds: pens });
  await advanceClock(1000);
  expect(screen.queryByRole('button', { name: /Talk to a doctor|prescription/ })).toBeNull();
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

test('a prescription that a doctor still writes is found from the cart, and holds nothing up', async () => {
  await drawScreens([cartPage, landing, { name: 'MounjaroAppointmentSummary', component: Landing }]);
  await signIn(MARIAM);
  const [home] = application.gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  await addToCart(pens);
  rememberVisit({ appointmentId: 'v1', itemIds: pens });
  await act(() => leaveVisit());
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

/** The products that are sold out, under their title. */
const soldOut = () => within(screen.getByRole('header', { name: 'Sold out' }).parent!.parent!);

/** Three packs come today, two are sold out, and so is the free one. */
test.each<[string, () => Promise<unknown>, string[]]>([
  [
    'is taken out on the way to the checkout',
    async () => {
      await press('Checkout');
      await press('Remove from cart and continue');
      expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
    },
    [],
  ],
  [
    'is saved on the way to the checkout',
    async () => {
      await press('Checkout');
      await press('Save for later');
    },
    ['SPLIT'],
  ],
  ['is saved in its row', () => press(/^Save .*Bed pads/, 'button', soldOut()), ['SPLIT']],
  [
    'is selected and removed',
    async () => {
      await press('Select');
      await userEvent.press(soldOut().getByRole('checkbox', { name: /^Select .*Bed pads/, disabled: false }));
      await press('Remove 1 product');
    },
    [],
  ],
])('of a product in two rows the one that is sold out %s, and the other stays', async (_, leave, saved) => {
  const { state } = application.gateway;
  await drawScreens([cartPage, checkout]);
  await signIn(MARIAM);
  const [home] = state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  setUserZone({ data: ['DXB'] });
  await addToCart('SPLIT', 5);
  state.wareChanges.SPLIT = { stock: 3 };
  await getCartInfoAPI();
  await advanceClock(1000);
  await leave();
  await advanceClock(1000);
  expect(Object.values(state.carts).map(({ lines }) => lines)).toEqual([{ SPLIT: 3 }]);
  expect(Object.values(state.wishLists).flat()).toEqual(saved);
});

test('what has sold out is neither among the packs that are paid, nor said to be left', async () => {
  const { state } = application.gateway;
  await addToCart('SPLIT', 5);
  state.wareChanges.SPLIT = { stock: 3 };
  await openCart();
  expect(screen.getAllByText('Sold out')).toHaveLength(2);
  expect(screen.getAllByText('Only 3 left')).toHaveLength(1);
  expect(screen.getByRole('button', { name: /^3 packs,? ?AED/ })).toBeOnTheScreen();
});

test('the checkout waits for a change of the cart, and doesn’t open for somebody who has left', async () => {
  const { gateway } = application;
  await drawScreens([cartPage, checkout, landing]);
  await signIn(MARIAM);
  const [home] = gateway.state.addresses['9715010000000']!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  await addToCart(zinc);
  const late = (path: string) => gateway.troubles.push({ path, mode: 'late', status: 0, times: 1, ms: 3000 });
  for (const [touch, path] of [
    [/^Remove Cardelio/, amlodipine],
    [/^Save Cardelio/, 'wishlist'],
  ] as const) {
    await addToCart(amlodipine);
    await advanceClock(1000);
    late(path);
    await press(touch);
    await press('Checkout');
    await advanceClock(3000);
    expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
    navigationRef.goBack();
  }

  await addToCart(amlodipine);
  store.dispatch(localCart.setPomErxId('erx-1'));
  await removeItemFromCartAPI([zinc]);
  late('checkout/rx');
  await press('Checkout');
  navigationRef.navigate('MounjaroLanding' as never);
  await advanceClock(4000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('MounjaroLanding');
});

test('“Add address” leads to the map, whatever else is lacking', async () => {
  await drawScreens([cartPage, map]);
  application.gateway.state.addresses = {};
  await signIn(MARIAM);
  await addToCart(amlodipine);
  await advanceClock(1000);
  await press('Add address');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EpharmLocationSelection');
});

test('whoever looks at a place where they have no address chooses among those that they have', async () => {
  await drawScreens([cartPage, map]);
  await signIn(MARIAM);
  await act(() => deliverTo({ latLong: '25.11,55.2' }));
  await addToCart(zinc);
  await advanceClock(1000);
  expect(screen.queryByText(/^Add an address/)).toBeNull();
  await press('Choose an address');
  says('Add new address');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  // An order needs a saved one. Later they can look at other places again.
  expect(screen.queryByText('Use a different location')).toBeNull();
  await press(/Marina Heights/, 'radio');
  await advanceClock(2000);
  await press('Change the delivery address');
  await press('Use a different location');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EpharmLocationSelection');
});

const recommended = { active: true, type: 'collection', id: 'essentials' };
const title = { en: 'Good to have' };
test.each([
  ['what it recommends', { velmoRecommendation: { ...recommended, title } }],
  ['what goes well with the cart', { fallback: { active: true }, recommendationTitle: title }],
  [
    'what goes well with the cart, if nothing that it recommends is left',
    { velmoRecommendation: { ...recommended, id: 'none' }, recommendationTitle: title },
  ],
])('before the checkout the shop offers more, by its own title: %s', async (_, value) => {
  const { gateway } = application;
  gateway.state.flags.ae_app_upselling = { enabled: true, value };
  await fetchFlagsFor('somebody', 'AE');
  await drawScreens([cartPage, checkout]);
  await signIn(MARIAM);
  const [home] = gateway.state.addresses['9715010000000']!;
  await act(() => deliverTo(home!));
  await addToCart(zinc);
  await advanceClock(2000);
  await press('Checkout');
  expect(screen.getByText('Good to have')).toBeOnTheScreen();
});

test('recommendations stay while somebody adds from them', async () => {
  const { gateway } = application;
  const fillerBelowShipments = [{ type: 'category', id: '21', title: { en: 'Beside it' } }];
  gateway.state.flags.cart_filler_position = { enabled: true, value: { fillerBelowShipments } };
  await fetchFlagsFor('somebody', 'AE');
  setUserZone({ data: ['DXB'] });
  await addToCart(zinc);
  await openCart();
  const offered = () => screen.getAllByRole('link', { name: /^Omvita/ }).length;
  const before = offered();
  gateway.troubles.push({ path: 'carousel', mode: 'hang', status: 0, times: 9, ms: 0 });
  // The new product is first in the cart.
  await addToCart(pens);
  await advanceClock(500);
  expect(offered()).toBe(before);
});

test('what is saved for later stands below what stays in the cart', async () => {
  await drawScreens([cartPage]);
  await signIn(MARIAM);
  await addToCartAPI([zinc, iron].map(sku => ({ sku, quantity: 1 })));
  await advanceClock(1000);
  await press(/^Save Omvita Iron/);
  expect(screen.getByText('My shopping list (1)')).toBeOnTheScreen();
});

test('the shop can have the saved products in a row, which leads to all of them', async () => {
  const row = { title: { en: 'Saved for you', ar: 'محفوظاتك' }, showViewAll: true };
  application.gateway.state.flags.ae_app_common = { enabled: true, value: { shopping_list: row } };
  await fetchFlagsFor('somebody', 'AE');
  const list = { name: 'MyShoppingList', component: Landing } as ScreenEntry;
  await drawScreens([cartPage, list]);
  await signIn(MARIAM);
  await addToCartAPI([zinc, iron].map(sku => ({ sku, quantity: 1 })));
  await advanceClock(1000);
  await press(/^Save Omvita Iron/);
  says(/^Saved for you \(1 product\)/);
  await press(/^View all/);
  expect(navigationRef.getCurrentRoute()?.name).toBe('MyShoppingList');
});

test('what a guest saves for later leaves the cart after the sign-in', async () => {
  addJourney(wishJourney);
  await addToCart(zinc);
  await addToCart(iron);
  await drawScreens([cartPage, { name: 'TabBar', component: Landing } as ScreenEntry]);
  await advanceClock(1000);
  await press(/^Save Omvita Zinc/);
  expect(store.getState().app.CommonUIReducer.loginDialog).toBe(true);
  const inCart = () => [zinc, iron].map(sku => quantityInCart(sku)(store.getState()));
  expect(inCart()).toEqual([1, 1]);
  await signIn(MARIAM);
  await advanceClock(2000);
  expect(inCart()).toEqual([0, 1]);
  expect(Object.values(application.gateway.state.wishLists).flat()).toEqual([zinc]);
});

test('a guest applies a coupon with one touch, and removes it again', async () => {
  await addToCart(zinc, 2);
  await openCart();
  forgetRecordedEvents();
  await press('Apply SAVE10');
  says('You save AED 5.80');
  // Another can take its place.
  expect(screen.getByRole('button', { name: 'Apply REF20' })).toBeEnabled();
  expect(screen.queryByRole('button', { name: 'Apply SAVE10' })).toBeNull();
  await press('One more');
  await advanceClock(1000);
  const applied = recordedEvents('appAnalytics').filter(({ given: [name] }) => name === 'coupon_applied');
  expect(applied.map(({ given }) => given[1])).toMatchObject([
    { coupon_name: 'SAVE10', coupon_discount: 5.8, coupon_applied_type: 'coupon card' },
  ]);
  const toldOutside = () => PharmacyManager.getInstance().getCouponAnalyticsData();
  expect(toldOutside()).toMatchObject({
    coupon_applied_type: 'coupon card',
    coupon_discount: 5.8,
    coupon_type: 'regular coupon',
    pellio_category: 'epharmacy',
  });
  forgetRecordedEvents();
  await press('Remove');
  expect(screen.queryByText(/^You save/)).toBeNull();
  expect(toldOutside()).toEqual({});
  expect(recordedEvents('appAnalytics').map(({ given }) => given)).toContainEqual([
    'remove_coupon',
    expect.objectContaining({ coupon_name: 'SAVE10', screen_name: 'guest checkout' }),
  ]);
  await press('4 coupons');
  says('Your cart has to come to AED 100 at least.');
});

test('a coupon that replaces another one says so, since the other one may have saved more', async () => {
  await addToCart(zinc, 2);
  await openCart();
  const message = () => store.getState().app.CommonUIReducer.dialogData.message;
  await press('Apply REF20');
  expect(message()).toBe('REF20 is applied');
  await press('Apply SAVE10');
  expect(message()).toBe('SAVE10 is applied instead of REF20');
});

test('a coupon that a smaller cart doesn’t reach any more is missed, and one that was removed isn’t', async () => {
  application.gateway.state.wareChanges[zinc] = { price: 35 };
  await addToCart(zinc, 3);
  await openCart();
  await press('Apply PELLIO10');
  const told = jest.spyOn(toasts, 'deferredToast');
  await press('One less');
  const loss = 'PELLIO10 doesn’t count now. Your cart has to come to AED 100 at least.';
  says(loss);
  // It may stand far below the button that was pressed.
  expect(told.mock.calls).toEqual([[loss]]);
  await press('One less');
  await advanceClock(1000);
  expect(told).toHaveBeenCalledTimes(1);
  await press('One more');
  await press('One more');
  expect(screen.queryByText(loss)).toBeNull();
  await press('Remove');
  await press('One less');
  await advanceClock(1000);
  expect(screen.queryByText(/doesn’t count now/)).toBeNull();
});

/** Has the shop answer so when something is changed at this path. */
function answerChanges(path: string, answer: object) {
  const { fetch } = globalThis;
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, init) =>
      String(address).includes(path) && (init?.method ?? 'GET') !== 'GET'
        ? Response.json(answer)
        : fetch(address, init),
    );
}

const refusal = { status: 409, body: { message: 'Not today.' } };
const refusedCart = { status: 200, body: { statusCode: '10001', data: 'Not today.' } };
test.each([
  ['coupon', '/coupon', 'Apply SAVE10', refusal, 'Not today.'],
  ['list of saved products', '/wishlist', /^Save Omvita/, refusal, 'Not today.'],
  ['prescription', '/rx', 'Checkout', refusedCart, 'Not today.'],
  // Without a cart of its own the checkout would order the everyday one.
  ['prescription', '/rx', 'Checkout', { status: 200 }, 'This cart can’t be ordered'],
])(
  'a refusal about the %s in a successful answer says why, and nothing comes of it',
  async (_, path, touch, answer, reason) => {
    await drawScreens([cartPage, checkout]);
    await signIn(MARIAM);
    const [home] = application.gateway.state.addresses['9715010000000']!;
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
    if (path === '/rx') store.dispatch(localCart.setPomErxId('erx-1'));
    await addToCart(path === '/rx' ? amlodipine : zinc, 2);
    await advanceClock(1000);
    const succeeded = jest.spyOn(toasts, 'successToast');
    answerChanges(path, answer);
    await press(touch);
    const { message } = store.getState().app.CommonUIReducer.dialogData;
    // The code's own field says what is wrong with it, a toast everything else.
    expect(path === '/coupon' ? screen.getByText(reason).props.children : message).toContain(reason);
    expect(succeeded).not.toHaveBeenCalled();
    expect(navigationRef.getCurrentRoute()?.name).toBe('Cart');
  },
);

test('a prescription is removed with its medicine, also when that was the last thing in the cart', async () => {
  await addToCart(amlodipine);
  store.dispatch(localCart.setPomErxId('erx-1'));
  await openCart();
  await press(/^Remove Cardelio/);
  expect(store.getState().epharmacyReducer.cartReducer.pomErxId).toBeNull();
});

test('a lens leads to the page where one can choose another power', async () => {
  const { fetch } = globalThis;
  globalThis.fetch = async (...asked) => {
    const answer = await fetch(...asked);
    if (!String(asked[0]).includes('cart/v')) return answer;
    const text = await answer.text();
    return new Response(text.replaceAll('"qty"', '"parent_sku":"622901","qty"'), answer);
  };
  await addToCart('62290103');
  await drawScreens([cartPage, { name: 'ProductDetails', component: Landing } as ScreenEntry]);
  await advanceClock(1000);
  await press(/^Okulia/, 'link');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetails',
    params: { item: { parent_sku: '622901' } },
  });
});

test('a medicine whose order is with the bank isn’t asked for another prescription', async () => {
  await drawScreens([cartPage, checkout]);
  await signIn(MARIAM);
  const cart = await addToCartAPI([zinc, amlodipine].map(sku => ({ sku, quantity: 1 })));
  await advanceClock(1000);
  says('Upload prescription');
  const taken = { lines: [{ sku: amlodipine, quantity: 1 }] };
  const thing = { orderId: '1', cartId: cart.cart_id, due: 0, taken };
  const times = { since: Date.now(), begunAt: Date.now() };
  const payment = { kind: ORDER_KIND, thing, order: { reference: 'p1' }, method: 'CARD', ...times };
  await act(() => savePayment('1', { ...payment, state: 'atBank' }));
  expect(screen.queryByText('Upload prescription')).toBeNull();
  // It holds one pack.
  await addToCart(amlodipine);
  await advanceClock(1000);
  says('Upload prescription');
  await press('One less');
  await press('Checkout');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
});

test('several products are selected and removed together', async () => {
  await addToCartAPI([zinc, iron, pens].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await press('Select');
  await press('Remove');
  await advanceClock(1000);
  expect(screen.getAllByRole('checkbox')).toHaveLength(4);
  for (const name of [/^Select Omvita Zinc/, /^Select Omvita Iron/]) await press(name, 'checkbox');
  const left = () => [zinc, iron, pens].map(sku => quantityInCart(sku)(store.getState()));
  const real = globalThis.fetch;
  answerChanges('/items', refusal);
  await press('Remove 2 products');
  await advanceClock(1000);
  expect(left()).toEqual([1, 1, 1]);
  globalThis.fetch = real;
  // They are still selected.
  await press('Remove 2 products');
  expect(left()).toEqual([0, 0, 1]);
  expect(screen.queryByRole('checkbox')).toBeNull();
});

test('a removal that fails halfway takes nothing more of a product that was selected in part', async () => {
  setUserZone({ data: ['DXB'] });
  await addToCart('SPLIT', 5);
  await addToCart(zinc);
  await openCart();
  await press('Select');
  const [packsOfToday] = screen.getAllByRole('checkbox', { name: /^Select .*Bed pads/ });
  await userEvent.press(packsOfToday!);
  await press(/^Select Omvita Zinc/, 'checkbox');
  const left = () => ['SPLIT', zinc].map(sku => quantityInCart(sku)(store.getState()));
  const real = globalThis.fetch;
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, init) =>
      init?.method === 'DELETE' ? Response.json(refusal) : real(address, init),
    );
  await press('Remove 2 products');
  expect(left()).toEqual([2, 1]);
  globalThis.fetch = real;
  await press('Remove 1 product');
  expect(left()).toEqual([2, 0]);
});

test('while products are selected their quantity can be changed, down to nothing that is left to select', async () => {
  await addToCartAPI([zinc, iron].map(sku => ({ sku, quantity: 1 })));
  await openCart();
  await press('Select');
  await press(/^Remove from the cart, Omvita Zinc/);
  await press('Remove from the cart');
  says('Your cart is empty');
  await addToCart(pens);
  await advanceClock(1000);
  expect(screen.queryByRole('checkbox')).toBeNull();
});

test('crash reporting hears what came before a failure, and not whose number it was', async () => {
  const told = jest.spyOn(crashReports, 'message');
  await drawScreens([cartPage]);
  await signIn(MARIAM);
  await addToCart(zinc);
  await getCartInfoAPI();
  await advanceClock(1000);
  await press('One more');
  application.gateway.state.wareChanges[zinc] = { stock: 0 };
  await press('One more');
  const steps = told.mock.calls.findLast(([tag]) => tag === '@log cart steps')![1] as { data: string[] };
  expect(steps.data).toEqual([
    'successfully updated to cart.',
    // The shop's own words name the product.
    "error updating to cart: 10001, 'userId: ', …, 'routeName: ', Cart.",
  ]);
  expect(JSON.stringify(steps)).not.toContain(MARIAM);
});

test('reports hear of the cart once each time that somebody comes to it', async () => {
  await addToCart(zinc);
  forgetRecordedEvents();
  const told = (event: string) =>
    recordedEvents('appAnalytics')
      .filter(({ given }) => given[0] === event)
      .map(({ given }) => given[1]);
  const views = () => told('view_cart');
  await openCart();
  await press('One more');
  // What they know of a product in the shop they know of it in the cart.
  expect(told('add_to_cart')).toMatchObject([
    {
      delivery_promise: expect.stringMatching(/^to/),
      items: [{ item_id: zinc, item_brand: 'Omvita', quantity: 1 }],
    },
  ]);
  expect(views()).toEqual([
    expect.objectContaining({ total_quantity: 1, delivery_address_availability: 'false' }),
  ]);
  navigationRef.navigate('MounjaroLanding' as never);
  await advanceClock(1000);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(views()).toHaveLength(2);
});
