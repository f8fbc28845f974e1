import { replaceStore } from '../../../../../testing/replaceStore';
import type { Order, OrderLine, OrderPackage } from '../../data/order';
import { invoiceName } from './useInvoice';
import { namesInBrief } from './namesInBrief';
import { backForReturns, comesBack, givenBack, paymentsOf } from './orderMoney';
import { getBoolianValue, isOrderNotInProcess, ORDER_STATUS_TYPE } from './orderStatus';
import { filtered } from './orderFilters';
import { arrival, expressFirst, hasRider, linesOf, returnableOf, withoutUnits, type Units } from './packages';
import { returnGroups } from './returnGroups';
import { returnList } from './returnList';
import { stateText } from './stateText';
import { summaryRows } from './summaryRows';

const sent = (given: Partial<OrderPackage>) => ({ items: [], ...given }) as unknown as OrderPackage;

beforeEach(() => replaceStore({ userReducer: { storedCountryCode: 'AE' } } as never));

test('states are compared without blanks and capitals', () => {
  const states = ['DELIVERED', 'Order Delivered', 'Processing', 'Packed', 'Out of Stock', 'cancelled'];
  const orders = states.map(order_status => ({ order_status }));
  const found = (filter: Parameters<typeof filtered>[1]) =>
    filtered(orders as never, filter).map(({ order_status }) => order_status);
  expect([found('orderDelivered'), found('orderInProcess'), found('allOrder').length]).toEqual([
    ['DELIVERED'],
    ['Processing', 'Packed', 'Out of Stock'],
    6,
  ]);
  expect([true, 'true', 'false', '', undefined].map(getBoolianValue)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

test.each([
  [false, []],
  [false, ['Packed', 'Out of Stock']],
  [true, ['New', 'Shipped']],
  [true, [undefined]],
])('whether something has left the pharmacy: %s for %j', (hasLeft, states) => {
  expect(isOrderNotInProcess(states.map(product_status => ({ product_status })))).toBe(hasLeft);
});

test('a card has room for whole names only', () => {
  const [long, short] = ['x'.repeat(60), 'y'.repeat(28)];
  expect(namesInBrief([long, short])).toEqual({ text: `${long}, ${short}`, others: 0 });
  expect(namesInBrief([long, `${short}z`, 'a'])).toEqual({ text: long, others: 2 });
  expect(namesInBrief(['x'.repeat(95)])).toMatchObject({ text: 'x'.repeat(89), others: 0 });
});

test.each<[string, Partial<OrderPackage>, boolean, ReturnType<typeof arrival>]>([
  [
    'express',
    { deliveryMethod: 'Express', package_status_title: 'Shipped' },
    true,
    { way: 'express', time: '6 PM' },
  ],
  [
    'express that is there',
    { deliveryMethod: 'Express', package_status_title: 'Delivered' },
    true,
    { way: undefined, time: '24 Dec - 6 PM' },
  ],
  ['flash', { deliveryMethod: 'Flash' }, true, { way: 'flash', time: '6 PM' }],
  [
    'express of another day',
    { deliveryMethod: 'Express', delivery_date: '2026-01-16T04:00:00Z' },
    true,
    { way: undefined, time: '24 Dec - 6 PM' },
  ],
  [
    'flash while it is switched off',
    { deliveryMethod: 'Flash' },
    false,
    { way: undefined, time: '24 Dec - 6 PM' },
  ],
  [
    'a day without a time',
    { deliveryMethod: 'Express', formatted_delivery_date: 'Today' },
    true,
    { way: undefined, time: 'Today' },
  ],
  [
    'between two days',
    { deliveryMethod: 'Express', formatted_delivery_date: '24 Dec - 26 Dec, 4 PM - 6 PM' },
    true,
    { way: undefined, time: '24 Dec - 26 Dec, 4 PM - 6 PM' },
  ],
  ['nothing', { formatted_delivery_date: '' }, true, { way: undefined, time: '' }],
])('the arrival of a package: %s', (_, given, isFlashEnabled, expected) =>
  expect(
    arrival(
      sent({ formatted_delivery_date: '24 Dec-6 PM', delivery_date: '2026-01-15T14:00:00Z', ...given }),
      isFlashEnabled,
    ),
  ).toEqual(expected),
);

test('what is express stands first, and has a rider once it is out', () => {
  const names = ['Standard', 'Express', 'Standard', 'Express'].map((deliveryMethod, at) =>
    sent({ deliveryMethod, name: `${at}` }),
  );
  expect(expressFirst(names).map(({ name }) => name)).toEqual(['1', '3', '0', '2']);
  const out = (deliveryMethod: string, package_status_title: string) =>
    hasRider(sent({ deliveryMethod, package_status_title }));
  expect([
    out('Express', 'OUT FOR DELIVERY'),
    out('Standard', 'Out for delivery'),
    out('Express', 'Packed'),
  ]).toEqual([true, false, false]);
});

test('what was cancelled is in an order only where nothing else is left', () => {
  const off = { package_status: 'Cancelled', items: [{ sku_id: '1' }] };
  const packages = [{ package_status: 'Packed', items: [{ sku_id: '2' }] }, off];
  const left = (package_details: object[]) =>
    linesOf({ package_details } as unknown as Order).map(({ sku_id }) => sku_id);
  expect([left(packages), left([off])]).toEqual([['2'], ['1']]);
});

test.each<[string, Partial<Units>, number[][]]>([
  ['its package has', { consignmentId: 'B', qty: 3 }, [[2, 1], [0, 1, 5], [4]]],
  ['a package of this name has', { section: 'Tomorrow' }, [[2, 1], [1, 1, 5], [4]]],
  ['any package has', {}, [[0, 1], [3, 1, 5], [4]]],
  ['its package has, and then the others', { consignmentId: 'B', qty: 5 }, [[1, 1], [0, 0, 5], [4]]],
])('units of a product are taken off the rows that %s', (_, units, left) => {
  const pack = (qty: number, sku_id = '1') => ({ sku_id, qty });
  const packages = [
    sent({ consignmentId: 'A', name: 'Today', items: [pack(2), pack(1)] as OrderLine[] }),
    sent({ consignmentId: 'B', name: 'Tomorrow', items: [pack(3), pack(1), pack(5, '2')] as OrderLine[] }),
    sent({ consignmentId: 'B', package_status: 'Cancelled', items: [pack(4)] as OrderLine[] }),
  ];
  const rest = withoutUnits(packages, [{ sku_id: '1', qty: 2, ...units }]);
  expect(rest.map(({ items }) => items.map(({ qty }) => qty))).toEqual(left);
  expect(packages[0]!.items[0]!.qty).toBe(2);
});

test('an order goes back whole only if nothing of it was cancelled', () => {
  const items = [{ sku_id: '1', qty: 1, returnable: true }];
  const packages = [
    { returnable: true, items },
    { package_status: 'Cancelled', items },
  ];
  const isPartial = (package_details: object[]) =>
    returnableOf({ package_details } as unknown as Order).partialReturn;
  expect([isPartial(packages.slice(0, 1)), isPartial(packages)]).toEqual([false, true]);
});

test('only what may go back does, with the package in which it came', () => {
  const item = (sku_id: string, returnable: boolean | string) => ({ sku_id, returnable, qty: 2 });
  const packages = [
    { returnable: true, consignmentId: 'A', items: [item('1', true), item('2', 'false')] },
    { returnable: 'false', consignmentId: 'B', items: [item('3', true)] },
  ];
  const { return_items, partialReturn } = returnableOf({ package_details: packages } as unknown as Order);
  expect([return_items.map(({ sku_id, consignmentId }) => [sku_id, consignmentId]), partialReturn]).toEqual([
    [['1', 'A']],
    true,
  ]);
  const reason = { value: 'Damaged', text: 'تالف' };
  const chosen = [
    ['1', 'B'],
    ['2', 'A'],
    ['3', 'B'],
  ].map(([sku_id, consignmentId]) => ({
    item: { sku_id, consignmentId, qty: 2 } as never,
    reason,
  }));
  expect(
    returnList(chosen).map(({ consignmentId, consignmentProducts: products }) => [
      consignmentId,
      products.map(({ sku, returnReason }) => sku + returnReason),
    ]),
  ).toEqual([
    ['B', ['1Damaged', '3Damaged']],
    ['A', ['2Damaged']],
  ]);
});

test('returns stand together by their exact state', () => {
  const entry = (returnStatus: string, ...quantities: number[]) => ({
    returnStatus,
    returnRequestList: quantities.map(quantity => ({ quantity }) as never),
  });
  const groups = returnGroups([entry('Requested', 2), entry('requested', 1), entry('Requested', 3, 1)]);
  expect(groups.map(({ returnStatus, count }) => [returnStatus, count])).toEqual([
    ['Requested', 6],
    ['requested', 1],
  ]);
  expect(returnGroups()).toEqual([]);
});

const summary = {
  list_order_value: 120,
  order_value: 100,
  total_saving: '0.5',
  paid_by_points: 150,
  paid_by_points_price: 15,
  coupon_name: 'SAVE10',
  coupon_discount: '10.00',
  charges: [{ name: 'Delivery', value: 0 }],
};
test.each([
  [
    'all there is',
    {},
    false,
    ['orderValue 100<120', 'couponDiscount 10', 'Delivery 0', 'total 90', 'paidByPoint 15'],
  ],
  [
    'its reductions one by one',
    { discounts: [{ coupon_code: 'SAVE10', value: 8 }, { value: 2 }] },
    true,
    ['orderValue 100<120', 'couponDiscount 8', 'discount 2', 'Delivery 0', 'total 90', 'paidByPoint 15'],
  ],
  [
    'no reduction, but something saved',
    {
      order_summary: { ...summary, list_order_value: 100, paid_by_points_price: 0, total_saving: 1.25 },
      payments: [],
    },
    true,
    ['orderValue 100', 'Delivery 0', 'totalSaving 1.25'],
  ],
  [
    'lines in place of charges',
    {
      line_details: [
        { name: 'Flash Delivery Charge', price: 9 },
        { name: 'Gift box', price: 5 },
      ],
    },
    true,
    ['orderValue 100<120', 'Gift box 5', 'total 90', 'paidByPoint 15'],
  ],
  ['only what was paid', { order_summary: undefined }, true, ['total 90']],
])('the money of an order: %s', (_, given, hasBreakdown, expected) => {
  const payments = [{ amount: 75 }, { amount: 15 }];
  const order = { order_summary: summary, payments, ...given } as unknown as Order;
  const rows = summaryRows(order, { isFlashEnabled: false, hasBreakdown });
  expect(
    rows.map(({ title, amount, before }) => {
      const name = typeof title === 'string' ? title.split('.')[1] : title.said;
      return `${name} ${amount}${before ? `<${before}` : ''}`;
    }),
  ).toEqual(expected);
});

test('an invoice has a name that leads nowhere else', () => {
  expect(invoiceName('42', 900_000)).toBe('Invoice-42-900.pdf');
  expect(invoiceName('../a b', 900_000)).toBe('Invoice-___a_b-900.pdf');
});

const line = { sku_id: '1', list_price: 30, qty: 2 } as OrderLine;
const other = { sku_id: '2', list_price: 5, qty: 1 } as OrderLine;
const covered = { ...line, list_price: 0, cancellable: true };
const free = { ...line, qty: 1, list_price: 0 };
const express = { deliveryMethod: 'Express', consignmentId: 'T2', items: [line] };
const tomorrow = { deliveryMethod: 'Standard', name: 'Tomorrow', items: [line] };
/** Points have paid a part of it. */
const atTheDoor = {
  payments: [
    { method: 'COD', amount: 58 },
    { method: 'LOYALTY', amount: 7 },
  ],
  package_details: [{ ...express, items: [line, other] }],
};
const order_summary = {
  charges: ['express', 'standard'].map((way, at) => ({ code: `${way}DeliveryCharge`, value: 4 + at })),
};
test.each<[what: string, order: object, items: (OrderLine & Units)[] | undefined, back: number]>([
  ['all that was paid by card', {}, undefined, 75],
  ['the price of some of it', {}, [line], 60],
  ['all that was paid, with the last of it', { package_details: [express] }, [line], 75],
  [
    'what is left of it, with the last of it',
    {
      package_details: [express, { package_status: 'Cancelled', items: [] }],
      given_back: { money: 5, points: 0 },
    },
    [line],
    70,
  ],
  [
    'the price of a whole shipment and of its delivery',
    { package_details: [express, { deliveryMethod: 'Standard', items: [other] }], order_summary },
    [line],
    64,
  ],
  [
    'the price of a whole shipment and of any delivery, where nobody says which is which',
    {
      package_details: [express, { deliveryMethod: 'Standard', items: [other] }],
      order_summary: { charges: order_summary.charges.map(({ value }) => ({ value })) },
    },
    [line],
    69,
  ],
  [
    'the price of the packs that come today and of their delivery, where others of the same product come tomorrow',
    { package_details: [tomorrow, { ...express, name: 'Today', items: [free, line] }], order_summary },
    [{ ...line, section: 'Today' }],
    64,
  ],
  [
    'no delivery as long as a pack stays in each shipment',
    { package_details: [tomorrow, { ...express, name: 'Today' }], order_summary },
    [{ ...line, qty: 1, section: 'Today' }],
    30,
  ],
  [
    'the price of a shipment and of its delivery, where another has arrived',
    { package_details: [{ ...tomorrow, package_status: 'Delivered' }, express], order_summary },
    [{ ...line, consignmentId: 'T2' }],
    64,
  ],
  [
    'no delivery for what is only a part of a shipment',
    { package_details: [{ ...express, items: [line, other] }], order_summary },
    [line],
    60,
  ],
  [
    'no delivery for what was delivered',
    { package_details: [{ ...express, package_status: 'Delivered' }], order_summary },
    [line],
    60,
  ],
  [
    'all that was paid, with the last medicine that the insurance covers whole',
    { package_details: [{ ...express, items: [covered] }] },
    [covered],
    75,
  ],
  [
    'no more than its products cost after the coupon, less earlier refunds',
    {
      package_details: [{ ...express, package_status: 'Delivered' }],
      order_summary: { order_value: '60', coupon_discount: '12.00' },
      given_back: { money: 8, points: 0 },
    },
    [line],
    40,
  ],
  ['no more than is still missing', { given_back: { money: 40, points: 0 } }, [line], 35],
  ['nothing that nobody has paid', { order_status: 'Pending' }, undefined, 0],
  ['nothing as long as less is due at the door', atTheDoor, [other], 0],
  ['what points have paid beyond what is due at the door', atTheDoor, [line], 2],
  ['no cash before it is there', { payments: [{ method: 'COD', amount: 75 }] }, undefined, 0],
  [
    'the cash for what was delivered',
    {
      payments: [{ method: 'COD', amount: 75 }],
      package_details: [{ package_status: 'Delivered', items: [] }],
    },
    [line],
    60,
  ],
])('what comes back for an order is %s', (_, given, items, back) => {
  const payments = [{ method: 'CARD', amount: 75 }];
  const order = { order_status: 'Processing', package_details: [], payments, ...given } as unknown as Order;
  expect(comesBack(order, items)).toBe(back);
});

const [card, cash] = [
  { method: 'CARD', amount: 75 },
  { method: 'COD', amount: 85 },
];
test.each([
  ['its record', [cash], false, [card], [cash]],
  ['what was asked, where its record says nothing yet', [], true, [card], [card]],
  ['what was asked, where its record doesn’t know yet that it is paid', [cash], true, [card], [card]],
])('how an order is paid says %s', (_, payments, isPaid, asked, expected) => {
  expect(paymentsOf({ payments } as unknown as Order, isPaid, asked)).toEqual(expected);
});

test.each([
  ['what its service says', { given_back: { money: 19.5, points: 5 } }, 1950],
  ['nothing while it stands', {}, 0],
  ['an amount that nobody knows, once it is called off', { order_status: 'Cancelled' }, undefined],
  [
    'nothing that was to be paid at the door',
    { order_status: 'Cancelled', payments: [{ method: 'COD' }] },
    0,
  ],
])('what has come back for an order is %s', (_, given, amount) => {
  const order = { order_status: 'Processing', payments: [{ method: 'CARD' }], ...given } as unknown as Order;
  expect(givenBack(order).amount).toBe(amount);
});

test('a return says what it has brought itself, and what is still to come for another one', () => {
  const order = {
    order_status: 'Delivered',
    payments: [{ method: 'CARD', amount: 100 }],
    package_details: [{ package_status: 'Delivered', items: [] }],
    given_back: { money: 50, points: 3 },
  };
  const one = { sku: '1', quantity: 1, sellingPrice: 12 };
  const returns = [
    { returnStatus: 'Refunded', returnRequestList: [{ ...one, given_back: { money: 12, points: 0 } }] },
    { returnStatus: 'Requested', returnRequestList: [{ ...one, quantity: 2 }] },
    { returnStatus: 'Return rejected', returnRequestList: [one] },
  ];
  expect(backForReturns(order as never, returnGroups(returns as never))).toEqual([
    { money: 'cancelled', amount: 1200, points: 0 },
    { money: 'paid', amount: 2400, isMost: true },
  ]);
});

test('every state that a service can report has a name for people', () => {
  const open = Object.values(ORDER_STATUS_TYPE).filter(state => !stateText(state));
  expect(open).toEqual([]);
  expect(['Pickup_Started', 'Pickup Completed', 'Picked up'].map(stateText)).toEqual([
    'OrderState.shipped',
    'OrderState.shipped',
    'OrderState.returning',
  ]);
  expect(['Return rejected', 'Out for Delivery', 'Returned'].map(stateText)).toEqual([
    'OrderState.notReturned',
    'OrderState.outForDelivery',
    'OrderState.returned',
  ]);
});
