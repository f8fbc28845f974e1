import { at, guestOf, patientOf, payAt, paymentOf, type Ask } from '../testing/gatewayPeople';
import { createGateway } from './gateway';

const start = Date.parse('2026-12-24T06:00:00Z');
const MINUTE = 60_000;
const khalid = '9715010000070';
const mariam = '9715010000000';
const downtown = { latitude: '25.1972', longitude: '55.2744' };

let now: number;
let gateway: ReturnType<typeof createGateway>;
let askKhalid: Ask;
let askMariam: Ask;
beforeEach(async () => {
  now = start;
  gateway = createGateway({ clock: () => now, tokenSeconds: { access: 3600 } });
  askKhalid = await patientOf(gateway, '501000007');
  askMariam = await patientOf(gateway, '501000000');
});

type Day = { date: string } & Record<string, { availability: boolean }>;
const times = async (ask: Ask, services: string, place: object = downtown, sameSlot = true) => {
  const query = new URLSearchParams({ ...place, services, sameSlot: `${sameSlot}` });
  const { body } = await ask('GET', `${at.HOMECARE_SEARCH_API}${at.HOMECARE_MAIN_SLOT_CART}?${query}`);
  return body.response.data;
};
/** The first time at which a nurse is free. */
async function freeTime(ask: Ask, services = 'HC1') {
  const { availableDates } = await times(ask, services);
  for (const { date, ...parts } of availableDates as Day[])
    for (const [schedule, { availability }] of Object.entries(parts))
      if (availability) return { serviceDateTime: date, schedule };
  throw new Error('Nobody is free');
}

const hold = (ask: Ask, customerId: string, time: object, typeId = 'HC1') =>
  ask('POST', at.HOMECARE_BOOKING_API + at.HOMECARE_BLOCK_SLOT, {
    customerInfo: {
      customerId,
      name: 'Khalid',
      phone: '',
      email: '',
      city: 'Dubai',
      address: '1',
      ...downtown,
    },
    price: [{ typeId, price: 120 }],
    consignments: [{ ...time, bookedservices: [{ typeId, price: 120, packageId: '' }] }],
  });
const order = (ask: Ask, bookingId: string, value = 12_000) =>
  ask('POST', at.BASE_URL + at.INITIATE_HOMECARE_PAYMENT_URL, {
    userId: khalid,
    payment: paymentOf(value),
    homecareDetails: { customerId: khalid, bookingId, paymentMode: 'CARD' },
  });
const confirm = (ask: Ask, bookingId: string, referenceId: string) =>
  ask('POST', `${at.BASE_URL}${at.HOMECARE_CONFIRM_SLOT}?${new URLSearchParams({ bookingId, referenceId })}`);
const idIn = ({ body }: Awaited<ReturnType<Ask>>): string => body.response.temporaryBookingId;

async function paidOrder(ask: Ask, id: string): Promise<string> {
  const { reference, _links } = JSON.parse((await order(ask, id)).body.data);
  await payAt(gateway, _links.payment.href);
  return reference;
}

test('a time is kept for a quarter of an hour: not from its own person, but from all others', async () => {
  const time = await freeTime(askKhalid);
  const first = idIn(await hold(askKhalid, khalid, time));
  expect((await hold(askMariam, mariam, time)).status).toBe(409);
  const second = idIn(await hold(askKhalid, khalid, time));
  expect(second).not.toBe(first);

  now += 15 * MINUTE;
  expect((await order(askKhalid, second)).status).toBe(410);
  expect((await hold(askMariam, mariam, time)).status).toBe(200);
  expect(await freeTime(askKhalid)).not.toEqual(time);
});

