/*
 * Drives the gateway in memory: requests are built from the endpoints that the app itself uses and
 * passed to its fetch function, with no server or port. Before each test a new gateway is created
 * and one account signs in. The tests then book, pay, move or cancel through requests, and compare
 * the answers and the gateway's state. They share the gateway, the authorization header and the
 * clock through module variables, so the order of sign-ins and clock changes within a test
 * matters. Time passes when a test assigns the clock, and much of what is checked depends on it.
 */
import type { Appointment } from 'fhir/r4';
import { getFacilityType } from '../src/base/helpers/appointmentRecord.ts';
import { getExtension, toExtensions } from '../src/base/helpers/fhir.ts';
import { createCancellation } from '../src/features/appointments/shared/createCancellation';
import type { BaseUrls } from '../src/server/network/endpoints/baseUrls';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { buildPaymentOrder } from '../testing/gatewayUsers';
import { findNextSlot, findSlot, getSlotsOn } from './doctors/slots';
import { createGateway } from './gateway';
import { clinics } from './seed/doctors/clinics';
import { doctors } from './seed/doctors/doctors';

/**
 * The host is made up, since requests go straight to the gateway's fetch function. Each market has
 * its own URLs, so a request made with the endpoints of one market doesn't reach the other.
 */
const endpointsOf = (market: 'AE' | 'SA') =>
  buildEndpoints(environmentDocument('http://gateway')[market]!.prod as BaseUrls);
const endpoints = endpointsOf('AE');
const appointmentsUrl = endpoints.BASE_URL + endpoints.APPOINTMENT_URL;
/**
 * A fixed time keeps slots, expiry dates and deadlines the same on each run. It is 10:00 in the
 * Emirates, and the slots used below are those of this same day.
 */
const now = Date.parse('2026-12-24T06:00:00Z');
/**
 * A patient ID here consists of the country code, the mobile number and one more digit: 971,
 * 501000007 and 0. The child in a later test has the same number with a 3 at the end.
 */
const khalid = '9715010000070';

let gateway: ReturnType<typeof createGateway>;
/**
 * Holds the header of whoever signed in last. Requests read it when they are sent, so a test
 * changes the user just by calling signIn.
 */
let authorization: string;
/**
 * The answer is parsed as JSON whatever its status is, so refusals can be inspected like
 * successes. The payment page is therefore not requested through this function.
 */
async function sendRequest(method: string, url: string, body?: object) {
  const headers = { authorization, 'content-type': 'application/json' };
  const request = new Request(url, { method, headers, body: body && JSON.stringify(body) });
  const answer = await gateway.fetch(request);
  return { status: answer.status, body: await answer.json() };
}

/**
 * Signs in as the app does: it requests a code, reads it from the gateway's outbox and exchanges
 * it for a token. Tests call it again after moving the clock, or to act as somebody else.
 */
async function signIn(mobileNumber: string, service = endpoints) {
  // The requests for a code must not carry the session of the previous user.
  authorization = '';
  const mobile = { countryCode: '+971', mobileNumber };
  await sendRequest('POST', service.BASE_URL + service.AUTH_SEND_OTP, mobile);
  // The code just sent has to be at the front, also when a test signs in several times.
  const otpCode = gateway.state.outbox[0]!.code;
  // The first body is the parsed answer, the second is a field inside that answer.
  const { body } = await sendRequest('POST', service.BASE_URL + service.AUTH_VERIFY_OTP, {
    ...mobile,
    otpCode,
  });
  authorization = `Bearer ${body.body.token.accessToken}`;
}

/**
 * The gateway gets a function that reads this variable, so an assignment in a test takes effect
 * with the next request. It is reset before the sign-in, as otherwise that sign-in would happen at
 * the time where the last test stopped.
 */
let clock = now;
beforeEach(async () => {
  clock = now;
  gateway = createGateway({ clock: () => clock });
  await signIn('501000007');
});

const [sara, clinic] = [doctors[0]!, clinics[0]!];
/**
 * The list is read anew with each call, so a slot that was just booked is missing from it and the
 * next free one moves to the front. It is computed for the start time, not for the moved clock, so
 * early slots remain in it after time has passed.
 */
const freeSlots = () =>
  getSlotsOn(gateway.state, now, sara, clinic, 'online', '2026-12-24').filter(({ isFree }) => isFree);

/**
 * The defaults are evaluated per call: two bookings in a row get different slots, and passing
 * undefined for the slot picks the first free one. The other extensions are spread last, so they
 * can replace values such as the payer. The amount of 0 is what the client claims; the tests
 * expect the gateway to put its own price in its place.
 */
const createBooking = (slot = freeSlots()[0]!, patient = khalid, otherExtensions = {}): Appointment => ({
  resourceType: 'Appointment',
  status: 'booked',
  start: slot.start,
  end: slot.end,
  comment: 'New Appointment',
  slot: [{ reference: slot.id, type: 'Slot' }],
  participant: [{ status: 'accepted', actor: { reference: patient, type: 'Patient' } }],
  serviceCategory: [{ text: 'Follow-up' }],
  extension: toExtensions({
    appointmentMode: 'Online',
    payerType: 'Self-Pay',
    insuranceCovered: false,
    hisSystem: { system: 'PELLIO-HIS', value: slot.id },
    lat: '25.2',
    long: '55.3',
    visitParticulars: 'Teleconsultation',
    paymentAmount: '0',
    paymentChoice: 'payviannewcards',
    appointmentCategory: 'regularBooking',
    ...otherExtensions,
  }),
});
/**
 * A cancellation is an update of the appointment, built by the same function that the app uses.
 * The flag for a refund doesn't decide whether money goes back: a paid visit is refunded below
 * with the flag left false.
 */
