import type { Patient } from 'fhir/r4';
import { DATE_FORMATTER } from '@/base/constants/app';
import { INSURANCE_STATUS, PAYER_TYPE } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { isSameId } from '@/base/helpers/ids';
import { convertToGST } from '@/base/helpers/marketTime';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import type { Coverage, InsuranceCover } from '@/features/payment/data/insurance';
import { isUnusableCard, preferredCard } from '@/features/payment/shared/preferredCard';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import type { InsuranceEntry } from './choice';
import { isThisSpecialityAllowed, type Speciality } from './eligibility';
import { toServiceMode, type Mode } from './modes';

export const toCards = (entry: readonly { resource: Coverage }[] = []): InsuranceEntry[] =>
  entry.map(card => ({ ...card, isSelected: false }));

export const isSameCard = (card?: InsuranceEntry | null, other?: InsuranceEntry | null) =>
  !!card && card.resource.id === other?.resource.id;

/** The patient's main insurance card: the one marked as such, else the first. */
export const defaultCard = (cards: readonly InsuranceEntry[]) =>
  cards.find(({ resource }) => getExtension(resource.extension, 'defaultInsurance') === true) ?? cards[0];

/**
 * The card for an instant visit. If no card can be used, this is the care programme's card or the main card, so that
 * the screen can explain why the insurance doesn't pay.
 */
export function getInstantVisitCard(cards: readonly InsuranceEntry[]) {
  const usable = preferredCard(cards.map(({ resource }) => resource));
  return (
    cards.find(({ resource }) => resource === usable) ??
    cards.find(({ resource }) => getExtension(resource.extension, 'isCDMInsurance') === true) ??
    defaultCard(cards)
  );
}

/** If a card has expired, returns the one that has replaced it: a card that is still being checked, else a valid one. */
function replaceExpired(card: InsuranceEntry, cards: readonly InsuranceEntry[]) {
  const { EXPIRED, PENDING, VALID } = INSURANCE_STATUS;
  if (readCoverage(card.resource).status !== EXPIRED) return card;
  const findByStatus = (status: string) =>
    cards.find(({ resource }) => readCoverage(resource).status === status);
  return findByStatus(PENDING) ?? findByStatus(VALID) ?? card;
}

/**
 * The card for an instant visit, and whether it pays. A visit of the care programme keeps the card of
 * `getInstantVisitCard`: nobody can continue there while the insurer is checking a new card.
 */
export function getInstantVisitCover(cards: readonly InsuranceEntry[]) {
  const currentCard = getInstantVisitCard(cards);
  const card = currentCard && replaceExpired(currentCard, cards);
  return { card, isCovered: getExtension(card?.resource.extension, 'isInsuranceCovered') === true };
}

/** Whether the insurance pays at the clinic with this registration number. */
export const checkInsuranceCoverage = (covers: readonly InsuranceCover[], facilityId?: string) =>
  covers.some(cover => cover.covered && isSameId(cover.facilityId, facilityId));

/**
 * The card that pays at this clinic, which may differ from the main card. If no card pays there, this is the main card
 * or, if that has expired, the one that has replaced it.
 */
function cardAt(cards: readonly InsuranceEntry[], covers: readonly InsuranceCover[], facilityId?: string) {
  const pays = ({ resource }: InsuranceEntry) =>
    covers.some(
      ({ covered, insuranceId, ...cover }) =>
        covered &&
        isSameId(cover.facilityId, facilityId) &&
        !!insuranceId &&
        isSameId(insuranceId, getExtension(resource.extension, 'qmxInsuranceId')),
    );
  const main = defaultCard(cards);
  if (!main || pays(main)) return main;
  return cards.find(pays) ?? replaceExpired(main, cards);
}

interface CoverageQuery {
  patient: Pick<Patient, 'id'>;
  doctor: Pick<CmsDoctorAttributes, 'id' | 'facilityList'>;
  mode: Mode;
}

/** The parameters of the request that asks at which of a doctor's clinics the patient's insurance pays. */
export const getCoverageParams = ({ patient, doctor, mode }: CoverageQuery) => ({
  userId: patient.id ?? '',
  facilityIds: (doctor.facilityList ?? []).map(({ facilityId }) => facilityId),
  consultationType: toServiceMode(mode),
  doctorId: doctor.id ?? '',
});

/** Where and when a visit takes place. */
interface PlaceAndTime {
  facilityId?: string;
  start?: string;
}

/**
 * Whether a card expires before a visit. The card still pays on its last day, in the market's time zone. While a
 * renewed card is being checked, its record may still contain the old last day.
 */
export function endsBefore({ resource }: InsuranceEntry, start?: string) {
  const { lastDay, status } = readCoverage(resource);
  if (!start || !lastDay || status === INSURANCE_STATUS.PENDING) return false;
  return lastDay < convertToGST({ timeString: start, format: DATE_FORMATTER.yyyymmdd });
}

/** The last day, as a text, of a card that is valid today but expires before a visit. */
export const getExpiryBefore = (card?: InsuranceEntry | null, start?: string) =>
  card && !isUnusableCard(card.resource) && endsBefore(card, start)
    ? readCoverage(card.resource).expiry
    : undefined;

/**
 * The card that has to pay for a visit, and whether it does. `covers` is missing if nobody knows where the cards pay.
 * Then every card that can be used counts as paying, and the answer with the price decides.
 */
export function getVisitCover(
  cards: readonly InsuranceEntry[],
  covers?: readonly InsuranceCover[],
  { facilityId, start }: PlaceAndTime = {},
) {
  const main = defaultCard(cards);
  const usable = [main, ...cards].find(
    card => card && !isUnusableCard(card.resource) && !endsBefore(card, start),
  );
  const card = cardAt(cards, covers ?? [], facilityId);
  const isCovered = checkInsuranceCoverage(covers ?? [], facilityId);
  if (covers && (!isCovered || !card || !endsBefore(card, start))) return { card, isCovered };
  // `covers` names only cards that pay today. On the day of the visit, another card may pay.
  return { card: usable ?? card, isCovered: !!usable };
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
