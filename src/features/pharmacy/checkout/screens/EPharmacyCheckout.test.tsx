import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { setUserZone } from '@/base/helpers/zones';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { agreeToApplePay, initiateApplePay } from '@/platform/payments/applePay';
import { isPageShown } from '@/platform/payments/hostedPage';
import { settings } from '@/platform/settings';
import { sendRequest } from '@/server/network/sendRequest';
import { logoutProcess } from '@/server/session/logout';
import { cashPayment } from '../../../../../gateway/pharmacy/cartLines';
import { signIn, startApplication } from '../../../../../testing/application';
import { tabsWithHomeScreens } from '../../../../../testing/booking';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { buildOrder } from '../../../../../testing/pharmacyOrder';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type, hasFocusedError } from '../../../../../testing/userActions';
import { attachPrescription } from '../../data/cart';
import { createOrder } from '../../data/checkout';
import { quantityInCart } from '../../data/localCart';
import { cancelOrder } from '../../data/orders';
import { prescribedPacks } from '../../logic/prescribedPacks';
import { orderScreens } from '../../orders/routes';
import {
  addToCartAPI,
  addToCart,
  getCartInfoAPI,
  removeQuantities,
  updateProductQuantityAPI,
} from '../../shared/cart';
import { orderPlacedScreens, shopCheckoutScreens } from '../routes';

jest.mock('@/platform/payments/applePay', () => ({
  isApplePaySupported: () => true,
  agreeToApplePay: jest.fn(),
  initiateApplePay: jest.fn(),
}));
jest.mock('@/platform/payments/PageView', () => require('../../../../../testing/paymentPage'));

const [magnesium, iron, amlodipine] = ['21311', '21321', '14111'];
const KHALID = '9715010000070';

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  clearPage();
  application = await startApplication();
  await renderScreens([tabsWithHomeScreens(orderPlacedScreens), ...shopCheckoutScreens, ...orderScreens]);
  await signIn('501000007');
  const [home] = application.gateway.state.addresses[KHALID]!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  application.gateway.state.productChanges[magnesium] = { price: 100 };
});

// Otherwise the app would go on checking undecided payments, which the gateway of the next test doesn't know.
afterEach(() => act(logoutProcess));

const open = (params?: object) => act(() => navigationRef.navigate('EPharmacyCheckout', params as never));
const order = async () => {
  const button = await screen.findByRole('button', { name: 'Place order' }, { timeout: 5000 });
  await waitFor(() => expect(button).toBeEnabled());
  await press('Place order');
};
const says = (text: string | RegExp) => screen.findByText(text, {}, { timeout: 5000 });
const placed = () => application.gateway.state.placedOrders;
/** Replaces the shop's answers at these paths. Returns a function that ends it. */
function answerAbout(path: RegExp, answer: object, status = 200) {
  const realFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    path.test(String(address)) ? Response.json(answer, { status }) : realFetch(address, init);
  return () => void (globalThis.fetch = realFetch);
}
const PAYMENTS = /epharmacy\/confirmation/;
const refusal = { statusCode: '10002', data: 'Ordered on another phone.' };
/** Opens the page that completes a payment from Apple's sheet. The page needs no input. */
async function completeOnPage() {
  const { address, onVisit } = await openedPage();
  const end = await application.gateway.fetch(new Request(address));
  await act(() => onVisit(end.headers.get('location')!));
}
async function orderByCard() {
  await open();
  await press(/^Credit or debit card/, 'radio');
  await order();
}
/** Orders the cart by card. The bank takes a while to check the payment. Returns the URL of the payment page. */
async function leaveAtBank() {
  await orderByCard();
  const { address } = await openedPage();
  await payOnPage(application.gateway, '4000000000000003');
  await advanceClock(35_000);
  await says(/^We’re checking your payment/);
  return address;
}
/** The reported payment events, in order. */
const paymentEvents = () =>
  recordedEvents('appAnalytics')
    .map(({ args }) => args)
    .filter(([event]) => /payment/.test(String(event)));

test('a buyer can use a coupon, points and cash for one order, and leave instructions for the driver', async () => {
  await addToCart(magnesium, 2);
  application.gateway.state.addresses[KHALID]![0]!.mobileNumber = '+971-501000007';
  await open();
  // The driver calls this number.
  await says(/^Khalid.*\+971 50-100-0007/);
  await press(/^Saved card/, 'radio');
  await type('Code', 'save10');
  application.gateway.simulatedFailures.push({
    path: '/coupon',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 2000,
  });
  await press('Apply');
  // Nothing can be ordered until the new price is shown.
  expect(screen.getByRole('button', { name: 'Place order' })).toBeDisabled();
  await says('You save AED 20');
  await press(/^Pay with points/, 'switch');
  await press(/^Cash on delivery/, 'radio');
  await press('Leave it at the door', 'checkbox');
  await type('Anything else?', 'Gate 3');
  await order();
  await says('Thank you for your order');
  await says('Paid with points');
  await says('To pay on delivery');
  // 200 less 10 %, plus 10 for cash. The points are worth 125.
  expect(placed()).toMatchObject([
    {
      total: 190,
      points: 125,
      paymentMode: 'COD',
      coupon: { code: 'SAVE10', value: 20 },
      instructions: [{ instructions: 'Leave it at the door' }, { delivery_notes: 'Gate 3' }],
    },
  ]);
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(0));
});

