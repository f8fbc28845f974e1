import { readEntry } from '@/base/store/storedEntries';
import { openPaymentsPart, type OpenPayments } from '@/features/payment/data/openPayments';
import { migrations } from './migrations';

/** As the version before payments served other things than visits has written it. */
const stored = {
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

test('a payment of a former version goes on as one for a visit', () => {
  const read = (entry: object) =>
    readEntry({ get: () => JSON.stringify(entry) } as never, 'unsettledPayments', migrations)!.value;
  const { appointment, booking, isUnderway: _, ...payment } = stored.value[500001];
  const now = {
    ...payment,
    kind: 'visit',
    id: '500001',
    thing: { appointment, booking },
    state: 'opened',
    since: 0,
    begunAt: 0,
  };
  expect(read(stored)).toEqual({ 'visit r-1': now });
  // Today's shape stays, and what is damaged in it goes.
  const today = {
    value: { 'visit r-1': now, 'visit r-2': null, 'visit r-3': {} },
    version: migrations.length,
  };
  expect(openPaymentsPart.restore!(read(today) as OpenPayments)).toEqual({ 'visit r-1': now });
});

test.each([
  ['new', { isUnderway: false, isNew: true }],
  ['paid', { isUnderway: false, isUndecided: true, isPaid: true }],
  ['atBank', { isUnderway: false, isUndecided: true }],
  ['atBank', { isUnderway: false, isDone: true }],
  ['reported', { isUnderway: true, isDone: true }],
  ['opened', { isUnderway: true, isUndecided: true }],
  ['asking', { isUnderway: false, isAsking: true }],
  ['left', { isUnderway: false, isUndecided: false, isAsking: false }],
])('a payment that was told by flags is "%s" now', (state, flags) => {
  const former = { kind: 'visit', thing: {}, order: { reference: 'r-1' }, method: '', begunAt: 5 };
  const entry = { value: { 'visit 1': { ...former, ...flags } }, version: 1 };
  const read = readEntry({ get: () => JSON.stringify(entry) } as never, 'unsettledPayments', migrations)!;
  expect(read.value).toEqual({ 'visit r-1': { ...former, id: '1', state, since: 5 } });
});

test('payments that were named by their thing keep it, and all else that was known of them', () => {
  const at = { since: 1_766_600_000_000, begunAt: 1_766_600_000_000, method: 'payviannewcards' };
  const paymentOf = (reference: string) => ({
    reference,
    _links: { payment: { href: `https://pay.example/${reference}` } },
    amount: { value: 15_000, currencyCode: 'AED' },
  });
  const visits = { bookingId: 'HC700101', customerId: '1', amount: 15_000, cartItems: ['HC20'] };
  const held = { id: '6f1c-4d', isHeld: true, ...visits };
  const order = { orderId: '710001', cartId: 'c-1', skus: ['21311'], due: 15_000 };
  const entry = {
    value: {
      'care 6f1c-4d': { kind: 'care', thing: held, order: paymentOf('r-1'), state: 'left', ...at },
      'order 710001': { kind: 'order', thing: order, order: paymentOf('r-2'), state: 'owed', ...at },
      'package PB12': null,
    },
    version: 2,
  };
  const read = readEntry({ get: () => JSON.stringify(entry) } as never, 'unsettledPayments', migrations)!;
  const now = openPaymentsPart.restore!(read.value as OpenPayments);
  expect(now).toEqual({
    'care r-1': { ...entry.value['care 6f1c-4d'], id: '6f1c-4d' },
    'order r-2': { ...entry.value['order 710001'], id: '710001' },
  });
});

test('what the nurse was told for one patient is still known', () => {
  const notes = { symptoms: 'Allergic to latex', files: [] };
  const read = (value: object) =>
    readEntry({ get: () => JSON.stringify({ value, version: 3 }) } as never, 'careVisitNotes', migrations)!
      .value;
  expect(read({ about: 'P1', notes })).toEqual({ P1: notes });
  expect(read({})).toEqual({});
});

test('a prescription that was begun before is too old after as many days as one of today', () => {
  const value = { storedCountryCode: 'AE', uploadDocument: { pharmacy: { pages: [], comments: 'Soon' } } };
  const text = JSON.stringify({ value, version: 4 });
  expect(readEntry({ get: () => text } as never, 'userReducer', migrations)!.value).toEqual({
    ...value,
    uploadDocument: { pharmacy: { ...value.uploadDocument.pharmacy, touchedAt: Date.now() } },
  });
});

test('the orders whose survey somebody has skipped are forgotten', () => {
  const text = JSON.stringify({ value: { storedCountryCode: 'AE', closedSurveys: ['500015'] }, version: 5 });
  const read = readEntry({ get: () => text } as never, 'userReducer', migrations)!;
  expect(read.value).toEqual({ storedCountryCode: 'AE' });
});
