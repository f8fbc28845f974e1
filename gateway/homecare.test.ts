/*
 * Sends requests to a gateway as two patients and a guest, and checks how home care answers when
 * visits are held, paid, confirmed, cancelled and moved, and when carts or foreign data are
 * touched. The booking tests build on one path: findFreeTime searches a time, hold reserves it
 * under a temporary id, payBooking pays for that id, and confirm takes the id with the payment's
 * reference and answers with the final id. The clock, the gateway and the signed-in users are
 * shared variables that are set anew before each test.
 */
import {
  gatewayUrls,
  signInAsGuest,
  signInAsPatient,
  payOnGatewayPage,
  buildPaymentOrder,
  type SendToGateway,
} from '../testing/gatewayUsers';
import { createGateway } from './gateway';

const start = Date.parse('2026-12-24T06:00:00Z');
const MINUTE = 60_000;
/**
 * Both patient ids are 971, then the number that signs in below, then a 0.
 */
const khalid = '9715010000070';
const mariam = '9715010000000';
const downtown = { latitude: '25.1972', longitude: '55.2744' };

/**
 * The gateway reads this variable through its clock function, so a test lets time pass by adding
 * to it.
 */
let now: number;
let gateway: ReturnType<typeof createGateway>;
let askKhalid: SendToGateway;
let askMariam: SendToGateway;
// Every test needs a new gateway, because held times and payments stay in its state. The access
// tokens get 3600 seconds, which outlasts the 15 minutes that some tests skip.
beforeEach(async () => {
  now = start;
  gateway = createGateway({ clock: () => now, tokenSeconds: { access: 3600 } });
  askKhalid = await signInAsPatient(gateway, '501000007');
  askMariam = await signInAsPatient(gateway, '501000000');
});

type Day = { date: string } & Record<string, { availability: boolean }>;
/**
 * The shape of the answer depends on sameSlot: with true it holds availableDates for one common
 * visit, with false it is a list of groups, each with the services that one crew can do.
 */
const getSlots = async (
  sendRequest: SendToGateway,
  services: string,
  location: object = downtown,
  sameSlot = true,
) => {
  const query = new URLSearchParams({ ...location, services, sameSlot: `${sameSlot}` });
  const { body } = await sendRequest(
    'GET',
    `${gatewayUrls.HOMECARE_SEARCH_API}${gatewayUrls.HOMECARE_MAIN_SLOT_CART}?${query}`,
  );
  return body.response.data;
};
/** The first time at which a nurse is free. */
async function findFreeTime(sendRequest: SendToGateway, services = 'HC1') {
  const { availableDates } = await getSlots(sendRequest, services);
  // Taking the date out first leaves just the parts of the day in the rest, so the loop below can
  // treat each remaining key as a schedule.
  for (const { date, ...parts } of availableDates as Day[])
    for (const [schedule, { availability }] of Object.entries(parts))
      if (availability) return { serviceDateTime: date, schedule };
  // Without this, a search with no result would surface later as a confusing failure of hold.
  throw new Error('Nobody is free');
}

/**
 * The address has to be the downtown one that findFreeTime searches by default, since the crews
 * depend on the location. The prices don't decide the amount: holdTimes reads neither of them and
 * takes the amount from the catalogue.
 */
