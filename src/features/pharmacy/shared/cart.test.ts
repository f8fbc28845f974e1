/*
 * Runs the cart's functions against a simulated shop and compares the quantities in the store with
 * those expected. Each test starts a new application with a guest's token. Tests then disturb the
 * gateway, with lost answers, failures, delays or no network, and check that a change counts
 * exactly once or not at all. The later ones follow a guest's cart through the sign-in and its
 * merge with the user's own.
 */
import { createDeltaAction } from '@/base/store/signals';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { PharmacyManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { deviceEvents } from '@/platform/events';
import * as haptics from '@/platform/haptics';
import { clearAccessToken } from '@/server/network/account';
import { mergeCartDetails, setCartId, setWholeCartShimmer } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { callCartAPI } from '@/server/session/startSignInTasks';
import { openSession, startApplication } from '../../../../testing/application';
import { settleWithClock } from '../../../../testing/clock';
import { loseResponses } from '../../../../testing/paymentPage';
import { cartQuantitySelector, quantityInCart, wholeCartShimmer } from '../data/localCart';
import {
  addToCart,
  addToCartAPI,
  getCartInfoAPI,
  removeItemFromCartAPI,
  saveForLater,
  updateProductQuantityAPI,
} from './cart';

const zinc = '21331';
/**
 * The tests rely on the shop sending at most 10 of iron, and on soldOut being unavailable from the
 * start.
 */
const [iron, soldOut] = ['21321', '14321'];

let application: Awaited<ReturnType<typeof startApplication>>;
// The order matters: the token is requested from the application that has just been started.
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

// The manager is a singleton, so wishes such as the wobble would otherwise reach the next test.
afterEach(() => PharmacyManager.getInstance().resetInstance());

/** The quantities of both products and of the whole cart. */
const quantities = () => {
  const state = store.getState();
  return [quantityInCart(zinc)(state), quantityInCart(iron)(state), cartQuantitySelector(state)];
};

// The listener stops after the second addition, so its last call describes a cart with both
// products. Setting zinc to 0 removes it, which leaves five iron.
test('a guest can add products, change their quantities, and remove them', async () => {
  const onChange = jest.fn();
  const stop = deviceEvents.on('setCartInfo', onChange);
  await addToCart(zinc);
  await addToCart(iron, 2);
  stop();
  const [lines] = onChange.mock.lastCall!;
  expect(lines).toHaveLength(2);
  expect(lines).toContainEqual({ sku: iron, quantity: 2 });
  expect(quantities()).toEqual([1, 2, 3]);
  await updateProductQuantityAPI(iron, 5);
  await updateProductQuantityAPI(zinc, 0);
  expect(quantities()).toEqual([0, 5, 5]);
});

test('a guest whose cart no longer exists on the server gets the current one', async () => {
  await addToCart(zinc);
  // The server forgets the cart while the phone still has its id. The read must recover from that
  // and not reject.
  application.gateway.state.carts = {};
  await getCartInfoAPI();
  expect(quantities()).toEqual([0, 0, 0]);
});

test('quick changes lead to the right quantities, even if the first answer comes last', async () => {
  await addToCart(zinc);
  // Delays the answer to one request by 300 ms, so it arrives after those to later changes. If it
  // were applied then, it would bring back older quantities.
  application.gateway.simulatedFailures.push({ path: 'cart/v2', mode: 'late', status: 0, times: 1, ms: 300 });
  await settleWithClock(
    Promise.all([addToCart(iron), updateProductQuantityAPI(zinc, 2), updateProductQuantityAPI(iron, 3)]),
  );
  expect(quantities()).toEqual([2, 3, 5]);
});

// Here the shop carries out the change and only its answer is lost, for each kind of change in
// turn. Adding 2 zinc must give 2 and not 4 after a repetition. Without any network, the addition
// must reject and leave the cart empty.
test('a product is added or removed only once, although the answer was lost', async () => {
  loseResponses('POST', 'cart/v2/items');
  await addToCart(zinc, 2);
  expect(quantities()).toEqual([2, 0, 2]);
  loseResponses('POST', 'cart/v2/items', 1, 504);
  await addToCart(iron);
  expect(quantities()).toEqual([2, 1, 3]);
  loseResponses('PUT', 'cart/v2/');
  await updateProductQuantityAPI(iron, 4);
  expect(quantities()).toEqual([2, 4, 6]);
  loseResponses('DELETE', 'cart/');
  await updateProductQuantityAPI(iron, 0);
  expect(quantities()).toEqual([2, 0, 2]);
  await addToCart(iron);
  loseResponses('DELETE', 'cart/');
  await removeItemFromCartAPI([zinc, iron]);
  expect(quantities()).toEqual([0, 0, 0]);
  application.setOnline(false);
  await expect(addToCart(zinc)).rejects.toMatchObject({ errorCode: 'NETWORK_ERR' });
  expect(quantities()).toEqual([0, 0, 0]);
});

// The counterpart of a lost answer: this addition never happened. One zinc in the cart must not be
// taken as proof of success, so the error has to reach the caller and the quantity stays 1.
test('a failed addition doesn’t count as done because the product was in the cart before', async () => {
  await addToCart(zinc);
  application.gateway.simulatedFailures.push({
    path: 'cart/v2/items',
    mode: 'fail',
    status: 504,
    times: 1,
    ms: 0,
  });
  await expect(addToCart(zinc)).rejects.toMatchObject({ errorCode: 504 });
  expect(quantities()).toEqual([1, 0, 1]);
});

test('a sold out product causes an error, the cart doesn’t change, and the phone doesn’t vibrate', async () => {
  // Replaced so that vibrations can be counted. Only the addition of iron succeeds, so one is
  // expected from three attempts.
  const pulse = jest.spyOn(haptics, 'pulse').mockImplementation(() => {});
  await addToCart(iron);
  await expect(addToCart(soldOut)).rejects.toMatchObject({ data: { message: expect.any(String) } });
  await expect(updateProductQuantityAPI(iron, 11)).rejects.toMatchObject({
    errorCode: '10001',
    data: { message: 'We can send you 10 of these at most.' },
  });
  expect(quantities()).toEqual([0, 1, 1]);
  expect(pulse).toHaveBeenCalledTimes(1);
});

test('the shop explains why a product can’t be added', async () => {
  // Fills the cart to the limit, so that one more iron would make 11.
  await addToCart(iron, 10);
  const atMost = { data: { message: 'We can send you 10 of these at most.' } };
  await expect(addToCart(iron)).rejects.toMatchObject(atMost);
  // For several products, the message names the one that it is about.
  const both = [iron, zinc].map(sku => ({ sku, quantity: 1 }));
  await expect(addToCartAPI(both)).rejects.toMatchObject({
    data: { message: expect.stringMatching(/Iron.*: We can send you 10 of these at most\.$/) },
  });
  // Changes the stock while the test is running, as if others had bought the rest.
  application.gateway.state.productChanges[zinc] = { stock: 0 };
  const soldOutNow = { data: { message: 'This product isn’t available right now.' } };
  await expect(updateProductQuantityAPI(zinc, 2)).rejects.toMatchObject(soldOutNow);
  // The product was removed on another phone.
  for (const cart of Object.values(application.gateway.state.carts)) cart.lines = {};
  const gone = { data: { message: 'This product isn’t in your cart any more.' } };
  await expect(updateProductQuantityAPI(iron, 9)).rejects.toMatchObject(gone);
});

// The user's cart has 3 zinc. The guest's has 2 zinc and 1 iron. Together that is 5 zinc, but the
// stock of 4 limits it, so the result is 4, 1 and 5 in all.
test('a guest’s cart whose merge got no answer is merged with the next read, as far as the stock allows', async () => {
  await openSession('501000000');
  await addToCart(zinc, 3);
  store.dispatch(clearAccessToken());
  // Without the old id and with a renewed token, the next additions go into a separate guest's
  // cart.
  store.dispatch(setCartId(''));
  await ensureGuestToken({ renew: true });
  await addToCart(zinc, 2);
  await addToCart(iron);
  await openSession('501000000');
  application.gateway.state.productChanges[zinc] = { stock: 4 };
  application.setOnline(false);
  await expect(
    settleWithClock(sendRequest(mergeCartDetails, { params: { cart_type: 'AE' } })),
  ).rejects.toBeTruthy();
  // The sign-in has continued without merging the cart.
  store.dispatch(setCartId(''));
  application.setOnline(true);
  await getCartInfoAPI();
  expect(quantities()).toEqual([4, 1, 5]);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/^We don’t have enough/);
  // A second read must not merge again.
  await getCartInfoAPI();
  expect(quantities()).toEqual([4, 1, 5]);
});

