import type { Appointment } from 'fhir/r4';
import type { Bases } from '../src/server/network/endpoints/bases';
import { getFacilityType } from '../src/base/helpers/appointmentRecord.ts';
import { getExtension, toExtensions } from '../src/base/helpers/fhir.ts';
import { cancelRecord } from '../src/features/appointments/shared/cancelRecord';
import { buildEndpoints } from '../src/server/network/endpoints/endpoints';
import { environmentDocument } from '../src/server/network/endpoints/environmentDocument';
import { paymentOf } from '../testing/gatewayPeople';
import { createGateway } from './gateway';
import { nextSlot, slotOf, slotsOn } from './doctors/slots';
import { clinics } from './seed/doctors/clinics';
import { doctors } from './seed/doctors/doctors';

const endpointsOf = (market: 'AE' | 'SA') =>
  buildEndpoints(environmentDocument('http://gateway')[market]!.prod as Bases);
const at = endpointsOf('AE');
const address = at.BASE_URL + at.APPOINTMENT_URL;
const now = Date.parse('2026-12-24T06:00:00Z');
const khalid = '9715010000070';

let gateway: ReturnType<typeof createGateway>;
let authorization: string;
async function ask(method: string, to: string, body?: object) {
  const headers = { authorization, 'content-type': 'application/json' };
  const request = new Request(to, { method, headers, body: body && JSON.stringify(body) });
  const answer = await gateway.fetch(request);
  return { status: answer.status, body: await answer.json() };
}

async function signIn(mobileNumber: string, service = at) {
  authorization = '';
  const mobile = { countryCode: '+971', mobileNumber };
  await ask('POST', service.BASE_URL + service.AUTH_SEND_OTP, mobile);
  const otpCode = gateway.state.outbox[0]!.code;
  const { body } = await ask('POST', service.BASE_URL + service.AUTH_VERIFY_OTP, { ...mobile, otpCode });
  authorization = `Bearer ${body.body.token.accessToken}`;
}

let clock = now;
beforeEach(async () => {
  clock = now;
  gateway = createGateway({ clock: () => clock });
  await signIn('501000007');
});

const [sara, clinic] = [doctors[0]!, clinics[0]!];
const freeSlots = () =>
  slotsOn(gateway.state, now, sara, clinic, 'online', '2026-12-24').filter(({ isFree }) => isFree);

const wanted = (slot = freeSlots()[0]!, patient = khalid, more = {}): Appointment => ({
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
    ...more,
  }),
});
const callOff = (id: string, isRefund = false) =>
  ask('PUT', `${address}/${id}`, cancelRecord({ id } as Appointment, { reason: 'time', isRefund }));

const pay = async (id: string) => {
  const { body } = await ask('POST', `${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/payment`, {
    appointmentId: id,
    payment: paymentOf(1),
  });
  return body;
};
const keepCard = (reference: string) => {
  const query = `userId=${khalid}&isSaveCard=true&isFromManagePayment=false`;
  return ask('POST', `${at.BASE_URL}${at.SAVE_NEW_CARD_URL}/${reference}?${query}`, {});
};
const fillIn = (href: string, card: string) => {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  return gateway.fetch(new Request(href, { method: 'POST', headers, body: `choice=pay&card=${card}` }));
};

test('whoever asks twice books once and pays once, at the doctor’s price', async () => {
  const booking = wanted();
  const [first, second] = [await ask('POST', address, booking), await ask('POST', address, booking)];
  expect([first.status, second.body.id]).toEqual([200, first.body.id]);

  const order = await pay(first.body.id);
  await fillIn(order._links.payment.href, '4111111111111111');
  await fillIn(order._links.payment.href, '4111111111111111');
  expect(gateway.state.books.charges).toEqual([
    { reference: order.reference, appointmentId: first.body.id, amount: 15000 },
  ]);
  expect(
    getExtension((await ask('GET', `${address}/${first.body.id}`)).body.extension, 'bookingStatus'),
  ).toBe('Confirmed');
  // In addition to the 1250 points from before.
  const points = () => ask('GET', `${at.BASE_URL}${at.CHECK_REWARDIX_CUSTOMER}?patientId=${khalid}`);
  expect((await points()).body.data).toEqual({ availablePoints: 1265, amount: 126.5, currency: 'AED' });

  await callOff(first.body.id, true);
  await callOff(first.body.id, true);
  expect(gateway.state.books.refunds).toHaveLength(1);
  expect((await points()).body.data.availablePoints).toBe(1250);
  expect(freeSlots()[0]!.id).toBe(booking.slot![0]!.reference);
});