test.each([
  ['the button', () => press('Apply')],
  ['Enter', () => fireEvent(screen.getByLabelText('Code'), 'submitEditing')],
])('%s sends a typed coupon, with the capital letters of the list', async (_, apply) => {
  const sentCodes: unknown[] = [];
  const realFetch = globalThis.fetch;
  globalThis.fetch = (address, init) => {
    if (init?.method === 'PUT' && String(address).includes('/coupon'))
      sentCodes.push(JSON.parse(String(init.body)).coupon_code);
    return realFetch(address, init);
  };
  await addToCart(magnesium);
  await open();
  await type('Code', 'save10');
  await apply();
  await waitFor(() => expect(sentCodes).toEqual(['SAVE10']));
});

/** The buyer opens another app, and returns. */
const switchApps = () =>
  act(async () => {
    for (const state of ['background', 'active'] as const)
      jest.mocked(AppState.addEventListener).mock.calls.forEach(([, listener]) => listener(state as never));
  });

test('the checkout doesn’t show an empty cart while the buyer pays in the bank’s app', async () => {
  await addToCart(magnesium);
  await orderByCard();
  const { address, onVisit } = await openedPage();
  const next = await fillIn(application.gateway, address);
  await switchApps();
  await advanceClock(2000);
  expect(screen.queryByText('Your cart is empty')).toBeNull();
  await act(() => onVisit(next));
  await says('Thank you for your order');
});

test('the checkout, too, explains why a coupon was lost after a price has fallen', async () => {
  await addToCart(magnesium);
  await open();
  await type('Code', 'PELLIO10');
  await press('Apply');
  await says('You save AED 10');
  application.gateway.state.productChanges[magnesium] = { price: 90 };
  await switchApps();
  const loss = await says('PELLIO10 doesn’t count now. Your cart has to come to AED 100 at least.');
  expect(loss).toBeOnTheScreen();
});

test.each([
  ['can be read by then', 0, 1],
  ['can’t be read', 99, 0],
])('an order is placed with one press only if its address %s', async (_, times, count) => {
  const trouble = { path: 'v1/addresses', mode: 'fail' as const, status: 503, times: 99, ms: 0 };
  application.gateway.simulatedFailures.push(trouble);
  await addToCart(magnesium);
  await open();
  await says('We couldn’t load your addresses.');
  await press(/^Cash on delivery/, 'radio');
  trouble.times = times;
  await order();
  await advanceClock(2000);
  expect(placed()).toHaveLength(count);
});

test('while the app checks whether the address has deliveries, the buyer can’t change or leave the order', async () => {
  await addToCart(magnesium);
  application.gateway.simulatedFailures.push({
    path: 'zones/lookup',
    mode: 'late',
    status: 0,
    times: 9,
    ms: 3000,
  });
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  expect(screen.getByText('We’re placing your order.')).toBeOnTheScreen();
  await act(() => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
  await advanceClock(5000);
  expect(placed()).toHaveLength(1);
});

test('the checkout shows how much the buyer saves by merging two deliveries', async () => {
  const powder = '71111';
  application.gateway.state.productChanges = { [powder]: { price: 28 }, [magnesium]: { price: 34 } };
  setUserZone({ data: ['DXB'] });
  await addToCartAPI([powder, magnesium].map(sku => ({ sku, quantity: 1 })));
  await open();
  await press(/^Get everything together.*You save AED 18 on delivery/, 'checkbox');
  await advanceClock(1000);
  setUserZone({ data: [] });
  expect(screen.getAllByText('AED 62').length).toBeGreaterThan(0);
});

test('products are still delivered together after a look at the cart, but not those of the next order', async () => {
  const fillCart = () => addToCartAPI([magnesium, '71111'].map(sku => ({ sku, quantity: 1 })));
  const isTogether = async () => {
    await open();
    const box = await screen.findByRole('checkbox', { name: /^Get everything together/ }, { timeout: 5000 });
    return box.props.accessibilityState.checked;
  };
  const goBack = () => act(() => navigationRef.goBack());
  setUserZone({ data: ['DXB'] });
  await fillCart();
  expect(await isTogether()).toBe(false);
  await press(/^Get everything together/, 'checkbox');
  await goBack();
  expect(await isTogether()).toBe(true);

  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  await goBack();
  await fillCart();
  expect(await isTogether()).toBe(false);
  setUserZone({ data: [] });
});

test('if only one delivery is left after a look at the cart, its products arrive as soon as possible again', async () => {
  const powder = { sku: '71111', quantity: 1 };
  setUserZone({ data: ['DXB'] });
  await addToCartAPI([powder, { sku: magnesium, quantity: 1 }]);
  await open();
  await press(/^Get everything together/, 'checkbox');
  await act(() => navigationRef.goBack());
  await removeQuantities([powder]);
  await open();
  expect(await says('Arrives today')).toBeOnTheScreen();
  setUserZone({ data: [] });
});

test('after an order all its deliveries are expanded, with their charges', async () => {
  const powder = '71111';
  application.gateway.state.productChanges = { [powder]: { price: 28 }, [magnesium]: { price: 34 } };
  setUserZone({ data: ['DXB'] });
  await addToCartAPI([powder, magnesium].map(sku => ({ sku, quantity: 1 })));
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  setUserZone({ data: [] });
  expect(screen.getAllByText('Quantity: 1')).toHaveLength(2);
  const { value } = placed()[0]!.charges.find(({ code }) => code === 'expressDeliveryCharge')!;
  const charge = screen.getAllByText('Same-day delivery').at(-1)!.parent!;
  expect(within(charge).getByText(`AED ${value}`)).toBeOnTheScreen();
});

test('a free pack is shown separately from the paid packs of the same product', async () => {
  await addToCart('SPLIT', 2);
  await open();
  await says('×2');
  expect(screen.getAllByText('Free')).toHaveLength(1);
});

test('if points pay for everything, there is no cash to collect, and no fee for it', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  await press(/^Pay with points/, 'switch');
  // Nothing is left to pay, but it isn't a gift.
  expect(screen.getAllByText('AED 0')).not.toHaveLength(0);
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ total: 100, points: 100 }]);
});