test('of two orders one is paid; the booking stands once, and gives the money back', async () => {
  const time = await freeTime(askKhalid);
  const id = idIn(await hold(askKhalid, khalid, time));
  expect((await order(askKhalid, id, 11_999.99)).status).toBe(400);
  const unpaid = JSON.parse((await order(askKhalid, id)).body.data).reference;
  expect((await confirm(askKhalid, id, unpaid)).status).toBe(402);

  const paid = [await paidOrder(askKhalid, id), await paidOrder(askKhalid, id)];
  const { body } = await confirm(askKhalid, id, paid[0]!);
  // The same request again, as after a lost answer.
  expect((await confirm(askKhalid, id, paid[0]!)).body.data).toBe(body.data);
  expect((await confirm(askKhalid, id, paid[1]!)).status).toBe(409);
  const [charged, refused] = paid.map(reference => ({ reference, appointmentId: body.data, amount: 12_000 }));
  expect(gateway.state.books).toEqual({ charges: [charged], refused: [refused], refunds: [] });

  const { body: list } = await askKhalid(
    'GET',
    `${at.HOMECARE_SEARCH_API}${at.GET_UPCOMING_ORDERS_URL}?id=${khalid}&limit=10&offset=0&status=BOOKED`,
  );
  const booked = list.response.data.find(({ bookingId }: { bookingId: string }) => bookingId === body.data);
  expect(booked).toMatchObject({ paymentStatus: 'PAID', totalAmountOfAllServices: 120 });

  const cancel = { bookingId: body.data, cancelledBy: khalid, reason: 'time' };
  await askKhalid('POST', at.HOMECARE_SEARCH_API + at.HOMECARE_APPOINTMENT_CANCEL_URL, cancel);
  await askKhalid('POST', at.HOMECARE_SEARCH_API + at.HOMECARE_APPOINTMENT_CANCEL_URL, cancel);
  expect(gateway.state.books.refunds).toHaveLength(gateway.state.books.charges.length);
  expect(await freeTime(askKhalid)).toEqual(time);
});

test('a payment that comes too late is given back, and books nothing', async () => {
  const id = idIn(await hold(askKhalid, khalid, await freeTime(askKhalid)));
  const reference = await paidOrder(askKhalid, id);
  now += 15 * MINUTE;
  expect((await confirm(askKhalid, id, reference)).status).toBe(410);
  expect(gateway.state.books.refunds).toMatchObject([{ reference, amount: 12_000 }]);
  const { body } = await askKhalid('GET', `${at.HOMECARE_SEARCH_API}${at.HOMECARE_APPOINTMENT_URL}${id}`);
  expect(body.response.result).toMatchObject({ status: 'CANCELLED', paymentStatus: 'REFUNDED' });
  const { body: told } = await askKhalid(
    'GET',
    `${at.BASE_URL}${at.GET_NOTIFICATIONS}?userId=${khalid}&userType=Patient`,
  );
  expect(told.data[0].message).toMatch(/You get AED 120 back/);
});

test('what belongs to others stays closed', async () => {
  const cart = `${at.HOMECARE_CART_API}cart-khalid`;
  const document = {
    resourceType: 'DocumentReference',
    subject: { reference: khalid, type: 'Patient' },
    date: '2026-12-24T06:00:00Z',
    content: [{ attachment: { data: 'AA==', title: 'Letter.pdf' } }],
    extension: [
      { url: 'homecareUploadType', valueString: 'document' },
      { url: 'fileType', valueString: 'pdf' },
      { url: 'cartId', valueString: 'cart-khalid' },
    ],
  };
  const uploaded = await askKhalid('POST', at.BASE_URL + at.GET_DOCUMENTS, document);
  const held = idIn(await hold(askMariam, mariam, await freeTime(askMariam, 'HC19'), 'HC19'));
  const docUrls = [uploaded.body.extension[0].valueAttachment.url];
  const answers = [
    await askMariam('GET', cart),
    await askMariam('PUT', `${cart}/map-user`),
    await (await guestOf(gateway))('GET', cart),
    await askMariam('GET', `${at.HOMECARE_BOOKING_API}${at.HOMECARE_GET_BOOKING}/HC700005`),
    await hold(askMariam, khalid, await freeTime(askMariam)),
    await order(askMariam, 'HC700005'),
    await askMariam('DELETE', `${at.BASE_URL}${at.GET_DOCUMENTS}/${uploaded.body.id}?appointmentId=NA`),
    await askMariam('PUT', `${at.HOMECARE_BOOKING_API}${at.HOMECARE_UPDATE_BOOKING}/${held}`, {
      id: held,
      docUrls,
    }),
    await askMariam(
      'GET',
      `${at.HOMECARE_SEARCH_API}${at.GET_UPCOMING_ORDERS_URL}?id=${khalid}&limit=10&offset=0`,
    ),
    await askMariam('POST', at.BASE_URL + at.UPLOAD_RX_SUPPORT_TICKET_API, {
      userId: khalid,
      userType: 'PATIENT',
      templateType: 'default_request',
      ticketType: 'Homecare-UploadRX',
      subject: 'HomecareUploadRX',
      paymentMode: 'Self',
      hisSystemId: '',
      hisSystemName: '',
      address: { id: '9715010000070-1' },
      eRxNo: '1',
    }),
  ];
  expect(answers.map(({ status }) => status)).toEqual([404, 404, 404, 403, 403, 403, 404, 403, 403, 403]);
});

