/*
 * Runs cart, order, payment, cancellation and return requests against a gateway inside the test
 * process, and checks what the buyer and the shop are left with. The usual path is addToCart,
 * perhaps a coupon, getCartInfoAPI, buildOrder, placeOrder and, for a card, a call of pay with the
 * address from the answer. Results are read in two ways: through the requests that a buyer sends,
 * and through the gateway's own books or state. beforeEach starts the application anew and signs
 * in the same user, so stock and points begin at known values. The clock that the application gets
 * moves only when a test raises the shared variable now.
 */
import { setUserZone } from '@/base/helpers/zones';
import { store } from '@/base/store/store';
import { getAllReferrals } from '@/features/loyalty/data/referrals';
import { setCartId } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import type { getShopBooks } from '../../../../gateway/pharmacy/books';
import { openSession, startApplication } from '../../../../testing/application';
import { buildOrder } from '../../../../testing/pharmacyOrder';
import { getMaxRefund, totalOf } from '../orders/logic/orderMoney';
import { getOrderItems } from '../orders/logic/packages';
import { addToCartAPI, addToCart, getCartInfoAPI } from '../shared/cart';
import { updateItemsInCart } from './cart';
import { applyCouponCode, createOrder, PaymentConfirmationV3 } from './checkout';
import { cancelOrder, createReturnItem, getMyOrderJson, getOrderDetails } from './orders';
import { createRxCart } from './otherCartRequests';

/**
 * One unit costs 27 unless a test changes the price. Many expected numbers rest on this: four
 * units cost 108, and a tenth less is 97.2.
 */
const magnesium = '21311';
/**
 * Can be ordered only after the gateway has it listed as prescribed for the cart.
 */
const amlodipine = '14111';

let application: Awaited<ReturnType<typeof startApplication>>;
let now: number;
beforeEach(async () => {
  now = Date.parse('2026-03-05T06:00:00Z');
  // The clock is a closure over now, not a copy of its value, so a later "now +=" in a test takes
  // effect at once, without timers.
  application = await startApplication({ clock: () => now });
  // One test sets the zone DXB. Without this reset the zone could reach the tests that run after
  // it.
  setUserZone({ data: [] });
  // This mobile number belongs to the user id 9715010000070, which is the key of the points
  // balance in the books.
  await openSession('501000007');
});

/**
 * The answer passes through JSON, so it is a snapshot: changing it doesn't change the gateway.
 * Tests that want to change the gateway use changeInGateway or application.gateway.state instead.
 */
const books = async () =>
  (await application.gateway.fetch(new Request('http://gateway/dev/books'))).json() as Promise<
    typeof application.gateway.state.books & ReturnType<typeof getShopBooks>
  >;
const changeInGateway = (path: string, body: object) =>
  application.gateway.fetch(
    new Request(`http://gateway/dev/${path}`, {
      method: 'PUT',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
    }),
  );
/**
 * A refusal rejects here and isn't caught, which lets tests check the error code or the message.
 * The answer has a payment_url if a card must still be charged.
 */
const placeOrder = async (order: ReturnType<typeof buildOrder>) =>
  (await sendRequest(createOrder, { params: order })).body!;
/**
 * Submits the form of the payment page. The card number decides the result: in these tests the
 * number that ends in 1111 is accepted, and the one that ends in 1112 is declined.
 */
const pay = (address: string, card: string) =>
  application.gateway.fetch(
    new Request(address, {
      method: 'POST',
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      body: `choice=pay&card=${card}`,
    }),
  );
/**
 * The order's id serves as the transaction id.
 */
const paymentStateOf = async (transactionId: string) =>
  (await sendRequest(PaymentConfirmationV3, { params: { transactionId } })).body;
const orders = async () => (await sendRequest(getMyOrderJson)).body!.orders;
/**
 * Despite its plural name, the field orders holds the details of a single order here.
 */
const detailsOf = async (orderId: string) =>
  (await sendRequest(getOrderDetails, { params: { orderId, isRxOrder: false, isFlash: false } })).body!
    .orders;
/**
 * Reads the cart id from the store at the time of the call, so the cart must exist first: call
 * addToCart before this.
 */