test('a buyer can cancel products on the confirmation screen, and pays less on delivery', async () => {
  await addToCartAPI([magnesium, iron].map(sku => ({ sku, quantity: 1 })));
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  await press(/^Cancel products/);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cancellation');
  const cashRow = () => screen.getByText('To pay on delivery').parent!;
  const orderId = placed()[0]!.id;
  const items = [{ sku: magnesium, quantity: 1 }];
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items } });
  await act(() => navigationRef.goBack());
  await advanceClock(1000);
  const rest = placed()[0]!.total - 100;
  expect(within(cashRow()).getByText(new RegExp(`${rest}`))).toBeOnTheScreen();
});

test('a cancelled order can’t be followed any more, and shows the refund', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await payOnPage(application.gateway);
  await says('It’s paid. You can follow it here.');
  await says('Paid by card');
  await press(/^Cancel products/);
  const items = [{ sku: magnesium, quantity: 1 }];
  await sendRequest(cancelOrder, {
    params: { orderId: placed()[0]!.id, reason: 'I changed my mind', items },
  });
  await act(() => navigationRef.goBack());
  await advanceClock(1000);
  await says('This order was cancelled');
  expect(screen.queryByText(/follow it here/)).toBeNull();
  const back = screen.getByText(/^Your money is on its way back/).parent!;
  expect(within(back).getByText(/100/)).toBeOnTheScreen();
});

test.each([
  ['another cart', undefined],
  ['a refusal', { status: 200, body: refusal }],
])(
  'an order whose answer was lost is found, although the server has replaced its cart with %s',
  async (_, answer) => {
    await addToCart(magnesium);
    await open();
    await press(/^Cash on delivery/, 'radio');
    loseResponses('POST', '/order');
    const stop = answer && answerAbout(/page=CHECKOUT/, answer);
    await order();
    await says('Thank you for your order');
    stop?.();
    await says('To pay on delivery');
    expect(placed()).toMatchObject([{ paymentMode: 'COD', total: 110 }]);
  },
);

test('an order in cash that is pending until the shop packs it is found, and asks for no payment', async () => {
  changeResponses(/order-service/, answer =>
    JSON.parse(JSON.stringify(answer).replace(/"(New|Order received)"/g, '"Pending"')),
  );
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  loseResponses('POST', '/order');
  await order();
  await says('Thank you for your order');
  await press('View details');
  await says('Order again');
  expect(screen.queryByRole('button', { name: /^Pay/ })).toBeNull();
  await act(() => navigationRef.navigate('MyOrders'));
  await screen.findByRole('button', { name: new RegExp(`^Order ${placed()[0]!.id}, Order received`) });
});

test('an order in cash that the shop has placed, but calls pending, isn’t placed again', async () => {
  changeResponses<{ body: object }>(/\/order$/, ({ body }) => ({
    body: { ...body, order_status: 'PENDING' },
  }));
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ paymentMode: 'COD', total: 110 }]);
});

test('the confirmation waits for an order that the shop doesn’t find immediately', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  const missing = { path: 'order-service/v1/orders/', mode: 'fail', status: 404, times: 3, ms: 0 } as const;
  application.gateway.simulatedFailures.push(missing);
  await order();
  await says('Thank you for your order');
  await advanceClock(10_000);
  expect(screen.getByText('To pay on delivery')).toBeOnTheScreen();
});

/** Places an order whose answer is lost, and which the app can't find afterwards. */
async function orderWithoutAnswer() {
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  loseResponses('POST', '/order');
  loseResponses('GET', 'page=CHECKOUT');
  await order();
  await advanceClock(2000);
  expect(screen.queryByText('Thank you for your order')).toBeNull();
  await act(() => navigationRef.goBack());
  await getCartInfoAPI('');
}

test('an order that was placed although its answer was lost isn’t repeated, and its products leave the next cart', async () => {
  await orderWithoutAnswer();
  await addToCart(magnesium);
  await addToCart(iron);
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [magnesium]: 1 } }]);
  const { carts } = application.gateway.state;
  await waitFor(() => expect(Object.values(carts).map(({ lines }) => lines)).toEqual([{ [iron]: 1 }]));
});

test('an order without an answer that was cancelled since isn’t mistaken for the new order', async () => {
  await orderWithoutAnswer();
  await sendRequest(cancelOrder, { params: { orderId: placed()[0]!.id, reason: 'I changed my mind' } });
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  expect(placed()).toHaveLength(2);
});

test.each([
  ['an older one', async () => {}],
  [
    'an unpaid one',
    async () => {
      await orderByCard();
      await press('Close the payment page');
      forgetPayments();
    },
  ],
])('an order that has never reached the shop isn’t mistaken for %s', async (_, orderBefore) => {
  await addToCart(magnesium);
  await orderBefore();
  const ordersBefore = placed().length;
  await open();
  await press(/^Cash on delivery/, 'radio');
  // The cart was emptied on another phone.
  for (const cart of Object.values(application.gateway.state.carts)) cart.lines = {};
  application.gateway.simulatedFailures.push({ path: '/order', mode: 'fail', status: 503, times: 1, ms: 0 });
  await order();
  await advanceClock(2000);
  expect(screen.queryByText('Thank you for your order')).toBeNull();
  expect(placed()).toHaveLength(ordersBefore);
});

