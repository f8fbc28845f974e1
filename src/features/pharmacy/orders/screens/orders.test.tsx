import { act, screen, within } from '@testing-library/react-native';
import { setUserZone } from '@/base/helpers/zones';
import type { ScreenEntry } from '@/base/navigation/createStack';
import { navigationRef } from '@/base/navigation/ref';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { savePayment } from '@/features/payment/data/openPayments';
import type { PaymentState } from '@/features/payment/shared/purchaseAdapter';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { sendRequest } from '@/server/network/sendRequest';
import { ensureGuestToken } from '@/server/session/guestToken';
import { getTitle } from '../../../../../gateway/pharmacy/records';
import { getProductBySku } from '../../../../../gateway/seed/pharmacy/catalogue';
import { orderLines } from '../../../../../gateway/seed/pharmacy/orderLines';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { buildOrder } from '../../../../../testing/pharmacyOrder';
import { renderScreens } from '../../../../../testing/renderScreens';
import { hasFocusedError, press } from '../../../../../testing/userActions';
import { createOrder } from '../../data/checkout';
import { quantityInCart } from '../../data/localCart';
import { ORDER_KIND } from '../../data/order';
import { addToCart } from '../../shared/cart';
import { useReorderProcess } from '../logic/useReorderProcess';
import { orderScreens } from '../routes';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('@/platform/outgoingFiles', () => ({ outgoingFiles: { save: jest.fn(async () => 'asked') } }));

const KHALID = '501000007';
const Empty = () => null;

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  application = await startApplication();
  await ensureGuestToken();
});

const expectText = (text: string | RegExp) => expect(screen.getAllByText(text).length).toBeGreaterThan(0);
const route = () => navigationRef.getCurrentRoute();

async function open(name: string, params?: object, phone = KHALID) {
  const otherScreens = ['TabBar', 'ProductDetails', 'PrescriptionDetails'].map(
    route => ({ name: route, component: Empty }) as ScreenEntry,
  );
  await renderScreens([...otherScreens, ...orderScreens]);
  await signIn(phone);
  navigationRef.reset({ index: 1, routes: [{ name: 'TabBar' }, { name, params }] });
  await advanceClock(1000);
}

/** The service reports these errors in a response with a successful HTTP status. */
function refusePosts(path: RegExp, message: string) {
  const { fetch } = globalThis;
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address, init) =>
      init?.method === 'POST' && path.test(String(address))
        ? Response.json({ status: 409, message })
        : fetch(address, init),
    );
}

test('a guest who signs in sees their orders', async () => {
  const otherScreens = ['TabBar', 'LoginSSO'].map(name => ({ name, component: Empty }) as ScreenEntry);
  await renderScreens([...otherScreens, ...orderScreens]);
  await act(() => navigationRef.navigate('MyOrders'));
  await advanceClock(1000);
  expectText('Log in to see what you’ve ordered.');
  expect(application.sent.filter(line => line.includes('order-service'))).toEqual([]);
  await signIn(KHALID);
  await act(() => navigationRef.navigate('MyOrders'));
  await advanceClock(1000);
  expectText(/^Order 700102/);
});

test('a buyer who opens an order from the list and cancels some products sees them cancelled', async () => {
  await open('MyOrders');
  await press(/^Order 700102, Packed/);
  expectText('Cancel products');
  await press('Cancel products');
  await press('Cancel products');
  expectText('Please choose a product');
  expectText('Please choose a reason');
  expect(route()?.name).toBe('Cancellation');
  expect(hasFocusedError()).toBe(true);
  await press('All products', 'checkbox');
  await press('Choose a reason');
  await press('I changed my mind', 'radio');
  await press('Done');
  await press(/^Cancel 1 product/);
  expectText('It’s cancelled');
  await press('My orders');
  expect(route()?.name).toBe('MyOrders');
  expect(screen.getByRole('button', { name: /^Order 700102, Cancelled/ })).toBeOnTheScreen();
});

