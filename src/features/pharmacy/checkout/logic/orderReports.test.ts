import { replaceStore } from '../../../../../testing/replaceStore';
import type { CartItem, PharmacyCart } from '../../data/pharmacyCart';
import { cartView } from '../../shared/cartView';
import { getDeliveryPromiseForAnalytics, returnCodAnalyticsObj } from './orderReports';

const item = (express: boolean) => ({ sku: '1', qty: 1, product: { express } }) as CartItem;
const group = (...express: boolean[]) => ({ delivery_type: 'STANDARD', items: express.map(item) });
const cartOf = (...groups: ReturnType<typeof group>[]) =>
  ({
    cart_id: 'c1',
    total_quantity: 2,
    total: 100,
    currency: 'AED',
    loyalty_points_earned: '12',
    charges: [{ code: 'serviceFee', value: 5 }],
    delivery_groups: groups,
  }) satisfies PharmacyCart;

test.each([
  ['no shipments', [], false, ['', 0, '', 0]],
  ['two shipments today', [group(true), group(true, true)], false, ['Express delivery', 2, '', 0]],
  [
    'one shipment today, and one with a later product',
    [group(true), group(true, false)],
    false,
    ['Express delivery', 1, 'Standard delivery', 1],
  ],
  ['both shipments merged', [group(true), group(true, false)], true, ['', 0, 'Standard delivery', 1]],
])('reports contain the delivery times: %s', (_, groups, isMerged, expected) => {
  const promise = getDeliveryPromiseForAnalytics({ view: cartView(cartOf(...groups)), isMerged });
  expect(promise).toEqual({
    shipment1: expected[0],
    shipment1Count: expected[1],
    shipment2: expected[2],
    shipment2Count: expected[3],
  });
});

describe('the fields with which pages outside this repository report an order', () => {
  const cart = cartOf(group(false));
  const order = {
    cart,
    view: cartView(cart),
    address: {},
    option: { paymentMode: 'COD', fee: { amount: 10 } },
    due: { payable: 110, points: 30, due: 80 },
    isMerged: false,
    pointsBalance: 30,
    page: { screen_name: 'pharmacy checkout', page_type: 'checkout page' },
  };
  const facts = {
    screen_name: 'pharmacy checkout',
    page_type: 'checkout page',
    referrer_page: null,
    pellio_category: 'epharmacy',
    currency: 'AED',
    delivery_type: 'standard',
    payment_amount: 80,
    service_fee: 5,
    express_delivery_charge: 0,
    standard_delivery_charge: 0,
  };

  test.each([
    ['without points', undefined, undefined, {}],
    ['with points whose worth is known', true, { conversion: 0.01 }, { loyalty_points_used: 3000 }],
    ['with points whose worth isn’t known', true, undefined, { loyalty_points_used: 0 }],
  ])('%s', (_, withPoints, secureDetails, expected) => {
    replaceStore({ velmocore: { getCommonServiceData: { data: { body: { secureDetails } } } } });
    expect(returnCodAnalyticsObj(order, withPoints)).toEqual({
      ...facts,
      ...(withPoints && {
        secure_points_earned: 12,
        cash_on_delivery_charges: 10,
        pay_by_points_amount: 30,
      }),
      ...expected,
    });
  });
});
