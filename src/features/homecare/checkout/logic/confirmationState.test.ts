import { paymentStatusOf } from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { confirmationState } from './confirmationState';

const [booked, cancelled] = ['BOOKED', 'CANCELLED'];

test.each<[string, PaymentResult['end'], Partial<Parameters<typeof confirmationState>[0]>, object]>([
  ['held, and refused by the bank', 'failed', { wasHeld: true }, { isBooked: false, canPay: true }],
  ['held, while the money lies with the bank', 'open', { wasHeld: true }, { isBooked: false, canPay: false }],
  [
    'held, and not paid: the page was closed',
    'left',
    { wasHeld: true },
    { title: 'Payment.notPaid', text: 'Payment.nothingCharged', canPay: true },
  ],
  [
    'held, while the bank waits for consent',
    'asking',
    { wasHeld: true, money: 'asking' },
    { title: 'Payment.notPaid', text: 'Payment.asking', canPay: true },
  ],
  ['held, and nobody knows whether it is paid', 'unknown', { wasHeld: true }, { canPay: false }],
  [
    'held, paid, and not to be read',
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
])('visits at home that are %s', (_, end, known, expected) => {
  const written = { isPaid: false, isCancelled: known.status === cancelled };
  expect(confirmationState({ money: paymentStatusOf(written, end), end, ...known })).toMatchObject(expected);
});