test.each([
  ['another address', () => press('Change the delivery address').then(() => press(/Bay Square 7/, 'radio'))],
  [
    'one more product',
    async () => {
      await act(() => navigationRef.goBack());
      await addToCart(iron);
      await open();
      await press(/^Credit or debit card/, 'radio');
    },
  ],
])(
  'after the buyer has closed the bank’s page, %s leads to a new order, and the first one is cancelled',
  async (_, change) => {
    await addToCart(magnesium);
    await orderByCard();
    const { address } = await openedPage();
    application.gateway.state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
    await press('Close the payment page');
    clearPage();
    await change();
    await order();
    expect((await openedPage()).address).not.toBe(address);
    await payOnPage(application.gateway);
    await says('Thank you for your order');
    const [firstOrder] = placed();
    expect(application.gateway.state.cancelledOrders).toEqual([firstOrder!.id]);
    expect(application.gateway.state.books.charges).toHaveLength(1);
    expect(quantityInCart(magnesium)(store.getState())).toBe(0);
  },
);

test('the longer a bank checks a payment, the less often the app asks for the result', async () => {
  await addToCart(magnesium);
  const address = await leaveAtBank();
  const countChecks = async (minutes: number) => {
    application.sent.length = 0;
    await advanceClock(minutes * 60_000);
    return application.sent.filter(line => PAYMENTS.test(line)).length;
  };
  const firstChecks = await countChecks(5);
  await countChecks(15);
  expect(await countChecks(5)).toBeLessThan(firstChecks / 2);
  await fillIn(application.gateway, address);
  await advanceClock(3 * 60_000);
  await says('Thank you for your order');
});

test('a buyer who has left the page of a long check is told once that the bank has refused the payment', async () => {
  await addToCart(magnesium);
  const address = await leaveAtBank();
  await advanceClock(20 * 60_000);
  await press('Continue shopping');
  await fillIn(application.gateway, address, '4000000000000002');
  await advanceClock(15_000);
  await says('The payment didn’t go through');
  await press('Close');
  expect(screen.queryByText('The payment didn’t go through')).toBeNull();
  await advanceClock(5 * 60_000);
  expect(screen.queryByText('The payment didn’t go through')).toBeNull();
});

test('while a bank checks the payment for one product, the buyer can order another one', async () => {
  await addToCart(magnesium);
  const address = await leaveAtBank();
  await press('Continue shopping');

  await addToCart(iron);
  await orderByCard();
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(0));
  await order();
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [magnesium]: 1 } }, { lines: { [iron]: 1 } }]);
  await press('Continue shopping');

  // The bank refuses the first payment. The screen shows the order's number, and its product is in the cart again.
  await fillIn(application.gateway, address, '4000000000000002');
  await advanceClock(130_000);
  await says('The payment didn’t go through');
  await says(`Order ${placed()[0]!.id}`);
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(1));
});

test('while a bank checks the payment for two packs, the buyer can order a third one alone', async () => {
  await addToCart(magnesium, 2);
  const address = await leaveAtBank();
  await press('Continue shopping');

  await addToCart(magnesium);
  await orderByCard();
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(1), { timeout: 5000 });
  await order();
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [magnesium]: 2 } }, { lines: { [magnesium]: 1 } }]);
  await press('Continue shopping');

  // The bank refuses the first payment. Both packs are in the cart again, beside those that are there by now.
  await addToCart(magnesium);
  await fillIn(application.gateway, address, '4000000000000002');
  await advanceClock(130_000);
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(3), { timeout: 5000 });
});

test('a buyer who changes from card to cash keeps the note for the driver while there is no network', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  await press('Close the payment page');
  await press(/^Cash/, 'radio');
  await type('Anything else?', 'The blue door');
  application.setOnline(false);
  await order();
  await advanceClock(3000);
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
  application.setOnline(true);
  await order();
  await says('Thank you for your order');
  expect(placed().at(-1)).toMatchObject({ instructions: [{ delivery_notes: 'The blue door' }] });
});

test('a buyer can order a paid product again, even if the shop hasn’t confirmed the first order yet', async () => {
  const buyOne = async () => {
    await addToCart(magnesium);
    await orderByCard();
    await openedPage();
  };
  await buyOne();
  const realFetch = globalThis.fetch;
  let requestCount = 0;
  globalThis.fetch = (address, init) => {
    const isLost = String(address).includes('epharmacy/confirmation') && (requestCount += 1) > 1;
    return isLost ? Promise.reject(new TypeError('Network request failed')) : realFetch(address, init);
  };
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  await press('Continue shopping');
  globalThis.fetch = realFetch;
  await buyOne();
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  expect(placed()).toHaveLength(2);
  expect(application.gateway.state.books.charges).toHaveLength(2);
});

test('a buyer who closes the bank’s page and pays with points isn’t led back to that page', async () => {
  await addToCart(magnesium);
  await orderByCard();
  const { address } = await openedPage();
  application.gateway.state.orders[address.split('/').at(-1)!]!.state = 'AWAIT_3DS';
  await press('Close the payment page');
  clearPage();
  await press(/^Pay with points/, 'switch');
  await order();
  await says('Thank you for your order');
  expect(placed().at(-1)).toMatchObject({ total: 100, points: 100 });
  expect(application.gateway.state.books.charges).toEqual([]);
});

