import { PAYER_TYPE } from '@/base/constants/payments';
import type { Coverage, InsuranceCover } from '@/features/payment/data/insurance';
import { isUnusableCard, usableCard } from '@/features/payment/shared/usableCard';
import type { InsuranceEntry } from './choice';
import { isThisSpecialityAllowed, type Speciality } from './eligibility';
import { getExtension } from '@/base/helpers/fhir';

export const toCards = (entry: readonly { resource: Coverage }[] = []): InsuranceEntry[] =>
  entry.map(card => ({ ...card, isSelected: false }));

export const isSameCard = (one?: InsuranceEntry | null, other?: InsuranceEntry | null) =>
  !!one && one.resource.id === other?.resource.id;

/** The patient's main insurance card: the one marked as such, else the first. */
export const defaultCard = (cards: readonly InsuranceEntry[]) =>
  cards.find(({ resource }) => getExtension(resource.extension, 'defaultInsurance') === true) ?? cards[0];

/**
 * The card for an instant visit. Where none can be used, that of the care programme is shown, or the main card: it says why
 * the insurance doesn't pay.
 */
export function cardForNow(cards: readonly InsuranceEntry[]) {
  const usable = usableCard(cards.map(({ resource }) => resource));
  return (
    cards.find(({ resource }) => resource === usable) ??
    cards.find(({ resource }) => getExtension(resource.extension, 'isCDMInsurance') === true) ??
    defaultCard(cards)
  );
}

/** The card for an instant visit, and whether it pays. */
export function coverNow(cards: readonly InsuranceEntry[]) {
  const card = cardForNow(cards);
  return { card, isCovered: getExtension(card?.resource.extension, 'isInsuranceCovered') === true };
}

/** Whether the insurance pays at the clinic with this registration number. */
export const checkInsuranceCoverage = (covers: readonly InsuranceCover[], facilityId?: string) =>
  covers.some(cover => cover.covered && cover.facilityId === facilityId);

/** The card that pays at this clinic, which may be another than the main one. If none does, the main card. */
function cardAt(cards: readonly InsuranceEntry[], covers: readonly InsuranceCover[], facilityId?: string) {
  const pays = ({ resource }: InsuranceEntry) =>
    covers.some(
      ({ covered, insuranceId, ...cover }) =>
        covered &&
        cover.facilityId === facilityId &&
        !!insuranceId &&
        insuranceId === getExtension(resource.extension, 'qmxInsuranceId'),
    );
  const main = defaultCard(cards);
  return main && !pays(main) ? (cards.find(pays) ?? main) : main;
}

/**
 * The card that is to pay at a clinic, and whether it does. Without `covers`, when nobody knows where the cards pay, one
 * that can be used at all counts as paying: the answer with the price decides.
 */
export function coverAt(
  cards: readonly InsuranceEntry[],
  covers?: readonly InsuranceCover[],
  facilityId?: string,
) {
  if (covers)
    return {
      card: cardAt(cards, covers, facilityId),
      isCovered: checkInsuranceCoverage(covers, facilityId),
    };
  const main = defaultCard(cards);
  const usable = [main, ...cards].find(card => card && !isUnusableCard(card.resource));
  return { card: usable ?? main, isCovered: !!usable };
}

interface Payer {
  doctor: Speciality;
  isInsuranceCovered: boolean;
  cards: readonly InsuranceEntry[];
  /** The patient has chosen to pay. */
  paysThemselves?: boolean;
}

/** Who pays, as sent with the request for the price. The service's answer decides. */
export const getPayerType = ({ doctor, isInsuranceCovered, cards, paysThemselves }: Payer) =>
  isInsuranceCovered && cards.length && !paysThemselves && isThisSpecialityAllowed(doctor)
    ? PAYER_TYPE.INSURANCE.key
    : PAYER_TYPE.SELF_PAY.key;
