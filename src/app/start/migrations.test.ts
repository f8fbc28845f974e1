/*
 * Feeds stored entries of earlier versions, as JSON text, to readEntry together with the list of
 * migrations, and compares the values that come out. A fake storage returns the same text for
 * whatever key it is asked, so each test decides the version and content itself. Several payment
 * tests then pass the result to the restore function of openPaymentsPart, which is expected to
 * leave out payments without usable data. The last three tests cover the nurse's notes and the
 * user's own record.
 */
import { readEntry } from '@/base/store/storedEntries';
import { openPaymentsPart, type OpenPayments } from '@/features/payment/data/openPayments';
import { migrations } from './migrations';

/** The stored entry of the version in which payments existed only for visits. */
const oldEntry = {
  value: {
    500001: {
      order: { reference: 'r-1', _links: { payment: { href: 'https://pay.example/r-1' } } },
      appointment: { resourceType: 'Appointment', id: '500001', status: 'booked', participant: [] },
      method: 'payviacards',
      card: '1110',
      isUnderway: true,
      booking: { nameInitials: 'KM' },
    },
    500002: null,
  },
  version: 0,
  vital: true,
};

test('a payment from the first version becomes a payment for a visit', () => {
  // The storage has nothing but a get function, hence the cast. The exclamation mark makes the
  // test fail at once if readEntry finds no entry.
  const migrate = (entry: object) =>
    readEntry({ get: () => JSON.stringify(entry) } as never, 'unsettledPayments', migrations)!.value;
  const { appointment, booking, order, method, card } = oldEntry.value[500001];
  // The former key, 500001, lives on as the id, while the new key joins the kind and the payment's
  // reference: 'visit r-1'. The old entry holds no times, so both are expected to be 0, and
  // isUnderway turns into 'opened'. The empty payment 500002 leaves no trace.
  const migratedPayment = {
    kind: 'visit',
    id: '500001',
    order: { appointment, booking },
    paymentOrder: order,
    method,
    card,
    state: 'opened',
    since: 0,
    begunAt: 0,
  };
  expect(migrate(oldEntry)).toEqual({ 'visit r-1': migratedPayment });
  // Payments in today's format stay, and damaged ones are dropped.
  const currentEntry = {
    value: { 'visit r-1': migratedPayment, 'visit r-2': null, 'visit r-3': {} },
    version: migrations.length,
  };
  // The version equals the number of migrations, so this entry counts as current even after
  // another migration is added. Null and an empty object both count as damaged, which leaves one
  // of the three payments.
  expect(openPaymentsPart.restore!(migrate(currentEntry) as OpenPayments)).toEqual({
    'visit r-1': migratedPayment,
  });
});

// The flags can overlap, so the rows also fix which one wins. With isPaid, an undecided payment is
// 'paid'. Otherwise isUnderway makes the difference: isDone means 'successReported' with it and
// 'atBank' without it, and isUndecided means 'opened' or 'atBank'. If all flags are false, the
// payment was 'left'.
test.each([
  ['new', { isUnderway: false, isNew: true }],
  ['paid', { isUnderway: false, isUndecided: true, isPaid: true }],
  ['atBank', { isUnderway: false, isUndecided: true }],
  ['atBank', { isUnderway: false, isDone: true }],
  ['successReported', { isUnderway: true, isDone: true }],
  ['opened', { isUnderway: true, isUndecided: true }],
  ['awaitingConsent', { isUnderway: false, isAsking: true }],
  ['left', { isUnderway: false, isUndecided: false, isAsking: false }],
])('the flags of a former version become the state "%s"', (state, flags) => {
  const payment = { kind: 'visit', method: '', begunAt: 5 };
  const [thing, order] = [{}, { reference: 'r-1' }];
  const entry = { value: { 'visit 1': { ...payment, thing, order, ...flags } }, version: 1 };
  // The id '1' is found in the old key 'visit 1', and since takes over the 5 of begunAt.
  const migratedEntry = readEntry(
    { get: () => JSON.stringify(entry) } as never,
    'unsettledPayments',
    migrations,
  )!;
  expect(migratedEntry.value).toEqual({
    'visit r-1': { ...payment, id: '1', order: thing, paymentOrder: order, state, since: 5 },
  });
});

