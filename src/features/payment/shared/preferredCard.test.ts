/*
 * Checks which insurance card preferredCard picks from small lists, or that it picks none.
 */
import { toExtensions } from '@/base/helpers/fhir';
import { preferredCard } from './preferredCard';

const card = (id: string, marks: Parameters<typeof toExtensions>[0] = {}) => ({
  id,
  extension: toExtensions(marks),
});
/**
 * These names double as the extension names through shorthand properties.
 */
const isCDMInsurance = true;
const defaultInsurance = true;
/**
 * The last row has this status in capitals, and both spellings must count as expired.
 */
const status = 'expired';

// In the third row two cards are filtered out, so the first usable one is "any".
test.each([
  [
    'the one of the care programme',
    [card('any'), card('main', { defaultInsurance }), card('care', { isCDMInsurance })],
    'care',
  ],
  [
    'the main one, if the one of the programme has expired',
    [card('care', { isCDMInsurance, status }), card('any'), card('main', { defaultInsurance })],
    'main',
  ],
  [
    'any usable one, if the main one covers nothing',
    [card('main', { defaultInsurance, isInsuranceCovered: false }), card('old', { status }), card('any')],
    'any',
  ],
  ['none, if all have expired', [card('main', { defaultInsurance, status: 'EXPIRED' })], undefined],
])('the insurance card that is offered first is %s', (_, cards, id) =>
  expect(preferredCard(cards)?.id).toBe(id),
);
