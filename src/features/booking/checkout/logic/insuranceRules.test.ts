import { toExtension } from '@/base/helpers/fhir';
import { canPay } from './insuranceRules';
import type { InsuranceEntry } from '../../shared/choice';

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
  ['a default card that is looked at', 'own', 'pending', false, false, true],
  ['another valid card that doesn’t pay', 'other', 'valid', false, true, false],
  ['another valid card that says nothing', 'other', 'valid', undefined, false, true],
  ['another expired card', 'other', 'expired', false, false, true],
])('%s', (_, id, status, covers, isDefaultCovered, expected) => {
  const defaultCard = card('own', 'valid');
  expect(canPay({ card: card(id, status, covers), defaultCard, isDefaultCovered })).toBe(expected);
});

it('nothing pays without a card', () => expect(canPay({ isDefaultCovered: false })).toBe(false));