const cancelAppointment = (id: string, isRefund = false) =>
  sendRequest(
    'PUT',
    `${appointmentsUrl}/${id}`,
    createCancellation({ id } as Appointment, { reason: 'time', isRefund }),
  );

/**
 * This only opens a payment. The answer contains its reference and the link of the payment page,
 * and the charge is made when that page is submitted. Several payments can be open for one visit.
 */
const startPayment = async (id: string) => {
  const { body } = await sendRequest(
    'POST',
    `${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/payment`,
    {
      appointmentId: id,
      payment: buildPaymentOrder(1),
    },
  );
  return body;
};
/**
 * The card is identified by the payment it was used for, so that payment has to be made first.
 */
const saveCard = (reference: string) => {
  const query = `userId=${khalid}&isSaveCard=true&isFromManagePayment=false`;
  return sendRequest('POST', `${endpoints.BASE_URL}${endpoints.SAVE_NEW_CARD_URL}/${reference}?${query}`, {});
};
/**
 * Submits the form of the payment page as a browser would. It sends no authorization header, so
 * the link alone has to be enough to pay. The body is form data and the answer isn't read as JSON,
 * which is why sendRequest can't be used.
 */
const payOnPage = (href: string, card: string) => {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  return gateway.fetch(new Request(href, { method: 'POST', headers, body: `choice=pay&card=${card}` }));
};

test("a booking that is sent twice is stored and paid once, at the doctor's price", async () => {
  const booking = createBooking();
  // The elements are evaluated in order, so the second request starts after the first was
  // answered. It must return the stored visit instead of refusing the slot as taken.
  const [first, second] = [
    await sendRequest('POST', appointmentsUrl, booking),
    await sendRequest('POST', appointmentsUrl, booking),
  ];
  expect([first.status, second.body.id]).toEqual([200, first.body.id]);

  const order = await startPayment(first.body.id);
  await payOnPage(order._links.payment.href, '4111111111111111');
  await payOnPage(order._links.payment.href, '4111111111111111');
  // Amounts in the books are in hundredths: 15000 is the price of 150.00. Submitting the page
  // twice must leave a single entry.
  expect(gateway.state.books.charges).toEqual([
    { reference: order.reference, appointmentId: first.body.id, amount: 15000 },
  ]);
  expect(
    getExtension(
      (await sendRequest('GET', `${appointmentsUrl}/${first.body.id}`)).body.extension,
      'bookingStatus',
    ),
  ).toBe('Confirmed');
  // The patient already had 1250 points.
  const getPoints = () =>
    sendRequest('GET', `${endpoints.BASE_URL}${endpoints.CHECK_REWARDIX_CUSTOMER}?patientId=${khalid}`);
  // The payment of 150.00 brings 15 points, so 1250 + 15 = 1265. Ten points are worth 1 AED, which
  // makes 126.5.
  expect((await getPoints()).body.data).toEqual({ availablePoints: 1265, amount: 126.5, currency: 'AED' });

  // The second cancellation must change nothing: one refund, and the 15 points are taken back
  // once, so 1265 becomes 1250 and not 1235.
  await cancelAppointment(first.body.id, true);
  await cancelAppointment(first.body.id, true);
  expect(gateway.state.books.refunds).toHaveLength(1);
  expect((await getPoints()).body.data.availablePoints).toBe(1250);
  // The cancelled visit has released its slot, which is the first free one again.
  expect(freeSlots()[0]!.id).toBe(booking.slot![0]!.reference);
});

// The columns are the name of the case, whether a stored card is sent with the order, the path
// below the payment page, and the choice that the visit must show afterwards. That choice replaces
// the one made when booking.
test.each([
  ['a saved card', true, '', 'payviacards'],
  ['a new card', false, '', 'payviannewcards'],
  ['Apple Pay', false, '/apple', 'payviaapplepay'],
])(
  'a visit that was to be paid at the clinic, but is paid with %s, shows that payment',
  async (_, isSaved, page, choice) => {
    const atClinic = { appointmentMode: 'In-Person', paymentChoice: 'payatclinic' };
    const { body: visit } = await sendRequest(
      'POST',
      appointmentsUrl,
      createBooking(undefined, khalid, atClinic),
    );
    const savedCard = isSaved ? gateway.state.savedCards[khalid]![0] : undefined;
    const { body } = await sendRequest(
      'POST',
      `${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/payment`,
      {
        appointmentId: visit.id,
        payment: { ...buildPaymentOrder(1), savedCard },
      },
    );
    const { href } = body._links.payment;
    // Apple Pay has its own path below the payment page and takes JSON, so sendRequest fits. The
    // other two submit the form, and a card number is entered there just for the new card.
    await (page
      ? sendRequest('POST', href + page, { token: '' })
      : payOnPage(href, savedCard ? '' : '4111111111111111'));
    const { extension } = (await sendRequest('GET', `${appointmentsUrl}/${visit.id}`)).body;
    expect([getExtension(extension, 'paymentCompleted'), getExtension(extension, 'paymentChoice')]).toEqual([
      'true',
      choice,
    ]);
  },
);