test.each([
  ['a saved card', true, '', 'payviacards'],
  ['a new card', false, '', 'payviannewcards'],
  ['Apple Pay', false, '/apple', 'payviaapplepay'],
])(
  'a visit that was to be paid at the clinic and is paid by %s says so',
  async (_, isSaved, page, choice) => {
    const atClinic = { appointmentMode: 'In-Person', paymentChoice: 'payatclinic' };
    const { body: visit } = await ask('POST', address, wanted(undefined, khalid, atClinic));
    const savedCard = isSaved ? gateway.state.savedCards[khalid]![0] : undefined;
    const { body } = await ask('POST', `${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/payment`, {
      appointmentId: visit.id,
      payment: { ...paymentOf(1), savedCard },
    });
    const { href } = body._links.payment;
    await (page
      ? ask('POST', href + page, { token: '' })
      : fillIn(href, savedCard ? '' : '4111111111111111'));
    const { extension } = (await ask('GET', `${address}/${visit.id}`)).body;
    expect([getExtension(extension, 'paymentCompleted'), getExtension(extension, 'paymentChoice')]).toEqual([
      'true',
      choice,
    ]);
  },
);

test('a child’s visit brings the points that were promised, and its notification says whose it is', async () => {
  const latifa = '9715010000073';
  const balance = async () => {
    const query = `${at.BASE_URL}${at.CHECK_REWARDIX_CUSTOMER}?patientId=${khalid}`;
    return (await ask('GET', query)).body.data.availablePoints;
  };
  const before = await balance();
  const { body: visit } = await ask('POST', address, wanted(undefined, latifa));
  const { _links } = await pay(visit.id);
  await fillIn(_links.payment.href, '4111111111111111');
  expect(await balance()).toBe(before + Number(getExtension(visit.extension, 'loyaltyPointsEarned')));

  const { body } = await ask(
    'GET',
    `${at.BASE_URL}${at.GET_NOTIFICATIONS}?userId=${khalid}&userType=Patient&allProfile=true`,
  );
  expect(body.data[0].additionalData.notificationTitle).toBe('Appointment booked · Latifa');
});

test('of two orders for one visit one is paid, and a cancellation gives it back', async () => {
  const { body } = await ask('POST', address, wanted());
  const orders = [await pay(body.id), await pay(body.id)];
  for (const order of orders) await fillIn(order._links.payment.href, '4111111111111111');
  const [charged, refused] = orders.map(({ reference }) => ({
    reference,
    appointmentId: body.id,
    amount: 15_000,
  }));
  expect(gateway.state.books).toEqual({ charges: [charged], refused: [refused], refunds: [] });
  await callOff(body.id);
  expect(gateway.state.books.refunds).toEqual([charged]);
});

test('a fee that waits for an insurance is there after a while, and can be paid then', async () => {
  const card = gateway.state.insurances[khalid]![0]!;
  card.extension = card.extension!.map(entry =>
    entry.url === 'status' ? { ...entry, valueString: 'pending' } : entry,
  );
  const insured = { payerType: 'Insurance', insuranceId: card.id };
  const { body } = await ask('POST', address, wanted(undefined, khalid, insured));
  const said = async () => {
    const { extension } = (await ask('GET', `${address}/${body.id}`)).body;
    return [getExtension(extension, 'bookingStatus'), getExtension(extension, 'paymentAmount')];
  };
  expect(await said()).toEqual(['Fee Under Process', '-']);
  clock += 5 * 60_000;
  await signIn('501000007');
  expect(await said()).toEqual(['Pending Payment', '30.00']);
});