test('an order with missing products is marked in the list, and its page names the products', async () => {
  await open('MyOrders', undefined, '501000030');
  loseResponses('GET', 'items/cancelled');
  await press(/^Order 700301, Products missing/);
  expectText('We couldn’t load which products are missing.');
  await press('Try again');
  // The missing product is shown twice: among the missing ones and in its package. The other one is only in its
  // package.
  const counts = ['71111', '22311'].map(
    sku => screen.getAllByText(preventLineBreaks(getTitle(getProductBySku(sku)!).en)).length,
  );
  expect(counts).toEqual([2, 1]);
  expect(route()?.name).toBe('MyOrderDetails');
  expect(screen.getByRole('button', { name: /^Standard delivery.*Products missing/ })).toBeOnTheScreen();
});

test('the list shows orders without a state, with one that the app doesn’t know, or with one that means something else', async () => {
  const payments = [{ method: 'INSURANCE', amount: 60 }];
  const orders = [
    { order_id: '1' },
    { order_id: '2', order_status: 'ON_HOLD' },
    { order_id: '3', order_status: 'Pending', payments },
  ];
  changeResponses(/order-service\/v1\/orders(\?|$)/, () => ({ body: { orders } }));
  await open('MyOrders');
  const labels = screen
    .getAllByRole('button', { name: /^Order/ })
    .map(({ props }) => props.accessibilityLabel);
  expect(labels).toEqual(['Order 1', 'Order 2, On hold', 'Order 3, Order received']);
  // The insurance has paid everything.
  expect(screen.queryByRole('button', { name: /^Pay now/ })).toBeNull();
});

test('the pharmacy’s own text for a state is shown completely, and the app’s text instead of an empty one', async () => {
  const text = 'We can’t read your prescription. Please send another photo';
  const payments = [{ method: 'INSURANCE', amount: 60 }];
  const package_details = [
    { name: 'Today', package_status: 'Pending', package_status_title: text },
    { name: 'Later', package_status: 'ON_HOLD', package_status_title: '', track_id: 'T1' },
  ];
  answerOrder({ order_id: '1', order_status: 'Pending', rxOrder: true, payments, package_details });
  await open('MyOrderDetails', { order_id: '1' });
  expect(screen.getByText(text)).toHaveProp('numberOfLines', 0);
  expectText('Our pharmacists are reading your prescription.');
  await press(/^Today/);
  await press(/^Later, On hold/);
  expect(screen.queryByText('Our pharmacists are reading your prescription.')).toBeNull();
  await press(/^Track now/);
  expect(screen.getAllByText('On hold')).toHaveLength(2);
});