const coupon = async (couponCode: string) =>
  sendRequest(applyCouponCode, {
    params: { cartId: store.getState().epharmacyReducer.cartReducer.cartId, couponCode },
  });

/** Signs in another user, who has a cart of their own. */
async function switchUser(mobile: string) {
  await openSession(mobile);
  // Without this, the store could still name the former user's cart, and coupon would send that id
  // for the new user.
  store.dispatch(setCartId(''));
}

test('an order that is sent again after a lost answer is placed only once', async () => {
  await addToCart(magnesium, 4);
  await coupon('pellio10');
  const cart = await getCartInfoAPI();
  expect(cart.total).toBe(97.2);
  const order = buildOrder(cart, { points: 20 });
  // Both calls send the very same order object. The second one must find the first order, not
  // create another, and must give the same answer, including the payment address.
  const [first, second] = [await placeOrder(order), await placeOrder(order)];
  expect(second).toEqual(first);
  await pay(first.payment_url!, '4111111111111111');
  // The repeated payment must not charge the card again: the books below hold a single charge.
  await pay(first.payment_url!, '4111111111111111');
  // Once the order is paid, sending it again reports the success under the same id.
  expect(await placeOrder(order)).toMatchObject({ order_id: first.order_id, order_status: 'SUCCESS' });

  const { charges, orders: placed, points, stockTaken } = await books();
  // The charge is in hundredths: 97.2 less 20 paid with points is 77.2, so 7720.
  expect(charges).toMatchObject([{ appointmentId: first.order_id, amount: 7720 }]);
  expect(placed).toMatchObject([{ state: 'PLACED', total: 97.2, points: 20, coupon: 'PELLIO10' }]);
  // An order counts points in money, the balance counts them in tenths of that: 20 in the order
  // takes 200 from 1250.
  expect([points, stockTaken]).toEqual([{ '9715010000070': 1250 - 200 }, { [magnesium]: 4 }]);
  // The coupon can be used only once.
  await addToCart(magnesium, 4);
  await expect(coupon('pellio10')).rejects.toMatchObject({ errorCode: 400 });
});

test('a failed payment costs nothing, and the buyer can pay for the same cart in cash, once', async () => {
  await addToCart(magnesium, 4);
  await coupon('save10');
  const cart = await getCartInfoAPI();
  const { order_id, payment_url } = await placeOrder(buildOrder(cart, { points: 50 }));
  // transactionStatus is FAILED even before the buyer has paid. Only niStatus tells a payment that
  // was merely started from one that was declined.
  expect(await paymentStateOf(order_id)).toMatchObject({ transactionStatus: 'FAILED', niStatus: 'STARTED' });
  await pay(payment_url!, '4111111111111112');
  expect(await paymentStateOf(order_id)).toMatchObject({ transactionStatus: 'FAILED', niStatus: 'FAILED' });
  // Points and stock are taken with a successful payment, not when the order is sent, so nothing
  // has to be given back here.
  expect(await books()).toMatchObject({ charges: [], points: { '9715010000070': 1250 }, stockTaken: {} });

  // The cart keeps its id, coupon and total after the failure, so the buyer can go on without
  // filling it again.
  expect(await getCartInfoAPI()).toMatchObject({
    cart_id: cart.cart_id,
    coupon_code: 'SAVE10',
    total: cart.total,
  });
  // The cash order is built from the same cart and takes over the existing order: the id stays the
  // same, and the list of orders shows it once.
  const atTheDoor = await placeOrder(buildOrder(cart, { method: 'COD', convert_to_cod: true }));
  expect(atTheDoor).toMatchObject({ order_id, order_status: 'SUCCESS' });
  // The old payment page no longer accepts a payment.
  await pay(payment_url!, '4111111111111111');
  expect(await books()).toMatchObject({ charges: [], orders: [{ id: order_id, paymentMode: 'COD' }] });
  expect((await orders()).filter(order => order.order_id === order_id)).toHaveLength(1);
});