test.each([
  ['whose clinic takes the card', '1001', true],
  ['whose clinic does not', '1002', false],
])('for a visit by video with a doctor %s', async (_, practitioner, isCovered) => {
  const query = new URLSearchParams({ patient: khalid, practitioner, appointmentMode: 'Online' });
  const { entry } = (await ask('GET', `${at.BASE_URL + at.GET_PATIENTS_INSURANCE}?${query}`)).body;
  expect(getExtension(entry[0].resource.extension, 'isInsuranceCovered')).toBe(isCovered);
});

test('an insurance that was asked about a card has answered after a while', async () => {
  const cards = at.BASE_URL + at.GET_PATIENTS_INSURANCE;
  const emiratesId = '784-1990-1234567-1';
  await ask('POST', `${cards}/emirates`, { userId: khalid, emiratesId, expiryDate: '2030-12-31' });
  const last = async () => {
    await signIn('501000007');
    const { resource } = (await ask('GET', `${cards}?patient=${khalid}`)).body.entry.at(-1);
    return [resource.policyHolder.display, getExtension(resource.extension, 'status'), resource.period?.end];
  };
  // How long the ID holds says nothing of the insurance.
  expect(await last()).toEqual(['-', 'pending', undefined]);
  clock += 5 * 60_000;
  expect(await last()).toEqual(['Gulf Care', 'valid', '2027-12-31']);
});

test.each([
  ['fulfilled', 'Completed', 1],
  ['booked', 'Missed', 0],
] as const)('a paid call whose patient left it %s is %s', async (status, expected, notes) => {
  const { body } = await ask('POST', address, wanted());
  const order = await pay(body.id);
  await fillIn(order._links.payment.href, '4111111111111111');
  gateway.state.appointments[body.id]!.status = status;
  clock = Date.parse(body.end) + 60_000;
  await signIn('501000007');
  const { extension } = (await ask('GET', `${address}/${body.id}`)).body;
  expect(getExtension(extension, 'bookingStatus')).toBe(expected);
  const written = `${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/prescription/E${body.id}`;
  const { entry } = (await ask('GET', written)).body;
  const isNote = ({ resource }: { resource: object }) => JSON.stringify(resource).includes('Condition');
  expect(entry.filter(isNote)).toHaveLength(notes);
});

test('a visit to a clinic is confirmed, then checked in, then completed', async () => {
  const slots = slotsOn(gateway.state, now, sara, clinic, 'offline', '2026-12-24');
  const slot = slots.find(({ isFree }) => isFree)!;
  const { body } = await ask('POST', address, wanted(slot, khalid, { appointmentMode: 'In-Person' }));
  const readStatus = async () => {
    const { extension } = (await ask('GET', `${address}/${body.id}`)).body;
    return (['bookingStatus', 'checkIn'] as const).map(url => getExtension(extension, url));
  };
  clock = Date.parse(slot.start) - 10 * 60_000;
  await signIn('501000007');
  expect(await readStatus()).toEqual(['Confirmed', 'true']);
  gateway.state.appointments[body.id]!.status = 'arrived';
  expect(await readStatus()).toEqual(['Arrived', 'false']);
  clock = Date.parse(slot.end) + 60_000;
  await signIn('501000007');
  expect(await readStatus()).toEqual(['Completed', 'false']);
});

test('an order stays delivered at the time at which it was', async () => {
  const delivered = async (id: string) => {
    await signIn('501000007');
    const { body } = await ask('POST', at.BASE_URL + at.TRACK_ORDERS, {
      orderNumbers: [{ orderNo: `T${id}`, qmxOrderId: id }],
    });
    return body.data[0].orderStatus.at(-1).formattedDate;
  };
  const headers = { 'content-type': 'application/json' };
  const body = JSON.stringify({ step: 4 });
  await gateway.fetch(new Request('http://gateway/dev/orders/700102', { method: 'PUT', headers, body }));
  const before = [await delivered('700100'), await delivered('700102')];
  clock += 12 * 60_000;
  expect([await delivered('700100'), await delivered('700102')]).toEqual(before);
});

