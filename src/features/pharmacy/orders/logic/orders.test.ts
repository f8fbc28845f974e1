/*
 * Pins down the rules for orders, from comparing states and sorting packages to returns, refunds
 * and the texts on screen. Plain partial objects stand in for the responses of the services: a
 * case merges its own fields over shared defaults, casts the result and passes it to the function
 * directly. Nothing is rendered or requested. Orders hold amounts in whole currency units, while
 * the refunds for display are expected in hundredths, so 19.5 becomes 1950. The refund tables
 * share constants whose numbers depend on each other, so changing one price shifts several
 * expected results.
 */
import { replaceStore } from '../../../../../testing/replaceStore';
import type { Order, OrderLine, OrderPackage } from '../../data/order';
import { getSummaryRows } from './getSummaryRows';
import { groupReturns } from './groupReturns';
import { filterOrders } from './orderFilters';
import { getReturnRefunds, getMaxRefund, getRefund, paymentsOf } from './orderMoney';
import { getBoolianValue, isOrderNotInProcess, ORDER_STATUS_TYPE } from './orderStatus';
import {
  getArrival,
  sortExpressFirst,
  hasRider,
  getOrderItems,
  getReturnableItems,
  withoutUnits,
  type ProductUnits,
} from './packages';
import { returnList } from './returnList';
import { stateText } from './stateText';
import { summarizeNames } from './summarizeNames';
import { getInvoiceFileName } from './useInvoice';

/**
 * The fields are spread last, so a case can replace the empty `items`. The cast hides missing
 * fields from the type checker, so a case has to supply every field that its function relies on.
 */
const buildPackage = (fields: Partial<OrderPackage>) => ({ items: [], ...fields }) as unknown as OrderPackage;

// Runs before each test and each row of a table, so every case starts with the same country.
beforeEach(() => replaceStore({ userReducer: { storedCountryCode: 'AE' } } as never));

test('states are compared without spaces and capitals', () => {
  // "Order Delivered" and "cancelled" belong to neither of the two narrower filters. Only the
  // count of 7 for `allOrder` covers them.
  const states = [
    'DELIVERED',
    'Order Delivered',
    'Processing',
    'Packed',
    'Out of Stock',
    'Attempted',
    'cancelled',
  ];
  const orders = states.map(order_status => ({ order_status }));
  // The filter's type is taken from `filterOrders` itself, so a renamed filter fails to compile
  // here instead of silently finding nothing.
  const findStates = (filter: Parameters<typeof filterOrders>[1]) =>
    filterOrders(orders as never, filter).map(({ order_status }) => order_status);
  expect([findStates('orderDelivered'), findStates('orderInProcess'), findStates('allOrder').length]).toEqual(
    [['DELIVERED'], ['Processing', 'Packed', 'Out of Stock', 'Attempted'], 7],
  );
});

test('the texts "false" and "0" mean no', () => {
  // The empty text and `undefined` are falsy by themselves. "false" and "0" are non-empty and
  // would count as true without the explicit comparisons in `getBoolianValue`.
  const flags = [true, 'true', '1', 'false', '0', '', undefined];
  expect(flags.map(getBoolianValue)).toEqual([true, true, true, false, false, false, false]);
});

// The result is true as soon as one product has left, as "Shipped" does next to "New". A missing
// state becomes an empty key, which isn't in the list of unsent states, so it counts as having
// left. An order without products gives false.
test.each([
  [false, []],
  [false, ['Packed', 'Out of Stock']],
  [true, ['New', 'Shipped']],
  [true, [undefined]],
])('whether a product has left the pharmacy: %s for %j', (hasLeft, states) => {
  expect(isOrderNotInProcess(states.map(product_status => ({ product_status })))).toBe(hasLeft);
});

test('a card shows only complete names', () => {
  // Together with the separator, these names have 60 + 2 + 28 = 90 characters, the longest text
  // here that is still shown in full.
  const [long, short] = ['x'.repeat(60), 'y'.repeat(28)];
  expect(summarizeNames([long, short])).toEqual({ text: `${long}, ${short}`, hiddenCount: 0 });
  // One more character makes 91, so the second name is hidden. The third would fit (60 + 2 + 1 =
  // 63), but is hidden too, since names after the first one that doesn't fit aren't tried.
  expect(summarizeNames([long, `${short}z`, 'a'])).toEqual({ text: long, hiddenCount: 2 });
  // A single name that is too long is cut to 89 characters rather than hidden, so the card is
  // never left without a name.
  expect(summarizeNames(['x'.repeat(95)])).toMatchObject({ text: 'x'.repeat(89), hiddenCount: 0 });
});

