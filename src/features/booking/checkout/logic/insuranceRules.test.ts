import { toExtension } from '@/base/helpers/fhir';
import type { InsuranceEntry } from '../../shared/choice';
import { canPay } from './insuranceRules';

const card = (id: string, status: string, covers?: boolean) =>
  ({
    resource: {
      resourceType: 'Coverage',
      id,
      extension: [
        toExtension('status', status),
        ...(covers === undefined ? [] : [toExtension('isInsuranceCovered', covers)]),
      ],
    },
  }) as InsuranceEntry;

it.each([
  ['the default card that pays', 'own', 'expired', false, true, true],
  ['a valid default card that doesn’t pay', 'own', 'valid', false, false, false],
  ['an expired default card', 'own', 'expired', true, false, false],
  ['an expired default card, in capitals', 'own', 'EXPIRED', true, false, false],
  ['a default card that is being checked', 'own', 'pending', false, false, true],
  ['another valid card that doesn’t pay', 'other', 'valid', false, true, false],
  ['another valid card with unknown coverage', 'other', 'valid', undefined, false, true],
  ['another expired card', 'other', 'expired', false, false, true],
])('can this card pay? %s', (_, id, status, covers, isDefaultCovered, expected) => {
  const defaultCard = card('own', 'valid');
  expect(canPay({ card: card(id, status, covers), defaultCard, isDefaultCovered })).toBe(expected);
});

it('without a card, no insurance can pay', () => expect(canPay({ isDefaultCovered: false })).toBe(false));