test('if a bank checks a payment from another phone, this phone says so, and shows the result', async () => {
  await addToCart(magnesium);
  await orderByCard();
  const { address } = await openedPage();
  await fillIn(application.gateway, address, '4000000000000003');
  await screen.unmount();
  forgetPayments();
  clearPage();
  await renderScreens([tabsWithHomeScreens(orderPlacedScreens), ...shopCheckoutScreens]);
  await orderByCard();
  await says(/^We’re checking your payment/);
  await fillIn(application.gateway, address);
  await advanceClock(10_000);
  await says('Thank you for your order');
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test('cash on delivery after a refused card is ordered only once, even if the answer was lost', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await payOnPage(application.gateway, '4000000000000002');
  await says(/^Pay AED 110 on delivery/);
  await says('Cash on delivery fee: AED 10');
  await advanceClock(1000);
  loseResponses('POST', '/order');
  await press(/^Pay AED 110 on delivery/);
  await says('You can follow it here.');
  expect(placed()).toMatchObject([{ paymentMode: 'COD' }]);
});

test('after a refused card the buyer can pay for the same order in cash, once', async () => {
  forgetRecordedEvents();
  await addToCart(magnesium);
  await orderByCard();
  await payOnPage(application.gateway, '4000000000000002');
  await press(/^Pay AED 110 on delivery/);
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ paymentMode: 'COD', total: 110 }]);
  expect(application.gateway.state.books.charges).toEqual([]);
  const [card, cash] = ['pay via credit/debit card', 'cash on delivery'];
  expect(paymentEvents()).toMatchObject([
    ['add_payment_info_initiated', { payment_type: card, screen_name: 'pharmacy checkout' }],
    ['payment_cancelled_failed', { error: 'Your payment didn’t go through.' }],
    ['add_payment_info_initiated', { payment_type: cash }],
    ['add_payment_info_status', { payment_type: cash, payment_status: 'SUCCESSFUL', payment_amount: 110 }],
  ]);
});

test('an order that was changed to cash in another window isn’t shown as paid', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  await sendRequest(createOrder, { params: buildOrder(await getCartInfoAPI(), { method: 'COD' }) });
  await payOnPage(application.gateway);
  await says('You can follow it here.');
  expect(placed()).toMatchObject([{ paymentMode: 'COD', total: 110 }]);
});

test.each([
  ['isn’t offered', { payment_options: { options: [{ paymentMode: 'CARD' }] } }],
  ['would only pay the fee of an empty cart', { delivery_groups: [], total_quantity: 0, total: 0 }],
])('after a refused card a sheet says so, without cash on delivery if that %s', async (_, cart) => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  changeResponses<{ body: object }>('page=CHECKOUT', ({ body }) => ({ body: { ...body, ...cart } }));
  await payOnPage(application.gateway, '4000000000000002');
  await says('The payment didn’t go through');
  await advanceClock(1000);
  expect(screen.queryByText(/^Pay .* on delivery/)).toBeNull();
  await press('Choose another way to pay');
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
  // The checkout has scrolled to the payment options. An empty cart has none.
  expect(hasFocusedError()).toBe('payment_options' in cart);
});

test('if the shop refuses cash for an order, a refused card leads to a screen for another try', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  const maxCash = jest.replaceProperty(cashPayment, 'maxTotal', 1);
  // The answer contains no reason for the refusal.
  const realFetch = globalThis.fetch;
  globalThis.fetch = async (...args) => {
    const answer = await realFetch(...args);
    return new Response((await answer.text()).replace(/"errorMessage":"[^"]+"/, '"errorMessage":""'), answer);
  };
  await payOnPage(application.gateway, '4000000000000002');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('AEOrderFailed'));
  globalThis.fetch = realFetch;
  maxCash.restore();
  await waitFor(() =>
    expect(paymentEvents().at(-1)).toMatchObject([
      'add_payment_info_status',
      { payment_status: 'FAILURE', payment_amount: 100, screen_name: 'order failed' },
    ]),
  );
});