// The visit belongs to the child, but the points are counted on the balance of the account holder,
// whose ID is used to read both the points and the notifications.
test("a child's visit brings the promised points, and its notification contains the child's name", async () => {
  const latifa = '9715010000073';
  const balance = async () => {
    const query = `${endpoints.BASE_URL}${endpoints.CHECK_REWARDIX_CUSTOMER}?patientId=${khalid}`;
    return (await sendRequest('GET', query)).body.data.availablePoints;
  };
  const balanceBefore = await balance();
  const { body: visit } = await sendRequest('POST', appointmentsUrl, createBooking(undefined, latifa));
  const { _links } = await startPayment(visit.id);
  await payOnPage(_links.payment.href, '4111111111111111');
  // The promise is read from the answer to the booking, before anything was paid, and must equal
  // what the payment adds.
  expect(await balance()).toBe(balanceBefore + Number(getExtension(visit.extension, 'loyaltyPointsEarned')));

  // The list is requested for the account holder, so the name in the title tells whose visit it
  // is. The entry about the visit just paid has to come first.
  const { body } = await sendRequest(
    'GET',
    `${endpoints.BASE_URL}${endpoints.GET_NOTIFICATIONS}?userId=${khalid}&userType=Patient&allProfile=true`,
  );
  expect(body.data[0].additionalData.notificationTitle).toBe('Appointment booked · Latifa');
});

test('of two payments for one visit only one is taken, and a cancellation refunds it', async () => {
  const { body } = await sendRequest('POST', appointmentsUrl, createBooking());
  // Both payments are opened before either is paid, so the gateway can't rely on refusing to open
  // the second one. It has to check again when the page is submitted.
  const orders = [await startPayment(body.id), await startPayment(body.id)];
  for (const order of orders) await payOnPage(order._links.payment.href, '4111111111111111');
  // The pages are submitted one after the other, so the first order is the one charged. The second
  // has the same visit and amount, but is recorded as refused.
  const [charged, refused] = orders.map(({ reference }) => ({
    reference,
    appointmentId: body.id,
    amount: 15_000,
  }));
  expect(gateway.state.books).toEqual({ charges: [charged], refused: [refused], refunds: [] });
  await cancelAppointment(body.id);
  // Just the charged payment is paid back. The refused one took no money, so a refund for it would
  // be a loss.
  expect(gateway.state.books.refunds).toEqual([charged]);
});

test('a fee that depends on the insurance is known after a while, and can be paid then', async () => {
  const card = gateway.state.insurances[khalid]![0]!;
  // Puts the seeded card back into the state of waiting for its insurer. The other extensions are
  // kept, and the status is replaced directly in the gateway's state, since the patient has no
  // request for this.
  card.extension = card.extension!.map(entry =>
    entry.url === 'status' ? { ...entry, valueString: 'pending' } : entry,
  );
  const insured = { payerType: 'Insurance', insuranceId: card.id };
  const { body } = await sendRequest('POST', appointmentsUrl, createBooking(undefined, khalid, insured));
  // Reads the visit again instead of using the answer to the booking, because its status and fee
  // depend on the time of reading.
  const readFee = async () => {
    const { extension } = (await sendRequest('GET', `${appointmentsUrl}/${body.id}`)).body;
    return [getExtension(extension, 'bookingStatus'), getExtension(extension, 'paymentAmount')];
  };
  // While the card is pending, the patient's share is unknown and a dash stands in place of the
  // amount. Five minutes later the card is confirmed and the share is 30.00.
  expect(await readFee()).toEqual(['Fee Under Process', '-']);
  clock += 5 * 60_000;
  await signIn('501000007');
  expect(await readFee()).toEqual(['Pending Payment', '30.00']);
});

test.each([
  ['whose clinic takes the card', '1001', true],
  ['whose clinic does not', '1002', false],
])('the insurance card for a video visit with a doctor %s', async (_, practitioner, isCovered) => {
  // The same card is listed in both cases and just the doctor differs, so the result depends on
  // the clinic and not on the card.
  const query = new URLSearchParams({ patient: khalid, practitioner, appointmentMode: 'Online' });
  const { entry } = (
    await sendRequest('GET', `${endpoints.BASE_URL + endpoints.GET_PATIENTS_INSURANCE}?${query}`)
  ).body;
  expect(getExtension(entry[0].resource.extension, 'isInsuranceCovered')).toBe(isCovered);
});

test('an insurer confirms a new card after a while', async () => {
  const cards = endpoints.BASE_URL + endpoints.GET_PATIENTS_INSURANCE;
  const emiratesId = '784-1990-1234567-1';
  await sendRequest('POST', `${cards}/emirates`, { userId: khalid, emiratesId, expiryDate: '2030-12-31' });
  // The new card is at the end of the list. Signing in here lets the function be used on both
  // sides of the clock change.
  const readLastCard = async () => {
    await signIn('501000007');
    const { resource } = (await sendRequest('GET', `${cards}?patient=${khalid}`)).body.entry.at(-1);
    return [resource.policyHolder.display, getExtension(resource.extension, 'status'), resource.period?.end];
  };
  // The expiry date of the ID isn't that of the insurance.
  expect(await readLastCard()).toEqual(['-', 'pending', undefined]);
  clock += 5 * 60_000;
  // The insurer's name and the end of the insurance become known with the confirmation. Until then
  // the card has a dash for the name and no end date.
  expect(await readLastCard()).toEqual(['Gulf Care', 'valid', '2027-12-31']);
});

