/*
 * Feeds small appointment records through readAppointment and visitNow, and checks the word that
 * stateWord shows and whether the patient can pay now, later or not at all. Two further tables
 * test readAppointment alone: how it normalizes amounts and states, and how it decides that a
 * visit is past. Neither hooks nor the network are involved, since visitNow takes the payment
 * status and the market as arguments.
 */
import type { Appointment } from 'fhir/r4';
import { toExtensions } from '@/base/helpers/fhir';
import type { PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { readAppointment } from './readAppointment';
import { stateWord } from './shownState';
import { visitNow } from './visitNow';

// The expected words in the tables are English, so the language is fixed here. The state has
// nothing but this slice, so a selector that reads another one would get undefined.
jest.mock('@/base/store/handle', () => ({
  store: { getState: () => ({ userReducer: { storedLanguageCode: 'en' } }) },
}));

/**
 * What a row changes about the ordinary visit. Fields left out get the defaults in the test body.
 */
interface Given {
  status?: string;
  fee?: string;
  money?: PaymentStatus;
  isInPerson?: boolean;
  type?: string;
  isSaudi?: boolean;
  flag?: string;
}

const [PENDING, HOSPITAL] = ['Pending Payment', 'HOSPITAL'];

/**
 * In each row, the last two values are the word on the screen and `pay`, where undefined means
 * that no payment is offered.
 */
const cases: [string, Given, shown: string, pay: 'now' | 'later' | undefined][] = [
  ['a visit to come', {}, 'Confirmed', 'now'],
  ['one that waits for its payment', { status: PENDING }, 'Payment Pending', 'now'],
  [
    'the same in capitals, from a thousand on',
    { status: 'PAYMENT PENDING', fee: '1,250.00' },
    'Payment Pending',
    'now',
  ],
  ['one that is paid', { money: 'paid' }, 'Confirmed', undefined],
  ['one that is over', { flag: 'PAST' }, 'Confirmed', undefined],
  ['one that is paid at the hospital’s desk', { isInPerson: true, type: HOSPITAL }, 'Confirmed', undefined],
  ['a call, for which nobody goes there', { type: HOSPITAL, isSaudi: true }, 'Confirmed', 'now'],
  ['one at a Saudi clinic', { isInPerson: true, isSaudi: true }, 'Confirmed', undefined],
  // The device knows more than the record.
  ['a payment that its record doesn’t know yet', { status: PENDING, money: 'paid' }, 'Confirmed', undefined],
  [
    'a payment that the bank looks at',
    { status: PENDING, money: 'atBank' },
    'Payment Being Checked',
    undefined,
  ],
  [
    'likewise one that can be paid at the clinic',
    { isInPerson: true, money: 'atBank' },
    'Confirmed',
    undefined,
  ],
  [
    'a payment of another phone at the bank',
    { status: 'Payment Processing' },
    'Payment Processing',
    undefined,
  ],
  ['one whose time was lost after it was paid', { money: 'owed' }, 'Cancelled', undefined],
  [
    'one whose patient has left the bank’s question, which its record takes for a payment at the bank',
    { status: 'Payment Processing', money: 'asking' },
    'Payment Pending',
    'now',
  ],
  ['a refused card', { status: PENDING, money: 'failed' }, 'Payment Pending', 'now'],
  ['a fee that isn’t known yet', { status: 'Fee Under Process', fee: '-' }, 'Fee To Be Confirmed', 'later'],
  ['the same, called otherwise', { status: PENDING, fee: '-' }, 'Fee To Be Confirmed', 'later'],
];

it.each(cases)('%s: %j', (_, given, shown, pay) => {
  // The defaults make a confirmed video visit with an open fee of 150.00, which can be paid now.
  // With 'due', a record in "Payment Processing" counts as a payment at the bank.
  const { status = 'Confirmed', fee = '150.00', money = 'due', type = 'Clinic', isSaudi = false } = given;
  // There is no start or end, so the clock can't make a visit past. The cast is needed because
  // required FHIR fields are missing.
  const visit = readAppointment({
    participant: [{ actor: { type: 'Location', extension: toExtensions({ facilityType: type }) } }],
    extension: toExtensions({
      bookingStatus: status,
      paymentAmount: fee,
      appointmentMode: given.isInPerson ? 'In-Person' : 'Online',
      flag: given.flag ?? 'UPCOMING',
    }),
  } as Appointment);
  const now = visitNow(visit, money, isSaudi);
  // The record has no display text, so the word comes from the status unless stateBy or
  // withOpenFee supplies a text.
  expect([stateWord(now), now.pay]).toEqual([shown, pay]);
});

// Only known states get the spelling of the constants; unknown ones keep their capitals. The comma
// in "12,50" doesn't separate thousands, so it stays.
test.each([
  ['paymentAmount', '1,250.00', { amount: '1250.00' }],
  ['paymentAmount', '12,50', { amount: '12,50' }],
  ['bookingStatus', 'CONFIRMED', { status: 'Confirmed' }],
  ['bookingStatus', 'fee under process', { status: 'Fee Under Process' }],
  ['bookingStatus', 'RESERVED', { status: 'RESERVED' }],
  ['bookingStatus', 'ON HOLD', { status: 'ON HOLD' }],
])('a hospital’s %s of "%s" is read as %j', (url, written, read) => {
  const record = { extension: toExtensions({ [url]: written }) } as Appointment;
  expect(readAppointment(record)).toMatchObject(read);
});

// The number is the end of the visit in hours from now. The first two rows end in the future, so
// the flag or the cancellation must decide.
test.each([
  ['a record that says so', { flag: 'PAST', bookingStatus: 'Confirmed' }, 1, true],
  ['one that is called off', { flag: 'UPCOMING', bookingStatus: 'Cancelled' }, 1, true],
  ['one that was held', { bookingStatus: 'Completed' }, 1, true],
  ['one whose time is over', { bookingStatus: 'Confirmed' }, -1, true],
  ['one to come', { bookingStatus: 'Confirmed' }, 1, false],
])('whether a visit is past, by %s', (_, said, hours, isPast) => {
  const end = new Date(Date.now() + hours * 3_600_000).toISOString();
  expect(readAppointment({ end, extension: toExtensions(said) } as Appointment).isPast).toBe(isPast);
});