test('if Apple’s sheet opens first, a page completes the payment, and nothing is ordered without the sheet’s token', async () => {
  const value = JSON.stringify({ noon_apple_pay: { enabled: true, merchantId: 'merchant.pellio' } });
  application.gateway.state.flags.ae_native_config = { enabled: true, value };
  await act(async () => void (await fetchFlagsFor('phone-1', 'AE')));
  const agree = jest.mocked(agreeToApplePay).mockResolvedValue({ status: 'Aborted', token: '' });
  await addToCart(magnesium);
  await open();
  await press('Apple Pay', 'radio');
  await order();
  await waitFor(() => expect(agree).toHaveBeenCalledTimes(1));
  // After a failure of Apple's sheet, cash on delivery is offered.
  agree.mockResolvedValue({ status: 'Failed', token: '' });
  await order();
  await says(/^Pay AED 110 on delivery/);
  await press('Choose another way to pay');
  expect(placed()).toEqual([]);
  agree.mockResolvedValue({ status: 'Success', token: 'abc' });
  await order();
  await completeOnPage();
  await says('Thank you for your order');
  await says('Paid with Apple Pay');
  expect(agree).toHaveBeenLastCalledWith(expect.objectContaining({ amount: 10000, currencyCode: 'AED' }));
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test('a payment in Apple’s sheet is completed on a page of the shop', async () => {
  jest.replaceProperty(settings, 'applePayClinics', 'merchant.pellio');
  jest.mocked(initiateApplePay).mockImplementation(async ({ _links }) => {
    const headers = { 'content-type': 'application/json' };
    const token = { method: 'POST', headers, body: '{"token":""}' };
    await application.gateway.fetch(new Request(_links!.applePay!.href!, token));
    return 'done';
  });
  await addToCart(magnesium);
  await open();
  await press('Apple Pay', 'radio');
  await order();
  await completeOnPage();
  await says('Thank you for your order');
  await says('Paid with Apple Pay');
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test.each([
  ['is pending', { statusCode: '200', body: { transactionStatus: 'PENDING' } }, 200],
  ['isn’t known', {}, 404],
])(
  'the payment page of a new order opens, although the shop would say that the payment %s',
  async (_, answer, status) => {
    await addToCart(magnesium);
    await open();
    await press(/^Credit or debit card/, 'radio');
    const stop = answerAbout(PAYMENTS, answer, status);
    // The order has no record yet either.
    const unknown = { path: 'order-service/v1/orders/', mode: 'fail', status: 404, times: 1, ms: 0 } as const;
    application.gateway.simulatedFailures.push(unknown);
    await order();
    await openedPage();
    stop();
    await payOnPage(application.gateway);
    await says('Thank you for your order');
    expect(application.gateway.state.books.charges).toHaveLength(1);
  },
);

test('a card that is charged with the order needs no payment page', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Credit or debit card/, 'radio');
  answerAbout(PAYMENTS, {}, 404);
  answerAbout(/\/order$/, { status: 200, body: { order_id: '700100', order_status: 'SUCCESS' } });
  await order();
  await says('Thank you for your order');
  await expect(openedPage()).rejects.toThrow(/toBeDefined/);
});

test('an order that the shop calls successful before its payment is only placed once it is paid', async () => {
  type Answer = { body: object };
  changeResponses<Answer>(/\/order$/, ({ body }) => ({ body: { ...body, order_status: 'SUCCESS' } }));
  changeResponses<Answer>(PAYMENTS, ({ body, ...answer }) => ({
    ...answer,
    // The payment service reports an older state.
    body: { ...body, order_status: 'SUCCESS', niStatus: 'STARTED' },
  }));
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  await advanceClock(20_000);
  expect(isPageShown()).toBe(true);
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  await says('Paid by card');
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test('the shop isn’t asked about a payment while its page is open, because its answer could end the order', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  changeResponses<object>(PAYMENTS, answer => {
    if (isPageShown())
      for (const payment of Object.values(application.gateway.state.orders)) payment.state = 'FAILED';
    return answer;
  });
  await advanceClock(30_000);
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test('a payment that the shop calls failed isn’t decided while the order is pending', async () => {
  changeResponses<{ body: object }>(PAYMENTS, ({ body, ...answer }) => ({
    ...answer,
    body: { ...body, niStatus: undefined },
  }));
  await addToCart(magnesium);
  await fillIn(application.gateway, await leaveAtBank());
  await advanceClock(10_000);
  await says('Thank you for your order');
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test.each([
  ['500', /Please don’t pay again/],
  ['404', /checking your payment/],
])('an answer with the code %s doesn’t mean that the order is paid', async (statusCode, text) => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  answerAbout(PAYMENTS, { statusCode, body: { transactionStatus: 'SUCCESS', niStatus: 'CAPTURED' } });
  await payOnPage(application.gateway, '4000000000000003');
  await advanceClock(35_000);
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.queryByText('Thank you for your order')).toBeNull();
});

test('after a cancelled payment the buyer can change and order the cart by its new id', async () => {
  const { cart_id: formerId } = await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  const { carts } = application.gateway.state;
  carts.next = { ...carts[formerId]!, id: 'next' };
  delete carts[formerId];
  await press('Close the payment page');
  clearPage();
  await advanceClock(1000);
  await act(() => navigationRef.goBack());
  await act(async () => void (await updateProductQuantityAPI(magnesium, 2)));
  await orderByCard();
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  expect(placed().at(-1)).toMatchObject({ cartId: 'next', lines: { [magnesium]: 2 } });
});

test('the checkout names products that have just sold out, and the buyer can order the rest', async () => {
  await addToCartAPI([magnesium, iron].map(sku => ({ sku, quantity: 1 })));
  application.gateway.state.productChanges[iron] = { stock: 0 };
  await open();
  await says(/^Just sold out: .*Iron/);
  await says('Some of it has just sold out');
  await press('Close');
  await press(/^Cash on delivery/, 'radio');
  await order();
  await press('Remove from cart and continue');
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [magnesium]: 1 } }]);
});

test('if the stock falls during the checkout, the buyer can order what is left', async () => {
  await addToCart(magnesium, 3);
  await open();
  await press(/^Cash on delivery/, 'radio');
  application.gateway.state.productChanges[magnesium] = { price: 100, stock: 2 };
  await order();
  await says('We don’t have as many as you want');
  await press('Close');
  await order();
  await press('Take these and continue');
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [magnesium]: 2 } }]);
});

test('after a change of address the buyer can’t order until the delivery times are known', async () => {
  await addToCart(magnesium);
  await open();
  await screen.findByRole('button', { name: 'Place order' });
  const late = { mode: 'late', status: 200, times: 1 } as const;
  application.gateway.simulatedFailures.push({ ...late, path: 'zone-service', ms: 3000 });
  // An answer to a request from before the change must not replace the new cart.
  application.gateway.simulatedFailures.push({ ...late, path: '/coupon', ms: 1000 });
  await type('Code', 'save10');
  await press('Apply');
  await press('Change the delivery address');
  await press(/Bay Square 7/, 'radio');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Place order' })).toBeDisabled());
  await advanceClock(2000);
  expect(screen.getByRole('button', { name: 'Place order' })).toBeDisabled();
  await advanceClock(1000);
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ address: { en: expect.stringContaining('Bay Square 7') } }]);
});

test('a buyer who only looks at another location has to choose an address before the order is placed', async () => {
  await addToCart(magnesium);
  const otherLocation = { latLong: '25.0772,55.1597', cityName: 'Dubai' };
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(otherLocation));
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  // The button leads to the addresses, which may be far above it.
  await press(/Bay Square 7/, 'radio');
  expect(placed()).toEqual([]);
  await order();
  await says('Thank you for your order');
});