// `getArrival` compares `delivery_date` with the current time, so the fast cases need a clock that
// stands on the day of the default date. The readable text doesn't decide this: it says "24 Dec"
// even in the fast cases. It is split at its hyphens: "24 Dec-6 PM" gives a day and a time,
// "Today" has no time and therefore can't be fast, and the period of several days has four parts,
// so it is kept whole.
test.each<[string, Partial<OrderPackage>, boolean, ReturnType<typeof getArrival>]>([
  [
    'express',
    { deliveryMethod: 'Express', package_status_title: 'Shipped' },
    true,
    { fastMethod: 'express', time: '6 PM' },
  ],
  [
    'a delivered express package',
    { deliveryMethod: 'Express', package_status_title: 'Delivered' },
    true,
    { fastMethod: undefined, time: '24 Dec - 6 PM' },
  ],
  ['flash', { deliveryMethod: 'Flash' }, true, { fastMethod: 'flash', time: '6 PM' }],
  [
    'an express package on another day',
    { deliveryMethod: 'Express', delivery_date: '2026-01-16T04:00:00Z' },
    true,
    { fastMethod: undefined, time: '24 Dec - 6 PM' },
  ],
  [
    'a flash package while flash deliveries are switched off',
    { deliveryMethod: 'Flash' },
    false,
    { fastMethod: undefined, time: '24 Dec - 6 PM' },
  ],
  [
    'a day without a time',
    { deliveryMethod: 'Express', formatted_delivery_date: 'Today' },
    true,
    { fastMethod: undefined, time: 'Today' },
  ],
  [
    'a period of several days',
    { deliveryMethod: 'Express', formatted_delivery_date: '24 Dec - 26 Dec, 4 PM - 6 PM' },
    true,
    { fastMethod: undefined, time: '24 Dec - 26 Dec, 4 PM - 6 PM' },
  ],
  ['no date', { formatted_delivery_date: '' }, true, { fastMethod: undefined, time: '' }],
])('the arrival of a package: %s', (_, fields, isFlashEnabled, expected) =>
  expect(
    getArrival(
      buildPackage({
        formatted_delivery_date: '24 Dec-6 PM',
        delivery_date: '2026-01-15T14:00:00Z',
        ...fields,
      }),
      isFlashEnabled,
    ),
  ).toEqual(expected),
);

test('express packages are sorted first, and have a rider once they are out for delivery', () => {
  const names = ['Standard', 'Express', 'Standard', 'Express'].map((deliveryMethod, index) =>
    buildPackage({ deliveryMethod, name: `${index}` }),
  );
  // The sort is stable, so packages of the same kind keep their order: 1 before 3, and 0 before 2.
  expect(sortExpressFirst(names).map(({ name }) => name)).toEqual(['1', '3', '0', '2']);
  const hasRiderIn = (deliveryMethod: string, package_status_title: string) =>
    hasRider(buildPackage({ deliveryMethod, package_status_title }));
  // Both conditions are needed: a fast delivery method, and a state of being out for delivery or
  // delivered. The state is given only in the title here, which suffices because either field is
  // checked.
  expect([
    hasRiderIn('Express', 'OUT FOR DELIVERY'),
    hasRiderIn('Standard', 'Out for delivery'),
    hasRiderIn('Express', 'Packed'),
  ]).toEqual([true, false, false]);
});

test('cancelled items count as part of an order only if everything was cancelled', () => {
  const cancelledPackage = { package_status: 'Cancelled', items: [{ sku_id: '1' }] };
  const packages = [{ package_status: 'Packed', items: [{ sku_id: '2' }] }, cancelledPackage];
  const getSkus = (package_details: object[]) =>
    getOrderItems({ package_details } as unknown as Order).map(({ sku_id }) => sku_id);
  // With an active package next to it, the cancelled item is left out. Once every package is
  // cancelled, its items are returned, so that the order doesn't appear empty.
  expect([getSkus(packages), getSkus([cancelledPackage])]).toEqual([['2'], ['1']]);
});

