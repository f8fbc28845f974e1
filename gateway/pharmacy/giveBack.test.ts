/*
 * Cancels part of an order through the gateway's endpoint, then checks which rows still have
 * something left. The order is put straight into the gateway's state instead of being placed by a
 * call.
 */
import { at, patientOf } from '../../testing/gatewayPeople';
import { createGateway } from '../gateway';
import type { PlacedOrder } from '../records';
import { standing } from './boughtRows';

test('of things that are called off together each goes from the package that holds just so many', async () => {
  const now = Date.parse('2026-12-24T06:00:00Z');
  const gateway = createGateway({ clock: () => now });
  const ask = await patientOf(gateway, '501000007');
  const row = { price: 10, listPrice: 10 };
  // The 5 pieces of SPLIT are spread over two rows, 3 and 2. There is no payment reference, so the
  // cancellation refunds no money.
  const order: PlacedOrder = {
    id: '710000',
    patientId: '9715010000070',
    owner: '9715010000070',
    cartId: 'C1',
    method: 'Express',
    placedAt: now,
    country: 'AE',
    address: { en: 'Dubai', ar: 'دبي' },
    lines: { SPLIT: 5, 21111: 1 },
    bought: [
      { ...row, sku: 'SPLIT', quantity: 3, kind: 'EXPRESS' },
      { ...row, sku: 'SPLIT', quantity: 2, kind: 'STANDARD' },
      { ...row, sku: '21111', quantity: 1, kind: 'STANDARD' },
    ],
    charges: [],
    points: 0,
    total: 60,
    paymentMode: 'COD',
    instructions: [],
  };
  gateway.state.placedOrders.push(order);
  const items = [
    { sku: '21111', quantity: 1 },
    { sku: 'SPLIT', quantity: 2 },
  ];
  const sent = { orderId: order.id, reason: 'I changed my mind', items };
  expect((await ask('POST', at.BASE_URL + at.CANCEL_ORDER_URL, sent)).status).toBe(200);
  // Taking 2 from the express row would leave 1 there and 2 in the standard row. The expected
  // result is one row, with its 3 pieces untouched.
  const left = standing(order.bought, gateway.state.cancelledLines[order.id]).filter(one => one.left);
  expect(left).toMatchObject([{ sku: 'SPLIT', kind: 'EXPRESS', left: 3 }]);
});