// The last column is the number of notes in the record of the visit: one if it took place, none if
// the patient missed it.
test.each([
  ['fulfilled', 'Completed', 1],
  ['booked', 'Missed', 0],
] as const)(
  'a paid video visit that the patient left as "%s" is shown as "%s"',
  async (status, expected, notes) => {
    const { body } = await sendRequest('POST', appointmentsUrl, createBooking());
    const order = await startPayment(body.id);
    await payOnPage(order._links.payment.href, '4111111111111111');
    // The status is written straight into the state, as it would be left after the call, and the
    // clock then passes the end. A visit that is still booked by then counts as missed.
    gateway.state.appointments[body.id]!.status = status;
    clock = Date.parse(body.end) + 60_000;
    await signIn('501000007');
    const { extension } = (await sendRequest('GET', `${appointmentsUrl}/${body.id}`)).body;
    expect(getExtension(extension, 'bookingStatus')).toBe(expected);
    // The record of a visit has the ID of the appointment with an E in front.
    const noteUrl = `${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/prescription/E${body.id}`;
    const { entry } = (await sendRequest('GET', noteUrl)).body;
    // A resource counts as a note if the word occurs anywhere in it, so the check doesn't depend
    // on how the note is structured.
    const isNote = ({ resource }: { resource: object }) => JSON.stringify(resource).includes('Condition');
    expect(entry.filter(isNote)).toHaveLength(notes);
  },
);

// Nothing is paid in this test: unlike a video visit, one at a clinic is confirmed without a
// payment. It also ends by itself when its time is over, with no change of the stored status.
test('a visit to a clinic is confirmed, then checked in, then completed', async () => {
  const slots = getSlotsOn(gateway.state, now, sara, clinic, 'offline', '2026-12-24');
  const slot = slots.find(({ isFree }) => isFree)!;
  const { body } = await sendRequest(
    'POST',
    appointmentsUrl,
    createBooking(slot, khalid, { appointmentMode: 'In-Person' }),
  );
  // The second value tells whether the patient can check in now. It is a string, not a boolean.
  const readStatus = async () => {
    const { extension } = (await sendRequest('GET', `${appointmentsUrl}/${body.id}`)).body;
    return (['bookingStatus', 'checkIn'] as const).map(url => getExtension(extension, url));
  };
  clock = Date.parse(slot.start) - 10 * 60_000;
  await signIn('501000007');
  // Ten minutes before the start, checking in is possible. Once the patient has arrived it no
  // longer is, although the visit hasn't begun.
  expect(await readStatus()).toEqual(['Confirmed', 'true']);
  gateway.state.appointments[body.id]!.status = 'arrived';
  expect(await readStatus()).toEqual(['Arrived', 'false']);
  clock = Date.parse(slot.end) + 60_000;
  await signIn('501000007');
  expect(await readStatus()).toEqual(['Completed', 'false']);
});

// Compares an order that the seed data contains with one that is set to its last step during the
// test. If the time were derived from the current clock, it would move along by twelve minutes.
test("the delivery time of an order doesn't change after the delivery", async () => {
  const readDeliveryTime = async (id: string) => {
    await signIn('501000007');
    const { body } = await sendRequest('POST', endpoints.BASE_URL + endpoints.TRACK_ORDERS, {
      orderNumbers: [{ orderNo: `T${id}`, qmxOrderId: id }],
    });
    // The last entry of the history is the delivery, so both orders must have reached it before
    // they are read.
    return body.data[0].orderStatus.at(-1).formattedDate;
  };
  const headers = { 'content-type': 'application/json' };
  const body = JSON.stringify({ step: 4 });
  await gateway.fetch(new Request('http://gateway/dev/orders/700102', { method: 'PUT', headers, body }));
  const deliveryTimes = [await readDeliveryTime('700100'), await readDeliveryTime('700102')];
  clock += 12 * 60_000;
  expect([await readDeliveryTime('700100'), await readDeliveryTime('700102')]).toEqual(deliveryTimes);
});

test('the notifications about a visit change when it is paid, completed or cancelled', async () => {
  const { body } = await sendRequest('POST', appointmentsUrl, createBooking());
  // Notification IDs start with the ID of their visit, which separates these titles from those of
  // seeded visits. They are sorted because the test is about which ones exist, so the expected
  // lists below are in alphabetical order.
  const readTitles = async ({ id: visit } = body) => {
    await signIn('501000007');
    const { body: list } = await sendRequest(
      'GET',
      `${endpoints.BASE_URL}${endpoints.GET_NOTIFICATIONS}?userId=${khalid}&userType=Patient`,
    );
    return (list.data as { id: string; additionalData: { notificationTitle: string } }[])
      .filter(({ id }) => id.startsWith(`${visit}-`))
      .map(({ additionalData }) => additionalData.notificationTitle)
      .toSorted();
  };
  const booked = 'Appointment booked';
  // The app reports that the patient chose to pay later. This is what brings the reminder about
  // the payment, and the second visit below, without such a report, has no notifications.
  await sendRequest('POST', endpoints.BASE_URL + endpoints.NOTIFICATION_PRODUCE, {
    resourceId: body.id,
    resourceType: 'patient',
    eventType: 'PayLaterBooking',
  });
  // The waiting room is already open at this time, but an unpaid visit shows the reminder instead.
  // Paying replaces it with the notification about the waiting room.
  clock = Date.parse(body.start) - 10 * 60_000;
  expect(await readTitles()).toEqual([booked, 'Payment pending']);
  const order = await startPayment(body.id);
  await payOnPage(order._links.payment.href, '4111111111111111');
  expect(await readTitles()).toEqual([booked, 'The waiting room is open']);
  // Marks the video visit as having taken place, as the website does when the call is used. The
  // notification about the waiting room gives way to the one for after the visit.
  await sendRequest('POST', `http://gateway/website/ae/doctor-consultation/appointments/${body.id}/visit`);
  expect(await readTitles()).toEqual(['After the visit', booked]);
  const { body: unpaidVisit } = await sendRequest('POST', appointmentsUrl, createBooking());
  expect(await readTitles(unpaidVisit)).toEqual([]);
  for (const { id } of [body, unpaidVisit]) await cancelAppointment(id);
  // An unpaid cancelled visit has no notifications, since there is no refund.
  expect(await readTitles()).toEqual(['Appointment cancelled']);
  expect(await readTitles(unpaidVisit)).toEqual([]);
});

