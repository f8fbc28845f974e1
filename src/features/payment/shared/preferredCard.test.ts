import { toExtensions } from '@/base/helpers/fhir';
import { preferredCard } from './preferredCard';

const card = (id: string, marks: Parameters<typeof toExtensions>[0] = {}) => ({
  id,
  extension: toExtensions(marks),
});
const isCDMInsurance = true;
const defaultInsurance = true;
const status = 'expired';

test.each([
  [
    'that of the care programme',
    [card('any'), card('main', { defaultInsurance }), card('care', { isCDMInsurance })],
    'care',
  ],
  [
    'the main one, where that of the programme has expired',
    [card('care', { isCDMInsurance, status }), card('any'), card('main', { defaultInsurance })],
    'main',
  ],
  [
    'any that can be used, where the main one pays nothing',
    [card('main', { defaultInsurance, isInsuranceCovered: false }), card('old', { status }), card('any')],
    'any',
  ],
  ['none, where all have expired', [card('main', { defaultInsurance, status })], undefined],
])('the card that is offered first is %s', (_, cards, id) => expect(preferredCard(cards)?.id).toBe(id));