test('products that are added during a payment are in the next cart, and the ordered cart can’t be changed', async () => {
  const cart = await addToCart(magnesium);
  const { payment_url } = await placeOrder(buildOrder(cart));
  // The first cart is waiting for its payment at this point. The new product must go into a
  // different cart, or it would be lost or delivered unpaid.
  await addToCart('21321');
  await pay(payment_url!, '4111111111111111');
  const line = { cartId: cart.cart_id, sku: magnesium, quantity: 5 };
  // The change names the ordered cart explicitly, as a screen with an old cart id would do.
  await expect(sendRequest(updateItemsInCart, { params: line })).rejects.toMatchObject({
    errorCode: '10002',
  });
  const next = await getCartInfoAPI();
  expect(next.cart_id).not.toBe(cart.cart_id);
  expect(next.items).toMatchObject([{ sku: '21321', qty: 1 }]);
});

/**
 * Writes a finished order straight into the gateway's state, past all its checks. Its 120 in
 * points is worth 1200 of the balance of 1250, so 50 are left after one call, and a second call
 * asks for more than there is.
 */
const spendPoints = () =>
  application.gateway.state.placedOrders.push({
    id: 'before',
    cartId: '',
    owner: '',
    patientId: '9715010000070',
    method: 'Standard',
    placedAt: now,
    country: 'AE',
    address: { en: '', ar: '' },
    lines: {},
    bought: [],
    charges: [],
    instructions: [],
    points: 120,
    total: 120,
    paymentMode: 'COD',
  });

test('a buyer who has spent points that are taken back later has no debt', async () => {
  spendPoints();
  spendPoints();
  // Two such orders add up to 2400, more than the 1250 that the user had. The balance stops at 0
  // and doesn't become -1150.
  expect((await books()).points).toEqual({ '9715010000070': 0 });
});

/**
 * One row of the table below. The description fills %s in the test's name, before changes the shop
 * after the cart was read, options go to buildOrder, and errorText must match the message that the
 * buyer sees.
 */
type Change = [
  description: string,
  before: () => unknown,
  options: Parameters<typeof buildOrder>[1],
  errorText: RegExp,
];
test.each<Change>([
  [
    'a product that has just sold out',
    () => changeInGateway(`products/${magnesium}`, { stock: 0 }),
    {},
    /sold out/,
  ],
  [
    'more units than are in stock',
    () => changeInGateway(`products/${magnesium}`, { stock: 1 }),
    {},
    /Only 1 left/,
  ],
  [
    'a price that has changed',
    () => changeInGateway(`products/${magnesium}`, { price: 30 }),
    {},
    /costs AED 54 now/,
  ],
  ['a coupon that has ended', () => changeInGateway('coupons/SAVE10/end', {}), {}, /coupon has ended/],
  ['points that were spent meanwhile', () => spendPoints(), { points: 10 }, /enough points/],
  [
    'payments below the total',
    () => {},
    { payment_options: [{ method: 'CARD', amount: 1, payment_option_type_id: 1 }] },
    /make the whole/,
  ],
  [
    'a card that has expired',
    () => {},
    { method: 'SAVED_CARD', card_id: 'token-4428' },
    /card can’t be used/,
  ],
  [
    'an address outside the delivery zones',
    () => {},
    {
      shipping_address: {
        address_line1: 'Muscat',
        address_line2: '',
        flat_number: '',
        building_name: '',
        latitude: 23.6,
        longitude: 58.4,
        phone_number: '1',
        postal_code: '00000',
      },
    },
    /don’t deliver there/,
  ],
])('an order with %s is refused', async (_, before, options, errorText) => {
  // Two units matter for the row that leaves a stock of 1: the product is still there, but not in
  // the wanted number.
  await addToCart(magnesium, 2);
  await coupon('save10');
  const cart = await getCartInfoAPI();
  // The change comes after getCartInfoAPI on purpose. The order then carries the old cart, and the
  // gateway must notice the difference itself. With the points row, 50 are left and the order asks
  // for 10, which costs 100.
  await before();
  const message = expect.stringMatching(errorText);
  await expect(placeOrder(buildOrder(cart, options))).rejects.toMatchObject({ data: { message } });
  // Refusing isn't enough, the order must not be kept either. The first entry is read without a
  // check, so the user needs at least one earlier order in the list.
  expect((await orders())[0]!.order_id).not.toMatch(/^71/);
});

