import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { getMarketDay } from '../doctors/slots.ts';
import type { InsuranceCard } from '../records.ts';
import type { Call } from '../routers.ts';
import { withExtensions } from './extensions.ts';

/** How long an insurer takes to answer. */
export const INSURER_ANSWER_MS = 5 * 60_000;

/** Whether a card has expired before this day. It is still valid on its last day. */
export const hasExpiredBy = ({ period }: InsuranceCard, day: string) =>
  !!period?.end && period.end.slice(0, 10) < day;

const withStatus = (card: InsuranceCard, isValid: boolean) =>
  withExtensions(card, toExtensions({ status: isValid ? 'valid' : 'expired', isInsuranceCovered: isValid }));

/** The card with the insurer's answer. If a card was found by its Emirates ID, only the insurer knows the expiry date. */
function confirmCard(card: InsuranceCard, today: string): InsuranceCard {
  const [insurer] = card.payor;
  const policyHolder = { ...card.policyHolder, display: insurer?.display ?? insurer?.reference };
  const period = card.period ?? { end: `${Number(today.slice(0, 4)) + 1}-12-31` };
  return withStatus({ ...card, policyHolder, period, askedAt: undefined }, true);
}

/** The patient's insurance cards with their current status. A new card is confirmed when its insurer has had time to answer. */
export function insuranceCardsOf(
  { state, now, country }: Pick<Call, 'state' | 'now' | 'country'>,
  patientId: string,
) {
  const storedCards = state.insurances[patientId];
  if (!storedCards) return [];
  const today = getMarketDay(country, now);
  return (state.insurances[patientId] = storedCards.map(card => {
    const isAnswered = now - (card.askedAt ?? Infinity) >= INSURER_ANSWER_MS;
    const checkedCard = isAnswered ? confirmCard(card, today) : card;
    return !checkedCard.askedAt && hasExpiredBy(checkedCard, today)
      ? withStatus(checkedCard, false)
      : checkedCard;
  }));
}
