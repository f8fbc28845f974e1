/*
 * Tests how the adapter treats a repeated order, an old unpaid booking and a package that is
 * withdrawn after booking. The adapter runs against a simulated gateway, whose state the tests
 * read and change directly.
 */
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { openSession, startApplication } from '../../../../../testing/application';
import { clinicPackageAdapter } from './clinicPackageAdapter';

const KHALID = '9715010000070';
const paymentChoice = { method: PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key };

/**
 * Assigned anew before each test, so the tests have to read it when they run.
 */
let gateway: Awaited<ReturnType<typeof startApplication>>['gateway'];
beforeEach(async () => {
  ({ gateway } = await startApplication());
  await openSession('501000007');
  gateway.state.packageBookings = {};
});

test('an unpaid booking is continued instead of booking again, unless the address is different', async () => {
  // The first two addresses of the patient. Their ids become strings, as in the order.
  const [home, office] = gateway.state.addresses[KHALID]!.map(({ id }) => String(id));
  const bookAt = (patientAddressId?: string) => {
    const order = { packageId: 'HP12', facilityId: 'DHA-101', patientId: KHALID, patientAddressId };
    return clinicPackageAdapter.placeOrder({ order, paymentChoice });
  };
  // The calls must run one after the other: the adapter can only continue a booking that the
  // gateway already has.
  const first = await bookAt(home);
  expect((await bookAt(home)).bookingId).toBe(first.bookingId);
  const other = await bookAt(office);
  expect(other.bookingId).not.toBe(first.bookingId);
  // Another payment doesn't change the address of the visit.
  await clinicPackageAdapter.createPayment!(other, paymentChoice);
  expect(gateway.state.packageBookings[other.bookingId]).toMatchObject({ addressId: office });
});

test('this year’s check-up is a new booking, although last year’s is still unpaid', async () => {
  const order = { packageId: 'HP1', facilityId: 'DHA-101', patientId: KHALID };
  const earlier = await clinicPackageAdapter.placeOrder({ order, paymentChoice });
  // Moves the booking back 365 days, far beyond the 30 days after which the adapter stops
  // continuing an unpaid one.
  gateway.state.packageBookings[earlier.bookingId]!.bookedAt -= 365 * 24 * 60 * 60_000;
  const booked = await clinicPackageAdapter.placeOrder({ order, paymentChoice });
  expect(booked.bookingId).not.toBe(earlier.bookingId);
});

test('a buyer can’t pay for a package that is no longer available', async () => {
  const order = { packageId: 'HP1', facilityId: 'DHA-101', patientId: KHALID };
  const booked = await clinicPackageAdapter.placeOrder({ order, paymentChoice });
  // Exchanges the package in the stored booking, since the adapter reads the booking again for its
  // status. `isCancelled` covers withdrawn packages as well as cancelled bookings.
  gateway.state.packageBookings[booked.bookingId]!.packageId = 'HP13';
  expect(await clinicPackageAdapter.fetchStatus(booked)).toMatchObject({ isPaid: false, isCancelled: true });
});
