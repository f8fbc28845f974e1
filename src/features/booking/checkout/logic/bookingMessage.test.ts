import { bookingMessage, type BookingMessageParams } from './bookingMessage';

const state: BookingMessageParams = {
  status: 'Confirmed',
  isPaid: false,
  hasFailed: false,
  isUnknown: false,
  isVideo: false,
  isHospital: false,
  isPaidOnSite: false,
  isSaudi: false,
};

const cases: [Partial<BookingMessageParams>, message: string][] = [
  [{}, 'BookingConfirmation.apptConfirmedPayAtClinic'],
  [{ isHospital: true }, 'BookingConfirmation.apptConfirmedPayAtHospital'],
  [{ isSaudi: true }, 'BookingConfirmation.apptConfirmedSaudi'],
  [{ isVideo: true, isPaidOnDelivery: true }, 'BookingConfirmation.apptConfirmedPayOnDelivery'],
  [{ isPaid: true }, 'BookingConfirmation.apptConfirmed'],
  // The server's answer takes precedence over the result that this phone has seen.
  [{ isPaid: true, hasFailed: true }, 'BookingConfirmation.apptConfirmed'],
  // The time may still be lost.
  [{ isPaid: true, isUnknown: true }, 'BookingConfirmation.apptPaymentProcessingInPerson'],
  [{ isAtBank: true, isUnknown: true }, 'BookingConfirmation.apptPaymentProcessingInPerson'],
  [{ hasFailed: true }, 'BookingConfirmation.apptConfirmedPaymentFailed'],
  // There is no button to try again.
  [
    { hasFailed: true, isPaidOnSite: true, isHospital: true },
    'BookingConfirmation.apptConfirmedPayAtHospital',
  ],
  [{ isUnknown: true }, 'Payment.unknown'],
  [{ status: 'Pending Payment' }, 'BookingConfirmation.apptPayLater'],
  [{ status: 'Pending Payment', isAsking: true }, 'Payment.asking'],
  // Patients need to know first that the visit is booked, and only then how it is paid.
  [{ isAsking: true }, 'BookingConfirmation.apptConfirmedPayAtClinic'],
  // Where the patient pays at the reception, the text doesn't ask for a payment in the app.
  [{ status: 'Pending Payment', isPaidOnSite: true }, 'BookingConfirmation.apptPayThere'],
  [{ status: 'Payment Pending', hasFailed: true }, 'BookingConfirmation.apptPaymentPending'],
  [{ status: 'Payment Processing', isVideo: true }, 'BookingConfirmation.apptPaymentProcessingVideo'],
  [{ status: 'Fee Under Process' }, 'BookingConfirmation.apptFeeUnderProcessInPerson'],
  [{ status: undefined }, 'BookingConfirmation.apptConfirmed'],
];

it.each(cases)('the text for %o is %s', (change, message) => {
  expect(bookingMessage({ ...state, ...change })).toBe(message);
});
