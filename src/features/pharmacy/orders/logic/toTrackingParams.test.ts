import { orderIdOf } from '../../logic/orderIdOf';
import { toTrackingParams } from './toTrackingParams';

test.each([
  ['an order’s page', { runOrderId: '7', qmxId: 'D7' }],
  ['the home', { id: '7', qmxId: 'D7' }],
  ['a card of the home', { id: 'D7', qmxId: 'D7', orderDetails: { id: '7' } }],
])('a delivery from %s is tracked by its own id, and links to its order', (_, fields) => {
  const { item } = toTrackingParams({ item: { ...fields, payments: [] } });
  expect([item.id, orderIdOf(item)]).toEqual(['D7', '7']);
});