test('what somebody is told of a visit follows it: paid, held before its time, or called off', async () => {
  const { body } = await ask('POST', address, wanted());
  const told = async ({ id: visit } = body) => {
    await signIn('501000007');
    const { body: list } = await ask(
      'GET',
      `${at.BASE_URL}${at.GET_NOTIFICATIONS}?userId=${khalid}&userType=Patient`,
    );
    return (list.data as { id: string; additionalData: { notificationTitle: string } }[])
      .filter(({ id }) => id.startsWith(`${visit}-`))
      .map(({ additionalData }) => additionalData.notificationTitle)
      .toSorted();
  };
  const booked = 'Appointment booked';
  await ask('POST', at.BASE_URL + at.NOTIFICATION_PRODUCE, {
    resourceId: body.id,
    resourceType: 'patient',
    eventType: 'PayLaterBooking',
  });
  clock = Date.parse(body.start) - 10 * 60_000;
  expect(await told()).toEqual([booked, 'Payment pending']);
  const order = await pay(body.id);
  await fillIn(order._links.payment.href, '4111111111111111');
  expect(await told()).toEqual([booked, 'The waiting room is open']);
  await ask('POST', `http://gateway/website/ae/doctor-consultation/appointments/${body.id}/visit`);
  expect(await told()).toEqual(['After the visit', booked]);
  const { body: unpaid } = await ask('POST', address, wanted());
  expect(await told(unpaid)).toEqual([]);
  for (const { id } of [body, unpaid]) await callOff(id);
  // Only a cancellation that gives money back is told.
  expect(await told()).toEqual(['Appointment cancelled']);
  expect(await told(unpaid)).toEqual([]);
});

test('a payment and its card are there for nobody but the payer', async () => {
  const { body } = await ask('POST', address, wanted());
  const order = await pay(body.id);
  await fillIn(order._links.payment.href, '4111111111111111');
  const asked = () => [
    ask('GET', `${at.BASE_URL}${at.GET_PAYMENT_STATUS}/${order.reference}?userId=${khalid}`),
    keepCard(order.reference),
  ];
  await signIn('501000000');
  expect((await Promise.all(asked())).map(({ status }) => status)).toEqual([403, 403]);
  await signIn('501000007');
  expect((await Promise.all(asked())).map(({ status }) => status)).toEqual([200, 200]);
  // The same card by another payment is still one card.
  const again = await pay(body.id);
  await fillIn(again._links.payment.href, '4111111111111111');
  await keepCard(again.reference);
  expect(gateway.state.savedCards[khalid]).toHaveLength(3);
});

const isOffered = async (visit: string) => {
  const path = `${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/prescription/E${visit}`;
  const { entry } = (await ask('GET', path)).body;
  return getExtension(entry[0].resource.extension, 'orderPrescription');
};

test('members of the programme order their medicines each month, and others once', async () => {
  const order = async (visit: string, userId: string) => {
    const [address] = gateway.state.addresses[userId]!;
    const body = { userId, userRecordQmxId: `E${visit}`, businessUnit: 'RX_records', address };
    return (await ask('POST', at.BASE_URL + at.ORDER_PRESCRIPTION, body)).body.orderId;
  };
  const days = (count: number) => void (clock = now + count * 24 * 60 * 60_000);
  for (const [mobile, userId, visit, isAgain] of [
    ['501000010', '9715010000100', '410002', true],
    ['501000000', '9715010000000', '400004', false],
  ] as const) {
    days(0);
    gateway.state.addresses[userId] ??= gateway.state.addresses['9715010000000']!;
    await signIn(mobile);
    const first = await order(visit, userId);
    expect([await order(visit, userId), await isOffered(visit)]).toEqual([first, false]);
    days(26);
    await signIn(mobile);
    const isOfferedAgain = await isOffered(visit);
    const next = await order(visit, userId);
    expect([isOfferedAgain, !!next && next !== first]).toEqual([isAgain, isAgain]);
  }
});

