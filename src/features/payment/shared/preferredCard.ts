import { INSURANCE_STATUS } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import type { Coverage } from '../data/insurance';
import { readCoverage } from './readCoverage';

/** Whether an insurance card has expired, or is marked as not covering anything. */
export const isUnusableCard = (card: Pick<Coverage, 'extension'>) =>
  readCoverage(card).status === INSURANCE_STATUS.EXPIRED ||
  getExtension(card.extension, 'isInsuranceCovered') === false;

/**
 * The insurance card that is offered first: a usable one of the care programme, else the main card, else any usable
 * one.
 */
export function preferredCard<Card extends Pick<Coverage, 'extension'>>(cards: readonly Card[]) {
  const usable = cards.filter(card => !isUnusableCard(card));
  const findMarked = (name: 'isCDMInsurance' | 'defaultInsurance') =>
    usable.find(({ extension }) => getExtension(extension, name) === true);
  return findMarked('isCDMInsurance') ?? findMarked('defaultInsurance') ?? usable[0];
}