// The last column holds the quantities left in each package, in the order of the packages. In the
// last row, 5 units are taken from package B first (3 + 1), and the remaining one from the first
// row of A, which goes from 2 to 1.
test.each<[string, Partial<ProductUnits>, number[][]]>([
  ['their own package', { consignmentId: 'B', qty: 3 }, [[2, 1], [0, 1, 5], [4]]],
  ['the package with their name', { section: 'Tomorrow' }, [[2, 1], [1, 1, 5], [4]]],
  ['any package', {}, [[0, 1], [3, 1, 5], [4]]],
  [
    'their own package first, and then of the others',
    { consignmentId: 'B', qty: 5 },
    [[1, 1], [0, 0, 5], [4]],
  ],
])('units of a product are removed from the rows of %s', (_, units, expected) => {
  // Without a `list_price` these rows don't count as free packs, because `Number(undefined)` isn't
  // 0. They are therefore emptied in their given order.
  const buildItem = (qty: number, sku_id = '1') => ({ sku_id, qty });
  // The cancelled package has the same id as the second one, to show that a matching id doesn't
  // make its units available. Its 4 units stay in every case. The 5 units of product 2 stay as
  // well.
  const packages = [
    buildPackage({ consignmentId: 'A', name: 'Today', items: [buildItem(2), buildItem(1)] as OrderLine[] }),
    buildPackage({
      consignmentId: 'B',
      name: 'Tomorrow',
      items: [buildItem(3), buildItem(1), buildItem(5, '2')] as OrderLine[],
    }),
    buildPackage({ consignmentId: 'B', package_status: 'Cancelled', items: [buildItem(4)] as OrderLine[] }),
  ];
  const rest = withoutUnits(packages, [{ sku_id: '1', qty: 2, ...units }]);
  expect(rest.map(({ items }) => items.map(({ qty }) => qty))).toEqual(expected);
  // `withoutUnits` copies the rows before it reduces them, so the caller's packages keep their
  // quantities.
  expect(packages[0]!.items[0]!.qty).toBe(2);
});

test('an order with cancelled items counts as a partial return', () => {
  const items = [{ sku_id: '1', qty: 1, returnable: true }];
  const packages = [
    { returnable: true, items },
    { package_status: 'Cancelled', items },
  ];
  // The comparison is between units: 1 of 1 is a full return, but 1 of 2 is partial, since the
  // cancelled unit is part of the total and can't be returned.
  const isPartial = (package_details: object[]) =>
    getReturnableItems({ package_details } as unknown as Order).partialReturn;
  expect([isPartial(packages.slice(0, 1)), isPartial(packages)]).toEqual([false, true]);
});

test('only returnable items are returned, grouped by their package', () => {
  // Both the item and its package must be returnable. Item 2 fails by its own flag, and item 3 by
  // that of package B, although it is returnable itself. This leaves 2 of 6 units, hence a partial
  // return.
  const item = (sku_id: string, returnable: boolean | string) => ({ sku_id, returnable, qty: 2 });
  const packages = [
    { returnable: true, consignmentId: 'A', items: [item('1', true), item('2', 'false')] },
    { returnable: 'false', consignmentId: 'B', items: [item('3', true)] },
  ];
  const { return_items, partialReturn } = getReturnableItems({
    package_details: packages,
  } as unknown as Order);
  expect([return_items.map(({ sku_id, consignmentId }) => [sku_id, consignmentId]), partialReturn]).toEqual([
    [['1', 'A']],
    true,
  ]);
  // The two texts differ to show which one is sent: the list must contain the `value`, not the
  // translated `text`.
  const reason = { value: 'Damaged', text: 'تالف' };
  // The packages alternate (B, A, B), so grouping has to collect entries that aren't adjacent. The
  // groups keep the order in which their packages first appear.
  const selectedReturns = [
    ['1', 'B'],
    ['2', 'A'],
    ['3', 'B'],
  ].map(([sku_id, consignmentId]) => ({
    item: { sku_id, consignmentId, qty: 2 } as never,
    reason,
  }));
  expect(
    returnList(selectedReturns).map(({ consignmentId, consignmentProducts: products }) => [
      consignmentId,
      products.map(({ sku, returnReason }) => sku + returnReason),
    ]),
  ).toEqual([
    ['B', ['1Damaged', '3Damaged']],
    ['A', ['2Damaged']],
  ]);
});

test('returns are grouped by their exact state', () => {
  const entry = (returnStatus: string, ...quantities: number[]) => ({
    returnStatus,
    returnRequestList: quantities.map(quantity => ({ quantity }) as never),
  });
  // The count adds up units, not entries: 2 + 3 + 1 = 6 for "Requested". Unlike the comparisons
  // that use `statusKey`, grouping is sensitive to capitals, so "requested" stays separate.
  const groups = groupReturns([entry('Requested', 2), entry('requested', 1), entry('Requested', 3, 1)]);
  expect(groups.map(({ returnStatus, count }) => [returnStatus, count])).toEqual([
    ['Requested', 6],
    ['requested', 1],
  ]);
  expect(groupReturns()).toEqual([]);
});

