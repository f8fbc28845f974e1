/*
 * Checks which analytics events the checkout sends, and with which names, prices and kinds of
 * service. The fixtures describe one service three times, as booking, cart line and catalogue
 * record, with deliberate differences, so that an expected value shows which source it was taken
 * from. Each test runs a report function inside `reported` and compares the captured events.
 */
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { ApiError } from '@/server/network/send';
import { captureEvents } from '../../../../../testing/events';
import type { CareVisits } from '../../logic/readVisits';
import { addCatalogueDetails, reportCheckout, reportPaymentResult } from './careReports';

const booking = {
  bookingId: 'HC7',
  consignments: [
    {
      consignmentId: '1',
      bookedservices: [{ typeId: '12', serviceName: 'Wound care', type: 'Services', packageId: '' }],
    },
  ],
};
const line = (productId: string, productName: string) => ({
  entryNo: 1,
  productId,
  productName,
  price: { base: 150, sale: 120, discount: 30 },
});
/**
 * Product 13 isn't in the booking, so it must be missing from the reported items. The name "Wound
 * car" differs from the catalogue's, which reveals whether the catalogue was used.
 */
const lines = [line('12', 'Wound car'), line('13', 'Not booked yet')];
/**
 * The id is a number here but a string in the cart, so the match depends on `isSameId`. The price
 * of 99 must lose to the cart's 120.
 */
const record = { hisid: 12, name: 'Wound care', type: 'Packages', price: { ServiceId: 12, salesPrice: 99 } };
const cart = addCatalogueDetails(lines, [record]);

/**
 * Turns each event's fields into a plain object, so that the tests can match them by name.
 */
const reported = (action: () => unknown) =>
  captureEvents(action).map(([name, fields]) => [name, Object.fromEntries(fields)]);

const itemCalled = (item_name: string) => [
  expect.objectContaining({ item_id: '12', item_name, price: 120, discount: 30 }),
];
const items = itemCalled('Wound care');

it('reports name the booked services as the catalogue does, with the prices of the cart', () => {
  expect(reported(() => reportCheckout(booking, cart))).toMatchObject([
    ['begin_checkout', { items, service_type: 'Packages' }],
  ]);
  // The catalogue couldn't be read.
  expect(reported(() => reportCheckout(booking, addCatalogueDetails(lines)))).toMatchObject([
    ['begin_checkout', { items: itemCalled('Wound car') }],
  ]);
});

it('a package is reported as one, though its booking only names its services', () => {
  const sent = reported(() => reportPaymentResult({ end: 'unpaid' }, booking, 'cash', cart, [record]));
  // A booked visit sends further events too, so only the presence of this one is checked.
  expect(sent).toContainEqual(['homecare_booking', expect.objectContaining({ service_type: 'Packages' })]);
});

const refusal = { errorCode: 400, data: { message: 'Out of order' } } as ApiError;

// A refusal's own message wins over the general text for a page that failed.
it.each<[string, PaymentResult<CareVisits>]>([
  ['The payment didn’t go through', { end: 'failed', isOrderCancelled: false }],
  ['We couldn’t open the payment page', { end: 'pageFailed' }],
  ['Out of order', { end: 'pageFailed', refusal }],
])('if nothing was paid, the reason is reported in the words that the patient reads: %s', (error, end) => {
  // The list must match in length and order. The kind is "Services" because no catalogue records
  // are passed, so it comes from the booking and not from the cart.
  expect(reported(() => reportPaymentResult(end, booking, 'card', cart))).toMatchObject([
    ['payment_cancelled_failed', {}],
    ['homecare_booking_error', { error, Service_type: 'Services' }],
    ['add_payment_info', { error, items }],
  ]);
});

it.each(['paidOrderGone', 'refunded', 'refundDue'] as const)(
  'visits that are paid but can’t be booked (%s) are reported as a paid checkout, not as the payment of a booked visit',
  end => {
    const error = 'Your booking didn’t go through';
    expect(reported(() => reportPaymentResult({ end }, booking, 'card', cart))).toMatchObject([
      ['add_payment_info', { error: ' ', payment_status: 'success', items }],
      ['homecare_booking_error', { error }],
    ]);
    // Without a cart the visits were booked earlier, so the same result counts as a failed payment
    // and sends just this one event.
    expect(reported(() => reportPaymentResult({ end }, booking, 'card'))).toMatchObject([
      ['payment_cancelled_failed', { booking_id: 'HC7' }],
    ]);
  },
);