test('a product is saved for later only once, although the answer was lost', async () => {
  await openSession('501000007');
  await addToCart(zinc, 2);
  await addToCart(iron);
  application.gateway.simulatedFailures.push({
    path: 'wishlist',
    mode: 'fail',
    status: 504,
    times: 1,
    ms: 0,
  });
  // This failure is real, so it rejects. The next attempt is carried out but its answer is lost,
  // and it must still take zinc out of the cart.
  await expect(saveForLater([{ sku: zinc, qty: 2 }])).rejects.toMatchObject({ errorCode: 504 });
  loseResponses('POST', 'wishlist');
  await saveForLater([{ sku: zinc, qty: 2 }]);
  expect(quantities()).toEqual([0, 1, 1]);
});

test('a guest’s products are in the cart after the sign-in, and nobody else sees them', async () => {
  await addToCart(zinc, 2);
  // Noted before the sign-in, to show later that the merge has led to another cart.
  const { cartId } = store.getState().epharmacyReducer.cartReducer;
  await openSession('501000000');
  // The network is away for a moment.
  application.setOnline(false);
  const merge = sendRequest(mergeCartDetails, { params: { cart_type: 'AE' } });
  // The merge starts offline and must survive half a second without a network.
  await jest.advanceTimersByTimeAsync(500);
  application.setOnline(true);
  await settleWithClock(merge);
  expect(quantities()).toEqual([2, 0, 2]);
  expect(store.getState().epharmacyReducer.cartReducer.cartId).not.toBe(cartId);

  // Another user's token doesn't give access to the cart.
  await openSession('501000007');
  await getCartInfoAPI();
  expect(quantities()).toEqual([0, 0, 0]);
});