test('a medicine can’t be ordered without its prescription, and leaves the everyday cart when it is ordered', async () => {
  const cart = await addToCartAPI([
    { sku: amlodipine, quantity: 1 },
    { sku: magnesium, quantity: 1 },
  ]);
  // Creates a second cart that holds just the medicine. The everyday cart still exists beside it
  // under its own id.
  const rx = (await sendRequest(createRxCart, { params: { skus: [amlodipine], cartId: cart.cart_id } }))!;
  expect([rx.cart_id === cart.cart_id, rx.items!.length]).toEqual([false, 1]);
  await expect(placeOrder(buildOrder(rx, { method: 'COD' }))).rejects.toMatchObject({ errorCode: 409 });
  // Stands in for the approval of a prescription by writing to the live state. The same order that
  // was refused with 409 is accepted afterwards.
  application.gateway.state.carts[rx.cart_id]!.prescribed = [amlodipine];
  await placeOrder(buildOrder(rx, { method: 'COD' }));
  const left = await getCartInfoAPI();
  // The everyday cart keeps its id and loses only the medicine, because that was bought through
  // the other cart.
  expect([left.cart_id, left.items!.map(({ sku }) => sku)]).toEqual([cart.cart_id, [magnesium]]);
});

test('a buyer gets the money back for each product that they cancel, until the order is on its way', async () => {
  const cart = await addToCartAPI([
    { sku: magnesium, quantity: 2 },
    { sku: '21321', quantity: 1 },
  ]);
  const { order_id: orderId, payment_url } = await placeOrder(buildOrder(cart, { points: 10 }));
  await pay(payment_url!, '4111111111111111');
  // Names one of the two units, so a single unit is cancelled and not the whole line.
  const items = [{ sku: magnesium, quantity: 1 }];
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items } });
  // The unit's full price of 27 goes back to the card as 2700, although points paid for a part of
  // the order. One unit of each product still counts as taken from the stock.
  expect(await books()).toMatchObject({
    refunds: [{ appointmentId: orderId, amount: 2700 }],
    stockTaken: { [magnesium]: 1, 21321: 1 },
  });
  // Without items, everything that is left in the order is cancelled.
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind' } });
  const { charges, refunds, points, stockTaken } = await books();
  const sum = (entries: { amount: number }[]) => entries.reduce((total, { amount }) => total + amount, 0);
  // After the full cancellation the refunds equal the charges, the points are back at 1250, and no
  // product is left in stockTaken.
  expect([sum(refunds), points, stockTaken]).toEqual([sum(charges), { '9715010000070': 1250 }, {}]);

  const { order_id: second } = await placeOrder(buildOrder(await addToCart(magnesium), { method: 'COD' }));
  // Fifteen minutes later the order can no longer be cancelled, and the request is answered with
  // 409.
  now += 15 * 60_000;
  const late = sendRequest(cancelOrder, { params: { orderId: second, reason: 'I changed my mind' } });
  await expect(late).rejects.toMatchObject({ errorCode: 409 });
});

test('a cancelled product reduces the cash payment, and returns the points that have paid for it', async () => {
  const cart = await addToCartAPI([
    { sku: magnesium, quantity: 2 },
    { sku: '21321', quantity: 1 },
  ]);
  const { order_id: orderId } = await placeOrder(buildOrder(cart, { method: 'COD', points: 50 }));
  const cancel = (items?: { sku: string; quantity: number }[]) =>
    sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items } });
  // Lists the amounts still to pay, cash before points, and then the points given back. For the
  // order as placed this is the cash, 50 and 0.
  const due = async () => {
    const { payments, given_back } = await detailsOf(orderId);
    return [...payments.map(({ amount }) => amount), given_back!.points];
  };
  const [cash = 0] = await due();
  await cancel([{ sku: magnesium, quantity: 1 }]);
  // Cash falls first: the cancelled unit takes 27 off it, and the 50 in points stay untouched.
  expect(await due()).toEqual([cash - 27, 50, 0]);
  await cancel([{ sku: magnesium, quantity: 1 }]);
  // Taking the last two values works whether or not a cash payment is still listed. What is left
  // of the points and what was returned must add up to the 50 that were used.
  const [left = 0, back = 0] = (await due()).slice(-2);
  expect([left < 50, left + back]).toEqual([true, 50]);
  // Nothing was paid in cash yet, so the points still in use are the most that can be returned.
  expect(getMaxRefund(await detailsOf(orderId))).toBe(left);
  await cancel();
  expect(totalOf(await detailsOf(orderId))).toBe(0);
  // A cash order that is cancelled before delivery has no charge to refund. Only the points come
  // back.
  expect(await books()).toMatchObject({ refunds: [], points: { '9715010000070': 1250 } });
});

