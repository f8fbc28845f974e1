import { INSURANCE_STATUS, PAYER_TYPE } from '@/base/constants/payments';
import type { Coverage, InsuranceCover } from '@/features/payment/data/insurance';
import type { InsuranceEntry } from './choice';
import { isThisSpecialityAllowed, type Speciality } from './eligibility';
import { getExtension } from '@/base/helpers/fhir';

export const toCards = (entry: readonly { resource: Coverage }[] = []): InsuranceEntry[] =>
  entry.map(card => ({ ...card, isSelected: false }));

/** The card that a patient uses: the one they have said, else the first. */
export const defaultCard = (cards: readonly InsuranceEntry[]) =>
  cards.find(({ resource }) => getExtension(resource.extension, 'defaultInsurance') === true) ?? cards[0];

/** For a doctor who sees the patient now: the card of the care programme comes before the one that they have said. */
export const cardForNow = (cards: readonly InsuranceEntry[]) =>
  cards.find(({ resource }) => getExtension(resource.extension, 'isCDMInsurance') === true) ??
  defaultCard(cards);

/** A card that has run out, or that says itself that it doesn't pay. */
export const isUnusableCard = ({ extension }: Coverage) =>
  getExtension(extension, 'status') === INSURANCE_STATUS.EXPIRED ||
  getExtension(extension, 'isInsuranceCovered') === false;

/** Whether the patient's insurance pays at a clinic, known by its registration number. */
export const checkInsuranceCoverage = (covers: readonly InsuranceCover[], facilityId?: string) =>
  covers.some(cover => cover.covered && cover.facilityId === facilityId);

interface Payer {
  doctor: Speciality;
  isInsuranceCovered: boolean;
  cards: readonly InsuranceEntry[];
  /** The patient has said that they pay. */
  paysThemselves?: boolean;
}

/** Who is asked to pay. The service decides. */
export const getPayerType = ({ doctor, isInsuranceCovered, cards, paysThemselves }: Payer) =>
  isInsuranceCovered && cards.length && !paysThemselves && isThisSpecialityAllowed(doctor)
    ? PAYER_TYPE.INSURANCE.key
    : PAYER_TYPE.SELF_PAY.key;