test('medicines wanted ahead of a visit to a clinic are ordered once it is over, to the chosen address', async () => {
  const [home] = gateway.state.addresses[khalid]!;
  const ahead = { appointmentMode: 'In-Person', rxPreOrderEnabled: true, rxDeliveryAddressId: home!.id };
  const { body: visit } = await ask('POST', address, wanted(undefined, khalid, ahead));
  const orders = async (): Promise<object[]> => {
    const { body } = await ask('GET', at.BASE_URL + at.MY_ORDER_LIST);
    return body.body.orders;
  };
  const before = (await orders()).length;
  clock = Date.parse(visit.end) + 60_000;
  await signIn('501000007');
  await orders();
  expect(await orders()).toHaveLength(before + 1);
  expect(gateway.state.placedOrders).toMatchObject([
    {
      patientId: khalid,
      placedAt: Date.parse(visit.end),
      address: { en: expect.stringContaining(String(home!.formattedAddress)) },
    },
  ]);
});

test('medicines wanted ahead come once, and a month later their patient is offered the next', async () => {
  const [salem, visit] = ['9715010000100', '410002'];
  const held = gateway.state.appointments[visit]!;
  const [home] = (gateway.state.addresses[salem] ??= gateway.state.addresses['9715010000000']!);
  const ahead = toExtensions({ rxPreOrderEnabled: true, rxDeliveryAddressId: home!.id });
  gateway.state.appointments[visit] = { ...held, extension: [...held.extension!, ...ahead] };
  const look = async (minutes: number) => {
    clock = Date.parse(held.end!) + minutes * 60_000;
    await signIn('501000010');
    const { body } = await ask('GET', `${address}/${visit}`);
    const said = getExtension(body.extension, 'preOrderMessage');
    return [!!said, await isOffered(visit), gateway.state.placedOrders.length];
  };
  expect(await look(10)).toEqual([true, false, 1]);
  expect(await look(24 * 60)).toEqual([false, false, 1]);
  for (const day of [26, 26]) expect(await look(day * 24 * 60)).toEqual([false, true, 1]);
  // Who calls an order off can have the medicines after all.
  gateway.state.cancelledOrders.push(gateway.state.placedOrders[0]!.id);
  expect(await look(10)).toEqual([false, true, 1]);
});

test('a card pays, and can be the main one, until its last month is over', async () => {
  const cards = gateway.state.savedCards[khalid]!;
  const [main, other] = [cards[0]!, cards[1]!];
  const { body } = await ask('POST', address, wanted());
  const tries = async () => {
    const { cardToken, maskedCardNumber: cardNumber, cardType } = other;
    const payment = { ...paymentOf(1), savedCard: { cardToken } };
    const answers = [
      await ask('PUT', at.BASE_URL + at.SET_DEFAULT_CARD_URL, { userId: khalid, cardNumber, cardType }),
      await ask('POST', `${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/payment`, {
        appointmentId: body.id,
        payment,
      }),
    ];
    return answers.map(({ status }) => status);
  };
  other.expiry = '2026-12';
  expect(await tries()).toEqual([200, 200]);
  other.expiry = '2026-11';
  expect(await tries()).toEqual([409, 409]);

  // A main card that has expired gives way to the new one.
  main.expiry = '2026-11';
  const order = await pay(body.id);
  await fillIn(order._links.payment.href, '4111111111111111');
  await keepCard(order.reference);
  expect(cards.map(({ isDefault }) => isDefault)).toEqual([false, false, true]);
});

test('a time whose price was told, with its place, is kept for ten minutes', async () => {
  const slot = freeSlots()[0]!;
  const question = toExtensions({ getPreBookingAppointmentCharges: 'true' });
  const priced = wanted(slot);
  const { body } = await ask('POST', address, { ...priced, extension: [...priced.extension!, ...question] });
  // Reports of a refusal name what kind of place it is.
  expect(getFacilityType(body)).toBe('Hospital');
  await signIn('501000000');
  const theirs = () => ask('POST', address, wanted(slot, '9715010000000'));
  expect((await theirs()).status).toBe(409);
  clock += 11 * 60_000;
  expect((await theirs()).status).toBe(200);
});