const sentence = 'Your insurance has refused. Payment on delivery: AED 40';
test.each([
  ['COD', sentence, sentence],
  ['COD', 'Payment pending', 'Order received'],
  ['COD', 'Pending', 'Order received'],
  ['COD', 'AWAITING_PAYMENT', 'Order received'],
  ['INSURANCE', 'بانتظار الدفع', 'Order received'],
  ['COD', 'في إنتظار الدفع', 'Order received'],
  ['CARD', 'Payment pending', 'Payment pending'],
])('a pending order paid by "%s" that the pharmacy calls "%s" shows: %s', async (method, title, text) => {
  const payments = [{ method, amount: 40 }];
  answerOrder({ order_id: '1', order_status: 'Pending', order_status_title: title, payments });
  await open('MyOrderDetails', { order_id: '1' });
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('a list without payments asks for no money that is paid on delivery, and waits at most five seconds', async () => {
  const payments = [{ method: 'COD', amount: 40 }];
  const orders = ['1', '2', '3'].map(order_id => ({ order_id, order_status: 'Pending', names: ['Zinc'] }));
  const { fetch } = globalThis;
  const requests: string[] = [];
  globalThis.fetch = async (address, init) => {
    const id = /orders\/(\d)\?/.exec(String(address))?.[1];
    if (!id) return fetch(address, init);
    requests.push(id);
    if (id === '2') return Response.json({ status: 404, message: 'Not found' });
    if (id === '3') return new Promise(() => {});
    return Response.json({ body: { orders: { order_id: id, order_status: 'Pending', payments } } });
  };
  changeResponses(/order-service\/v1\/orders(\?|$)/, () => ({
    body: { orders: [...orders, { order_id: '4', order_status: 'New' }] },
  }));
  await open('MyOrders');
  await advanceClock(5100);
  expect(requests).toEqual(['1', '2', '3']);
  expect(screen.getByRole('button', { name: 'Order 1, Order received, Zinc' })).toBeOnTheScreen();
  expect(screen.getByText('AED 40')).toBeOnTheScreen();
  expect(screen.getAllByRole('button', { name: /^Pay now/ })).toHaveLength(2);
});

test('an order for a prescription shows its state before it has packages', async () => {
  changeResponses<{ body: { orders: object } }>('/orders/700102', ({ body }) => ({
    body: { orders: { ...body.orders, rxOrder: true, package_details: null } },
  }));
  await open('MyOrderDetails', { order_id: '700102' });
  expect(screen.getByText('Packed')).toBeOnTheScreen();
});

test('a buyer who cancels a whole order has to select a reason, and the order is cancelled once', async () => {
  await open('MyOrderDetails', { order_id: '700102' });
  await press('Cancel order');
  await press('Cancel order');
  expectText('Please choose a reason');
  expect(hasFocusedError()).toBe(true);
  await press('Choose a reason');
  await press('The address is wrong', 'radio');
  await press('Done');
  await press('Cancel order');
  expectText('It’s cancelled');
  expect(application.sent.filter(line => /POST .*cancel/i.test(line))).toHaveLength(1);
  navigationRef.goBack();
  await advanceClock(1000);
  expect(screen.queryByRole('button', { name: 'Cancel order' })).toBeNull();
});

test.each([
  ['700102', 'Cancel order', 'The address is wrong', /cancellations/, 'Cancel order: It has just left.'],
  ['700100', 'Return products', 'The item is damaged', /returns$/, 'It has just left.'],
])(
  'order %s doesn’t change if the shop refuses in a successful response, and the buyer sees the reason: %s',
  async (id, button, reason, path, message) => {
    await open('MyOrderDetails', { order_id: id });
    await press(button);
    if (button !== 'Cancel order') await press('All products', 'checkbox');
    await press('Choose a reason');
    await press(reason, 'radio');
    await press('Done');
    refusePosts(path, 'It has just left.');
    const page = route()?.name;
    await press(/^(Cancel order|Return 1 product)/);
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBe(message);
    expect(route()?.name).toBe(page);
  },
);

test.each([
  ['Cancel order', '700102', /cancel.*reasons?/i, 'The address is wrong'],
  ['Return products', '700100', /configuration/, 'The item is damaged'],
])(
  '%s: if the reasons can’t be loaded, the buyer learns why, and can try again',
  async (button, id, path, reason) => {
    await open('MyOrderDetails', { order_id: id });
    const { fetch } = globalThis;
    const failing = jest
      .spyOn(globalThis, 'fetch')
      .mockImplementation(async (address, init) =>
        path.test(String(address)) ? Response.json({}, { status: 503 }) : fetch(address, init),
      );
    await press(button);
    if (button !== 'Cancel order') await press('All products', 'checkbox');
    await press('Choose a reason');
    expectText('Our service isn’t answering. Please try again in a moment.');
    failing.mockRestore();
    await press('Try again');
    await press(reason, 'radio');
    await press('Done');
    expect(screen.getByRole('button', { name: `Choose a reason, ${reason}` })).toBeOnTheScreen();
  },
);

test("a buyer who leaves the page while an order is being cancelled isn't taken to another page", async () => {
  await open('MyOrderDetails', { order_id: '700102' });
  await press('Cancel order');
  await press('Choose a reason');
  await press('The address is wrong', 'radio');
  await press('Done');
  application.gateway.simulatedFailures.push({
    path: 'cancellations',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 5000,
  });
  await press('Cancel order');
  navigationRef.goBack();
  await advanceClock(6000);
  expect(application.gateway.state.cancelledOrders).toContain('700102');
  expect(route()?.name).toBe('MyOrderDetails');
});

test.each([
  ['Cancel', '700102', 'I changed my mind', 'CancellationConfirmation'],
  ['Return', '700100', 'The item is damaged', 'ReturnOrderConfirmation'],
])(
  '%s: a change of an order whose response was lost is shown as successful',
  async (verb, order_id, reason, next) => {
    await open('MyOrderDetails', { order_id });
    await press(`${verb} products`);
    await press('All products', 'checkbox');
    await press('Choose a reason');
    await press(reason, 'radio');
    await press('Done');
    loseResponses('POST', verb.toLowerCase());
    await press(new RegExp(`^${verb} 1 product`));
    expect(route()?.name).toBe(next);
  },
);

test("a return that the shop no longer accepts isn't confirmed", async () => {
  await open('MyOrderDetails', { order_id: '700100' });
  await press('Return products');
  await press('All products', 'checkbox');
  await press('Choose a reason');
  await press('The item is damaged', 'radio');
  await press('Done');
  application.gateway.state.cancelledOrders.push('700100');
  await press(/^Return 1 product/);
  await advanceClock(1000);
  expect(route()?.name).toBe('ReturnOrder');
});

test('a return of two products is confirmed only if the shop has recorded both', async () => {
  const orderedProducts = jest.replaceProperty(orderLines, '700100', { 33211: 1, 21331: 1 });
  application.gateway.state.returns = [];
  await open('MyOrderDetails', { order_id: '700100' });
  await press('Return products');
  await press('All products', 'checkbox');
  for (const name of [/^Omvita Zinc/, /^Derhana Hand cream/]) {
    const row = within(screen.getByRole('checkbox', { name }).parent!);
    await press('Choose a reason', 'button', row);
    await press('The item is damaged', 'radio');
    await press('Done');
  }
  // Meanwhile, another device returns one of the products.
  application.gateway.state.returns = [
    { id: 'R1', orderId: '700100', sku: '21331', quantity: 1, reason: 'damaged' },
  ];
  await press(/^Return 2 products/);
  await advanceClock(1000);
  orderedProducts.restore();
  expect(route()?.name).toBe('ReturnOrder');
});

describe('a product that arrives in two packages:', () => {
  /** Three units and a free one arrive today, two units tomorrow. */
  async function order() {
    await open('MyOrders');
    setUserZone({ data: ['DXB'] });
    const params = { ...buildOrder(await addToCart('SPLIT', 5), { method: 'COD' }), zones: ['DXB'] };
    const { order_id } = (await sendRequest(createOrder, { params })).body!;
    return order_id;
  }
  afterEach(() => setUserZone({ data: [] }));
  const openOrder = async (order_id: string) => {
    navigationRef.reset({
      index: 1,
      routes: [{ name: 'TabBar' }, { name: 'MyOrderDetails', params: { order_id } }],
    });
    await advanceClock(1000);
  };
  async function selectAll(reason: string) {
    await press('All products', 'checkbox');
    await press('Choose a reason');
    await press(reason, 'radio');
    await press('Done');
  }

  test("a cancellation whose result was unknown at first isn't sent twice", async () => {
    const id = await order();
    await openOrder(id);
    await press(/^Standard delivery/);
    await press(/^Cancel products.*Standard delivery/);
    await selectAll('I changed my mind');
    loseResponses('POST', 'cancellations');
    loseResponses('GET', `orders/${id}`);
    await press(/^Cancel 1 product/);
    await advanceClock(1000);
    expect(route()?.name).toBe('Cancellation');
    await press(/^Cancel 1 product/);
    expect(route()?.name).toBe('CancellationConfirmation');
    expect(application.gateway.state.cancelledLines[id]).toEqual({ SPLIT: 2 });
  });

  test('the remaining units can be returned after an earlier return, as soon as the earlier return has been read', async () => {
    const { state } = application.gateway;
    const id = await order();
    state.orderSteps[id] = 4;
    state.returns = [
      { id: 'R1', orderId: id, sku: 'SPLIT', quantity: 2, reason: 'damaged', kind: 'STANDARD' },
    ];
    loseResponses('GET', 'returns/');
    await openOrder(id);
    expect(screen.queryByRole('button', { name: 'Return products' })).toBeNull();
    expectText('We couldn’t load what you can return.');
    await press('Try again');
    await press('Return products');
    expectText('Quantity: 3');
    await selectAll('The item is damaged');
    // The response is lost. The units that were returned earlier must not count as this return.
    loseResponses('POST', 'returns');
    await press(/^Return 1 product/);
    expect(route()?.name).toBe('ReturnOrderConfirmation');
    expect(state.returns.map(({ quantity }) => quantity)).toEqual([2, 3]);
  });
});

test("a buyer can report a wrong medicine, which can't be returned", async () => {
  const orderedProducts = jest.replaceProperty(orderLines, '700100', { 33211: 1, 11131: 1 });
  application.gateway.state.returns = [];
  await open('MyOrderDetails', { order_id: '700100' });
  orderedProducts.restore();
  await press('Return products');
  expectText('If one of them is wrong or damaged, please tell us.');
  expect(screen.getAllByRole('checkbox')).toHaveLength(2);
  await press('Do you need help?');
  expectText('Call us');
});

test('an order that was paid in dirhams is refunded in dirhams, also in Saudi Arabia', async () => {
  application.gateway.state.returns = [];
  await open('MyOrders');
  await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
  await act(() => navigationRef.navigate('MyOrderDetails', { order_id: '700100' }));
  await advanceClock(1000);
  await press('Return products');
  await press('All products', 'checkbox');
  expectText(/^You’ll get up to AED\s\d/);
  expect(screen.queryByText(/SAR/)).toBeNull();
});

test("reasons that couldn't be loaded are loaded again when the buyer opens their list", async () => {
  loseResponses('GET', 'cancel-reason');
  await open('MyOrderDetails', { order_id: '700102' });
  await press('Cancel order');
  await press('Choose a reason');
  expect(screen.getByRole('radio', { name: 'The address is wrong' })).toBeOnTheScreen();
});

test('a buyer returns a delivered product with a reason, and sees the state of the return', async () => {
  await open('MyOrderDetails', { order_id: '700100' });
  await press('Return products');
  await press('Return products');
  expectText('Please choose a product');
  await press('All products', 'checkbox');
  hasFocusedError();
  await press(/^Return 1 product/);
  expectText('Please choose a reason');
  expect(hasFocusedError()).toBe(true);
  await press('Choose a reason');
  await press('The item is damaged', 'radio');
  await press('Done');
  await press(/^Return 1 product/);
  expectText('We’ll collect it');
  navigationRef.goBack();
  await advanceClock(1000);
  await press('See return status');
  expect(screen.getAllByText('Requested').length).toBeGreaterThan(0);
  expectText(/^You’ll get up to AED\s\d/);
  // The link's label for screen readers contains the quantity and the price.
  await press(/Quantity: 1.*AED/, 'link');
  expect(route()?.name).toBe('ProductDetails');
  // The price at the time of the order isn't passed to the product's page.
  expect(route()?.params).toHaveProperty('item', { sku: '33211' });
  jest.setSystemTime(Date.now() + 21 * 60_000);
  navigationRef.goBack();
  await advanceClock(1000);
  expectText('Refunded');
  expectText(/^Your money is on its way back/);
  navigationRef.goBack();
  await advanceClock(1000);
  expectText(/^Your money is on its way back/);
});

test("a prescription medicine from the cart can be tracked, and its order's page then shows the latest state", async () => {
  const { state } = application.gateway;
  await open('MyOrders');
  const cart = await addToCart('14111');
  state.carts[cart.cart_id]!.prescribed = ['14111'];
  const params = { ...buildOrder(cart, { method: 'COD' }), erx_id: 'ERX1' };
  const { order_id } = (await sendRequest(createOrder, { params })).body!;
  await act(() => navigationRef.navigate('MyOrderDetails', { order_id, isRxOrder: true }));
  await advanceClock(1000);
  expectText('Order received');
  state.orderSteps[order_id] = 2;
  await press(/^Track now/);
  expectText('Where is my order?');
  await press('Close');
  await advanceClock(1000);
  expectText('On its way');
  expect(screen.queryByText('Order received')).toBeNull();
});

test.each([
  ['nobody answers', 503, 'Out for delivery'],
  ['the service refuses it', 403, 'We couldn’t load this'],
])(
  'the tracking page stays visible during a failure, and disappears after a refusal: %s',
  async (_, status, text) => {
    application.gateway.state.orderSteps['700102'] = 3;
    const item = { id: '700102', trackId: 'T700102', count: 1, deliveryMethod: 'Express' };
    await open('OrderTrackingDetails', { item });
    expectText('Out for delivery');
    const trouble = { path: 'tracking', mode: 'fail' as const, status, times: 99, ms: 0 };
    application.gateway.simulatedFailures.push(trouble);
    await advanceClock(31_000);
    expect(screen.getAllByText(text)[0]).toBeOnTheScreen();
  },
);

test('a buyer who repeats an order can replace the products in the cart', async () => {
  await open('MyOrders');
  await addToCart('21331');
  await advanceClock(1000);
  await press(/^Order again.*700100/);
  expectText('Your cart isn’t empty');
  await press('Take only the order');
  expect(quantityInCart('21331')(store.getState())).toBe(0);
  expect(route()).toMatchObject({ name: 'TabBar', params: { screen: 'Cart' } });
});

test('a repeated order without any available product leaves the cart unchanged', async () => {
  for (const sku of ['21121', '71211']) application.gateway.state.productChanges[sku] = { stock: 0 };
  await open('MyOrderDetails', { order_id: '700101' });
  await addToCart('21331');
  await advanceClock(1000);
  await press('Order again');
  await press('Take only the order');
  expectText('Nothing from this order is available at the moment.');
  expect(quantityInCart('21331')(store.getState())).toBe(1);
});

test('a buyer who repeats an order beyond the stock sees which product is limited', async () => {
  application.gateway.state.productChanges['21121'] = { stock: 1 };
  await open('MyOrderDetails', { order_id: '700101' });
  await addToCart('21121');
  await advanceClock(1000);
  await press('Order again');
  await press(/^Keep them/);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/.+: We can send you 1 of these/);
});

test.each([
  ['that is unpaid', 'Pending', true, 0],
  ['that is paid', 'New', true, 1],
  ['of which only a free pack is left', 'New', false, 0],
])('whether single products can be cancelled in an order %s', async (_, order_status, cancellable, times) => {
  const line = { sku_id: '21331', name: 'Zinc', qty: 2, list_price: 10, price: 10, cancellable };
  const package_details = [{ name: 'Today', package_status: order_status, cancellable: true, items: [line] }];
  answerOrder({ order_id: '1', order_status, cancel_order: true, package_details });
  await open('MyOrderDetails', { order_id: '1' });
  expect(screen.queryAllByRole('button', { name: /^Cancel products/ })).toHaveLength(times);
  expect(screen.getByRole('button', { name: 'Cancel order' })).toBeOnTheScreen();
});

const prescriptionPage = { name: 'PrescriptionDetails', params: { encounterId: 'E410002' } };
test.each([
  ['in the care programme', 'MyOrders', 'ERX410002', prescriptionPage],
  ['in the care programme', 'MyOrderDetails', 'ERX410002', prescriptionPage],
  ['in the care programme, before the last consultation,', 'MyOrders', 'ERX410001', prescriptionPage],
  ['at any other visit', 'MyOrders', 'ERX400001', { name: 'TabBar', params: { screen: 'Cart' } }],
])('a prescription written %s is ordered again on the right page: %s', async (_, page, erxId, next) => {
  const row = { price: 10, listPrice: 20, quantity: 1, kind: 'RX' as const };
  application.gateway.state.placedOrders.push({
    id: '710000',
    patientId: '9715010000100',
    owner: '9715010000100',
    cartId: '',
    method: 'Standard',
    placedAt: Date.now() - 30 * 24 * 60 * 60_000,
    country: 'AE',
    address: { en: 'Abu Dhabi', ar: 'أبوظبي' },
    lines: { 21331: 1 },
    bought: [{ ...row, sku: '21331' }],
    charges: [],
    points: 0,
    total: 10,
    prescription: { amount: 20, copay: 10 },
    paymentMode: 'COD',
    erxId,
    instructions: [],
  });
  await open(page, { order_id: '710000', isRxOrder: true }, '501000010');
  await press(/^Order again/);
  expect(route()).toMatchObject(next);
});

test.each(['Pending', 'PENDING_PAYMENT'])(
  'an order that is "%s" is paid from the cart, which still contains its products, and has no invoice',
  async state => {
    changeResponses('order-service', body =>
      JSON.parse(JSON.stringify(body).replaceAll('"order_status":"Pending"', `"order_status":"${state}"`)),
    );
    await open('MyOrders');
    const { body } = await sendRequest(createOrder, { params: buildOrder(await addToCart('21331')) });
    navigationRef.reset({ index: 1, routes: [{ name: 'TabBar' }, { name: 'MyOrders' }] });
    await advanceClock(1000);
    await press(new RegExp(`^Order ${body!.order_id}`));
    expect(screen.queryByRole('button', { name: 'Order again' })).toBeNull();
    expect(screen.queryByRole('button', { name: /^Invoice/ })).toBeNull();
    await press('Pay now');
    expect(route()).toMatchObject({ name: 'TabBar', params: { screen: 'Cart' } });
    expect(quantityInCart('21331')(store.getState())).toBe(1);
  },
);

test.each<[PaymentState, string]>([
  ['left', 'Payment pending'],
  ['atBank', 'Payment being checked'],
  ['paid', 'Order received'],
])(
  'an order whose payment is "%s" on this device has the same state on all pages: %s',
  async (state, stateText) => {
    await open('MyOrders');
    const { body } = await sendRequest(createOrder, { params: buildOrder(await addToCart('21331')) });
    const orderId = body!.order_id;
    const paymentOrder = { reference: 'p1' };
    const times = { since: Date.now(), begunAt: Date.now() };
    savePayment(orderId, {
      kind: ORDER_KIND,
      order: { orderId },
      paymentOrder,
      method: 'CARD',
      state,
      ...times,
    });
    navigationRef.reset({ index: 1, routes: [{ name: 'TabBar' }, { name: 'MyOrders' }] });
    await advanceClock(1000);
    await press(new RegExp(`^Order ${orderId}, ${stateText}`));
    expect(
      screen.getByRole('button', { name: new RegExp(`^Standard delivery.*${stateText}`) }),
    ).toBeOnTheScreen();
  },
);

test.each([
  ['some of it', ['21121'], /Everything else/],
  ['all of it', ['21121', '71211'], 'Nothing from this order is available at the moment.'],
])('a buyer who repeats an order sees the result if %s is sold out', async (_, soldOutSkus, text) => {
  for (const sku of soldOutSkus) application.gateway.state.productChanges[sku] = { stock: 0 };
  await open('MyOrderDetails', { order_id: '700101' });
  await press('Order again');
  expectText(text);
  await press('Continue');
  expect(route()).toMatchObject({ name: 'TabBar', params: { screen: 'Cart' } });
});

test("a buyer who can't repeat an order sees the reason", async () => {
  await open('MyOrderDetails', { order_id: '700101' });
  refusePosts(/reorders/, 'The shop is closed today.');
  await press('Order again');
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBe('The shop is closed today.');
});

test.each([
  ['an order', {}],
  ['an order that was called off bit by bit', { 21121: 1, 71211: 1 }],
])(
  "a buyer whose cart contains all available products of %s isn't told that nothing is available",
  async (_, cancelled) => {
    const { state } = application.gateway;
    state.productChanges['21121'] = { stock: 0 };
    state.cancelledLines['700101'] = cancelled;
    if (Object.keys(cancelled).length) state.cancelledOrders.push('700101');
    await open('MyOrders');
    await addToCart('71211');
    await advanceClock(1000);
    await press(/^Order again.*700101/);
    await press('Take only the order');
    expectText(/Everything else/);
    expect(quantityInCart('71211')(store.getState())).toBe(1);
  },
);

test("cancelled products aren't ordered again with the rest of an order", async () => {
  application.gateway.state.cancelledLines['700101'] = { 71211: 1 };
  await open('MyOrderDetails', { order_id: '700101' });
  await addToCart('21331');
  await advanceClock(1000);
  await press('Order again');
  await press(/^Keep them/);
  expect(['21331', '21121', '71211'].map(sku => quantityInCart(sku)(store.getState()))).toEqual([1, 1, 0]);
});

test('a single product of an order can be added to the cart again', async () => {
  const ReorderSome = () => {
    const { handleReorder } = useReorderProcess();
    const items = [{ sku: '71211', quantity: 2 }];
    return (
      <ThemedSubmitButton title="Some of it" onPress={() => handleReorder({ order_id: '700101' }, items)} />
    );
  };
  await renderScreens([{ name: 'TabBar', component: ReorderSome } as ScreenEntry]);
  await signIn(KHALID);
  await press('Some of it');
  const inCart = (sku: string) => quantityInCart(sku)(store.getState());
  expect([inCart('71211'), inCart('21121')]).toEqual([2, 0]);
});

test('the invoice is saved as a file', async () => {
  await open('MyOrderDetails', { order_id: '700100' });
  await press(/^Invoice/);
  const [{ name, from }] = jest.mocked(outgoingFiles.save).mock.lastCall!;
  expect(name).toMatch(/^Invoice-700100-\d+\.pdf$/);
  expect('data' in from && atob(from.data)).toMatch(/^%PDF/);
});

test('the buyer is told if there is no invoice yet', async () => {
  changeResponses('/invoice', () => ({ body: { invoice: null } }));
  await open('MyOrderDetails', { order_id: '700100' });
  await press(/^Invoice/);
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBe(
    'Your invoice isn’t ready yet. Please try again later.',
  );
});

/** Replaces the service's answer about order 1. */
function answerOrder(orders: object) {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (address, init) =>
    String(address).includes('orders/1?')
      ? Response.json({ body: { orders } })
      : originalFetch(address, init);
}

test('the page of an order opens even if most fields are missing', async () => {
  const emptyFields = {
    payments: null,
    delivery_details: null,
    delivery_instructions: null,
    line_details: null,
  };
  const package_details = [
    { name: 'Today', items: null, formatted_delivery_date: null, prescriptionFiles: null },
  ];
  const order = { order_id: '1', order_status: 'Processing', erx_id: 'E1', ...emptyFields, package_details };
  answerOrder({ ...order, order_summary: { order_value: 45 } });
  await open('MyOrderDetails', { order_id: '1', isRxOrder: 'true' });
  expectText('Our pharmacists are reading your prescription.');
  expect(screen.getByRole('button', { name: /^Track now/ })).toBeOnTheScreen();
});

test.each([
  ['Home', 1],
  ['Standard', 0],
])('below the address of an order, "%s" is shown %s times', async (delivery_type, count) => {
  answerOrder({
    order_id: '1',
    order_status: 'Processing',
    delivery_details: { address: 'A', delivery_type },
  });
  await open('MyOrderDetails', { order_id: '1' });
  expectText('Delivery address');
  expect(screen.queryAllByText(delivery_type)).toHaveLength(count);
});

test('an order without a summary shows the total of its payments', async () => {
  answerOrder({ order_id: '1', order_status: 'Processing', payments: [{ method: 'COD', amount: 45 }] });
  await open('MyOrderDetails', { order_id: '1' });
  expect(screen.getByText('Total')).toBeOnTheScreen();
});

test('purchases in a pharmacy are in the list, and their pages show the price and the pharmacy', async () => {
  await open('MyOrders');
  // Only Saudi Arabia has these purchases.
  await act(() => store.dispatch(userPreferencesCreators.setReduxCountryCode('SA')));
  await press('All');
  await press('In our pharmacies: last month', 'radio');
  await press(/^Order 810001/);
  expectText('Where you bought it');
  expectText('Total');
  expect(screen.queryByText('Delivery address')).toBeNull();
});

test("the page of another person's order closes", async () => {
  await open('MyOrderDetails', { order_id: '700201' });
  expect(route()?.name).toBe('TabBar');
});
