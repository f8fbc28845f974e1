import { HP_BANNER_TYPE } from '@/base/constants/health';
import type { HealthProfileSummary, SummaryItem } from '../data/healthProfile';

/** @public What a summary is made of. */
export const STATIC_TEXT = {
  ALLERGIES: 'ALLERGIES',
  BODY_MEASUREMENT: 'BODY_MEASUREMENT',
  RISK_FACTORS: 'RISK_FACTORS',
  BLOOD_GROUP: 'BLOOD_GROUP',
} as const satisfies { [Name in SummaryItem['item']]: Name };

const valuesOf = ({ data }: SummaryItem) => Object.values(data ?? {});
const isKnown = (value: unknown) => value !== null;

const isBlank = (item: SummaryItem) => !valuesOf(item).some(isKnown);
/** Of height and weight both are needed; of the other parts one answer is enough. */
const isFilled = (item: SummaryItem) =>
  Boolean(item.data) &&
  (item.item === 'BODY_MEASUREMENT' ? valuesOf(item).every(isKnown) : valuesOf(item).some(isKnown));

/** What a banner invites to, as pages outside this repository ask for it. */
const banners = { allNull: HP_BANNER_TYPE.CREATE, someNull: HP_BANNER_TYPE.PARTIAL, '': '' } as const;

type Condition = keyof typeof banners;
type Known = HealthProfileSummary | null;

/** How much of a health profile is there: nothing, a part, or ("") all of it. */
export function checkConditions(summary?: Known, forBanner?: false): Condition;
export function checkConditions(summary: Known | undefined, forBanner: true): (typeof banners)[Condition];
export function checkConditions(summary?: Known, forBanner = false) {
  const condition = summary?.every(isBlank) ? 'allNull' : summary?.every(isFilled) ? '' : 'someNull';
  return forBanner ? banners[condition] : condition;
}

/** What the laboratory can know of the body isn't asked for here. */
const answersIn = (summary?: Known) => summary?.filter(({ item }) => item !== 'BODY_MEASUREMENT');

/**
 * Whether something isn't answered yet.
 * @public
 */
export const conditionalCheck = ({ summary }: { summary?: Known; loggedInUserData?: unknown }) =>
  checkConditions(answersIn(summary)) !== '';

/** Whether the person has answered nothing: what the laboratory knows of the body isn't an answer. */
export function isNewToProfile(summary: HealthProfileSummary) {
  const isFromLaboratory = summary.some(({ data }) => data?.syncStatus === true);
  return (
    checkConditions(summary) === 'allNull' ||
    (isFromLaboratory && checkConditions(answersIn(summary)) === 'allNull')
  );
}

/** Of a body only its mass index counts, and a blood group is answered as soon as something is on file. */
const isOpen = (part: SummaryItem) => {
  if (!part.data) return true;
  if (part.item === 'BODY_MEASUREMENT') return part.data.bmi === null;
  return part.item !== 'BLOOD_GROUP' && isBlank(part);
};

/**
 * The query of a link to the first part that isn't answered, as "?allergies".
 * @public
 */
export function formatDeeplink(summary: HealthProfileSummary) {
  const open = summary.find(isOpen);
  return open ? `?${open.item.toLowerCase()}` : '';
}