test('if points have paid for the whole order, each cancelled product returns its points', async () => {
  const cart = await addToCart(magnesium, 2);
  // Points equal to the total leave nothing for the card, so the test doesn't call pay.
  const { order_id: orderId } = await placeOrder(buildOrder(cart, { points: cart.total }));
  const items = [{ sku: magnesium, quantity: 1 }];
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items } });
  const order = await detailsOf(orderId);
  // The cancelled unit returns 27 in points and no money. The most that can still be returned
  // falls by the same 27.
  expect([order.given_back, getMaxRefund(order)]).toEqual([{ money: 0, points: 27 }, cart.total! - 27]);
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind' } });
  expect(await books()).toMatchObject({ refunds: [], points: { '9715010000070': 1250 } });
});

test('a coupon is divided exactly between the products, whatever the buyer cancels and returns', async () => {
  // At 10.05 a unit, four units cost 40.20. With such a price the coupon's share of one unit need
  // not be a whole number of hundredths, which would reveal rounding that adds up over several
  // steps.
  await changeInGateway(`products/${magnesium}`, { price: 10.05 });
  await addToCart(magnesium, 4);
  await coupon('save10');
  const { order_id: orderId } = await placeOrder(buildOrder(await getCartInfoAPI(), { method: 'COD' }));
  const one = { sku: magnesium, quantity: 1 };
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items: [one] } });
  const called = await detailsOf(orderId);
  const { order_summary } = called;
  const total = totalOf(called);
  const { order_value, coupon_discount, charges } = order_summary!;
  const delivery = charges.reduce((sum, { value }) => sum + value, 0);
  // After one unit was cancelled, the total must still follow from the lines of the bill: value of
  // the products, less the coupon, plus delivery.
  expect(total).toBeCloseTo(order_value - Number(coupon_discount) + delivery, 5);

  // Moves the order on to its delivery. Products become returnable only then.
  await changeInGateway(`orders/${orderId}`, { step: 4 });
  const delivered = await detailsOf(orderId);
  // Read before the first return, as the amount that the buyer is shown. It is compared at the end
  // with what was really paid back.
  const promised = getMaxRefund(delivered, getOrderItems(delivered));
  // Three returns of one unit each use up the three units that are left of four. Sending them
  // separately lets rounding differences show.
  for (let sent = 0; sent < 3; sent += 1) {
    const consignmentProducts = [{ ...one, returnReason: ['damaged'] }];
    const returnList = [{ consignmentId: `T${orderId}`, consignmentProducts }];
    const params = { cartOrderId: orderId, customerId: '9715010000070', partialReturn: true, returnList };
    await sendRequest(createReturnItem, { params: { body: params } });
    // Leaves 25 minutes after each return, also after the last one, before the money is read.
    now += 25 * 60_000;
  }
  const { money } = (await detailsOf(orderId)).given_back!;
  // The delivery charge isn't paid back for returned products, so the refund is the total less
  // delivery. It must also match the amount promised before.
  expect([money, promised]).toEqual([expect.closeTo(total - delivery, 5), expect.closeTo(money, 5)]);
});

