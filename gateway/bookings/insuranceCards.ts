import { toExtensions } from '../../src/base/helpers/fhir.ts';
import { dayIn } from '../doctors/slots.ts';
import type { Call } from '../doors.ts';
import type { InsuranceCard } from '../records.ts';
import { withExtensions } from './extensions.ts';

/** How long an insurance takes to say what it pays. */
export const ANSWER_MS = 5 * 60_000;

/** Whether a card has ended by that day. On its last one it still pays. */
export const hasEnded = ({ period }: InsuranceCard, day: string) =>
  !!period?.end && period.end.slice(0, 10) < day;

const marked = (card: InsuranceCard, isValid: boolean) =>
  withExtensions(card, toExtensions({ status: isValid ? 'valid' : 'expired', isInsuranceCovered: isValid }));

/** What the insurer says of a card. Of one that was found by an Emirates ID only they know how long it holds. */
function answered(card: InsuranceCard, today: string): InsuranceCard {
  const [insurer] = card.payor;
  const policyHolder = { ...card.policyHolder, display: insurer?.display ?? insurer?.reference };
  const period = card.period ?? { end: `${Number(today.slice(0, 4)) + 1}-12-31` };
  return marked({ ...card, policyHolder, period, askedAt: undefined }, true);
}

/** The cards of a patient as they stand now: those whose insurers were asked about them are checked after a while. */
export function cardsOf({ state, now, country }: Pick<Call, 'state' | 'now' | 'country'>, patientId: string) {
  const kept = state.insurances[patientId];
  if (!kept) return [];
  const today = dayIn(country, now);
  return (state.insurances[patientId] = kept.map(card => {
    const isAnswered = now - (card.askedAt ?? Infinity) >= ANSWER_MS;
    const known = isAnswered ? answered(card, today) : card;
    return !known.askedAt && hasEnded(known, today) ? marked(known, false) : known;
  }));
}
