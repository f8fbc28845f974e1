/*
 * Checks which actions a booking allows, given its own status, the status of its payment and those
 * of its visits. The table covers the combinations of states; the two tests before it cover
 * sessions and dates.
 */
import { bookingActions } from './bookingActions';

/**
 * The results are compared in full, so a case names only the flags that are true and any other
 * flag that turns true fails it.
 */
const none = { canCancel: false, mustCall: false, canPay: false, canPayThere: false, isOver: false };

test('a package with sessions left isn’t over after the first one', () => {
  const first = { consignmentId: '1', status: 'COMPLETED', sessions: 3 };
  const booking = { bookingId: '1', status: 'BOOKED', paymentStatus: 'PAID', consignments: [first] };
  // The only visit is completed, but its 3 sessions keep the booking from being over, which leaves
  // the phone.
  expect(bookingActions(booking, 'paid')).toEqual({ ...none, mustCall: true });
});

test('an unpaid booking of a past day can still be paid, but no longer at the visit', () => {
  const visitOn = (serviceDateTime: string) => ({ consignmentId: '1', status: 'BOOKED', serviceDateTime });
  const actions = (...days: string[]) =>
    bookingActions({ bookingId: '1', status: 'BOOKED', consignments: days.map(visitOn) }, 'due');
  // Paying in the app doesn't depend on the date; paying at the visit needs a day that is left.
  expect(actions('2020-01-01T00:00:00')).toMatchObject({ canPay: true, canPayThere: false });
  // One visit ahead is enough, though the other is past.
  expect(actions('2020-01-01', '2099-01-01')).toMatchObject({ canPay: true, canPayThere: true });
});

test.each([
  ['BOOKED', 'due', ['BOOKED', 'BOOKED'], { canCancel: true, canPay: true, canPayThere: true }],
  ['BOOKED', 'failed', ['BOOKED'], { canCancel: true, canPay: true, canPayThere: true }],
  ['BOOKED', 'atBank', ['BOOKED'], { canCancel: true }],
  ['BOOKED', 'paid', ['BOOKED'], { canCancel: true }],
  // A part of the booking is over: the rest can't be cancelled or paid in the app.
  ['BOOKED', 'due', ['COMPLETED', 'BOOKED'], { mustCall: true }],
  ['BOOKED', 'paid', ['STARTED', 'BOOKED'], { mustCall: true }],
  ['BOOKED', 'due', ['STARTED'], {}],
  ['COMPLETED', 'paid', ['COMPLETED', 'CANCELLED'], { isOver: true }],
  ['CANCELLED', 'cancelled', ['CANCELLED'], { isOver: true }],
] as const)('a booking that is %s and %s, with visits %j', (status, paymentStatus, visits, expected) => {
  // These visits have no date, and the table expects that they can still be paid for on the spot.
  const consignments = visits.map((visit, index) => ({ consignmentId: `${index}`, status: visit }));
  expect(bookingActions({ bookingId: '1', status, consignments }, paymentStatus)).toEqual({
    ...none,
    ...expected,
  });
});
