/*
 * Runs the adapter for our own packages against a simulated gateway, whose state the tests read
 * and change directly. They cover when an unpaid booking is used again, and when a booking can no
 * longer be paid. Each test starts with a new application, an open session and no bookings.
 */
import { openSession, startApplication } from '../../../../../testing/application';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { ownPackages } from './ownPackages';

const KHALID = '9715010000070';
const way = { method: PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key };

let gateway: Awaited<ReturnType<typeof startApplication>>['gateway'];
beforeEach(async () => {
  ({ gateway } = await startApplication());
  await openSession('501000007');
  // A booking left here for the same package and place could be continued by `placeOrder` in place
  // of a new one.
  gateway.state.packageBookings = {};
});

test('an unpaid booking is paid in place of a second one, unless the address is another', async () => {
  // The ids become strings because the adapter compares addresses with `===`.
  const [home, office] = gateway.state.addresses[KHALID]!.map(({ id }) => String(id));
  const bookAt = (patientAddressId?: string) => {
    const order = { packageId: 'HP12', facilityId: 'DHA-101', patientId: KHALID, patientAddressId };
    return ownPackages.placeOrder({ order, way });
  };
  const first = await bookAt(home);
  // The second order differs in nothing, so it finds the reserved booking and gets the same id
  // back.
  expect((await bookAt(home)).bookingId).toBe(first.bookingId);
  const other = await bookAt(office);
  expect(other.bookingId).not.toBe(first.bookingId);
  // Another payment doesn't change where somebody comes.
  await ownPackages.createPayment!(other, way);
  // Creating a payment sends the booking again, with its address. Without that address the gateway
  // could lose where the visit takes place.
  expect(gateway.state.packageBookings[other.bookingId]).toMatchObject({ addressId: office });
});

test('nobody pays for a package that isn’t to be had any more', async () => {
  const order = { packageId: 'HP1', facilityId: 'DHA-101', patientId: KHALID };
  const booked = await ownPackages.placeOrder({ order, way });
  // The booking itself stays as it was, and only its package is exchanged for 'HP13'.
  // `fetchStatus` has to report it as cancelled all the same.
  gateway.state.packageBookings[booked.bookingId]!.packageId = 'HP13';
  expect(await ownPackages.fetchStatus(booked)).toMatchObject({ isPaid: false, isCancelled: true });
});