test('a visit that was there from the beginning has its time, and a move confirmed twice moves once', async () => {
  const [before] = Object.values(gateway.state.appointments).filter(
    ({ status, id }) => status === 'booked' && id === '400002',
  );
  await signIn('501000000');
  const stolen = { ...wanted(), slot: before!.slot };
  stolen.participant = wanted(freeSlots()[0], '9715010000000').participant;
  expect((await ask('POST', address, stolen)).status).toBe(409);

  await signIn('501000007');
  const own = slotOf(gateway.state, before!.slot![0]!.reference!)!;
  const slot = nextSlot(gateway.state, now, own.doctor, own.mode, own.clinic.id)!;
  const move = { ...wanted(slot), id: before!.id };
  const [first, second] = [1, 2].map(() => ask('PUT', `${address}/${before!.id}`, move));
  expect((await second!).body).toEqual((await first!).body);
  expect(gateway.state.appointments[before!.id!]!.start).toBe(slot.start);
});

test('a consultation of the care programme keeps its price and its payer when it is moved', async () => {
  const anjali = '9715010000200';
  await signIn('501000020');
  const ofProgramme = {
    payerType: 'Insurance',
    insuranceId: `C${anjali}-2`,
    isInstantGPAppointment: true,
  };
  const { body } = await ask('POST', address, wanted(freeSlots()[0], anjali, ofProgramme));
  const costs = ({ extension }: Appointment) =>
    (['paymentAmount', 'payerType', 'isCDP'] as const).map(url => getExtension(extension, url));
  expect(costs(body)).toEqual(['30.00', 'Insurance', true]);
  const move = { ...wanted(freeSlots()[1], anjali), id: body.id };
  const { body: moved } = await ask('PUT', `${address}/${body.id}`, move);
  expect([moved.start, ...costs(moved)]).toEqual([move.start, ...costs(body)]);
});

test.each([
  ['was cancelled', 0],
  ['is over', 60_000],
])('a visit that %s can’t be moved', async (why, after) => {
  const { body } = await ask('POST', address, wanted());
  if (after) clock = Date.parse(body.end) + after;
  else await callOff(body.id);
  await signIn('501000007');
  const move = { ...wanted(freeSlots().at(-1)), id: body.id };
  const { status, body: said } = await ask('PUT', `${address}/${body.id}`, move);
  expect([status, said.issue[0].details.coding[0].display]).toEqual([409, expect.stringContaining(why)]);
  expect(gateway.state.appointments[body.id]!.start).toBe(body.start);
});

test('an insurance card pays for visits up to its last day, and has expired on the next', async () => {
  const card = gateway.state.insurances[khalid]![0]!;
  const insured = {
    payerType: 'Insurance',
    insuranceId: card.id,
    getPreBookingAppointmentCharges: 'true',
  };
  const costs = async () => {
    const { extension } = (await ask('POST', address, wanted(freeSlots()[0], khalid, insured))).body;
    return [getExtension(extension, 'payerType'), getExtension(extension, 'paymentAmount')];
  };
  const status = async () => {
    const { entry } = (await ask('GET', `${at.BASE_URL + at.GET_PATIENTS_INSURANCE}?patient=${khalid}`)).body;
    return getExtension(entry[0].resource.extension, 'status');
  };
  card.period = { end: '2026-12-24' };
  expect([await status(), await costs()]).toEqual(['valid', ['Insurance', '30.00']]);
  card.period = { end: '2026-12-23' };
  expect([await costs(), await status()]).toEqual([['Self-Pay', '150.00'], 'expired']);
});

test.each([
  ['added with its new date', 'POST', '2027-12-31'],
  ['updated', 'PUT', '2026-12-23'],
])('a renewed insurance card that is %s pays again', async (_, method, end) => {
  const card = gateway.state.insurances[khalid]![0]!;
  card.period = { end: '2026-12-23' };
  const insurance = at.BASE_URL + at.GET_PATIENTS_INSURANCE;
  const read = async () => (await ask('GET', `${insurance}?patient=${khalid}`)).body.entry;
  const stands = async () => {
    const { id, extension } = (await read())[0].resource;
    return [id, getExtension(extension, 'status'), getExtension(extension, 'defaultInsurance')];
  };
  expect(await stands()).toEqual([card.id, 'expired', true]);
  const count = (await read()).length;
  const sent = { ...card, payor: card.payor[0], policyHolder: { reference: khalid }, period: { end } };
  await ask(method, method === 'PUT' ? `${insurance}/${card.id}` : insurance, sent);
  clock += 5 * 60_000;
  await signIn('501000007');
  expect([await stands(), (await read()).length]).toEqual([[card.id, 'valid', true], count]);
});