const hold = (sendRequest: SendToGateway, customerId: string, time: object, typeId = 'HC1') =>
  sendRequest('POST', gatewayUrls.HOMECARE_BOOKING_API + gatewayUrls.HOMECARE_BLOCK_SLOT, {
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
/**
 * The value is in minor units, so 12_000 stands for the AED 120 of the visit. The user is Khalid
 * no matter who sends the request, which lets another account try to pay in his name.
 */
const orderPayment = (sendRequest: SendToGateway, bookingId: string, value = 12_000) =>
  sendRequest('POST', gatewayUrls.BASE_URL + gatewayUrls.INITIATE_HOMECARE_PAYMENT_URL, {
    userId: khalid,
    payment: buildPaymentOrder(value),
    homecareDetails: { customerId: khalid, bookingId, paymentMode: 'CARD' },
  });
const confirm = (sendRequest: SendToGateway, bookingId: string, referenceId: string) =>
  sendRequest(
    'POST',
    `${gatewayUrls.BASE_URL}${gatewayUrls.HOMECARE_CONFIRM_SLOT}?${new URLSearchParams({ bookingId, referenceId })}`,
  );
/**
 * This id is valid from the hold on; the final one comes from confirm, as its body.data.
 */
const bookingIdIn = ({ body }: Awaited<ReturnType<SendToGateway>>): string =>
  body.response.temporaryBookingId;

async function payBooking(sendRequest: SendToGateway, id: string): Promise<string> {
  // The payment order arrives as JSON text inside the answer, hence the second parsing.
  const { reference, _links } = JSON.parse((await orderPayment(sendRequest, id)).body.data);
  await payOnGatewayPage(gateway, _links.payment.href);
  return reference;
}

test("a time is held for a quarter of an hour: its own account can choose it again, others can't", async () => {
  const time = await findFreeTime(askKhalid);
  const first = bookingIdIn(await hold(askKhalid, khalid, time));
  expect((await hold(askMariam, mariam, time)).status).toBe(409);
  // Choosing the time again makes a new booking and cancels the earlier hold, so the ids differ
  // and the later steps have to use the second one.
  const second = bookingIdIn(await hold(askKhalid, khalid, time));
  expect(second).not.toBe(first);

  // The hold ends at exactly 15 minutes, not after them: payment is already refused and the other
  // account gets the time.
  now += 15 * MINUTE;
  expect((await orderPayment(askKhalid, second)).status).toBe(410);
  expect((await hold(askMariam, mariam, time)).status).toBe(200);
  expect(await findFreeTime(askKhalid)).not.toEqual(time);
});

test('of two payments only one is taken; the booking is confirmed once, and refunded when it is cancelled', async () => {
  const time = await findFreeTime(askKhalid);
  const id = bookingIdIn(await hold(askKhalid, khalid, time));
  // The amount has to match the price exactly; even a hundredth of a minor unit less is refused.
  expect((await orderPayment(askKhalid, id, 11_999.99)).status).toBe(400);
  // This order is opened but not paid, so its reference can't confirm the booking.
  const unpaid = JSON.parse((await orderPayment(askKhalid, id)).body.data).reference;
  expect((await confirm(askKhalid, id, unpaid)).status).toBe(402);

  // Both payments are made before the first confirmation, as when somebody pays in two windows.
  // The array awaits them one after the other, so paid[0] is the earlier one.
  const paid = [await payBooking(askKhalid, id), await payBooking(askKhalid, id)];
  const { body } = await confirm(askKhalid, id, paid[0]!);
  // The same request again, as after a lost answer.
  expect((await confirm(askKhalid, id, paid[0]!)).body.data).toBe(body.data);
  // The booking already belongs to the first payment. The second is listed under refused in the
  // books, and not under refunds, because it was never charged.
  expect((await confirm(askKhalid, id, paid[1]!)).status).toBe(409);
  const [charged, refused] = paid.map(reference => ({ reference, appointmentId: body.data, amount: 12_000 }));
  expect(gateway.state.books).toEqual({ charges: [charged], refused: [refused], refunds: [] });

  const { body: list } = await askKhalid(
    'GET',
    `${gatewayUrls.HOMECARE_SEARCH_API}${gatewayUrls.GET_UPCOMING_ORDERS_URL}?id=${khalid}&limit=10&offset=0&status=BOOKED`,
  );
  const booked = list.response.data.find(({ bookingId }: { bookingId: string }) => bookingId === body.data);
  // The total is in whole dirhams again: 12_000 / 100 = 120.
  expect(booked).toMatchObject({ paymentStatus: 'PAID', totalAmountOfAllServices: 120 });

  const cancel = { bookingId: body.data, cancelledBy: khalid, reason: 'time' };
  // The cancellation is sent twice on purpose. One charge must lead to one refund, however often
  // the request is repeated.
  await askKhalid(
    'POST',
    gatewayUrls.HOMECARE_SEARCH_API + gatewayUrls.HOMECARE_APPOINTMENT_CANCEL_URL,
    cancel,
  );
  await askKhalid(
    'POST',
    gatewayUrls.HOMECARE_SEARCH_API + gatewayUrls.HOMECARE_APPOINTMENT_CANCEL_URL,
    cancel,
  );
  expect(gateway.state.books.refunds).toHaveLength(gateway.state.books.charges.length);
  // Cancelling also releases the time, so the search finds the same one first again.
  expect(await findFreeTime(askKhalid)).toEqual(time);
});

test('a payment that comes too late is refunded, and nothing is booked', async () => {
  const id = bookingIdIn(await hold(askKhalid, khalid, await findFreeTime(askKhalid)));
  const reference = await payBooking(askKhalid, id);
  // The payment went through in time, but the hold runs out before the confirmation.
  now += 15 * MINUTE;
  expect((await confirm(askKhalid, id, reference)).status).toBe(410);
  expect(gateway.state.books.refunds).toMatchObject([{ reference, amount: 12_000 }]);
  const { body } = await askKhalid(
    'GET',
    `${gatewayUrls.HOMECARE_SEARCH_API}${gatewayUrls.HOMECARE_APPOINTMENT_URL}${id}`,
  );
  // The booking is still found by its temporary id, since it never got confirmed.
  expect(body.response.result).toMatchObject({ status: 'CANCELLED', paymentStatus: 'REFUNDED' });
  const { body: notifications } = await askKhalid(
    'GET',
    `${gatewayUrls.BASE_URL}${gatewayUrls.GET_NOTIFICATIONS}?userId=${khalid}&userType=Patient`,
  );
  expect(notifications.data[0].message).toMatch(/You get AED 120 back/);
});

test("data of other accounts can't be read or changed", async () => {
  const cart = `${gatewayUrls.HOMECARE_CART_API}cart-khalid`;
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
  const uploaded = await askKhalid('POST', gatewayUrls.BASE_URL + gatewayUrls.GET_DOCUMENTS, document);
  // Mariam's own booking, so that the request below that attaches Khalid's document can fail
  // because of the document alone.
  const heldBookingId = bookingIdIn(
    await hold(askMariam, mariam, await findFreeTime(askMariam, 'HC19'), 'HC19'),
  );
  const docUrls = [uploaded.body.extension[0].valueAttachment.url];
  // The requests run one after another, and their order has to match the list of expected statuses
  // below. A new request needs its status at the same position.
  const answers = [
    await askMariam('GET', cart),
    await askMariam('PUT', `${cart}/map-user`),
    await (await signInAsGuest(gateway))('GET', cart),
    await askMariam('GET', `${gatewayUrls.HOMECARE_BOOKING_API}${gatewayUrls.HOMECARE_GET_BOOKING}/HC700005`),
    await hold(askMariam, khalid, await findFreeTime(askMariam)),
    await orderPayment(askMariam, 'HC700005'),
    await askMariam(
      'DELETE',
      `${gatewayUrls.BASE_URL}${gatewayUrls.GET_DOCUMENTS}/${uploaded.body.id}?appointmentId=NA`,
    ),
    await askMariam(
      'PUT',
      `${gatewayUrls.HOMECARE_BOOKING_API}${gatewayUrls.HOMECARE_UPDATE_BOOKING}/${heldBookingId}`,
      {
        id: heldBookingId,
        docUrls,
      },
    ),
    await askMariam(
      'GET',
      `${gatewayUrls.HOMECARE_SEARCH_API}${gatewayUrls.GET_UPCOMING_ORDERS_URL}?id=${khalid}&limit=10&offset=0`,
    ),
    await askMariam('POST', gatewayUrls.BASE_URL + gatewayUrls.UPLOAD_RX_SUPPORT_TICKET_API, {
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
  // Foreign carts and the deletion of a foreign document are answered with 404, as if they didn't
  // exist; the other requests get 403.
  expect(answers.map(({ status }) => status)).toEqual([404, 404, 404, 403, 403, 403, 404, 403, 403, 403]);
});

test('a patient needs a prescription before paying for a dressing', async () => {
  const heldBookingId = bookingIdIn(
    await hold(askKhalid, khalid, await findFreeTime(askKhalid, 'HC19'), 'HC19'),
  );
  const update = `${gatewayUrls.HOMECARE_BOOKING_API}${gatewayUrls.HOMECARE_UPDATE_BOOKING}/${heldBookingId}`;
  // An empty list counts as no document at all, and savePatientDetails refuses it before it saves
  // anything.
  expect((await askKhalid('PUT', update, { id: heldBookingId, docUrls: [] })).body.response.error).toBe(
    'Please upload the document that we need.',
  );
});

// Each row has a name, a location and the expected groups, one inner list for each visit. A
// service without a crew at the location is left out of the groups, as HC4 is in the row without a
// therapist.
test.each([
  ['one crew', { latitude: '24.99', longitude: '55.07' }, [['HC1', 'HC4', 'HC3']]],
  ['a nurse and a therapist', downtown, [['HC1', 'HC3'], ['HC4']]],
  ['a different crew for each', { latitude: '25.08', longitude: '55.14' }, [['HC1'], ['HC4'], ['HC3']]],
  ['no therapist', { latitude: '25.11', longitude: '55.2' }, [['HC1', 'HC3']]],
  ['no crew', { latitude: '23.1', longitude: '53.8' }, []],
])('the crews for a blood test, physiotherapy and drips: %s', async (_, location, visits) => {
  const groups = await getSlots(askKhalid, 'HC1,HC4,HC13', location, false);
  const ids = groups.map(({ services }: { services: { id: string }[] }) => services.map(({ id }) => id));
  expect(ids).toEqual(visits);
  // A common time can exist just when one group covers everything that is offered there. That
  // includes the row without a therapist, where the one group lacks HC4.
  const { availableDates } = await getSlots(askKhalid, 'HC1,HC4,HC13', location);
  expect(availableDates.length > 0).toBe(visits.length === 1);
});

const cartEntry = (productId: string) => ({
  productId,
  productName: 'Visit',
  quantity: 1,
  price: { base: 120 },
  startTime: '2026-12-24T06:00:00Z',
  endTime: '2026-12-24T07:00:00Z',
  cartType: 'HOMECARE',
});

test("a guest's cart is merged into that of the account that signs in", async () => {
  const askGuest = await signInAsGuest(gateway);
  await askGuest('POST', gatewayUrls.HOMECARE_CART_API, cartEntry('HC1'));
  // Either answer would name the guest's cart; the later one is used, when both entries are in it.
  const { body: guestCart } = await askGuest('POST', gatewayUrls.HOMECARE_CART_API, cartEntry('HC6'));
  const { body } = await askKhalid('PUT', `${gatewayUrls.HOMECARE_CART_API}${guestCart.cartId}/map-user`);
  // HC1 appears once although the guest added it too, and HC6 is appended at the end.
  expect(body.items.map(({ productId }: { productId: string }) => productId)).toEqual([
    'HC1',
    'HC4',
    'HC13',
    'HC6',
  ]);
  const removal = await askKhalid('POST', `${gatewayUrls.HOMECARE_CART_API}${body.cartId}/delete`, [9]);
  expect(removal.body.code).toBe('CART004');
});

test('a visit can only be moved to a free time, and not after it is over', async () => {
  const address = `${gatewayUrls.HOMECARE_BOOKING_API}${gatewayUrls.HOMECARE_RESCHEDULE_BOOKING}/HC700003`;
  const time = await findFreeTime(askMariam, 'HC4');
  // The outcome is read from the message in the body, and the request is a list even for a single
  // visit.
  const move = async (consignmentId: string, newTime: object) =>
    (await askMariam('PUT', address, [{ id: 'HC700003', consignmentId, rescheduledBy: 'user', ...newTime }]))
      .body.message;
  // The same time succeeds for the other visit below, so this refusal comes from the visit and not
  // from the time. The successful move has to stay last, because it takes the time.
  expect(await move('HC700003-1', time)).toBe('failure');
  expect(await move('HC700003-2', { ...time, serviceDateTime: '2026-12-01' })).toBe('failure');
  expect(await move('HC700003-2', time)).toBe('success');
});
