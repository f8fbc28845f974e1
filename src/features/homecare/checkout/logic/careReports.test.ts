import { eventsOf } from '../../../../../testing/events';
import { reportCheckout, reportEnd } from './careReports';

const booking = {
  bookingId: 'HC7',
  consignments: [
    {
      consignmentId: '1',
      bookedservices: [{ typeId: '12', serviceName: 'Wound care', type: 'Services', packageId: '' }],
    },
  ],
};
const line = (productId: string, name: string) => ({
  entryNo: 1,
  productId,
  additionalDetails: {
    hisid: productId,
    name,
    dataType: 'Services',
    price: { ServiceId: productId, salesPrice: 120, originalPrice: 150 },
  },
});
const cart = [line('12', 'Wound care'), line('13', 'Not booked yet')];

const reported = (act: () => unknown) =>
  eventsOf(act).map(([name, fields]) => [name, Object.fromEntries(fields)]);

const items = [expect.objectContaining({ item_id: '12', item_name: 'Wound care', price: 120 })];

it('names the booked services with their prices, from the cart', () => {
  expect(reported(() => reportCheckout(booking, cart))).toMatchObject([
    ['begin_checkout', { items, service_type: 'Services' }],
  ]);
});

it('says why nothing was paid, in the words that the patient reads', () => {
  const error = 'The payment didn’t go through';
  const failed = { end: 'failed', isCalledOff: false } as const;
  expect(reported(() => reportEnd(failed, booking, 'card', cart))).toMatchObject([
    ['payment_cancelled_failed', {}],
    ['homecare_booking_error', { error, Service_type: 'Services' }],
    ['add_payment_info', { error, items }],
  ]);
});