/**
 * Numbers and numeric texts are mixed on purpose: "10.00" has to come out as 10. The points and
 * their price differ, so that the expected 15 can only be the price.
 */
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
// Each expected text is a row's name and amount, followed by "<" and the previous amount if there
// is one. Without the breakdown, the coupon's 10 comes from the summary; with it, the 8 and the 2
// come from `discounts`. Equal list and order values give no previous amount. The flash charge is
// missing from the line details because flash deliveries are switched off in this test.
test.each([
  [
    'all fields',
    {},
    false,
    ['orderValue 100<120', 'couponDiscount 10', 'Delivery 0', 'total 90', 'paidByPoint 15'],
  ],
  [
    'each discount separately',
    { discounts: [{ coupon_code: 'SAVE10', value: 8 }, { value: 2 }] },
    true,
    ['orderValue 100<120', 'couponDiscount 8', 'discount 2', 'Delivery 0', 'total 90', 'paidByPoint 15'],
  ],
  [
    'no discounts, but the savings',
    {
      order_summary: { ...summary, list_order_value: 100, paid_by_points_price: 0, total_saving: 1.25 },
      payments: [],
    },
    true,
    ['orderValue 100', 'Delivery 0', 'totalSaving 1.25'],
  ],
  [
    'the line details instead of the charges',
    {
      line_details: [
        { name: 'Flash Delivery Charge', price: 9 },
        { name: 'Gift box', price: 5 },
      ],
    },
    true,
    ['orderValue 100<120', 'Gift box 5', 'total 90', 'paidByPoint 15'],
  ],
  ['only the payments', { order_summary: undefined }, true, ['total 90']],
])('the summary of an order shows %s', (_, fields, hasBreakdown, expected) => {
  // The two payments add up to the total of 90 in the expected rows. The case with an empty list
  // of payments has no total.
  const payments = [{ amount: 75 }, { amount: 15 }];
  // The case's fields come last, so an explicit `undefined` removes the default summary.
  const order = { order_summary: summary, payments, ...fields } as unknown as Order;
  const rows = getSummaryRows(order, { isFlashEnabled: false, hasBreakdown });
  expect(
    rows.map(({ title, amount, previousAmount }) => {
      // A title is either a dotted key, of which the part after the dot is compared, or an object
      // with a finished text, such as the name of a charge.
      const name = typeof title === 'string' ? title.split('.')[1] : title.text;
      return `${name} ${amount}${previousAmount ? `<${previousAmount}` : ''}`;
    }),
  ).toEqual(expected);
});

test('the file name of an invoice contains no path', () => {
  expect(getInvoiceFileName('42', 900_000)).toBe('Invoice-42-900.pdf');
  // Each dot, slash and space becomes one underscore, so "../a b" turns into "___a_b" and can't
  // point to another folder. The time is divided by 1000.
  expect(getInvoiceFileName('../a b', 900_000)).toBe('Invoice-___a_b-900.pdf');
});

const [card, cash, insured] = [
  { method: 'CARD', amount: 75 },
  { method: 'COD', amount: 85 },
  { method: 'INSURANCE', amount: 60 },
];
/**
 * Two units at 30 make 60, the amount behind many results in the refund table.
 */
const line = { sku_id: '1', list_price: 30, qty: 2 } as OrderLine;
const otherLine = { sku_id: '2', list_price: 5, qty: 1 } as OrderLine;
/**
 * The price is 0 here too, but `cancellable` keeps `isFreePack` from treating it as a free pack.
 * `freePack` below lacks that flag.
 */
const coveredByInsurance = { ...line, list_price: 0, cancellable: true };
const freePack = { ...line, qty: 1, list_price: 0 };
/**
 * This package is found by its id and `tomorrow` by its name, which covers both ways in which
 * units can refer to their package.
 */
const express = { deliveryMethod: 'Express', consignmentId: 'T2', items: [line] };
const tomorrow = { deliveryMethod: 'Standard', name: 'Tomorrow', items: [line] };
/** Points have paid a part of the order. */
const paidOnDelivery = {
  payments: [
    { method: 'COD', amount: 58 },
    { method: 'LOYALTY', amount: 7 },
  ],
  package_details: [{ ...express, items: [line, otherLine] }],
};
/**
 * The express charge is 4 and the standard one 5. Cancelling a whole express delivery thus gives
 * 60 + 4 = 64, or 60 + 4 + 5 = 69 if the charges have no codes to tell them apart.
 */
