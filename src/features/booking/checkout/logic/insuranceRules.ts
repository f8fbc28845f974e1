import { INSURANCE_STATUS } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import type { TextKey } from '@/base/texts/text';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import type { InsuranceEntry } from '../../shared/choice';
import { isSameCard } from '../../shared/insurance';

export type InsuranceStatus = 'valid' | 'expired' | 'pending';

const { VALID, EXPIRED } = INSURANCE_STATUS;

export function statusOf({ resource }: InsuranceEntry): InsuranceStatus {
  const { status } = readCoverage(resource);
  return status === VALID || status === EXPIRED ? status : 'pending';
}

/** As long as nobody knows whether the insurance pays, the card isn't refused. */
const isRefused = ({ resource }: InsuranceEntry) =>
  getExtension(resource.extension, 'isInsuranceCovered') === false;

interface Cards {
  card?: InsuranceEntry | null;
  defaultCard?: InsuranceEntry | null;
  /** The server's earlier answer whether the default card pays for this visit. */
  isDefaultCovered: boolean;
}

/** Whether the card may pay, so that its price can be asked for. */
export function canPay({ card, defaultCard, isDefaultCovered }: Cards) {
  if (!card) return false;
  const status = statusOf(card);
  if (isSameCard(card, defaultCard))
    return isDefaultCovered || !(status === EXPIRED || (status === VALID && isRefused(card)));
  return !(status === VALID && isRefused(card));
}

export const isPending = (card?: InsuranceEntry | null) => !!card && statusOf(card) === 'pending';

/** The text that explains why the chosen card, or every card of the patient, doesn't pay for a visit. */
export function insuranceRefusal(cards: readonly InsuranceEntry[], card?: InsuranceEntry | null): TextKey {
  if (cards.length <= 1)
    return isPending(cards[0]) ? 'Checkout.pendingVerificationMesssage' : 'Checkout.insuranceNotCovered';
  if (isPending(card)) return 'Checkout.pendingVerificationChangeMesssage';
  return cards.every(isRefused)
    ? 'Checkout.noInsuranceCoveredChangeInsurance'
    : 'Checkout.selectedInsuranceNotCovered';
}
