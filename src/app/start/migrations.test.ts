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
    thing: { appointment, booking },
    state: 'opened',
    since: 0,
    begunAt: 0,
  };
  expect(read(stored)).toEqual({ 'visit 500001': now });
  // Today's shape stays, and what is damaged in it goes.
  const today = {
    value: { 'visit 500001': now, 'visit 2': null, 'visit 3': {} },
    version: migrations.length,
  };
  expect(openPaymentsPart.restore!(read(today) as OpenPayments)).toEqual({ 'visit 500001': now });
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
  expect(read.value).toEqual({ 'visit 1': { ...former, state, since: 5 } });
});
