/*
 * Sends a cancellation of several products through the gateway and checks which package the
 * cancelled packs came from. The order is put straight into the gateway's state, so the test
 * itself decides how the packs are split between packages.
 */
import { gatewayUrls, signInAsPatient } from '../../testing/gatewayUsers';
import { createGateway } from '../gateway';
import type { PlacedOrder } from '../records';
import { withRemainingCounts } from './orderRows';

test('when several products are cancelled, each is taken from the package with exactly that quantity', async () => {
  const now = Date.parse('2026-12-24T06:00:00Z');
  const gateway = createGateway({ clock: () => now });
  const sendRequest = await signInAsPatient(gateway, '501000007');
  const row = { price: 10, listPrice: 10 };
  // The two SPLIT rows, 3 Express and 2 Standard, together make up the 5 in lines.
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
  const request = { orderId: order.id, reason: 'I changed my mind', items };
  expect(
    (await sendRequest('POST', gatewayUrls.BASE_URL + gatewayUrls.CANCEL_ORDER_URL, request)).status,
  ).toBe(200);
  const remainingRows = withRemainingCounts(order.bought, gateway.state.cancelledLines[order.id]).filter(
    remainingRow => remainingRow.remainingCount,
  );
  // Cancelling 2 of SPLIT has to use up the Standard row. Taken from the Express row, which is
  // listed first, they would leave 1 there and 2 in Standard. The lengths must match too, so 21111
  // has to be gone.
  expect(remainingRows).toMatchObject([{ sku: 'SPLIT', kind: 'EXPRESS', remainingCount: 3 }]);
});
