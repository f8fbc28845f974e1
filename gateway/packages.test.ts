/*
 * Tests health packages through the gateway's own addresses, from booking and payment to
 * cancellation and refund. The first tests cover packages that are booked with `bookPackage`, the
 * later ones also the visits of a partner, which have their own addresses and records. Two
 * signed-in accounts play against each other, to show what belongs to whom. Some tests also look
 * into or change `gateway.state`, where the answers don't show enough.
 */
import { gatewayUrls, signInAsPatient, payOnGatewayPage, type SendToGateway } from '../testing/gatewayUsers';
import { createGateway } from './gateway';

/**
 * The clock stands still at this time, so whether a visit is past doesn't depend on the day of the
 * test run.
 */
const now = Date.parse('2026-12-24T06:00:00Z');
/**
 * Both ids begin with 971 and the number with which `askKhalid` signs in, and differ in the last
 * digit: two patients of one account.
 */
const khalid = '9715010000070';
const latifa = '9715010000073';
const service = gatewayUrls.BASE_URL + gatewayUrls.HEALTH_PACKAGES;

let gateway: ReturnType<typeof createGateway>;
let askKhalid: SendToGateway;
let askMariam: SendToGateway;
// Each test gets a new gateway, so bookings, charges and taken times don't carry over. The
// sign-ins have to be repeated, as they belong to one gateway.
beforeEach(async () => {
  gateway = createGateway({ clock: () => now });
  askKhalid = await signInAsPatient(gateway, '501000007');
  askMariam = await signInAsPatient(gateway, '501000000');
});

const request = { packageId: 'HP1', facilityId: 'DHA-101', patientId: latifa, payAtClinic: false };
/**
 * The other fields come last, so a test can replace a default or add a field.
 */
const book = (sendRequest: SendToGateway, otherFields: object = {}) =>
  sendRequest('POST', `${service}/bookPackage`, { ...request, ...otherFields });
const statusOf = async (sendRequest: SendToGateway, id: string) =>
  (await sendRequest('GET', `${service}/booked/${id}?lat=25.2&long=55.3`)).body.packageDetail.bookingStatus;
const listOf = async (sendRequest: SendToGateway, userId: string) =>
  (await sendRequest('GET', `${service}/booked?userId=${userId}&pageNumber=0&pageSize=100`)).body.data
    .packages;

test('a father buys a package for his daughter: it belongs to her, is paid online at a discount, and can be refunded', async () => {
  // The price is 499, or 49,900 in minor units. The discount of 10 percent is 4,990, which leaves
  // 44,910, or 449.1 in the answer.
  const { body } = await book(askKhalid);
  expect(body).toMatchObject({
    bookingStatus: 'RESERVED',
    patientPayableAmount: 449.1,
    paymentGatewayDetails: { _links: { applePay: { href: expect.stringMatching(/apple$/) } } },
  });
  await payOnGatewayPage(gateway, body.paymentGatewayDetails._links.payment.href);
  const id = body.packageBookingId;
  expect(await listOf(askKhalid, latifa)).toMatchObject([{ bookingId: id }]);
  expect(await statusOf(askKhalid, id)).toBe('CONFIRMED');

  const cancel = { bookingId: id, patientId: latifa, packageId: 'HP1', cancelReason: 'time' };
  const address = `${service}/booked/${id}/cancel`;
  // The patient has to match the booking: the father's own id is refused, although he bought the
  // package.
  expect((await askKhalid('POST', address, { ...cancel, patientId: khalid })).status).toBe(400);
  await askKhalid('POST', address, cancel);
  const { charges, refunds } = gateway.state.books;
  // There is exactly one charge, and the refunds equal the charges: the whole amount goes back,
  // not the full price of 499.
  expect([charges, refunds]).toEqual([[expect.objectContaining({ amount: 44_910 })], charges]);
  expect(await statusOf(askKhalid, id)).toBe('CANCELLED');
});

test('each request books a new package, unless it pays for an existing booking', async () => {
  const { body: first } = await book(askKhalid, { payAtClinic: true });
  expect([first.patientPayableAmount, first.paymentGatewayDetails]).toEqual([499, undefined]);
  const { body: second } = await book(askKhalid);
  // This request doesn't ask to pay at the clinic, so the price falls from 499 to 449.1 while the
  // booking keeps its id.
  const { body: paying } = await book(askKhalid, { packageBookingId: first.packageBookingId });
  expect(second.packageBookingId).not.toBe(first.packageBookingId);
  expect(paying).toMatchObject({ packageBookingId: first.packageBookingId, patientPayableAmount: 449.1 });
  // Three requests, but two bookings: the third one continued the first.
  expect(await listOf(askKhalid, latifa)).toHaveLength(2);
  // A booking that was to be paid at the clinic was now paid online.
  await payOnGatewayPage(gateway, paying.paymentGatewayDetails._links.payment.href);
  const paid = gateway.state.packageBookings[first.packageBookingId];
  expect(paid).toMatchObject({ isPaidThere: false, amount: 44_910 });
});

