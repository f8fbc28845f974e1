import { canPayNow } from '@/features/appointments/shared/canPayNow';
import { bookingMessage, type BookingState } from './bookingMessage';

const state: BookingState = {
  status: 'Confirmed',
  isPaid: false,
  hasFailed: false,
  isUnknown: false,
  isVideo: false,
  isHospital: false,
  isSaudi: false,
};

const cases: [Partial<BookingState>, message: string, canPay: boolean][] = [
  [{}, 'BookingConfirmation.apptConfirmedPayAtClinic', true],
  [{ isHospital: true }, 'BookingConfirmation.apptConfirmedPayAtHospital', false],
  [{ isSaudi: true }, 'BookingConfirmation.apptConfirmedSaudi', false],
  [{ isVideo: true, isPaidOnDelivery: true }, 'BookingConfirmation.apptConfirmedPayOnDelivery', true],
  [{ isPaid: true }, 'BookingConfirmation.apptConfirmed', false],
  // What the server knows counts more than how it looked here.
  [{ isPaid: true, hasFailed: true }, 'BookingConfirmation.apptConfirmed', false],
  // Its time can still turn out to be lost.
  [{ isPaid: true, isUnknown: true }, 'BookingConfirmation.apptPaymentProcessingInPerson', false],
  [{ isAtBank: true, isUnknown: true }, 'BookingConfirmation.apptPaymentProcessingInPerson', false],
  [{ hasFailed: true }, 'BookingConfirmation.apptConfirmedPaymentFailed', true],
  [{ isUnknown: true }, 'Payment.unknown', false],
  [{ status: 'Pending Payment' }, 'BookingConfirmation.apptPayLater', true],
  // Nobody can pay for a call at a hospital's desk.
  [{ status: 'Pending Payment', isVideo: true, isHospital: true }, 'BookingConfirmation.apptPayLater', true],
  [{ status: 'Pending Payment', isVideo: true, isSaudi: true }, 'BookingConfirmation.apptPayLater', true],
  [{ status: 'Payment Pending', hasFailed: true }, 'BookingConfirmation.apptPaymentPending', true],
  [{ status: 'Payment Processing', isVideo: true }, 'BookingConfirmation.apptPaymentProcessingVideo', false],
  [{ status: 'Fee Under Process' }, 'BookingConfirmation.apptFeeUnderProcessInPerson', false],
  [{ status: undefined }, 'BookingConfirmation.apptConfirmed', false],
];

it.each(cases)('%o is told as %s', (given, message, canPay) => {
  const booking = { ...state, ...given };
  expect([bookingMessage(booking), canPayNow(booking)]).toEqual([message, canPay]);
});