test('only the payer can read a payment and save its card', async () => {
  const { body } = await sendRequest('POST', appointmentsUrl, createBooking());
  const order = await startPayment(body.id);
  await payOnPage(order._links.payment.href, '4111111111111111');
  // This is a function so that both requests are sent anew with the current session. The user ID
  // in them is the payer's each time, so the refusal has to come from comparing it with the
  // session.
  const readPaymentAndSaveCard = () => [
    sendRequest(
      'GET',
      `${endpoints.BASE_URL}${endpoints.GET_PAYMENT_STATUS}/${order.reference}?userId=${khalid}`,
    ),
    saveCard(order.reference),
  ];
  await signIn('501000000');
  expect((await Promise.all(readPaymentAndSaveCard())).map(({ status }) => status)).toEqual([403, 403]);
  await signIn('501000007');
  expect((await Promise.all(readPaymentAndSaveCard())).map(({ status }) => status)).toEqual([200, 200]);
  // The same card is stored once, even after another payment.
  const secondOrder = await startPayment(body.id);
  await payOnPage(secondOrder._links.payment.href, '4111111111111111');
  await saveCard(secondOrder.reference);
  // The patient starts with two cards, and the new one makes three. Saving it again must not make
  // a fourth.
  expect(gateway.state.savedCards[khalid]).toHaveLength(3);
});

/**
 * Tells whether the record of a visit currently offers to order its medicines. The flag is on the
 * first entry of the record.
 */
const isOrderOffered = async (visit: string) => {
  const path = `${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/prescription/E${visit}`;
  const { entry } = (await sendRequest('GET', path)).body;
  return getExtension(entry[0].resource.extension, 'orderPrescription');
};

test('members of the programme can order their medicines each month, other patients once', async () => {
  // Returns the ID of the order. Ordering again too early gives the ID of the earlier order and
  // places no second one.
  const orderMedicines = async (visit: string, userId: string) => {
    const [address] = gateway.state.addresses[userId]!;
    const body = { userId, userRecordQmxId: `E${visit}`, businessUnit: 'RX_records', address };
    return (await sendRequest('POST', endpoints.BASE_URL + endpoints.ORDER_PRESCRIPTION, body)).body.orderId;
  };
  // Counts from the fixed start and not from the current clock, so the second round of the loop
  // can go back to day 0.
  const passDays = (count: number) => void (clock = now + count * 24 * 60 * 60_000);
  for (const [mobile, userId, visit, canOrderAgain] of [
    ['501000010', '9715010000100', '410002', true],
    ['501000000', '9715010000000', '400004', false],
  ] as const) {
    passDays(0);
    // Some patients have no address in the seed data, and an order needs one. They borrow that of
    // another patient.
    gateway.state.addresses[userId] ??= gateway.state.addresses['9715010000000']!;
    await signIn(mobile);
    const firstOrder = await orderMedicines(visit, userId);
    expect([await orderMedicines(visit, userId), await isOrderOffered(visit)]).toEqual([firstOrder, false]);
    // After 26 days a member can already order for the next month, some days before the medicines
    // run out.
    passDays(26);
    await signIn(mobile);
    const isOfferedAgain = await isOrderOffered(visit);
    const nextOrder = await orderMedicines(visit, userId);
    // For other patients the request may give no ID or the first one again. Both count as no new
    // order.
    expect([isOfferedAgain, !!nextOrder && nextOrder !== firstOrder]).toEqual([canOrderAgain, canOrderAgain]);
  }
});

test('medicines that were ordered before a visit to a clinic are sent to the chosen address after the visit', async () => {
  const [home] = gateway.state.addresses[khalid]!;
  // The wish to have the medicines sent, and the address for it, are part of the booking. No
  // separate order is sent in this test.
  const preorder = { appointmentMode: 'In-Person', rxPreOrderEnabled: true, rxDeliveryAddressId: home!.id };
  const { body: visit } = await sendRequest(
    'POST',
    appointmentsUrl,
    createBooking(undefined, khalid, preorder),
  );
  const readOrders = async (): Promise<object[]> => {
    const { body } = await sendRequest('GET', endpoints.BASE_URL + endpoints.MY_ORDER_LIST);
    return body.body.orders;
  };
  const countBefore = (await readOrders()).length;
  clock = Date.parse(visit.end) + 60_000;
  await signIn('501000007');
  // The order comes into being when data is read after the visit. Reading the list twice shows
  // that the second time doesn't place another one.
  await readOrders();
  expect(await readOrders()).toHaveLength(countBefore + 1);
  // The order is dated to the end of the visit, although it is first read a minute later. The
  // array must match in length, so this also proves that there is just one.
  expect(gateway.state.placedOrders).toMatchObject([
    {
      patientId: khalid,
      placedAt: Date.parse(visit.end),
      address: { en: expect.stringContaining(String(home!.formattedAddress)) },
    },
  ]);
});