test.each([
  ['the first', 'by card', 1, /^Credit or debit card/, 'CARD', 90, [90]],
  ['the second', 'by card', 2, /^Credit or debit card/, 'CARD', 90, [90]],
  ['the first', 'in cash', 1, /^Cash/, 'COD', 100, []],
  ['the second', 'in cash', 2, /^Cash/, 'COD', 100, []],
] as const)(
  'a buyer closes the card page, and orders again with a coupon to another address: that is ordered, although %s answer about the payment is lost (%s)',
  async (_, _way, lost, option, paymentMode, total, charged) => {
    await addToCart(magnesium);
    await orderByCard();
    await openedPage();
    await press('Close the payment page');
    clearPage();
    await type('Code', 'save10');
    await press('Apply');
    await says('You save AED 10');
    await press('Change the delivery address');
    await press(/Bay Square 7/, 'radio');
    await press(option, 'radio');
    const realFetch = globalThis.fetch;
    let answers = 0;
    globalThis.fetch = async (address, init) => {
      const answer = await realFetch(address, init);
      if (PAYMENTS.test(String(address)) && ++answers === lost) throw new TypeError('Network request failed');
      return answer;
    };
    await order();
    if (charged.length) await payOnPage(application.gateway);
    await says('Thank you for your order');
    const { cancelledOrders, books } = application.gateway.state;
    expect(placed().filter(({ id }) => !cancelledOrders.includes(id))).toMatchObject([
      { total, paymentMode, address: { en: expect.stringContaining('Bay Square 7') } },
    ]);
    expect(books.charges.map(({ amount }) => amount / 100)).toEqual(charged);
  },
);

test('a buyer who has closed the payment page can still change the address of the order', async () => {
  application.gateway.state.addresses[KHALID]![1]!.userName = 'Salma';
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  await press('Close the payment page');
  clearPage();
  await press('Change the delivery address');
  await press(/Bay Square 7/, 'radio');
  await type('Anything else?', 'Gate 3');
  await order();
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  expect(placed()).toMatchObject([
    {
      address: { en: expect.stringContaining('Bay Square 7') },
      recipient: 'Salma',
      instructions: [{ delivery_notes: 'Gate 3' }],
    },
  ]);
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test.each([
  [[magnesium], 'Get everything together', /^All items arrive/],
  [[magnesium, amlodipine], 'Get everything else together', /^Everything but the medicine/],
])(
  'of the products %j, all but medicines on prescription can be delivered together',
  async (skus, offer, promise) => {
    const cart = await addToCartAPI(skus.map(sku => ({ sku, quantity: 1 })));
    answerAbout(/page=CHECKOUT/, { status: 200, body: { ...cart, merge_shipment_available: true } });
    await open();
    await says(offer);
    expect(await says(promise)).toBeOnTheScreen();
  },
);

test('an order can’t be placed until its total is known', async () => {
  const cart = await addToCart(magnesium);
  answerAbout(/page=CHECKOUT/, { status: 200, body: { ...cart, total: null } });
  await open();
  await says('We couldn’t load this');
  expect(screen.getByRole('button', { name: 'Place order' })).toBeDisabled();
  expect(screen.queryByText(/AED (0|NaN)/)).toBeNull();
});

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;

test('if cash isn’t accepted any more, the buyer has to choose another payment option', async () => {
  await addToCart(magnesium);
  application.gateway.state.productChanges[magnesium] = { price: 1600 };
  await open();
  await type('Code', 'save10');
  await press('Apply');
  await press(/^Cash on delivery/, 'radio');
  await press(/^Remove/);
  await waitFor(() => expect(toast()).toMatch(/^The way to pay that was chosen isn’t offered/));
  hasFocusedError();
  await order();
  expect([hasFocusedError(), placed()]).toEqual([true, []]);
  await press(/^Credit or debit card/, 'radio');
  await order();
  await payOnPage(application.gateway);
  await says('Thank you for your order');
});

async function returnToCheckout() {
  await act(() => navigationRef.navigate('AEOrderFailed'));
  await act(() => navigationRef.goBack());
}
test('the selected payment option stays selected after an answer without any options', async () => {
  const cart = await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  const stop = answerAbout(/page=CHECKOUT/, { status: 200, body: { ...cart, payment_options: null } });
  await returnToCheckout();
  await waitFor(() => expect(screen.queryByRole('radio', { name: /^Cash/ })).toBeNull());
  stop();
  await returnToCheckout();
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ paymentMode: 'COD' }]);
});

test.each([
  ['when the buyer orders', order],
  ['when the buyer returns', returnToCheckout],
])('a later delivery day is announced %s, and only the next press places the order', async (_, trigger) => {
  setUserZone({ data: ['DXB'] });
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  await says('Arrives today');
  const previousTime = Date.now();
  // Deliveries have ended for today.
  jest.setSystemTime(Date.UTC(2026, 0, 15, 16, 10));
  await trigger();
  await waitFor(() => expect(toast()).toMatch(/^Some of your order now comes on a later day/));
  expect(placed()).toEqual([]);
  await says('Arrives tomorrow');
  await order();
  await says('Thank you for your order');
  setUserZone({ data: [] });
  jest.setSystemTime(previousTime);
});

test('a cart that the server refuses shows the reason, and leads back', async () => {
  await addToCart(magnesium);
  const stop = answerAbout(/page=CHECKOUT/, { status: 200, body: refusal });
  await open();
  await says('Ordered on another phone.');
  stop();
  await press('OK');
  expect(navigationRef.getCurrentRoute()?.name).not.toBe('EPharmacyCheckout');
});

test('an order that the shop refuses in a successful answer shows the reason', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  const stop = answerAbout(/\/order(\?|$)/, { status: 200, body: refusal });
  await order();
  await waitFor(() => expect(toast()).toBe('Ordered on another phone.'));
  stop();
  expect(placed()).toEqual([]);
});

