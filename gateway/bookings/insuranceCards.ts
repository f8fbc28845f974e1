import { toExtensions } from '../../src/base/helpers/fhir.ts';
import type { Call } from '../doors.ts';
import type { InsuranceCard } from '../records.ts';
import { withExtensions } from './extensions.ts';

/** How long an insurance takes to say what it pays. */
export const ANSWER_MS = 5 * 60_000;

function answered(card: InsuranceCard, now: number): InsuranceCard {
  const isValid = Date.parse(card.period?.end ?? '') >= now;
  const [insurer] = card.payor;
  const policyHolder = { ...card.policyHolder, display: insurer?.display ?? insurer?.reference };
  return withExtensions(
    { ...card, policyHolder, askedAt: undefined },
    toExtensions({ status: isValid ? 'valid' : 'expired', isInsuranceCovered: isValid }),
  );
}

/** The cards of a patient as they stand now: those whose insurers were asked about them are checked after a while. */
export function cardsOf({ state, now }: Pick<Call, 'state' | 'now'>, patientId: string) {
  const cards = state.insurances[patientId] ?? [];
  if (!cards.some(({ askedAt = Infinity }) => now - askedAt >= ANSWER_MS)) return cards;
  return (state.insurances[patientId] = cards.map(card =>
    now - (card.askedAt ?? Infinity) >= ANSWER_MS ? answered(card, now) : card,
  ));
}
