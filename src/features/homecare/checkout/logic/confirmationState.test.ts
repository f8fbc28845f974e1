import { paymentStatusOf } from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { confirmationState } from './confirmationState';

const [booked, cancelled] = ['BOOKED', 'CANCELLED'];

test.each<[string, PaymentResult['end'], Partial<Parameters<typeof confirmationState>[0]>, object]>([
  ['held, and refused by the bank', 'failed', { wasHeld: true }, { isBooked: false, canPay: true }],
  [
    'held, while the bank checks the payment',
    'atBank',
    { wasHeld: true },
    { isBooked: false, canPay: false },
  ],
  [
    'held, and not paid: the page was closed',
    'left',
    { wasHeld: true },
    { title: 'Payment.notPaid', text: 'Payment.nothingCharged', canPay: true },
  ],
  [
    'held, while the bank waits for consent',
    'awaitingConsent',
    { wasHeld: true, paymentStatus: 'awaitingConsent' },
    { title: 'Payment.notPaid', text: 'Payment.asking', canPay: true },
  ],
  ['held, and perhaps paid', 'unknown', { wasHeld: true }, { canPay: false }],
  [
    'held and paid, though the booking can’t be read',
    'paid',
    { wasHeld: true },
    { title: 'CareConfirmation.confirmed', isSettled: true, canPay: false },
  ],
  [
    'booked, to be paid at the visit',
    'unpaid',
    { status: booked },
    { title: 'CareConfirmation.booked', isSettled: true, canPay: true },
  ],
  ['cancelled meanwhile', 'failed', { status: cancelled }, { isBooked: false, canPay: false }],
])('what the confirmation says of visits that are %s', (_, end, state, expected) => {
  const recordedStatus = { isPaid: false, isCancelled: state.status === cancelled };
  expect(
    confirmationState({ paymentStatus: paymentStatusOf(recordedStatus, end), end, ...state }),
  ).toMatchObject(expected);
});