test('a dressing needs a prescription before it is paid', async () => {
  const held = idIn(await hold(askKhalid, khalid, await freeTime(askKhalid, 'HC19'), 'HC19'));
  const update = `${at.HOMECARE_BOOKING_API}${at.HOMECARE_UPDATE_BOOKING}/${held}`;
  expect((await askKhalid('PUT', update, { id: held, docUrls: [] })).body.response.error).toBe(
    'Please upload the document that we need.',
  );
});

test.each([
  ['one crew', { latitude: '24.99', longitude: '55.07' }, [['HC1', 'HC4', 'HC3']]],
  ['a nurse and a therapist', downtown, [['HC1', 'HC3'], ['HC4']]],
  ['somebody for each', { latitude: '25.08', longitude: '55.14' }, [['HC1'], ['HC4'], ['HC3']]],
  ['no therapist', { latitude: '25.11', longitude: '55.2' }, [['HC1', 'HC3']]],
  ['nobody', { latitude: '23.1', longitude: '53.8' }, []],
])('for a blood test, physiotherapy and drips comes %s', async (_, place, visits) => {
  const groups = await times(askKhalid, 'HC1,HC4,HC13', place, false);
  const ids = groups.map(({ services }: { services: { id: string }[] }) => services.map(({ id }) => id));
  expect(ids).toEqual(visits);
  const { availableDates } = await times(askKhalid, 'HC1,HC4,HC13', place);
  expect(availableDates.length > 0).toBe(visits.length === 1);
});

const chosen = (productId: string) => ({
  productId,
  productName: 'Visit',
  quantity: 1,
  price: { base: 120 },
  startTime: '2026-12-24T06:00:00Z',
  endTime: '2026-12-24T07:00:00Z',
  cartType: 'HOMECARE',
});

test('what a guest has chosen comes into the cart of whoever signs in, beside what was there', async () => {
  const askGuest = await guestOf(gateway);
  await askGuest('POST', at.HOMECARE_CART_API, chosen('HC1'));
  const { body: guests } = await askGuest('POST', at.HOMECARE_CART_API, chosen('HC6'));
  const { body } = await askKhalid('PUT', `${at.HOMECARE_CART_API}${guests.cartId}/map-user`);
  expect(body.items.map(({ productId }: { productId: string }) => productId)).toEqual([
    'HC1',
    'HC4',
    'HC13',
    'HC6',
  ]);
  const gone = await askKhalid('POST', `${at.HOMECARE_CART_API}${body.cartId}/delete`, [9]);
  expect(gone.body.code).toBe('CART004');
});

test('a visit moves to a free time only, and not once it is over', async () => {
  const address = `${at.HOMECARE_BOOKING_API}${at.HOMECARE_RESCHEDULE_BOOKING}/HC700003`;
  const time = await freeTime(askMariam, 'HC4');
  const move = async (consignmentId: string, to: object) =>
    (await askMariam('PUT', address, [{ id: 'HC700003', consignmentId, rescheduledBy: 'user', ...to }])).body
      .message;
  expect(await move('HC700003-1', time)).toBe('failure');
  expect(await move('HC700003-2', { ...time, serviceDateTime: '2026-12-01' })).toBe('failure');
  expect(await move('HC700003-2', time)).toBe('success');
});