test('medicines that were ordered before a visit are sent once, and can be ordered again a month later', async () => {
  const [salem, visit] = ['9715010000100', '410002'];
  const visitBefore = gateway.state.appointments[visit]!;
  // Adds a borrowed address to the state if the patient has none, and takes the first one in the
  // same step. The preorder below refers to it by its ID.
  const [home] = (gateway.state.addresses[salem] ??= gateway.state.addresses['9715010000000']!);
  const preorder = toExtensions({ rxPreOrderEnabled: true, rxDeliveryAddressId: home!.id });
  // The seeded visit has no preorder, so it is replaced by a copy that has one. The original
  // object stays as it was and still provides the end time.
  gateway.state.appointments[visit] = { ...visitBefore, extension: [...visitBefore.extension!, ...preorder] };
  // Returns whether the message about the preorder is shown, whether the medicines can be ordered,
  // and how many orders were placed in total. The minutes count from the end of the visit.
  const readPreorder = async (minutes: number) => {
    clock = Date.parse(visitBefore.end!) + minutes * 60_000;
    await signIn('501000010');
    const { body } = await sendRequest('GET', `${appointmentsUrl}/${visit}`);
    const message = getExtension(body.extension, 'preOrderMessage');
    return [!!message, await isOrderOffered(visit), gateway.state.placedOrders.length];
  };
  expect(await readPreorder(10)).toEqual([true, false, 1]);
  // A day later the message is gone, but the order still blocks a new one.
  expect(await readPreorder(24 * 60)).toEqual([false, false, 1]);
  // Day 26 is read twice on purpose: the preorder must not be carried out again when the next
  // month's order becomes possible, so the total stays 1.
  for (const day of [26, 26]) expect(await readPreorder(day * 24 * 60)).toEqual([false, true, 1]);
  // After cancelling the order, the patient can order the medicines again.
  gateway.state.cancelledOrders.push(gateway.state.placedOrders[0]!.id);
  // The clock goes back to ten minutes after the visit, when the order used to block another one.
  // The cancelled preorder isn't placed again by itself either.
  expect(await readPreorder(10)).toEqual([false, true, 1]);
});

test('a saved card can pay, and be the default card, until its last month is over', async () => {
  const cards = gateway.state.savedCards[khalid]!;
  const [defaultCard, otherCard] = [cards[0]!, cards[1]!];
  const { body } = await sendRequest('POST', appointmentsUrl, createBooking());
  // Tries both uses of the card, first as the default and then for a payment, and returns the two
  // statuses. The first request names the card by its masked number and type, the second by its
  // token.
  const useOtherCard = async () => {
    const { cardToken, maskedCardNumber: cardNumber, cardType } = otherCard;
    const payment = { ...buildPaymentOrder(1), savedCard: { cardToken } };
    const answers = [
      await sendRequest('PUT', endpoints.BASE_URL + endpoints.SET_DEFAULT_CARD_URL, {
        userId: khalid,
        cardNumber,
        cardType,
      }),
      await sendRequest('POST', `${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/payment`, {
        appointmentId: body.id,
        payment,
      }),
    ];
    return answers.map(({ status }) => status);
  };
  // The clock is at 24 December, so a card that ends in 2026-12 is still valid and one that ends
  // in 2026-11 is not.
  otherCard.expiry = '2026-12';
  expect(await useOtherCard()).toEqual([200, 200]);
  otherCard.expiry = '2026-11';
  expect(await useOtherCard()).toEqual([409, 409]);

  // If the default card has expired, a new card replaces it as the default.
  defaultCard.expiry = '2026-11';
  const order = await startPayment(body.id);
  await payOnPage(order._links.payment.href, '4111111111111111');
  await saveCard(order.reference);
  // This array is the one in the gateway's state, so the newly saved card appears in it as the
  // third. The mark has to leave the expired cards, as there may be one default at most.
  expect(cards.map(({ isDefault }) => isDefault)).toEqual([false, false, true]);
});

test('a slot whose price was requested is held for ten minutes, and the answer contains the facility', async () => {
  const slot = freeSlots()[0]!;
  // With this extension the request asks for the price. It stores no visit, but reserves the slot
  // for the patient who asked.
  const priceRequest = toExtensions({ getPreBookingAppointmentCharges: 'true' });
  const booking = createBooking(slot);
  const { body } = await sendRequest('POST', appointmentsUrl, {
    ...booking,
    extension: [...booking.extension!, ...priceRequest],
  });
  // Reports of a refusal contain the type of the facility.
  expect(getFacilityType(body)).toBe('Hospital');
  await signIn('501000000');
  // The other account books for its own patient, so the refusal is about the slot and not about
  // access.
  const bookSameSlot = () => sendRequest('POST', appointmentsUrl, createBooking(slot, '9715010000000'));
  expect((await bookSameSlot()).status).toBe(409);
  // One minute past the ten, the slot is free for others. The session from before the change is
  // still in use here.
  clock += 11 * 60_000;
  expect((await bookSameSlot()).status).toBe(200);
});

test("the slot of a visit in the seed data can't be booked again, and a visit that is moved twice to the same slot moves once", async () => {
  const [seedVisit] = Object.values(gateway.state.appointments).filter(
    ({ status, id }) => status === 'booked' && id === '400002',
  );
  await signIn('501000000');
  // The slot is already taken in the seed data, though no request of this test booked it. The
  // participant is replaced because an account can't book for a patient of another one, and the
  // refusal would then be a different one.
  const takenSlotBooking = { ...createBooking(), slot: seedVisit!.slot };
  takenSlotBooking.participant = createBooking(freeSlots()[0], '9715010000000').participant;
  expect((await sendRequest('POST', appointmentsUrl, takenSlotBooking)).status).toBe(409);

  await signIn('501000007');
  // The reference of the slot leads to its doctor, mode and clinic, so that the visit moves to the
  // next free slot of the same kind.
  const currentSlot = findSlot(gateway.state, seedVisit!.slot![0]!.reference!)!;
  const slot = findNextSlot(gateway.state, now, currentSlot.doctor, currentSlot.mode, currentSlot.clinic.id)!;
  const move = { ...createBooking(slot), id: seedVisit!.id };
  // Both requests are started before either is awaited, like a double tap. The second must not
  // find its slot taken by the first, but gets the same answer.
  const [first, second] = [1, 2].map(() => sendRequest('PUT', `${appointmentsUrl}/${seedVisit!.id}`, move));
  expect((await second!).body).toEqual((await first!).body);
  expect(gateway.state.appointments[seedVisit!.id!]!.start).toBe(slot.start);
});