// Each row breaks one rule of `bookPackage` and is valid otherwise. The status tells which check
// refused it: 403 for a patient or an address of someone else, 404 for a withdrawn package, 400
// for a clinic or an address that doesn't fit.
test.each([
  ['for a child of another account', { patientId: '9715010000001' }, 403],
  ['that is no longer sold', { packageId: 'HP13' }, 404],
  ['of the hospital at a clinic', { packageId: 'HP11', facilityId: 'DHA-102' }, 400],
  ['at home without an address', { packageId: 'HP12' }, 400],
  ['at the address of another account', { packageId: 'HP12', patientAddressId: '9715010000000-1' }, 403],
])("a patient can't buy a package %s", async (_, otherFields, status) => {
  expect((await book(askKhalid, otherFields)).status).toBe(status);
});

// The status 403 also shows that the bookings exist, since an unknown package booking would give
// 404.
test("bookings of other accounts can't be read or cancelled", async () => {
  const partner = gatewayUrls.APPOINTMENTS_END_POINT('en');
  const answers = [
    await askKhalid('GET', `${service}/booked/PB800001?lat=25.2&long=55.3`),
    await askKhalid('GET', `${service}/booked?userId=9715010000000&pageNumber=0&pageSize=10`),
    await askKhalid('GET', `${partner}7001`),
    await askKhalid('GET', `${partner}?user_id=9715010000000`),
    await askKhalid('POST', gatewayUrls.CANCEL_PACKAGE_APPOINTMENT('en', 7001), {
      cancellation_reason: 'time',
    }),
  ];
  expect(answers.map(({ status }) => status)).toEqual([403, 403, 403, 403, 403]);
});

test.each([
  ['CARD', 'CANCELLED'],
  ['COD', 'Completed'],
])("a partner's visit with the payment mode %s is %s after its day", async (paymentMode, status) => {
  // The slot is moved to January, months before the fixed clock, and the payment mode is set
  // directly in the state. No request is needed to bring the booking into the past.
  Object.assign(gateway.state.partnerBookings[7001]!, { paymentMode, slotId: 'AE-2026-01-05-0' });
  const { body } = await askMariam('GET', `${gatewayUrls.APPOINTMENTS_END_POINT('en')}7001`);
  expect(body.data).toMatchObject({ status, flag: 'PAST' });
});

test("a time for a partner's visit can be booked once, and again after a cancellation", async () => {
  const { body } = await askKhalid('GET', gatewayUrls.PACKAGES('en', '503'));
  const home = body.data.facilities.find(
    ({ facility_type }: { facility_type: string }) => facility_type === 'homecare',
  );
  const address = gatewayUrls.POST_BOOK_PACKAGE_END_POINT('en', '503', home.id);
  // Both accounts ask for the same first slot, so the second request has to collide with the
  // first.
  const order = (user_id: string, paymentMode = 'CARD') => ({
    package_book_information: {
      user_id,
      slot_id: home.slots[0].id,
      address: 'Villa 48',
      address_type: 'home',
      required_gender: null,
    },
    payment_info: { paymentMode, card_id: null },
  });
  const { data } = (await askKhalid('POST', address, order(khalid))).body;
  // The time is taken as soon as it is booked: at this point the first booking still waits for its
  // payment.
  expect((await askMariam('POST', address, order('9715010000000'))).status).toBe(409);
  // Reads the booking again each time, because its status changes with the payment and the
  // cancellation.
  const read = async () =>
    (await askKhalid('GET', `${gatewayUrls.APPOINTMENTS_END_POINT('en')}${data.booking_id}`)).body.data;
  expect((await read()).status).toBe('Pending Payment');
  await payOnGatewayPage(gateway, data.payment_url);
  expect(await read()).toMatchObject({ status: 'Booked', start_time: '08:00:00', cost_price: 437 });

  const cancel = gatewayUrls.CANCEL_PACKAGE_APPOINTMENT('en', data.booking_id);
  // A cancellation needs a reason. The refused request must leave the booking as it is, so that
  // the next one can still cancel it.
  expect((await askKhalid('POST', cancel, {})).status).toBe(400);
  await askKhalid('POST', cancel, { cancellation_reason: 'time' });
  expect([(await read()).status, gateway.state.books.refunds]).toEqual([
    'CANCELLED',
    gateway.state.books.charges,
  ]);
  // The same slot that gave 409 above is free again after the cancellation.
  expect((await askMariam('POST', address, order('9715010000000', 'COD'))).status).toBe(200);
});