const order_summary = {
  charges: ['express', 'standard'].map((method, index) => ({
    code: `${method}DeliveryCharge`,
    value: 4 + index,
  })),
};
// Without `items`, the whole order is meant. Several limits apply: after the coupon and an earlier
// refund, 60 - 12 - 8 = 40 remain, and with 40 of 75 refunded, at most 35. For `paidOnDelivery`, a
// cancellation first lowers the 58 due in cash: removing 5 refunds nothing, while removing 60
// exceeds it by 2, which the points have paid.
test.each<
  [description: string, order: object, items: (OrderLine & ProductUnits)[] | undefined, refund: number]
>([
  ['everything that was paid by card', {}, undefined, 75],
  ['the price of the cancelled products', {}, [line], 60],
  ['everything, for the last products', { package_details: [express] }, [line], 75],
  [
    'the rest, for the last products after an earlier refund',
    {
      package_details: [express, { package_status: 'Cancelled', items: [] }],
      given_back: { money: 5, points: 0 },
    },
    [line],
    70,
  ],
  [
    'the price of a whole delivery with its charge',
    { package_details: [express, { deliveryMethod: 'Standard', items: [otherLine] }], order_summary },
    [line],
    64,
  ],
  [
    'the price of a whole delivery with all charges, if they have no codes',
    {
      package_details: [express, { deliveryMethod: 'Standard', items: [otherLine] }],
      order_summary: { charges: order_summary.charges.map(({ value }) => ({ value })) },
    },
    [line],
    69,
  ],
  [
    "the price of today's units with their charge, if other units of the product arrive tomorrow",
    { package_details: [tomorrow, { ...express, name: 'Today', items: [freePack, line] }], order_summary },
    [{ ...line, section: 'Today' }],
    64,
  ],
  [
    'no charge, as long as each delivery keeps a unit',
    { package_details: [tomorrow, { ...express, name: 'Today' }], order_summary },
    [{ ...line, qty: 1, section: 'Today' }],
    30,
  ],
  [
    'the price of a delivery with its charge, if another one has arrived',
    { package_details: [{ ...tomorrow, package_status: 'Delivered' }, express], order_summary },
    [{ ...line, consignmentId: 'T2' }],
    64,
  ],
  [
    'no charge for a part of a delivery',
    { package_details: [{ ...express, items: [line, otherLine] }], order_summary },
    [line],
    60,
  ],
  [
    'no charge for a completed delivery',
    { package_details: [{ ...express, package_status: 'Delivered' }], order_summary },
    [line],
    60,
  ],
  [
    'everything, for the last medicine if the insurance covers its full price',
    { package_details: [{ ...express, items: [coveredByInsurance] }] },
    [coveredByInsurance],
    75,
  ],
  [
    'at most the price of the products after the coupon, minus earlier refunds',
    {
      package_details: [{ ...express, package_status: 'Delivered' }],
      order_summary: { order_value: '60', coupon_discount: '12.00' },
      given_back: { money: 8, points: 0 },
    },
    [line],
    40,
  ],
  ["at most what hasn't been refunded yet", { given_back: { money: 40, points: 0 } }, [line], 35],
  ['nothing for an unpaid order', { order_status: 'Pending' }, undefined, 0],
  ['nothing, as long as only the amount due on delivery decreases', paidOnDelivery, [otherLine], 0],
  ['the part that points have paid, beyond the amount due on delivery', paidOnDelivery, [line], 2],
  ['no cash before the delivery', { payments: [{ method: 'COD', amount: 75 }] }, undefined, 0],
  [
    'only what the buyer has paid, and not the insurance',
    { payments: [insured, { ...card, amount: 15 }] },
    undefined,
    15,
  ],
  [
    'the cash for delivered products',
    {
      payments: [{ method: 'COD', amount: 75 }],
      package_details: [{ package_status: 'Delivered', items: [] }],
    },
    [line],
    60,
  ],
])('the highest possible refund of an order is %s', (_, fields, items, refund) => {
  // A case without its own payments has 75 paid by card, more than the 60 of `line`. This tells a
  // refund of everything apart from one of the products' price.
  const payments = [{ method: 'CARD', amount: 75 }];
  const order = { order_status: 'Processing', package_details: [], payments, ...fields } as unknown as Order;
  expect(getMaxRefund(order, items)).toBe(refund);
});

