import { providerStatusOf } from './providerStatus';

test.each([
  [['PURCHASED'], 'paid'],
  [['FAILED', 'CAPTURED'], 'paid'],
  [['STARTED', 'CAPTURED'], 'paid'],
  // The buyer can still pay with the second card.
  [['FAILED', 'AWAIT_3DS'], 'awaitingConsent'],
  [['FAILED', 'FAILED'], 'failed'],
  [[], 'unknown'],
])('an order whose payments have the states %j is %s', (states, status) => {
  const payment = states.map(state => ({ state }));
  expect(providerStatusOf({ reference: 'r', _embedded: { payment } })).toBe(status);
});
