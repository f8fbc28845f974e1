/*
 * Checks which events the cart, coupon, checkout, payment and refund functions send, and with
 * which fields. Most cases stand in one table that pairs an action with the expected event name
 * and fields. The separate tests cover what the table does not: events for several services at
 * once, situations in which nothing may be sent, and the fields of the home care cart. Many cases
 * start from the same cart, so changing one of its numbers affects expectations in several places.
 */
import { recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { checkEvents, captureEvents } from '../../../../testing/events';
import * as coupons from './coupons';
import * as checkout from './pharmacyCheckout';
import { getViewCartAnalyticsObj, analyticsViewCart } from './viewCart';

const businessLine = { pellio_category: 'epharmacy' };
/**
 * It has no currency, so the 'AED' expected in the events has to come from a default.
 */
const product = (sku: string) => ({ sku, name: sku, sale_price: 10, qty: 2 });
/**
 * The item expected for the product above: price 10 comes from sale_price and quantity 2 from qty.
 * The product has no regular price, for which a discount of -10 is expected. The index is 0 for
 * both items of the cart.
 */
const item = (sku: string, delivery_promise: string) => ({
  item_id: sku,
  item_name: sku,
  currency: 'AED',
  discount: -10,
  index: 0,
  item_brand: '',
  item_list_id: null,
  price: 10,
  quantity: 2,
  item_variant: null,
  item_list_name: null,
  delivery_promise,
});

/**
 * The numbers differ on purpose of telling the sources apart: total 55 against sub_total 60, and
 * 15 against 12 within the one charge. The groups hold 2 and 3 units, which make up the total of
 * 5, while the items' own quantities add up to only 4. One group gives its date in deliver_by and
 * the other in deliver_by_V2, and the delivery types differ in letter case.
 */
const cart = {
  total: 55,
  sub_total: 60,
  total_quantity: 5,
  coupon_code: 'SPRING',
  loyalty_points_earned: 4,
  delivery_groups: [
    { delivery_type: 'EXPRESS', item_quantity: 2, deliver_by: 'Today', items: [product('s1')] },
    { delivery_type: 'standard', item_quantity: 3, deliver_by_V2: 'Friday', items: [product('s2')] },
  ],
  charges: [{ code: 'expressDeliveryCharge', value: 15, charge: 12 }],
};
const cartPage = { screen_name: 'my cart', page_type: 'cart page' };
/**
 * The delivery promises are expected in lower case: 'Today' becomes 'today' and 'Friday' becomes
 * 'friday'.
 */
const items = [item('s1', 'today'), item('s2', 'friday')];

const cartFields = {
  screen_name: 'my cart',
  page_type: 'cart page',
  ...businessLine,
};

// In the payment case, extra brings a coupon_discount of 5 and the sku 'x', but null and 's1,s2'
// are expected, because the coupon fields and the skus are written after extra. That case also
// passes the amount as the text '40', expected as the number 40, and wraps its second product in a
// line to show that the sku is found one level down. In the first case the express charge is 12,
// the charge of the cart's entry, not its value.
checkEvents({
  'the buyer sees the cart': [
    () => analyticsViewCart(cart, null, { delivery_address_availability: 'true', initiation_source: '' }),
    'view_cart',
    {
      items,
      currency: 'AED',
      value: 55,
      ...cartFields,
      total_quantity: 5,
      total_express_quantity: 2,
      total_standard_quantity: 3,
      delivery_address_availability: 'true',
      order_value_before_promotion: 60,
      delivery_type: 'mixed',
      express_delivery_charge: 12,
      standard_delivery_charge: 0,
      is_cart_empty: 'false',
      initiation_source: '',
    },
  ],
  'the buyer opens the cart page without a cart': [
    () => analyticsViewCart(),
    'view_cart',
    {
      items: [],
      currency: 'AED',
      value: '',
      ...cartFields,
      total_express_quantity: 0,
      total_standard_quantity: 0,
      delivery_type: '',
      express_delivery_charge: 0,
      standard_delivery_charge: 0,
      is_cart_empty: 'true',
    },
  ],
  'the buyer places an order, and pays partly with points': [
    () =>
      checkout.analyticsPharmacyPay({
        deliveryArea: 'Marina',
        deliveryCity: 'Dubai',
        paymentType: 'card',
        paidWithPoints: 15,
        amount: '40',
        lines: [product('s1'), { product: product('s2') }],
        extra: { coupon_discount: 5, product_sku: 'x' },
        coupon: {},
      }),
    'pharmacy_pay',
    {
      delivery_area: 'Marina',
      delivery_city: 'Dubai',
      payment_type: 'card',
      coupon_name: null,
      pay_by_points_amount: 15,
      payment_amount: 40,
      loyalty_points_used: 'true',
      number_of_shipments: 0,
      coupon_discount: null,
      product_sku: 's1,s2',
      coupon_applied_type: null,
      coupon_type: null,
    },
  ],
  'the buyer uses a coupon': [
    () =>
      coupons.analyticsCouponApplied(
        cartPage,
        { ...cart, currency: 'AED' },
        { isReferral: true, source: 'coupon card', discount: 5 },
      ),
    'coupon_applied',
    {
      ...cartPage,
      ...businessLine,
      currency: 'AED',
      coupon_applied_type: 'coupon card',
      coupon_discount: 5,
      coupon_type: 'referral coupon',
      coupon_name: 'SPRING',
      order_value: 60,
      order_value_before_promotion: 60,
      payment_amount: 55,
    },
  ],
  'a coupon is refused': [
    () =>
      coupons.analyticsCouponRefused({
        page: cartPage,
        cart,
        coupon: { code: 'OLD', isReferral: false, source: '' },
        error: 'Expired',
      }),
    'coupon_error',
    {
      ...cartPage,
      ...businessLine,
      currency: 'AED',
      coupon_name: 'OLD',
      error: 'Expired',
      err_type: 'api',
      coupon_applied_type: '',
      coupon_type: 'regular coupon',
      order_value: 60,
      payment_amount: 55,
    },
  ],
  'a guest removes a coupon': [
    () => coupons.analyticsCouponRemoved(undefined, cart),
    'remove_coupon',
    {
      screen_name: 'guest checkout',
      page_type: 'guest checkout page',
      ...businessLine,
      currency: 'AED',
      coupon_name: 'SPRING',
    },
  ],
  'the buyer gets a refund': [
    () => checkout.analyticsRefund({ lines: [product('s1')], transactionId: 'T1', value: 20 }),
    'refund',
    {
      items: [item('s1', '')],
      currency: 'AED',
      transaction_id: 'T1',
      value: 20,
      coupon: '',
      shipping: '0',
      tax: '',
      refund_type: 'Epharmacy',
    },
  ],
  'the payment of a pharmacy order begins': [
    () => checkout.analyticsAddPaymentInfoInitiated({ currency: 'AED', payment_type: 'card' }),
    'add_payment_info_initiated',
    { payment_type: 'card', currency: 'AED' },
  ],
  'the payment of a pharmacy order fails': [
    () => checkout.analyticsAddPaymentInfoPharmacyEvent({ error: 'Refused', payment_status: 'FAILURE' }),
    'add_payment_info_status',
    { payment_status: 'FAILURE', error: 'Refused' },
  ],
  'a payment ends with an error': [
    () => checkout.analyticsPaymentCancelledFailed('epharmacy', new Error('Refused')),
    'payment_cancelled_failed',
    { product_type: 'epharmacy', error: 'Refused' },
  ],
});

it('when the checkout begins, all services get an event, and the social network gets one for each line', () => {
  // The default gives the comparison below an empty name and no fields if nothing was captured, so
  // the test fails there with a readable difference instead of failing in the destructuring.
  const [[name, fields] = ['', []]] = captureEvents(() =>
    checkout.analyticsBeginCheckout(cart, { referrer_page: '' }),
  );
  // The empty referrer_page comes from the second argument and replaces the localized default. The
  // express charge is 15 here, since the checkout reads the value of the entry where the cart view
  // reads its charge.
  expect([name, Object.fromEntries(fields)]).toEqual([
    'begin_checkout',
    {
      items,
      currency: 'AED',
      value: 55,
      coupon: 'SPRING',
      referrer_page: '',
      total_quantity: 5,
      total_express_quantity: 2,
      total_standard_quantity: 3,
      order_value_before_promotion: 60,
      delivery_type: 'mixed',
      express_delivery_charge: 15,
      standard_delivery_charge: 0,
      secure_points_earned: 4,
    },
  ]);
  // Two lines make two events, and each carries the total of the whole cart, not a share of it.
  expect(recordedEvents('socialEvents').map(({ args }) => args[2])).toEqual([55, 55]);
  // The attribution service gets the value as text, and revenue has to stay undefined.
  expect(recordedEvents('attribution')[0]!.args).toMatchObject([
    { callbackParameters: { currency: 'AED', valueToSum: '55' }, revenue: undefined },
  ]);
});

it('an empty cart is not reported, and points are reported only if the buyer uses them', () => {
  // The cart still has its lines, so it is the quantity of 0 alone that must stop the event.
  captureEvents(() => checkout.analyticsBeginCheckout({ ...cart, total_quantity: 0 }));
  captureEvents(() => checkout.analyticsRefund({ lines: [] }));
  // Called without a service name, so that an event to any of the recorded services would fail the
  // test.
  expect(recordedEvents()).toEqual([]);
  // Returns how many social network events are on record after a payment with the given number of
  // points.
  const pay = (points: number) => {
    captureEvents(() =>
      checkout.analyticsPharmacyPay({
        deliveryArea: '',
        deliveryCity: '',
        shipments: 1,
        paymentType: 'card',
        couponName: '',
        paidWithPoints: points,
        amount: 40,
        lines: [product('s1'), product('s2')],
      }),
    );
    return recordedEvents('socialEvents').length;
  };
  // The payment without points runs first and adds nothing, so the 2 events belong to the second
  // payment, one for each of its lines.
  expect([pay(0), pay(15)]).toEqual([0, 2]);
});

it('the cart of care at home has fields of its own', () => {
  // The entry has productId where pharmacy products have sku, and its dataType is expected as the
  // service_type of the event.
  const entry = { productId: 'p1', currency: 'AED', additionalDetails: { dataType: 'Services' } };
  expect(getViewCartAnalyticsObj({ items: [entry], totalAmount: 90 }, 'Homecare')).toMatchObject({
    items: [{ item_id: 'p1' }],
    value: 90,
    screen_name: 'homecare cart',
    product_type: 'Homecare',
    referrer_page: 'Pellio Home',
    service_type: 'Services',
    rx_required: 'false',
  });
  // With no cart there is no entry to take the type from, so a default is expected. An empty array
  // in toMatchObject matches only an empty array.
  expect(getViewCartAnalyticsObj(undefined, 'Homecare')).toMatchObject({
    items: [],
    service_type: 'Service Only',
  });
});
