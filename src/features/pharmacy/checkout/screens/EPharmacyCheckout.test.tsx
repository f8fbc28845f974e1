import { act, screen, waitFor, within } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { cash } from '../../../../../gateway/pharmacy/cartLines';
import { signIn, startApplication } from '../../../../../testing/application';
import { homeWith } from '../../../../../testing/booking';
import { advanceClock } from '../../../../../testing/clock';
import {
  clearPage,
  fillIn,
  forgetPayments,
  loseResponses,
  openedPage,
  payOnPage,
} from '../../../../../testing/paymentPage';
import { press, type, hasFocusedError } from '../../../../../testing/person';
import { orderOf } from '../../../../../testing/pharmacyOrder';
import { drawScreens } from '../../../../../testing/screens';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { setUserZone } from '@/base/helpers/zones';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/received';
import { agreeToApplePay, initiateApplePay } from '@/platform/payments/applePay';
import { settings } from '@/platform/settings';
import { sendRequest } from '@/server/network/wrapper';
import { keepPrescription } from '../../data/cart';
import { createOrder } from '../../data/checkout';
import { cancelOrder } from '../../data/orders';
import { quantityInCart } from '../../data/localCart';
import { prescribedPacks } from '../../logic/prescribedPacks';
import { addToCartAPI, addToCart, getCartInfoAPI, updateProductQuantityAPI } from '../../shared/cart';
import { orderScreens } from '../../orders/routes';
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
  await drawScreens([homeWith(orderPlacedScreens), ...shopCheckoutScreens, ...orderScreens]);
  await signIn('501000007');
  const [home] = application.gateway.state.addresses[KHALID]!;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(home!));
  application.gateway.state.wareChanges[magnesium] = { price: 100 };
});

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
  const real = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    path.test(String(address)) ? Response.json(answer, { status }) : real(address, init);
  return () => void (globalThis.fetch = real);
}
const PAYMENTS = /epharmacy\/confirmation/;
const refusal = { statusCode: '10002', data: 'Ordered on another phone.' };
/** Opens the page that completes a payment from Apple's sheet. It needs no input. */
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
/** Orders the cart by card, and leaves its payment with a bank that takes its time. Returns the payment page's address. */
async function leaveAtBank() {
  await orderByCard();
  const { address } = await openedPage();
  await payOnPage(application.gateway, '4000000000000003');
  await advanceClock(35_000);
  await says(/^We’re checking your payment/);
  return address;
}
/** What reports hear of a payment, in order. */
const told = () =>
  recordedEvents('appAnalytics')
    .map(({ given }) => given)
    .filter(([event]) => /payment/.test(String(event)));