test('a consultation of the care programme keeps its price and its payer when it is moved', async () => {
  const anjali = '9715010000200';
  await signIn('501000020');
  const programmeExtensions = {
    payerType: 'Insurance',
    insuranceId: `C${anjali}-2`,
    isInstantGPAppointment: true,
  };
  const { body } = await sendRequest(
    'POST',
    appointmentsUrl,
    createBooking(freeSlots()[0], anjali, programmeExtensions),
  );
  // Reads what the patient pays, who pays, and whether the visit belongs to the programme.
  const getCosts = ({ extension }: Appointment) =>
    (['paymentAmount', 'payerType', 'isCDP'] as const).map(url => getExtension(extension, url));
  expect(getCosts(body)).toEqual(['30.00', 'Insurance', true]);
  // The move carries the defaults of createBooking: paid by the patient, with an amount of 0 and
  // no sign of the programme. The gateway therefore has to keep these values from the stored
  // visit.
  const move = { ...createBooking(freeSlots()[1], anjali), id: body.id };
  const { body: moved } = await sendRequest('PUT', `${appointmentsUrl}/${body.id}`, move);
  expect([moved.start, ...getCosts(moved)]).toEqual([move.start, ...getCosts(body)]);
});

test.each([
  ['was cancelled', 0],
  ['is over', 60_000],
])("a visit that %s can't be moved", async (reason, msAfterEnd) => {
  const { body } = await sendRequest('POST', appointmentsUrl, createBooking());
  // A value of 0 stands for the cancelled visit. Otherwise the clock moves to that many
  // milliseconds after the end.
  if (msAfterEnd) clock = Date.parse(body.end) + msAfterEnd;
  else await cancelAppointment(body.id);
  await signIn('501000007');
  // The last free slot of the day is still ahead when the first visit is over, so it is the visit
  // that prevents the move and not the slot.
  const move = { ...createBooking(freeSlots().at(-1)), id: body.id };
  const { status, body: refusal } = await sendRequest('PUT', `${appointmentsUrl}/${body.id}`, move);
  // The text of the refusal must contain the reason from the table, since both cases have the same
  // status.
  expect([status, refusal.issue[0].details.coding[0].display]).toEqual([
    409,
    expect.stringContaining(reason),
  ]);
  expect(gateway.state.appointments[body.id]!.start).toBe(body.start);
});

test('an insurance card pays for visits until its last day, and is expired on the next one', async () => {
  const card = gateway.state.insurances[khalid]![0]!;
  // Asking for the price instead of booking lets the test use the same slot twice.
  const insured = {
    payerType: 'Insurance',
    insuranceId: card.id,
    getPreBookingAppointmentCharges: 'true',
  };
  const getCosts = async () => {
    const { extension } = (
      await sendRequest('POST', appointmentsUrl, createBooking(freeSlots()[0], khalid, insured))
    ).body;
    return [getExtension(extension, 'payerType'), getExtension(extension, 'paymentAmount')];
  };
  const getCardStatus = async () => {
    const { entry } = (
      await sendRequest('GET', `${endpoints.BASE_URL + endpoints.GET_PATIENTS_INSURANCE}?patient=${khalid}`)
    ).body;
    return getExtension(entry[0].resource.extension, 'status');
  };
  // The end date is the day of the clock, and that day still counts. With the day before, the
  // visit falls back to the full price of 150.00, paid by the patient.
  card.period = { end: '2026-12-24' };
  expect([await getCardStatus(), await getCosts()]).toEqual(['valid', ['Insurance', '30.00']]);
  card.period = { end: '2026-12-23' };
  // Here the costs are requested before the list of cards, so the expiry must count even if no
  // list was read since the change.
  expect([await getCosts(), await getCardStatus()]).toEqual([['Self-Pay', '150.00'], 'expired']);
});

// The updated card is sent with its old end date and still becomes valid, so the confirmation
// decides and not the date in the request.
test.each([
  ['added with its new date', 'POST', '2027-12-31'],
  ['updated', 'PUT', '2026-12-23'],
])('a renewed insurance card that is %s pays again', async (_, method, end) => {
  const card = gateway.state.insurances[khalid]![0]!;
  card.period = { end: '2026-12-23' };
  const insurance = endpoints.BASE_URL + endpoints.GET_PATIENTS_INSURANCE;
  const readCards = async () => (await sendRequest('GET', `${insurance}?patient=${khalid}`)).body.entry;
  const readFirstCard = async () => {
    const { id, extension } = (await readCards())[0].resource;
    return [id, getExtension(extension, 'status'), getExtension(extension, 'defaultInsurance')];
  };
  expect(await readFirstCard()).toEqual([card.id, 'expired', true]);
  const count = (await readCards()).length;
  // A request describes a card differently from the stored record: one payer instead of a list,
  // and the holder as a reference to the patient.
  const renewedCard = { ...card, payor: card.payor[0], policyHolder: { reference: khalid }, period: { end } };
  await sendRequest(method, method === 'PUT' ? `${insurance}/${card.id}` : insurance, renewedCard);
  clock += 5 * 60_000;
  await signIn('501000007');
  // Either way the renewed card takes the place of the old one: the ID, the mark as default and
  // the number of cards stay the same.
  expect([await readFirstCard(), (await readCards()).length]).toEqual([[card.id, 'valid', true], count]);
});