test('a payment that was stored under its order keeps all its data', () => {
  // The same object is spread into the stored and the expected payments, so times and method have
  // to come through unchanged.
  const times = { since: 1_766_600_000_000, begunAt: 1_766_600_000_000, method: 'payviannewcards' };
  const paymentOf = (reference: string) => ({
    reference,
    _links: { payment: { href: `https://pay.example/${reference}` } },
    amount: { value: 15_000, currencyCode: 'AED' },
  });
  const booking = { bookingId: 'HC700101', customerId: '1', amount: 15_000, cartItems: ['HC20'] };
  const heldBooking = { id: '6f1c-4d', isHeld: true, ...booking };
  const order = { orderId: '710001', cartId: 'c-1', skus: ['21311'], due: 15_000 };
  const entry = {
    value: {
      'care 6f1c-4d': { kind: 'care', thing: heldBooking, order: paymentOf('r-1'), state: 'left', ...times },
      'order 710001': { kind: 'order', thing: order, order: paymentOf('r-2'), state: 'owed', ...times },
      'package PB12': null,
    },
    version: 2,
  };
  const migratedEntry = readEntry(
    { get: () => JSON.stringify(entry) } as never,
    'unsettledPayments',
    migrations,
  )!;
  // Each id is the end of the old key, '6f1c-4d' or '710001', and the new key ends in the
  // payment's reference instead. The state 'left' stays, while 'owed' becomes 'refundDue'.
  const payments = openPaymentsPart.restore!(migratedEntry.value as OpenPayments);
  expect(payments).toEqual({
    'care r-1': {
      kind: 'care',
      id: '6f1c-4d',
      order: heldBooking,
      paymentOrder: paymentOf('r-1'),
      state: 'left',
      ...times,
    },
    'order r-2': {
      kind: 'order',
      id: '710001',
      order,
      paymentOrder: paymentOf('r-2'),
      state: 'refundDue',
      ...times,
    },
  });
});

test('payments with the former names of fields, states and results are still known', () => {
  const payment = { kind: 'visit', id: '1', method: 'payviacards', since: 5, begunAt: 5 };
  // The name "order" is used before and after, but for different things: what was thing becomes
  // order, and what was order becomes paymentOrder. A renaming that fills order before moving its
  // old value away would lose the payment's order.
  const [thing, order, instead] = [{ id: '1' }, { reference: 'r-1' }, { slot: '2' }];
  const entry = {
    value: {
      'visit r-1': { ...payment, thing, order, state: 'owed', wish: '5f0c', instead },
      'visit r-2': { ...payment, thing, order, state: 'unheard', end: 'open', isGivenUp: true },
      'visit r-3': { ...payment, thing, order, state: 'unheard', end: 'paid' },
      'visit r-4': null,
    },
    version: 6,
  };
  const migratedEntry = readEntry(
    { get: () => JSON.stringify(entry) } as never,
    'unsettledPayments',
    migrations,
  )!;
  // All three payments share these renamed fields. Beyond them, 'unheard' becomes 'ended', and the
  // end 'open' becomes 'atBank', while 'paid' keeps its name.
  const renamed = { ...payment, order: thing, paymentOrder: order };
  expect(openPaymentsPart.restore!(migratedEntry.value as OpenPayments)).toEqual({
    'visit r-1': { ...renamed, state: 'refundDue', requestFingerprint: '5f0c', exchangeRequest: instead },
    'visit r-2': { ...renamed, state: 'ended', end: 'atBank', isGivenUp: true },
    'visit r-3': { ...renamed, state: 'ended', end: 'paid' },
  });
});

test('the notes for the nurse that were stored for one patient are still there', () => {
  const notes = { symptoms: 'Allergic to latex', files: [] };
  const migrate = (value: object) =>
    readEntry({ get: () => JSON.stringify({ value, version: 3 }) } as never, 'careVisitNotes', migrations)!
      .value;
  expect(migrate({ about: 'P1', notes })).toEqual({ P1: notes });
  // Without a patient there must be no key at all, not one named "undefined".
  expect(migrate({})).toEqual({});
});

test('the age of a prescription from a former version counts from today', () => {
  const value = { storedCountryCode: 'AE', uploadDocument: { pharmacy: { pages: [], comments: 'Soon' } } };
  const text = JSON.stringify({ value, version: 4 });
  // The times are compared to the millisecond, so this holds only if the clock stands still
  // between the migration and this call of Date.now.
  expect(readEntry({ get: () => text } as never, 'userReducer', migrations)!.value).toEqual({
    ...value,
    uploadDocument: { pharmacy: { ...value.uploadDocument.pharmacy, touchedAt: Date.now() } },
  });
});

test('the list of orders whose survey the user has skipped is deleted', () => {
  const text = JSON.stringify({ value: { storedCountryCode: 'AE', closedSurveys: ['500015'] }, version: 5 });
  const migratedEntry = readEntry({ get: () => text } as never, 'userReducer', migrations)!;
  expect(migratedEntry.value).toEqual({ storedCountryCode: 'AE' });
});
