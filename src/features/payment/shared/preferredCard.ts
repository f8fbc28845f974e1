import { INSURANCE_STATUS } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import type { Coverage } from '../data/insurance';

/** Whether a card has expired, or is marked as not paying. */
export const isUnusableCard = ({ extension }: Pick<Coverage, 'extension'>) =>
  getExtension(extension, 'status') === INSURANCE_STATUS.EXPIRED ||
  getExtension(extension, 'isInsuranceCovered') === false;

/** The card that is offered first: a usable one of the care programme, else the main card, else any that can be used. */
export function preferredCard<Card extends Pick<Coverage, 'extension'>>(cards: readonly Card[]) {
  const usable = cards.filter(card => !isUnusableCard(card));
  const marked = (name: 'isCDMInsurance' | 'defaultInsurance') =>
    usable.find(({ extension }) => getExtension(extension, name) === true);
  return marked('isCDMInsurance') ?? marked('defaultInsurance') ?? usable[0];
}
