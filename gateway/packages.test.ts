import { at, patientOf, payAt, type Ask } from '../testing/gatewayPeople';
import { createGateway } from './gateway';

const now = Date.parse('2026-12-24T06:00:00Z');
const khalid = '9715010000070';
const latifa = '9715010000073';
const service = at.BASE_URL + at.HEALTH_PACKAGES;

let gateway: ReturnType<typeof createGateway>;
let askKhalid: Ask;
let askMariam: Ask;
beforeEach(async () => {
  gateway = createGateway({ clock: () => now });
  askKhalid = await patientOf(gateway, '501000007');
  askMariam = await patientOf(gateway, '501000000');
});

const wanted = { packageId: 'HP1', facilityId: 'DHA-101', patientId: latifa, payAtClinic: false };
const book = (ask: Ask, more: object = {}) => ask('POST', `${service}/bookPackage`, { ...wanted, ...more });
const statusOf = async (ask: Ask, id: string) =>
  (await ask('GET', `${service}/booked/${id}?lat=25.2&long=55.3`)).body.packageDetail.bookingStatus;
const listOf = async (ask: Ask, userId: string) =>
  (await ask('GET', `${service}/booked?userId=${userId}&pageNumber=0&pageSize=100`)).body.data.packages;

test('a father buys a package for his daughter: it is hers, paid online at a discount, and given back', async () => {
  const { body } = await book(askKhalid);
  expect(body).toMatchObject({
    bookingStatus: 'RESERVED',
    patientPayableAmount: 449.1,
    paymentGatewayDetails: { _links: { applePay: { href: expect.stringMatching(/apple$/) } } },
  });
  await payAt(gateway, body.paymentGatewayDetails._links.payment.href);
  const id = body.packageBookingId;
  expect(await listOf(askKhalid, latifa)).toMatchObject([{ bookingId: id }]);
  expect(await statusOf(askKhalid, id)).toBe('CONFIRMED');

  const cancel = { bookingId: id, patientId: latifa, packageId: 'HP1', cancelReason: 'time' };
  const address = `${service}/booked/${id}/cancel`;
  expect((await askKhalid('POST', address, { ...cancel, patientId: khalid })).status).toBe(400);
  await askKhalid('POST', address, cancel);
  const { charges, refunds } = gateway.state.books;
  expect([charges, refunds]).toEqual([[expect.objectContaining({ amount: 44_910 })], charges]);
  expect(await statusOf(askKhalid, id)).toBe('CANCELLED');
});

test('each confirm books anew, unless it pays for a booking that stands', async () => {
  const { body: first } = await book(askKhalid, { payAtClinic: true });
  expect([first.patientPayableAmount, first.paymentGatewayDetails]).toEqual([499, undefined]);
  const { body: second } = await book(askKhalid);
  const { body: paying } = await book(askKhalid, { packageBookingId: first.packageBookingId });
  expect(second.packageBookingId).not.toBe(first.packageBookingId);
  expect(paying).toMatchObject({ packageBookingId: first.packageBookingId, patientPayableAmount: 449.1 });
  expect(await listOf(askKhalid, latifa)).toHaveLength(2);
  // What was to be paid at the clinic says how it was paid after all.
  await payAt(gateway, paying.paymentGatewayDetails._links.payment.href);
  const paid = gateway.state.packageBookings[first.packageBookingId];
  expect(paid).toMatchObject({ isPaidThere: false, amount: 44_910 });
});

test.each([
  ['for somebody else’s child', { patientId: '9715010000001' }, 403],
  ['that is no longer sold', { packageId: 'HP13' }, 404],
  ['of the hospital at a clinic', { packageId: 'HP11', facilityId: 'DHA-102' }, 400],
  ['at home without an address', { packageId: 'HP12' }, 400],
  ['at somebody else’s home', { packageId: 'HP12', patientAddressId: '9715010000000-1' }, 403],
])('nobody buys a package %s', async (_, more, status) => {
  expect((await book(askKhalid, more)).status).toBe(status);
});

test('what others have bought stays closed', async () => {
  const partner = at.APPOINTMENTS_END_POINT('en');
  const answers = [
    await askKhalid('GET', `${service}/booked/PB800001?lat=25.2&long=55.3`),
    await askKhalid('GET', `${service}/booked?userId=9715010000000&pageNumber=0&pageSize=10`),
    await askKhalid('GET', `${partner}7001`),
    await askKhalid('GET', `${partner}?user_id=9715010000000`),
    await askKhalid('POST', at.CANCEL_PACKAGE_APPOINTMENT('en', 7001), { cancellation_reason: 'time' }),
  ];
  expect(answers.map(({ status }) => status)).toEqual([403, 403, 403, 403, 403]);
});

test.each([
  ['CARD', 'CANCELLED'],
  ['COD', 'Completed'],
])('a visit of the partner’s to be paid by %s is %s once its day is over', async (paymentMode, status) => {
  Object.assign(gateway.state.partnerBookings[7001]!, { paymentMode, slotId: 'AE-2026-01-05-0' });
  const { body } = await askMariam('GET', `${at.APPOINTMENTS_END_POINT('en')}7001`);
  expect(body.data).toMatchObject({ status, flag: 'PAST' });
});

test('a visit of the partner’s can be had once, and again when it is called off', async () => {
  const { body } = await askKhalid('GET', at.PACKAGES('en', '503'));
  const home = body.data.facilities.find(
    ({ facility_type }: { facility_type: string }) => facility_type === 'homecare',
  );
  const address = at.POST_BOOK_PACKAGE_END_POINT('en', '503', home.id);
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
  expect((await askMariam('POST', address, order('9715010000000'))).status).toBe(409);
  const read = async () =>
    (await askKhalid('GET', `${at.APPOINTMENTS_END_POINT('en')}${data.booking_id}`)).body.data;
  expect((await read()).status).toBe('Pending Payment');
  await payAt(gateway, data.payment_url);
  expect(await read()).toMatchObject({ status: 'Booked', start_time: '08:00:00', cost_price: 437 });

  const cancel = at.CANCEL_PACKAGE_APPOINTMENT('en', data.booking_id);
  expect((await askKhalid('POST', cancel, {})).status).toBe(400);
  await askKhalid('POST', cancel, { cancellation_reason: 'time' });
  expect([(await read()).status, gateway.state.books.refunds]).toEqual([
    'CANCELLED',
    gateway.state.books.charges,
  ]);
  expect((await askMariam('POST', address, order('9715010000000', 'COD'))).status).toBe(200);
});