// The first and last rows differ only in `isPaid`: the same cash record is used in one and passed
// over for the requested card payment in the other.
test.each([
  ["the order's record", [cash], false, [card], [cash]],
  ['the request, if the record has no payments yet', [], true, [card], [card]],
  ["the request, if the record doesn't contain yet that the order is paid", [cash], true, [card], [card]],
])('the payments of an order come from %s', (_, payments, isPaid, requested, expected) => {
  expect(paymentsOf({ payments } as unknown as Order, isPaid, requested)).toEqual(expected);
});

// `undefined` and 0 mean different things: the first is a refund of unknown size, the second no
// refund at all. An amount reported by the service counts even if the order isn't cancelled.
test.each([
  ['the amount that the service reports', { given_back: { money: 19.5, points: 5 } }, 1950],
  ['nothing, unless the order is cancelled', {}, 0],
  ['an unknown amount, after a cancellation', { order_status: 'Cancelled' }, undefined],
  [
    'nothing, if the order was to be paid on delivery',
    { order_status: 'Cancelled', payments: [{ method: 'COD' }] },
    0,
  ],
  ['nothing, if the insurance has paid everything', { order_status: 'Cancelled', payments: [insured] }, 0],
])('the refund of an order is %s', (_, fields, amount) => {
  const order = { order_status: 'Processing', payments: [{ method: 'CARD' }], ...fields } as unknown as Order;
  expect(getRefund(order).amount).toBe(amount);
});

test('a refunded return shows its refund, and a pending one the highest possible refund', () => {
  // 100 were paid and 50 given back, so 50 remain. The pending return of 2 × 12 = 24 stays below
  // that and is shown in full, as 2400.
  const order = {
    order_status: 'Delivered',
    payments: [{ method: 'CARD', amount: 100 }],
    package_details: [{ package_status: 'Delivered', items: [] }],
    given_back: { money: 50, points: 3 },
  };
  const item = { sku: '1', quantity: 1, sellingPrice: 12 };
  // The four rejected returns, in English and Arabic and with or without a vowel mark, must not
  // add an entry, so only two results are expected.
  const returns = [
    { returnStatus: 'Refunded', returnRequestList: [{ ...item, given_back: { money: 12, points: 0 } }] },
    { returnStatus: 'Requested', returnRequestList: [{ ...item, quantity: 2 }] },
    ...['Return rejected', 'Refused', 'مرفوض', 'رُفض'].map(returnStatus => ({
      returnStatus,
      returnRequestList: [item],
    })),
  ];
  expect(getReturnRefunds(order as never, groupReturns(returns as never))).toEqual([
    { paymentStatus: 'cancelled', amount: 1200, points: 0 },
    { paymentStatus: 'paid', amount: 2400, isUpperLimit: true },
  ]);
});

test('every state of the services has a readable text', () => {
  // Goes through all values of `ORDER_STATUS_TYPE`, so a state added there without a text fails
  // here and is named in the failure.
  const statesWithoutText = Object.values(ORDER_STATUS_TYPE).filter(state => !stateText(state));
  expect(statesWithoutText).toEqual([]);
  // Similar words have different meanings: a started or completed pickup belongs to the shipping,
  // but "Picked up" to a return. Underscores, spaces and capitals make no difference.
  expect(['Pickup_Started', 'Pickup Completed', 'Picked up'].map(stateText)).toEqual([
    'OrderState.shipped',
    'OrderState.shipped',
    'OrderState.returning',
  ]);
  expect(['Return rejected', 'Out for Delivery', 'Returned', 'SUCCESS'].map(stateText)).toEqual([
    'OrderState.notReturned',
    'OrderState.outForDelivery',
    'OrderState.returned',
    'OrderState.received',
  ]);
});

// These states contain words of other states: "Undelivered" includes "delivered", and the received
// payment also mentions "pending". An unknown state gives `undefined`, so callers need their own
// fallback.
test.each([
  ['Undelivered', 'OrderState.notDelivered'],
  ['NOT_DELIVERED', 'OrderState.notDelivered'],
  ['Attempted', 'OrderState.notDelivered'],
  ['PENDING_PAYMENT', 'VisitStatus.unpaid'],
  ['Payment received, pending packing', 'OrderState.received'],
  ['ON_HOLD', undefined],
])('the state "%s" isn’t mistaken for a similar one', (state, text) => expect(stateText(state)).toBe(text));
