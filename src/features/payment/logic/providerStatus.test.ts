/*
 * Covers both ways to a status without a network: reading the payments listed in an answer, and
 * classifying the error of a failed query.
 */
import { fetchProviderStatus, providerStatusOf } from './providerStatus';

// A paid payment wins wherever it stands, then the first that hasn't failed.
test.each([
  [['PURCHASED'], 'paid'],
  [['PARTIALLY_CAPTURED'], 'paid'],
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

test.each([
  ['doesn’t know it', 404, 'notFound'],
  ['is overloaded', 429, 'unknown'],
  ['is out of order', 503, 'unknown'],
])('the status of a payment if the payment service %s', async (_, errorCode, status) => {
  // 429 is a 4xx code like 404, but must count as transient, or a busy service would seem not to
  // know the payment.
  const fetchPaymentStatus = () => Promise.reject({ errorCode });
  expect(await fetchProviderStatus({ fetchPaymentStatus } as never, 'r', {})).toEqual({ status });
});