test('a cart that can’t be ordered at all leads back to the screen where the buyer can change it', async () => {
  await addToCart(iron);
  application.gateway.state.productChanges[iron] = { stock: 0 };
  await open();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('EPharmacyCheckout'));
});

test('a medicine can’t be ordered without its prescription, and is ordered separately', async () => {
  const { cart_id: cartId } = await addToCartAPI([magnesium, amlodipine].map(sku => ({ sku, quantity: 1 })));
  const { state } = application.gateway;
  state.carts.part = {
    id: 'part',
    owner: state.carts[cartId]!.owner,
    lines: { [amlodipine]: 1 },
    partOf: cartId,
  };
  await open({ cartId: 'part', cartType: 'RX' });
  await press(/^Cash on delivery/, 'radio');
  await order();
  await waitFor(() =>
    expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/prescription/),
  );
  state.carts.part.prescribed = [amlodipine];
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [amlodipine]: 1 } }]);
  expect(state.carts[cartId]!.lines).toEqual({ [magnesium]: 1 });
  // The service finds the order on both pages.
  await says('Quantity: 1');
  await press(/^View details/);
  await says('Cancel order');
});

const [good, refused] = ['4000000000000001', '4000000000000002'];
test.each([
  ['doesn’t return if the bank accepts the payment', good, 'Thank you for your order', null, null],
  ['returns if the bank refuses the payment', refused, 'The payment didn’t go through', null, amlodipine],
  [
    'isn’t mistaken for the prescription of the next order',
    good,
    'Thank you for your order',
    '14211',
    '14211',
  ],
  [
    'doesn’t replace the prescription of the next order',
    refused,
    'The payment didn’t go through',
    '14211',
    '14211',
  ],
])(
  'the prescription of an order leaves the cart, and %s',
  async (_, card, expectedText, nextSku, expectedSku) => {
    const { state } = application.gateway;
    const prescription = () => store.getState().epharmacyReducer.cartReducer.pomErxId;
    const page = { fileId: '1', name: 'page.jpg', contentType: 'image/jpeg', content: '' };
    state.paperPrescriptions['erx-1'] = { accountId: '', isSent: false, files: [page as never] };
    const attach = (erxId: string, sku: string) =>
      attachPrescription({ erxId, pages: [{ fileId: erxId }], skus: { [erxId]: [sku] } });
    await addToCart(amlodipine);
    attach('erx-1', amlodipine);
    const address = await leaveAtBank();
    // The next medicine needs its own prescription.
    expect(prescription()).toBeNull();
    await addToCart('14211');
    if (nextSku) attach('erx-2', nextSku);
    await fillIn(application.gateway, address, card);
    await advanceClock(10_000);
    await says(expectedText);
    // A medicine that has returned without its prescription needs one.
    await waitFor(() =>
      expect(Object.keys(prescribedPacks(store.getState()))).toEqual(expectedSku ? [expectedSku] : []),
    );
  },
);

/** Opens the checkout of a prescription. Each has a cart of its own. */
async function openRxCheckout(id: string, skus: string[], partOf: string) {
  const { carts } = application.gateway.state;
  const lines = Object.fromEntries(skus.map(sku => [sku, 1]));
  carts[id] = { id, owner: carts[partOf]!.owner, lines, partOf, prescribed: skus };
  await open({ cartId: id, cartType: 'RX' });
  await press(/^Credit or debit card/, 'radio');
}

test('while a bank checks the payment for one medicine, the next checkout doesn’t contain it', async () => {
  const [first, second] = [amlodipine, '14211'];
  const { cart_id: partOf } = await addToCartAPI([first, second].map(sku => ({ sku, quantity: 1 })));
  await openRxCheckout('first', [first], partOf);
  await order();
  await payOnPage(application.gateway, '4000000000000003');
  await advanceClock(35_000);
  await says(/^We’re checking your payment/);
  await openRxCheckout('second', [first, second], partOf);
  application.gateway.simulatedFailures.push({
    path: '/items',
    mode: 'late',
    status: 200,
    times: 1,
    ms: 500,
  });
  await order();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('EPharmacyCheckout'));
  expect(application.gateway.state.carts[partOf]!.lines).toEqual({ [second]: 1 });
});

const restart = async () => {
  application.setOnline(false);
  await screen.unmount();
  await advanceClock(1000);
  application.setOnline(true);
  await renderScreens([tabsWithHomeScreens(orderPlacedScreens), ...shopCheckoutScreens]);
};
test.each<[string, () => Promise<unknown>, stock: number]>([
  ['goes back to the cart', () => act(() => navigationRef.goBack()), 1],
  ['closes the app', restart, 2],
])(
  'a buyer who leaves the payment page of a prescription and %s can use its products and points for the next order',
  async (_, leave, stock) => {
    const { state } = application.gateway;
    state.productChanges[amlodipine] = { stock, price: 150 };
    const { cart_id: partOf } = await addToCart(amlodipine);
    const orderPart = async (id: string) => {
      await openRxCheckout(id, [amlodipine], partOf);
      await press(/^Pay with points/, 'switch');
      await order();
      await openedPage();
    };
    await orderPart('first');
    await press('Close the payment page');
    clearPage();
    await advanceClock(1000);
    await leave();
    await advanceClock(1000);
    await orderPart('second');
    await payOnPage(application.gateway);
    await says('Thank you for your order');
    expect(state.cancelledOrders).toEqual([placed()[0]!.id]);
    expect(placed()[1]).toMatchObject({ cartId: 'second', points: 125 });
  },
);
