import { bookingActions } from './bookingActions';

const none = { canCancel: false, mustCall: false, canPay: false, isOver: false };

test('a package of which sessions are left isn’t over after the first one', () => {
  const first = { consignmentId: '1', status: 'COMPLETED', sessions: 3 };
  const booking = { bookingId: '1', status: 'BOOKED', paymentStatus: 'PAID', consignments: [first] };
  expect(bookingActions(booking)).toEqual({ ...none, mustCall: true });
});

test.each([
  ['BOOKED', 'PENDING', ['BOOKED', 'BOOKED'], { canCancel: true, canPay: true }],
  ['BOOKED', 'COMPLETE', ['BOOKED'], { canCancel: true }],
  // A part of it is over: what is left can't be cancelled or paid here.
  ['BOOKED', 'PENDING', ['COMPLETED', 'BOOKED'], { mustCall: true }],
  ['BOOKED', 'PAID', ['STARTED'], { mustCall: true }],
  ['COMPLETED', 'PAID', ['COMPLETED', 'CANCELLED'], { isOver: true }],
  ['CANCELLED', 'REFUNDED', ['CANCELLED'], { isOver: true }],
])('a booking that is %s and %s, with visits %j', (status, paymentStatus, visits, expected) => {
  const consignments = visits.map((visit, index) => ({ consignmentId: `${index}`, status: visit }));
  expect(bookingActions({ bookingId: '1', status, paymentStatus, consignments })).toEqual({
    ...none,
    ...expected,
  });
});
