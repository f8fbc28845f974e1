import type { PaymentEnd } from '@/features/payment/shared/purchase';
import type { HomecareBooking } from '../../data/bookingRecord';
import { confirmationState } from './confirmationState';

test.each<[string, Partial<HomecareBooking>, PaymentEnd['end'], object]>([
  ['held, and refused by the bank', { status: 'HELD' }, 'failed', { isBooked: false, canPay: true }],
  [
    'held, while the money lies with the bank',
    { status: 'HELD' },
    'open',
    { isBooked: false, canPay: false },
  ],
  ['held, and nobody knows whether it is paid', { status: 'HELD' }, 'unknown', { canPay: false }],
  ['booked, to be paid at the visit', { status: 'BOOKED' }, 'unpaid', { isSettled: true, canPay: true }],
  ['cancelled meanwhile', { status: 'CANCELLED' }, 'failed', { isBooked: false, canPay: false }],
  [
    'paid, whatever its page has said',
    { status: 'BOOKED', paymentStatus: 'PAID' },
    'open',
    { isSettled: true, canPay: false },
  ],
])('visits at home that are %s', (_, booking, end, expected) =>
  expect(confirmationState(booking as HomecareBooking, end)).toMatchObject(expected),
);
