import type { Appointment } from 'fhir/r4';
import { convertResultFlags } from './convertResultFlags';

const appointmentData: Appointment = {
  resourceType: 'Appointment',
  id: '7',
  status: 'booked',
  participant: [],
};
const savedCardResponse = { reference: 'paid-1' } as Parameters<
  typeof convertResultFlags
>[0]['savedCardResponse'];

test.each<[string, Parameters<typeof convertResultFlags>[0], ReturnType<typeof convertResultFlags>]>([
  ['a paid appointment', { isPaymentComplete: true }, { end: 'paid' }],
  ['an appointment that is paid later', { isPaymentComplete: false }, { end: undefined }],
  ['a failed payment', { isPaymentComplete: true, isPaymentFailed: true }, { end: 'failed' }],
  ['a refund', { isPaymentComplete: true, appointmentIsRefunded: true }, { end: 'refunded' }],
  [
    'a new card that can be saved',
    { isPaymentComplete: true, showSaveCardPopup: true, savedCardResponse },
    { end: 'paid', newCard: savedCardResponse },
  ],
  [
    'a card that the buyer isn’t asked to save',
    { isPaymentComplete: true, showSaveCardPopup: false, savedCardResponse },
    { end: 'paid', newCard: undefined },
  ],
])('the flags of %s are converted', (_, flags, expected) => {
  const flaggedResult = { appointmentData, ...flags };
  for (const params of [flaggedResult, { params: flaggedResult }]) {
    const converted = convertResultFlags(params);
    expect(converted).toMatchObject({ appointmentData, ...expected });
    // The navigation converts a route's parameters again after each change.
    expect(convertResultFlags(converted)).toBe(converted);
  }
});