test('a refused card charges nothing', async () => {
  const { body } = await ask('POST', address, wanted());
  const order = await pay(body.id);
  await fillIn(order._links.payment.href, '4000000000000002');
  const state = await ask(
    'GET',
    `${at.BASE_URL}${at.GET_PAYMENT_STATUS}/${order.reference}?userId=${khalid}`,
  );
  expect([state.body._embedded.payment[0].state, gateway.state.books.charges]).toEqual(['FAILED', []]);
});

test('a Saudi video visit waits for its payment, since nobody comes to pay for it', async () => {
  const saud = doctors.find(({ id }) => id === '2009')!;
  const hospital = clinics.find(({ id }) => id === '201')!;
  const slot = slotsOn(gateway.state, now, saud, hospital, 'online', '2026-12-24').find(
    ({ isFree }) => isFree,
  );
  const saudi = endpointsOf('SA');
  await signIn('501000007', saudi);
  const there = saudi.BASE_URL + saudi.APPOINTMENT_URL;
  const { body } = await ask('POST', there, wanted(slot));
  expect(getExtension((await ask('GET', `${there}/${body.id}`)).body.extension, 'bookingStatus')).toBe(
    'Pending Payment',
  );
  // The other market knows nothing of it.
  expect((await ask('GET', `${there}?flag=ALL&appointmentType=All&_offset=0`)).body.entry).toHaveLength(1);
  await signIn('501000007');
  expect((await ask('GET', `${address}/${body.id}`)).status).toBe(404);
});

test('a time can be had once, and somebody has one appointment at a time', async () => {
  const elsewhere = slotsOn(gateway.state, now, doctors[1]!, clinics[1]!, 'online', '2026-12-24');
  const sameTime = (start: string) => elsewhere.find(other => other.isFree && other.start === start);
  const slot = freeSlots().find(({ start }) => sameTime(start))!;
  await ask('POST', address, wanted(slot));
  const { familyIds } = Object.values(gateway.state.accounts).find(({ patientId }) => patientId === khalid)!;

  const refused = await ask('POST', address, wanted(slot, familyIds[0]));
  expect([refused.status, refused.body.issue[0].details.coding[0].code]).toEqual([409, 'INVALID_SLOT']);
  expect((await ask('POST', address, wanted(sameTime(slot.start)))).status).toBe(459);
  expect((await ask('POST', address, wanted(freeSlots()[0], 'somebody else'))).status).toBe(403);
});

test.each([
  ['Insurance', { insuranceId: `C${khalid}-1` }, '30.00'],
  ['Insurance', { insuranceId: `C${khalid}-2` }, '150.00'],
  ['Self-Pay', {}, '150.00'],
])('%s with %o costs %s', async (payerType, more, amount) => {
  const question = wanted(freeSlots()[0], khalid, {
    payerType,
    getPreBookingAppointmentCharges: 'true',
    ...more,
  });
  const before = Object.keys(gateway.state.appointments);
  const { body } = await ask('POST', address, question);
  expect([getExtension(body.extension, 'paymentAmount'), body.id]).toEqual([amount, undefined]);
  expect(Object.keys(gateway.state.appointments)).toEqual(before);
});

test('who is insured, and where, is told to the patient’s own account alone', async () => {
  const mappingOf = (userId: string) => {
    const query = new URLSearchParams({
      userId,
      facilityId: '101',
      consultationType: 'online',
      doctorId: '1001',
    });
    return ask('GET', `${at.BASE_URL}${at.GET_FACILITY_INSURANCE_MAPPING}?${query}`);
  };
  const answers = await Promise.all([khalid, '9715010000000'].map(mappingOf));
  expect(answers.map(({ status }) => status)).toEqual([200, 403]);
});