test.each(['COD', 'CARD'])(
  'a package whose products were all cancelled has no delivery charge, and the bill lists its products: %s',
  async method => {
    const other = { sku: '21321', quantity: 1 };
    const cart = await addToCartAPI([{ sku: magnesium, quantity: 1 }, other]);
    const { order_id: orderId, payment_url } = await placeOrder(buildOrder(cart, { method }));
    // Only the card order answers with an address to pay at. The cash order goes straight on.
    if (payment_url) await pay(payment_url, '4111111111111111');
    const order = application.gateway.state.placedOrders.at(-1)!;
    const { bought, total } = order;
    // These are the gateway's own objects, so changing them puts the two products into different
    // packages without needing products of both kinds.
    for (const line of bought) line.kind = line.sku === magnesium ? 'EXPRESS' : 'STANDARD';
    // Each package gets a charge of 4, so that losing one package can be told from losing both.
    order.charges = ['expressDeliveryCharge', 'standardDeliveryCharge'].map(code => ({ code, value: 4 }));
    await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items: [other] } });
    const { package_details, payments, given_back, order_summary } = await detailsOf(orderId);
    const { price } = bought.find(({ sku }) => sku === other.sku)!;
    // Covers both ways to pay with one formula: with cash the payment falls, with a card money is
    // given back. Either way the buyer saves the product's price and the 4 for its package.
    expect(total - payments[0]!.amount + given_back!.money).toBeCloseTo(price + 4, 5);
    expect(package_details.map(({ package_status }) => package_status)).toEqual(['New', 'Cancelled']);
    const named = package_details.flatMap(({ items }) => items);
    // Adds up quantity times list price over all packages. The result must be the value on the
    // bill, so no product may be missing or counted twice.
    const value = named.reduce((sum, { qty, list_price }) => sum + qty * Number(list_price), 0);
    expect(value).toBeCloseTo(order_summary!.order_value, 5);
  },
);

test('if a product is in two packages, one package can be cancelled and the other one returned', async () => {
  // The order below names the same zone, so the user's zone and the order's zone agree.
  setUserZone({ data: ['DXB'] });
  const cart = await addToCart('SPLIT', 5);
  const zones = { zones: ['DXB'] };
  const { order_id: orderId } = await placeOrder({ ...buildOrder(cart, { method: 'COD' }), ...zones });
  // Shows the amount to pay first, then one entry per package with the quantity of each line and
  // whether it can be returned.
  const packages = async () => {
    const { package_details, payments } = await detailsOf(orderId);
    const rows = package_details.map(({ items }) => items.map(({ qty, returnable }) => [qty, returnable]));
    return [payments[0]!.amount, ...rows];
  };
  // The first package holds three paid units and one free unit. The other two paid units travel in
  // the second package.
  const [kept, free] = [
    [3, false],
    [1, false],
  ];
  // Five units at 10 make 50, and the charges of 10, 8 and 10 bring the amount to 78.
  expect(await packages()).toEqual([50 + 10 + 8 + 10, [kept, free], [[2, false]]]);
  const items = [{ sku: 'SPLIT', quantity: 2 }];
  await sendRequest(cancelOrder, { params: { orderId, reason: 'I changed my mind', items } });
  // Cancelling two units empties the second package and leaves the first one whole. Two units at
  // 10 and the charge of 8 fall away: 78 - 20 - 8 = 50. The emptied package stays in the list
  // without lines.
  expect(await packages()).toEqual([30 + 10 + 10, [kept, free], []]);
  await changeInGateway(`orders/${orderId}`, { step: 4 });
  // After delivery the three paid units can be returned, but the free one can't.
  expect(await packages()).toEqual([50, [[3, true], free], []]);
});

test('a delivered order always shows when it was delivered', async () => {
  const { order_id: orderId } = await placeOrder(buildOrder(await addToCart(magnesium), { method: 'COD' }));
  const deliveryState = async () => {
    const { formatted_delivery_date, package_status } = (await detailsOf(orderId)).package_details[0]!;
    return [package_status, formatted_delivery_date];
  };
  // After 36 minutes the order counts as delivered, with no change made through the gateway.
  now += 36 * 60_000;
  const atFirst = await deliveryState();
  now += 12 * 60_000;
  // The date must be that of the delivery. If it were worked out from the current time, it would
  // differ 12 minutes later.
  expect([atFirst[0], await deliveryState()]).toEqual(['Delivered', atFirst]);
});

