import { toExtensions } from '@/base/helpers/fhir';
import type { GetText } from '@/base/texts/text';
import { explainCover } from './explainCover';

type Payer = Parameters<typeof explainCover>[1];
const getKey = ((key: string) => key.split('.')[1]) as GetText;
const card = (status: string, isInsuranceCovered = false) => ({
  resource: { extension: toExtensions({ status, isInsuranceCovered }) },
});
const [expired, pending, refused, accepted] = [
  card('expired'),
  card('pending'),
  card('valid'),
  card('valid', true),
];
const unclear = { resource: { extension: toExtensions({ status: 'valid' }) } };
const insured = { isInsured: true, canPay: false };
const instant = { needsValidCard: true };
const ending = { endsOn: '1 May' };
const nothing = undefined;

test.each<[description: string, card: object | null, payer: object, inPerson?: string, online?: string]>([
  ['an expired card', expired, {}, 'insuranceExpired', 'insuranceExpired'],
  ['an expired card, if the patient has chosen to pay', expired, { paysThemselves: true }, nothing, nothing],
  ['an expired card that was chosen', expired, insured, 'selectedCardExpired', 'selectedCardExpired'],
  ['an expired card for an instant visit', expired, instant, nothing, 'insuranceExpired'],
  ['a card that is being checked', pending, {}, 'insurancePending', 'insurancePending'],
  ['such a card for an instant visit', pending, instant, nothing, 'pendingVerificationMesssage'],
  ['a card that doesn’t say whether it pays, for an instant visit', unclear, instant, nothing, nothing],
  ['a card that pays for other instant visits only', accepted, instant, nothing, 'insuranceNotCovered'],
  ['a card that doesn’t pay here', refused, {}, 'NoInsuranceCoverageInfo', 'insuranceNotCovered'],
  [
    'a hidden card that doesn’t pay here, beside another one',
    refused,
    { cards: [refused, accepted] },
    'NoInsuranceCoverageInfo',
    'insuranceNotCovered',
  ],
  ['a card that doesn’t pay for any dentist', refused, { types: ['self-pay'] }, nothing, nothing],
  ['a card that pays for other visits only', accepted, {}, 'NoInsuranceCoverageInfo', 'insuranceNotCovered'],
  ['such a card, if the patient has chosen to pay', accepted, { paysThemselves: true }, nothing, nothing],
  ['a card that may pay', accepted, { isInsured: true, canPay: true }, nothing, nothing],
  ['no card', null, {}, nothing, nothing],
  ['no card, if the insurance was chosen', null, insured, 'verifyInsuranceInfo', 'CantFind'],
  ['a card that ends before the visit', accepted, ending, 'insuranceEndsInPerson', 'insuranceEnds'],
])('the explanation for %s', (_, shownCard, changes, inPerson, online) => {
  const payer = { card: shownCard, cards: [shownCard], types: ['self-pay', 'insurance'], ...changes };
  const getExplanation = (isVideo: boolean) => explainCover(getKey, payer as unknown as Payer, isVideo)?.text;
  // Instant visits are always by video.
  const explanations = [changes === instant ? nothing : getExplanation(false), getExplanation(true)];
  expect(explanations).toEqual([inPerson, online]);
});
