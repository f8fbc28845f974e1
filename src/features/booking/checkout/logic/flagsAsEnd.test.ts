import type { Appointment } from 'fhir/r4';
import { flagsAsEnd } from './flagsAsEnd';

const appointmentData: Appointment = {
  resourceType: 'Appointment',
  id: '7',
  status: 'booked',
  participant: [],
};
const savedCardResponse = { reference: 'paid-1' } as Parameters<typeof flagsAsEnd>[0]['savedCardResponse'];

test.each<[string, Parameters<typeof flagsAsEnd>[0], ReturnType<typeof flagsAsEnd>]>([
  ['a paid appointment', { isPaymentComplete: true }, { end: 'paid' }],
  ['one that is paid later', { isPaymentComplete: false }, { end: undefined }],
  ['a failed payment', { isPaymentComplete: true, isPaymentFailed: true }, { end: 'failed' }],
  ['a refund', { isPaymentComplete: true, appointmentIsRefunded: true }, { end: 'returned' }],
  [
    'a new card that can be saved',
    { isPaymentComplete: true, showSaveCardPopup: true, savedCardResponse },
    { end: 'paid', newCard: savedCardResponse },
  ],
  [
    'a card about which nobody is asked',
    { isPaymentComplete: true, showSaveCardPopup: false, savedCardResponse },
    { end: 'paid', newCard: undefined },
  ],
])('the flags of %s become an end', (_, flags, expected) => {
  const given = { appointmentData, ...flags };
  for (const params of [given, { params: given }]) {
    const translated = flagsAsEnd(params);
    expect(translated).toMatchObject({ appointmentData, ...expected });
    // The navigation translates a route's parameters again after each change.
    expect(flagsAsEnd(translated)).toBe(translated);
  }
});