test("a refused card isn't charged", async () => {
  const { body } = await sendRequest('POST', appointmentsUrl, createBooking());
  const order = await startPayment(body.id);
  // The gateway declines this number, unlike the one that the other tests pay with.
  await payOnPage(order._links.payment.href, '4000000000000002');
  const state = await sendRequest(
    'GET',
    `${endpoints.BASE_URL}${endpoints.GET_PAYMENT_STATUS}/${order.reference}?userId=${khalid}`,
  );
  expect([state.body._embedded.payment[0].state, gateway.state.books.charges]).toEqual(['FAILED', []]);
});

test("a Saudi video visit waits for its payment, since it can't be paid at the clinic", async () => {
  const saud = doctors.find(({ id }) => id === '2009')!;
  const hospital = clinics.find(({ id }) => id === '201')!;
  const slot = getSlotsOn(gateway.state, now, saud, hospital, 'online', '2026-12-24').find(
    ({ isFree }) => isFree,
  );
  // The account is signed in again through the Saudi endpoints, as sessions are obtained per
  // market. The slot is also one of a Saudi doctor and clinic.
  const saudi = endpointsOf('SA');
  await signIn('501000007', saudi);
  const saudiAppointmentsUrl = saudi.BASE_URL + saudi.APPOINTMENT_URL;
  const { body } = await sendRequest('POST', saudiAppointmentsUrl, createBooking(slot));
  expect(
    getExtension(
      (await sendRequest('GET', `${saudiAppointmentsUrl}/${body.id}`)).body.extension,
      'bookingStatus',
    ),
  ).toBe('Pending Payment');
  // The other market doesn't know about this visit.
  expect(
    (await sendRequest('GET', `${saudiAppointmentsUrl}?flag=ALL&appointmentType=All&_offset=0`)).body.entry,
  ).toHaveLength(1);
  // Back in the first market, the same patient looks for the visit by its ID and must not find it.
  await signIn('501000007');
  expect((await sendRequest('GET', `${appointmentsUrl}/${body.id}`)).status).toBe(404);
});

test('a slot can be booked once, and a patient can have only one appointment at a time', async () => {
  const otherDoctorsSlots = getSlotsOn(gateway.state, now, doctors[1]!, clinics[1]!, 'online', '2026-12-24');
  const slotAt = (start: string) => otherDoctorsSlots.find(other => other.isFree && other.start === start);
  // Picks a time at which both doctors are free. The last but one request needs a conflict of time
  // without a conflict of slot.
  const slot = freeSlots().find(({ start }) => slotAt(start))!;
  await sendRequest('POST', appointmentsUrl, createBooking(slot));
  const { familyIds } = Object.values(gateway.state.accounts).find(({ patientId }) => patientId === khalid)!;

  // A family member belongs to the account and has no visit at that time, so just the taken slot
  // can be the reason for 409.
  const refusal = await sendRequest('POST', appointmentsUrl, createBooking(slot, familyIds[0]));
  expect([refusal.status, refusal.body.issue[0].details.coding[0].code]).toEqual([409, 'INVALID_SLOT']);
  // The slot of the other doctor is free, but the patient already has a visit then. This has its
  // own status, so that the app can tell it from a taken slot.
  expect((await sendRequest('POST', appointmentsUrl, createBooking(slotAt(slot.start)))).status).toBe(459);
  expect(
    (await sendRequest('POST', appointmentsUrl, createBooking(freeSlots()[0], 'somebody else'))).status,
  ).toBe(403);
});

// The first card covers the visit and leaves a share of 30.00. The second doesn't cover it, so the
// full price is due, just as without insurance.
test.each([
  ['Insurance', { insuranceId: `C${khalid}-1` }, '30.00'],
  ['Insurance', { insuranceId: `C${khalid}-2` }, '150.00'],
  ['Self-Pay', {}, '150.00'],
])('a visit paid by %s with %o costs %s', async (payerType, otherExtensions, amount) => {
  const priceRequest = createBooking(freeSlots()[0], khalid, {
    payerType,
    getPreBookingAppointmentCharges: 'true',
    ...otherExtensions,
  });
  const idsBefore = Object.keys(gateway.state.appointments);
  const { body } = await sendRequest('POST', appointmentsUrl, priceRequest);
  // An answer that merely states a price has no ID, and the comparison below makes sure that no
  // visit was stored.
  expect([getExtension(body.extension, 'paymentAmount'), body.id]).toEqual([amount, undefined]);
  expect(Object.keys(gateway.state.appointments)).toEqual(idsBefore);
});

test("only the patient's own account can read where the patient is insured", async () => {
  const readInsuranceMapping = (userId: string) => {
    const query = new URLSearchParams({
      userId,
      facilityId: '101',
      consultationType: 'online',
      doctorId: '1001',
    });
    return sendRequest('GET', `${endpoints.BASE_URL}${endpoints.GET_FACILITY_INSURANCE_MAPPING}?${query}`);
  };
  // Both requests use the same session and differ in the patient ID alone, so 403 is due to that
  // ID.
  const answers = await Promise.all([khalid, '9715010000000'].map(readInsuranceMapping));
  expect(answers.map(({ status }) => status)).toEqual([200, 403]);
});
