/*
 * Checks which amount of a priced appointment is reported as its fee, and that an unreadable or
 * missing amount becomes 0.
 */
import type { Appointment } from 'fhir/r4';
import { toExtensions } from '@/base/helpers/fhir';
import { consultingFee } from './consultingFee';

// For the insured patient, the share of 30 is ignored and the net price of 150 counts.
test.each([
  ['the patient pays', { payerType: 'Self-Pay', paymentAmount: '150.00', netPrice: '180.00' }, 150],
  [
    'the insurance pays most of the price',
    { payerType: 'Insurance', paymentAmount: '30.00', netPrice: '150.00' },
    150,
  ],
  ['the hospital hasn’t set it yet', { payerType: 'Insurance', paymentAmount: '-', netPrice: '-' }, 0],
  ['the answer has no price', {}, 0],
])('the fee that advertising services get if %s', (_, extensions, fee) =>
  expect(consultingFee({ extension: toExtensions(extensions) } as Appointment)).toBe(fee),
);