test('a user can’t read the carts, orders and payments of another person', async () => {
  const cart = await addToCart(magnesium);
  const { order_id: orderId } = await placeOrder(buildOrder(cart));
  // Changes the user but keeps the first user's order and cart at hand, so each request below asks
  // for something that belongs to another person.
  await openSession('501000000');
  const kind = { isRxOrder: false, isFlash: false };
  await expect(sendRequest(getOrderDetails, { params: { orderId, ...kind } })).rejects.toMatchObject({
    errorCode: 401,
  });
  await expect(paymentStateOf(orderId)).rejects.toMatchObject({ errorCode: 404 });
  await expect(placeOrder(buildOrder(cart))).rejects.toMatchObject({ errorCode: 404 });
  // Names the first user as the buyer while the second one is signed in. This is refused with 403,
  // whereas the foreign cart alone gives 404.
  const forAnother = { ...buildOrder(cart), userId: '9715010000070' };
  await expect(placeOrder(forAnother)).rejects.toMatchObject({ errorCode: 403 });
});

test('a friend’s code gives the promised discount, and earns its sender a reward for one order', async () => {
  // Returns the discount in money, as the total before the coupon less the total after it. The
  // order is placed as well, which uses up the code and makes the user a customer.
  const order = async (code: string) => {
    const { total } = await addToCart(magnesium, 4);
    await coupon(code);
    const cart = await getCartInfoAPI();
    await placeOrder(buildOrder(cart, { method: 'COD' }));
    return total! - cart.total!;
  };
  // The id of the user with the mobile number 501000040, who signs in further down.
  const sender = '9715010000400';
  const friends = async () => {
    const params = { userId: sender, page: 0, pageSize: 20, showUserData: true };
    return (await sendRequest(getAllReferrals, { params })).body!.userData ?? [];
  };
  // Looks at the first three friends only, which is enough to see the newest reward and its
  // neighbours.
  const rewards = async () =>
    (await friends()).slice(0, 3).map(({ couponCode, status }) => [couponCode, status]);
  // Khalid has ordered before.
  await addToCart(magnesium, 4);
  await expect(coupon('hamad50')).rejects.toMatchObject({ errorCode: 400 });

  await switchUser('501000000');
  expect(await order('hamad50')).toBe(50);
  await switchUser('501000040');
  // A friend who hasn't earned the sender a reward yet has no code.
  const before = [undefined, 'PENDING'];
  expect(await rewards()).toEqual([['HAMAD50-5', 'SUCCESSFUL'], before, ['HAMAD50-2', 'SUCCESSFUL']]);
  await addToCart(magnesium, 4);
  // The sender can't use their own code, only the reward codes that it has earned.
  await expect(coupon('hamad50')).rejects.toMatchObject({ errorCode: 400 });
  // A friend gets 50 off, the sender's reward is worth 25. Using it turns its status from
  // SUCCESSFUL to REDEEMED, and the next attempt is refused.
  expect(await order('hamad50-5')).toBe(25);
  expect(await rewards()).toEqual([['HAMAD50-5', 'REDEEMED'], before, ['HAMAD50-2', 'SUCCESSFUL']]);
  await addToCart(magnesium, 4);
  await expect(coupon('hamad50-5')).rejects.toMatchObject({ errorCode: 400 });

  // A later customer with the same code doesn't change the reward, even if their id is lower.
  const { referredBy, placedOrders } = application.gateway.state;
  referredBy.push({ userId: '20000001', code: 'HAMAD50' });
  // Copies an existing order for the new customer, without a coupon. The customer also needs the
  // entry in referredBy, which ties them to the sender's code.
  placedOrders.push({ ...placedOrders[0]!, id: '799999', patientId: '20000001', coupon: undefined });
  expect((await friends()).slice(0, 2)).toMatchObject([
    { name: '', couponCode: 'HAMAD50-6', status: 'SUCCESSFUL' },
    { name: 'Mariam Al Mazrouei', couponCode: 'HAMAD50-5', status: 'REDEEMED' },
  ]);
});
