import type { Appointment } from 'fhir/r4';
import { toExtensions } from '@/base/helpers/fhir';
import type { PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { addPaymentToVisit } from './addPaymentToVisit';
import { getStateLabel } from './bookingState';
import { readAppointment } from './readAppointment';

jest.mock('@/base/store/store', () => ({
  store: { getState: () => ({ userReducer: { storedLanguageCode: 'en' } }) },
}));

interface VisitValues {
  status?: string;
  fee?: string;
  money?: PaymentStatus;
  isInPerson?: boolean;
  type?: string;
  isSaudi?: boolean;
  flag?: string;
}

const [PENDING, HOSPITAL] = ['Pending Payment', 'HOSPITAL'];

const cases: [string, VisitValues, label: string, payable: 'now' | 'later' | undefined][] = [
  ['an upcoming visit', {}, 'Confirmed', 'now'],
  ['a visit that isn’t paid', { status: PENDING }, 'Payment Pending', 'now'],
  [
    'the same with a status in capitals and a fee above one thousand',
    { status: 'PAYMENT PENDING', fee: '1,250.00' },
    'Payment Pending',
    'now',
  ],
  ['a paid visit', { money: 'paid' }, 'Confirmed', undefined],
  ['a past visit', { flag: 'PAST' }, 'Confirmed', undefined],
  [
    'a visit to a hospital, which is paid there',
    { isInPerson: true, type: HOSPITAL },
    'Confirmed',
    undefined,
  ],
  ['a video visit with a hospital in Saudi Arabia', { type: HOSPITAL, isSaudi: true }, 'Confirmed', 'now'],
  ['a visit to a clinic in Saudi Arabia', { isInPerson: true, isSaudi: true }, 'Confirmed', undefined],
  // The device knows more about the payment than the record.
  [
    'a payment that the record doesn’t contain yet',
    { status: PENDING, money: 'paid' },
    'Confirmed',
    undefined,
  ],
  [
    'a payment that the bank is checking',
    { status: PENDING, money: 'atBank' },
    'Payment Being Checked',
    undefined,
  ],
  [
    'the same for a visit that can be paid at the clinic',
    { isInPerson: true, money: 'atBank' },
    'Confirmed',
    undefined,
  ],
  [
    'a payment from another device that the bank is checking',
    { status: 'Payment Processing' },
    'Payment Processing',
    undefined,
  ],
  ['a paid visit that has lost its time slot', { money: 'refundDue' }, 'Cancelled', undefined],
  [
    'an unanswered question of the bank, which the record reports as a payment in progress',
    { status: 'Payment Processing', money: 'awaitingConsent' },
    'Payment Pending',
    'now',
  ],
  ['a state that the app doesn’t know', { status: 'ON_HOLD' }, 'On Hold', undefined],
  ['a refused card', { status: PENDING, money: 'failed' }, 'Payment Pending', 'now'],
  ['a fee that isn’t known yet', { status: 'Fee Under Process', fee: '-' }, 'Fee To Be Confirmed', 'later'],
  ['the same with another status', { status: PENDING, fee: '-' }, 'Fee To Be Confirmed', 'later'],
];

it.each(cases)('%s: %j', (_, values, label, payable) => {
  const { status = 'Confirmed', fee = '150.00', money = 'due', type = 'Clinic', isSaudi = false } = values;
  const visit = readAppointment({
    participant: [{ actor: { type: 'Location', extension: toExtensions({ facilityType: type }) } }],
    extension: toExtensions({
      bookingStatus: status,
      paymentAmount: fee,
      appointmentMode: values.isInPerson ? 'In-Person' : 'Online',
      flag: values.flag ?? 'UPCOMING',
    }),
  } as Appointment);
  const updatedVisit = addPaymentToVisit(visit, money, isSaudi);
  expect([getStateLabel(updatedVisit), updatedVisit.payable]).toEqual([label, payable]);
});

test.each([
  ['paymentAmount', '1,250.00', { amount: '1250.00' }],
  ['paymentAmount', '12,50', { amount: '12,50' }],
  ['bookingStatus', 'CONFIRMED', { status: 'Confirmed' }],
  ['bookingStatus', 'fee under process', { status: 'Fee Under Process' }],
  ['bookingStatus', 'RESERVED', { status: 'RESERVED' }],
  ['bookingStatus', 'ON HOLD', { status: 'ON HOLD' }],
])('a hospital’s %s of "%s" is read as %j', (url, value, expected) => {
  const record = { extension: toExtensions({ [url]: value }) } as Appointment;
  expect(readAppointment(record)).toMatchObject(expected);
});

test.each([
  ['a record that is marked as past', { flag: 'PAST', bookingStatus: 'Confirmed' }, 1, true],
  ['a cancelled visit', { flag: 'UPCOMING', bookingStatus: 'Cancelled' }, 1, true],
  ['a visit that has taken place', { bookingStatus: 'Completed' }, 1, true],
  ['the same with an unknown flag', { flag: 'HISTORY', bookingStatus: 'Completed' }, 1, true],
  ['an upcoming visit with an unknown flag', { flag: 'TODAY', bookingStatus: 'Confirmed' }, 1, false],
  ['a visit whose end has passed', { bookingStatus: 'Confirmed' }, -1, true],
  ['an upcoming visit', { bookingStatus: 'Confirmed' }, 1, false],
])('a visit is past or not: %s', (_, extensions, hours, isPast) => {
  const end = new Date(Date.now() + hours * 3_600_000).toISOString();
  expect(readAppointment({ end, extension: toExtensions(extensions) } as Appointment).isPast).toBe(isPast);
});
