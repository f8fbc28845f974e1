/*
 * Checks which events the reports of a package purchase send, by name and in order, for different
 * ends and payment methods. Each case builds new reports with the same two prices and catches what
 * one call sends.
 */
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { captureEvents } from '../../../../../testing/events';
import { createPackageReports } from './createPackageReports';

const { APPLE_PAY, PAY_AT_CLINIC, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;
const params = { userId: 'P1', packageDetails: { packageId: 'HP1' } };
const reportsFor = ({ key }: { key: string }) =>
  createPackageReports(params, { method: key, fullPrice: 49_900, amountDue: 44_910 });

// A failed payment sends two events, a broken payment page one. With Apple Pay a broken page sends
// none, and neither does a buyer who leaves.
it.each([
  ['failed', PAY_VIA_NEW_CARD, ['add_payment_info_status', 'payment_cancelled_or_failed']],
  ['pageFailed', PAY_VIA_NEW_CARD, ['payment_cancelled_or_failed']],
  ['pageFailed', APPLE_PAY, []],
  ['left', PAY_VIA_NEW_CARD, []],
] as const)('the events of a payment that ends as "%s" %#', (end, method, names) => {
  const result = end === 'failed' ? { end, isOrderCancelled: true } : { end };
  expect(captureEvents(() => reportsFor(method).end(result)).map(([name]) => name)).toEqual(names);
});

it.each([
  [PAY_VIA_NEW_CARD, ['confirm_package_click', 'add_payment_info_initiated']],
  [PAY_AT_CLINIC, ['confirm_package_click']],
])('only an online payment is reported as started %#', (method, names) => {
  const events = captureEvents(() => reportsFor(method).confirm());
  expect(events.map(([name]) => name)).toEqual(names);
  // The click event comes first and has its prices in major units: 44,910 / 100 = 449.1 to pay,
  // and (49,900 - 44,910) / 100 = 49.9 saved.
  expect(Object.fromEntries(events[0]![1])).toMatchObject({ payment_amount: 449.1, promotion_applied: 49.9 });
});
