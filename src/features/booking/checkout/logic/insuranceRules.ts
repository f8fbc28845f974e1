import { INSURANCE_STATUS } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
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
export const isRefused = ({ resource }: InsuranceEntry) =>
  getExtension(resource.extension, 'isInsuranceCovered') === false;

/** Whether a card is valid, but known not to pay for this visit. */
export const isNotAccepted = (card?: InsuranceEntry | null) =>
  !!card && statusOf(card) === VALID && isRefused(card);

interface Cards {
  card?: InsuranceEntry | null;
  defaultCard?: InsuranceEntry | null;
  /** The server's earlier answer whether the default card pays for this visit. */
  isDefaultCovered: boolean;
}

/** Whether the card may pay, so that its price can be asked for. */
export function canPay({ card, defaultCard, isDefaultCovered }: Cards) {
  if (!card) return false;
  if (isSameCard(card, defaultCard))
    return isDefaultCovered || !(statusOf(card) === EXPIRED || isNotAccepted(card));
  return !isNotAccepted(card);
}

export const isPending = (card?: InsuranceEntry | null) => !!card && statusOf(card) === 'pending';