test.each([
  ['succeeds', true, 1],
  ['fails', false, 0],
])(
  'what other pages have requested for the next read of the cart happens once, if the read %s',
  async (_, isOnline, wobbles) => {
    const pharmacy = PharmacyManager.getInstance();
    const wobble = jest.fn();
    const stop = localEventEmitter.on('cartWobble', wobble);
    // Three wishes for the next read. The first read uses them up even if it fails, so a failed
    // one causes no wobble later.
    pharmacy.setShouldWobble(true);
    pharmacy.setShimmeringFalse(true);
    store.dispatch(setWholeCartShimmer(true));
    application.setOnline(isOnline);
    await getCartInfoAPI().catch(() => {});
    expect(wholeCartShimmer(store.getState())).toBe(false);
    application.setOnline(true);
    // Switched on again to show that the second read leaves it alone, because the wish to end it
    // is spent.
    store.dispatch(setWholeCartShimmer(true));
    await getCartInfoAPI();
    stop();
    expect([wobble.mock.calls.length, wholeCartShimmer(store.getState())]).toEqual([wobbles, true]);
  },
);

// The pattern /./ demands an id that isn't empty. A failed merge gives an empty id, and a sign-in
// from elsewhere gives an empty object.
test.each([
  ['the cart', 'MyCart', true, { cart_id: expect.stringMatching(/./) }],
  ['the cart, without an answer', 'MyCart', false, { cart_id: '' }],
  ['another page', undefined, true, {}],
])(
  'pages outside this repository get the cart to which a sign-in from %s has led',
  async (_, page, isAnswered, expected) => {
    await addToCart(zinc);
    await openSession('501000000');
    store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({ page }));
    if (!isAnswered)
      application.gateway.simulatedFailures.push({
        path: 'v2/merge',
        mode: 'fail',
        status: 409,
        times: 1,
        ms: 0,
      });
    // Not awaited yet: the page is cleared while the merge is running, so callCartAPI has to read
    // it at the start.
    const merged = callCartAPI('9715010000000');
    // The return to the cart is faster than the merge.
    store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({}));
    await merged;
    expect(PharmacyManager.getInstance().getMergeCartResponse()).toEqual(expected);
  },
);

test.each([
  ['GET_CART_DETAILS', 'GET /ae/api/cart/v2/'],
  ['CREATE_RX_CART', 'POST /ae/api/cart/v1/checkout/rx'],
  ['MERGE_CART_DETAILS', 'PUT /ae/api/cart/v2/merge'],
])('the command %s can be sent without parameters', async (command, request) => {
  await openSession('501000000');
  await new Promise(done => {
    // Either outcome ends the wait, because only the request that was sent matters here.
    store.dispatch({ type: createDeltaAction(command), data: { onSuccess: done, onFailure: done } });
  });
  expect(application.sent).toContain(request);
});