test('an order is paid with a coupon, points and cash, and has instructions for the driver', async () => {
  await addToCart(magnesium, 2);
  await open();
  await press(/^Saved card/, 'radio');
  await type('Code', 'save10');
  application.gateway.troubles.push({ path: '/coupon', mode: 'late', status: 200, times: 1, ms: 2000 });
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
  // 200 less a tenth, with 10 for cash; points are worth 125.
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

/** The buyer goes to another application, and comes back. */
const lookElsewhere = () =>
  act(async () => {
    for (const state of ['background', 'active'] as const)
      jest.mocked(AppState.addEventListener).mock.calls.forEach(([, told]) => told(state as never));
  });

test('nobody reads that their cart is empty while their order goes through in the bank’s application', async () => {
  await addToCart(magnesium);
  await orderByCard();
  const { address, onVisit } = await openedPage();
  const next = await fillIn(application.gateway, address);
  await lookElsewhere();
  await advanceClock(2000);
  expect(screen.queryByText('Your cart is empty')).toBeNull();
  await act(() => onVisit(next));
  await says('Thank you for your order');
});

test('a coupon that has gone because a price has fallen is missed on the checkout, too', async () => {
  await addToCart(magnesium);
  await open();
  await type('Code', 'PELLIO10');
  await press('Apply');
  await says('You save AED 10');
  application.gateway.state.wareChanges[magnesium] = { price: 90 };
  await lookElsewhere();
  const loss = await says('PELLIO10 doesn’t count now. Your cart has to come to AED 100 at least.');
  expect(loss).toBeOnTheScreen();
});

test.each([
  ['can be read by then', 0, 1],
  ['can’t be read', 99, 0],
])('an order is placed with one press only if its address %s', async (_, times, count) => {
  const trouble = { path: 'v1/addresses', mode: 'fail' as const, status: 503, times: 99, ms: 0 };
  application.gateway.troubles.push(trouble);
  await addToCart(magnesium);
  await open();
  await says('We couldn’t load your addresses.');
  await press(/^Cash on delivery/, 'radio');
  trouble.times = times;
  await order();
  await advanceClock(2000);
  expect(placed()).toHaveLength(count);
});

test('while it is asked whether somebody delivers there, nothing can be changed or left', async () => {
  await addToCart(magnesium);
  application.gateway.troubles.push({ path: 'zones/lookup', mode: 'late', status: 0, times: 9, ms: 3000 });
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  expect(screen.getByText('We’re placing your order.')).toBeOnTheScreen();
  await act(() => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
  await advanceClock(5000);
  expect(placed()).toHaveLength(1);
});

test('what one delivery costs less than two is said before they are joined', async () => {
  const powder = '71111';
  application.gateway.state.wareChanges = { [powder]: { price: 28 }, [magnesium]: { price: 34 } };
  setUserZone({ data: ['DXB'] });
  await addToCartAPI([powder, magnesium].map(sku => ({ sku, quantity: 1 })));
  await open();
  await press(/^Get everything together.*You save AED 18 on delivery/, 'checkbox');
  await advanceClock(1000);
  setUserZone({ data: [] });
  expect(screen.getAllByText('AED 62').length).toBeGreaterThan(0);
});

test('after an order all its deliveries stand open, with what they cost', async () => {
  const powder = '71111';
  application.gateway.state.wareChanges = { [powder]: { price: 28 }, [magnesium]: { price: 34 } };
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

test('a free pack is told from those of its kind that are paid', async () => {
  await addToCart('SPLIT', 2);
  await open();
  await says('×2');
  expect(screen.getAllByText('Free')).toHaveLength(1);
});

test('when points pay for everything there is no cash to collect, and no fee for it', async () => {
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

test('products are cancelled on the confirmation, and less is due on delivery', async () => {
  await addToCartAPI([magnesium, iron].map(sku => ({ sku, quantity: 1 })));
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  await press(/^Cancel products/);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Cancellation');
  const due = () => screen.getByText('To pay on delivery').parent!;
  const orderId = placed()[0]!.id;
  const items = [{ sku: magnesium, quantity: 1 }];
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items } });
  await act(() => navigationRef.goBack());
  await advanceClock(1000);
  const left = placed()[0]!.total - 100;
  expect(within(due()).getByText(new RegExp(`${left}`))).toBeOnTheScreen();
});

test('an order that was called off isn’t to be followed any more, and one reads what came back', async () => {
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
  ['another', undefined],
  ['none', { status: 200, body: refusal }],
])('an order whose answer was lost is found, where there is %s in place of its cart', async (_, answer) => {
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
});

/** Orders, and neither hears that the order has arrived nor finds it. */
async function orderUnheard() {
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

test('a first try that has arrived unheard is all that is ordered, and leaves the cart that was filled anew', async () => {
  await orderUnheard();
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

test('a first try that was called off since isn’t taken for the new order', async () => {
  await orderUnheard();
  await sendRequest(cancelOrder, { params: { orderId: placed()[0]!.id, reason: 'I changed my mind' } });
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  await says('Thank you for your order');
  expect(placed()).toHaveLength(2);
});

test('an order that never got there isn’t taken for an older one', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  // Its cart has been emptied on another phone.
  for (const cart of Object.values(application.gateway.state.carts)) cart.lines = {};
  application.gateway.troubles.push({ path: '/order', mode: 'fail', status: 503, times: 1, ms: 0 });
  await order();
  await advanceClock(2000);
  expect(screen.queryByText('Thank you for your order')).toBeNull();
  expect(placed()).toEqual([]);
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
  'after the bank’s consent page was closed, %s is a new order, and the first one is gone',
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
    const [former] = placed();
    expect(application.gateway.state.cancelledOrders).toEqual([former!.id]);
    expect(application.gateway.state.books.charges).toHaveLength(1);
    expect(quantityInCart(magnesium)(store.getState())).toBe(0);
  },
);

test('while the bank looks at the payment for one thing, another is ordered without it', async () => {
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

  // The bank refuses the first one: the page says which, and that is in the cart again.
  await fillIn(application.gateway, address, '4000000000000002');
  await advanceClock(130_000);
  await says('The payment didn’t go through');
  await says(`Order ${placed()[0]!.id}`);
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(1));
});

test('while the bank looks at the payment for two packs, a third is ordered alone', async () => {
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

  // The bank refuses the first two: both are in the cart again, beside whatever is there by now.
  await addToCart(magnesium);
  await fillIn(application.gateway, address, '4000000000000002');
  await advanceClock(130_000);
  await waitFor(() => expect(quantityInCart(magnesium)(store.getState())).toBe(3), { timeout: 5000 });
});

test('whoever pays in cash after a look at the card’s page keeps their note while nobody answers', async () => {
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

test('what is paid is ordered, also before the shop has said so: the same is ordered once more', async () => {
  const buyOne = async () => {
    await addToCart(magnesium);
    await orderByCard();
    await openedPage();
  };
  await buyOne();
  const real = globalThis.fetch;
  let asked = 0;
  globalThis.fetch = (address, init) => {
    const isLost = String(address).includes('epharmacy/confirmation') && (asked += 1) > 1;
    return isLost ? Promise.reject(new TypeError('Network request failed')) : real(address, init);
  };
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  await press('Continue shopping');
  globalThis.fetch = real;
  await buyOne();
  await payOnPage(application.gateway);
  await says('Thank you for your order');
  expect(placed()).toHaveLength(2);
  expect(application.gateway.state.books.charges).toHaveLength(2);
});

test('the bank’s question is left, and points pay instead: nobody is led back to the former page', async () => {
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

test('the bank looks at a payment that another phone has begun: this one says so, and how it ends', async () => {
  await addToCart(magnesium);
  await orderByCard();
  const { address } = await openedPage();
  await fillIn(application.gateway, address, '4000000000000003');
  await screen.unmount();
  forgetPayments();
  clearPage();
  await drawScreens([homeWith(orderPlacedScreens), ...shopCheckoutScreens]);
  await orderByCard();
  await says(/^We’re checking your payment/);
  await fillIn(application.gateway, address);
  await advanceClock(10_000);
  await says('Thank you for your order');
  expect(application.gateway.state.books.charges).toHaveLength(1);
});

test('cash in place of a refused card is ordered once, also when its answer was lost', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await payOnPage(application.gateway, '4000000000000002');
  await says(/^Pay AED 110 on delivery/);
  await advanceClock(1000);
  loseResponses('POST', '/order');
  await press(/^Pay AED 110 on delivery/);
  await says('You can follow it here.');
  expect(placed()).toMatchObject([{ paymentMode: 'COD' }]);
});

test('after a refused card the same order is paid at the door, once', async () => {
  forgetRecordedEvents();
  await addToCart(magnesium);
  await orderByCard();
  await payOnPage(application.gateway, '4000000000000002');
  await press(/^Pay AED 110 on delivery/);
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ paymentMode: 'COD', total: 110 }]);
  expect(application.gateway.state.books.charges).toEqual([]);
  const [card, cash] = ['pay via credit/debit card', 'cash on delivery'];
  expect(told()).toMatchObject([
    ['add_payment_info_initiated', { payment_type: card, screen_name: 'pharmacy checkout' }],
    ['payment_cancelled_failed', { error: 'Your payment didn’t go through.' }],
    ['add_payment_info_initiated', { payment_type: cash }],
    ['add_payment_info_status', { payment_type: cash, payment_status: 'SUCCESSFUL', payment_amount: 110 }],
  ]);
});

test('what was ordered for cash in another window meanwhile isn’t said to be paid', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  await sendRequest(createOrder, { params: orderOf(await getCartInfoAPI(), { method: 'COD' }) });
  await payOnPage(application.gateway);
  await says('You can follow it here.');
  expect(placed()).toMatchObject([{ paymentMode: 'COD', total: 110 }]);
});

test('a refused card stays on the checkout as long as the shop doesn’t rule out cash', async () => {
  await addToCart(magnesium);
  const most = jest.replaceProperty(cash, 'most', 1);
  await orderByCard();
  await openedPage();
  most.restore();
  await payOnPage(application.gateway, '4000000000000002');
  await waitFor(() =>
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBe('Your payment didn’t go through.'),
  );
  expect(navigationRef.getCurrentRoute()?.name).toBe('EPharmacyCheckout');
  expect(screen.queryByText(/^Pay .* on delivery/)).toBeNull();
});

test('where nobody takes cash for it, a refused card leads to another try', async () => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  const most = jest.replaceProperty(cash, 'most', 1);
  // Nobody says why it was refused.
  const real = globalThis.fetch;
  globalThis.fetch = async (...asked) => {
    const answer = await real(...asked);
    return new Response((await answer.text()).replace(/"errorMessage":"[^"]+"/, '"errorMessage":""'), answer);
  };
  await payOnPage(application.gateway, '4000000000000002');
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('AEOrderFailed'));
  globalThis.fetch = real;
  most.restore();
  await waitFor(() =>
    expect(told().at(-1)).toMatchObject([
      'add_payment_info_status',
      { payment_status: 'FAILURE', payment_amount: 100, screen_name: 'order failed' },
    ]),
  );
});

test('with Apple’s sheet before the order the payment ends on a page, and without its token nothing is ordered', async () => {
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

test('what was paid in Apple’s sheet is completed by a page of the shop', async () => {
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
  'the page of a new order opens, though the shop would say that its payment %s',
  async (_, answer, status) => {
    await addToCart(magnesium);
    await open();
    await press(/^Credit or debit card/, 'radio');
    const stop = answerAbout(PAYMENTS, answer, status);
    // The order has no record yet either.
    const unknown = { path: 'order-service/v1/orders/', mode: 'fail', status: 404, times: 1, ms: 0 } as const;
    application.gateway.troubles.push(unknown);
    await order();
    await openedPage();
    stop();
    await payOnPage(application.gateway);
    await says('Thank you for your order');
    expect(application.gateway.state.books.charges).toHaveLength(1);
  },
);

test('a card that is charged with the order itself needs no page, and nothing more is asked', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Credit or debit card/, 'radio');
  answerAbout(PAYMENTS, {}, 404);
  answerAbout(/\/order$/, { status: 200, body: { order_id: '700100', order_status: 'SUCCESS' } });
  await order();
  await says('Thank you for your order');
  await expect(openedPage()).rejects.toThrow(/toBeDefined/);
});

test.each([
  ['500', /Please don’t pay again/],
  ['404', /find this payment/],
])('an answer with the code %s doesn’t mean that the order is paid', async (statusCode, words) => {
  await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  answerAbout(PAYMENTS, { statusCode, body: { transactionStatus: 'SUCCESS', niStatus: 'CAPTURED' } });
  await payOnPage(application.gateway, '4000000000000003');
  await advanceClock(35_000);
  const { message = '' } = store.getState().app.CommonUIReducer.dialogData;
  expect([message, screen.queryByText(words) ? 'on the page' : '']).toContainEqual(
    expect.stringMatching(statusCode === '500' ? /^on the page$/ : words),
  );
  expect(screen.queryByText('Thank you for your order')).toBeNull();
});

test('after a cancelled payment the cart is ordered and changed by its new id', async () => {
  const { cart_id: former } = await addToCart(magnesium);
  await orderByCard();
  await openedPage();
  const { carts } = application.gateway.state;
  carts.next = { ...carts[former]!, id: 'next' };
  delete carts[former];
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

test('what sells out on the way to the checkout is named, and the rest is ordered without it', async () => {
  await addToCartAPI([magnesium, iron].map(sku => ({ sku, quantity: 1 })));
  application.gateway.state.wareChanges[iron] = { stock: 0 };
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

test('what runs short at the checkout is ordered as far as there is any', async () => {
  await addToCart(magnesium, 3);
  await open();
  await press(/^Cash on delivery/, 'radio');
  application.gateway.state.wareChanges[magnesium] = { price: 100, stock: 2 };
  await order();
  await says('We don’t have as many as you want');
  await press('Close');
  await order();
  await press('Take these and continue');
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ lines: { [magnesium]: 2 } }]);
});

test('after a change of address nothing can be ordered until its deliveries are known', async () => {
  await addToCart(magnesium);
  await open();
  await screen.findByRole('button', { name: 'Place order' });
  const late = { mode: 'late', status: 200, times: 1 } as const;
  application.gateway.troubles.push({ ...late, path: 'zone-service', ms: 3000 });
  // An answer to a request from before the change must not replace the new cart.
  application.gateway.troubles.push({ ...late, path: '/coupon', ms: 1000 });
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

test('while somebody only looks at what comes to another place, nothing is ordered to their own address', async () => {
  await addToCart(magnesium);
  const elsewhere = { latLong: '25.0772,55.1597', cityName: 'Dubai' };
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(elsewhere));
  await open();
  await press(/^Cash on delivery/, 'radio');
  await order();
  // The button leads to the addresses, which may lie far above it.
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
  async (_, _way, lost, way, paymentMode, total, charged) => {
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
    await press(way, 'radio');
    const real = globalThis.fetch;
    let answers = 0;
    globalThis.fetch = async (address, init) => {
      const answer = await real(address, init);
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

test('an order goes to the new address of somebody who has left its payment page', async () => {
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
])('what comes together of %j is all but the medicine on prescription', async (skus, offer, promise) => {
  const cart = await addToCartAPI(skus.map(sku => ({ sku, quantity: 1 })));
  answerAbout(/page=CHECKOUT/, { status: 200, body: { ...cart, merge_shipment_available: true } });
  await open();
  await says(offer);
  expect(await says(promise)).toBeOnTheScreen();
});

test('nothing is ordered before its total is known', async () => {
  const cart = await addToCart(magnesium);
  answerAbout(/page=CHECKOUT/, { status: 200, body: { ...cart, total: null } });
  await open();
  await says('We couldn’t load this');
  expect(screen.getByRole('button', { name: 'Place order' })).toBeDisabled();
  expect(screen.queryByText(/AED (0|NaN)/)).toBeNull();
});

const toast = () => store.getState().app.CommonUIReducer.dialogData.message;

test('where cash is no longer taken, nobody pays by card unless they choose it', async () => {
  await addToCart(magnesium);
  application.gateway.state.wareChanges[magnesium] = { price: 1600 };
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

async function comeBack() {
  await act(() => navigationRef.navigate('AEOrderFailed'));
  await act(() => navigationRef.goBack());
}
test('the way to pay that was chosen outlasts an answer without any', async () => {
  const cart = await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  const stop = answerAbout(/page=CHECKOUT/, { status: 200, body: { ...cart, payment_options: null } });
  await comeBack();
  await waitFor(() => expect(screen.queryByRole('radio', { name: /^Cash/ })).toBeNull());
  stop();
  await comeBack();
  await order();
  await says('Thank you for your order');
  expect(placed()).toMatchObject([{ paymentMode: 'COD' }]);
});

test.each([
  ['at the press', order],
  ['when one comes back', comeBack],
])('what comes a day later by now is said %s, and only the next press orders', async (_, look) => {
  setUserZone({ data: ['DXB'] });
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  await says('Arrives today');
  const noon = Date.now();
  // Riders have gone home.
  jest.setSystemTime(Date.UTC(2026, 0, 15, 16, 10));
  await look();
  await waitFor(() => expect(toast()).toMatch(/^Some of your order now comes on a later day/));
  expect(placed()).toEqual([]);
  await says('Arrives tomorrow');
  await order();
  await says('Thank you for your order');
  setUserZone({ data: [] });
  jest.setSystemTime(noon);
});

test('a cart that its server refuses says why, and leads back', async () => {
  await addToCart(magnesium);
  const stop = answerAbout(/page=CHECKOUT/, { status: 200, body: refusal });
  await open();
  await says('Ordered on another phone.');
  stop();
  await press('OK');
  expect(navigationRef.getCurrentRoute()?.name).not.toBe('EPharmacyCheckout');
});

test('an order that the shop refuses in a successful answer says why', async () => {
  await addToCart(magnesium);
  await open();
  await press(/^Cash on delivery/, 'radio');
  const stop = answerAbout(/\/order(\?|$)/, { status: 200, body: refusal });
  await order();
  await waitFor(() => expect(toast()).toBe('Ordered on another phone.'));
  stop();
  expect(placed()).toEqual([]);
});

test('a cart that can’t be ordered at all leads back to where one can change it', async () => {
  await addToCart(iron);
  application.gateway.state.wareChanges[iron] = { stock: 0 };
  await open();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('EPharmacyCheckout'));
});

test('a medicine isn’t ordered without its prescription, and then by itself', async () => {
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
});

const [good, refused] = ['4000000000000001', '4000000000000002'];
test.each([
  ['stays there when a bank lets it pass', good, 'Thank you for your order', null, null],
  ['comes back when a bank refuses it', refused, 'The payment didn’t go through', null, amlodipine],
  ['isn’t mistaken for that of the next one', good, 'Thank you for your order', '14211', '14211'],
  ['doesn’t replace that of the next one', refused, 'The payment didn’t go through', '14211', '14211'],
])('the prescription of an order leaves the cart with it, and %s', async (_, card, said, next, left) => {
  const { state } = application.gateway;
  const prescription = () => store.getState().epharmacyReducer.cartReducer.pomErxId;
  const page = { fileId: '1', name: 'page.jpg', contentType: 'image/jpeg', content: '' };
  state.paperPrescriptions['erx-1'] = { accountId: '', isSent: false, files: [page as never] };
  const attach = (erxId: string, sku: string) =>
    keepPrescription({ erxId, pages: [{ fileId: erxId }], skus: { [erxId]: [sku] } });
  await addToCart(amlodipine);
  attach('erx-1', amlodipine);
  const address = await leaveAtBank();
  // The next medicine is asked for one of its own.
  expect(prescription()).toBeNull();
  await addToCart('14211');
  if (next) attach('erx-2', next);
  await fillIn(application.gateway, address, card);
  await advanceClock(10_000);
  await says(said);
  // What has come back without its own is asked for it.
  await waitFor(() => expect(Object.keys(prescribedPacks(store.getState()))).toEqual(left ? [left] : []));
});

/** Each checkout of a prescription has a cart of its own. */
async function openPart(id: string, skus: string[], partOf: string) {
  const { carts } = application.gateway.state;
  const lines = Object.fromEntries(skus.map(sku => [sku, 1]));
  carts[id] = { id, owner: carts[partOf]!.owner, lines, partOf, prescribed: skus };
  await open({ cartId: id, cartType: 'RX' });
  await press(/^Credit or debit card/, 'radio');
}

test('while the bank looks at the payment for one medicine, the next checkout is without it', async () => {
  const [first, second] = [amlodipine, '14211'];
  const { cart_id: partOf } = await addToCartAPI([first, second].map(sku => ({ sku, quantity: 1 })));
  await openPart('first', [first], partOf);
  await order();
  await payOnPage(application.gateway, '4000000000000003');
  await advanceClock(35_000);
  await says(/^We’re checking your payment/);
  await openPart('second', [first, second], partOf);
  application.gateway.troubles.push({ path: '/items', mode: 'late', status: 200, times: 1, ms: 500 });
  await order();
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).not.toBe('EPharmacyCheckout'));
  expect(application.gateway.state.carts[partOf]!.lines).toEqual({ [second]: 1 });
});

const restart = async () => {
  application.setOnline(false);
  await screen.unmount();
  await advanceClock(1000);
  application.setOnline(true);
  await drawScreens([homeWith(orderPlacedScreens), ...shopCheckoutScreens]);
};
test.each<[string, () => Promise<unknown>, stock: number]>([
  ['goes back to the cart', () => act(() => navigationRef.goBack()), 1],
  ['closes the application', restart, 2],
])(
  'who leaves the payment page of a prescription and %s has its products and points for the next order',
  async (_, leave, stock) => {
    const { state } = application.gateway;
    state.wareChanges[amlodipine] = { stock, price: 150 };
    const { cart_id: partOf } = await addToCart(amlodipine);
    const orderPart = async (id: string) => {
      await openPart(id, [amlodipine], partOf);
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
