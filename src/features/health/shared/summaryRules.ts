import type { HealthProfileSummary, SummaryItem } from '../data/healthProfile';

const valuesOf = ({ data }: SummaryItem) => Object.values(data ?? {});
const isKnown = (value: unknown) => value !== null;

const isBlank = (item: SummaryItem) => !valuesOf(item).some(isKnown);
/** Of height and weight both are needed; of the other parts one answer is enough. */
const isFilled = (item: SummaryItem) =>
  Boolean(item.data) &&
  (item.item === 'BODY_MEASUREMENT' ? valuesOf(item).every(isKnown) : valuesOf(item).some(isKnown));

/** How much of a health profile is there: nothing, a part, or ("") all of it. */
export function checkConditions(summary: HealthProfileSummary): 'allNull' | 'someNull' | '' {
  if (summary.every(isBlank)) return 'allNull';
  return summary.every(isFilled) ? '' : 'someNull';
}

/** Whether the person has answered nothing: what the laboratory knows of the body isn't an answer. */
export function isNewToProfile(summary: HealthProfileSummary) {
  const isFromLaboratory = summary.some(({ data }) => data?.syncStatus === true);
  const answers = summary.filter(({ item }) => item !== 'BODY_MEASUREMENT');
  return (
    checkConditions(summary) === 'allNull' || (isFromLaboratory && checkConditions(answers) === 'allNull')
  );
}

/**
 * The query of a link to the first part that isn't answered, as "?allergies". Of a body only its mass index counts.
 * @public
 */
export function formatDeeplink(summary: HealthProfileSummary) {
  const open = summary.find(part =>
    part.item === 'BODY_MEASUREMENT' ? !part.data || part.data.bmi === null : isBlank(part),
  );
  return open ? `?${open.item.toLowerCase()}` : '';
}
