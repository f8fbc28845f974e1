import { HP_BANNER_TYPE } from '@/base/constants/health';
import type { HealthProfileSummary, SummaryItem } from '../data/healthProfile';

/** @public The parts of a summary. */
export const STATIC_TEXT = {
  ALLERGIES: 'ALLERGIES',
  BODY_MEASUREMENT: 'BODY_MEASUREMENT',
  RISK_FACTORS: 'RISK_FACTORS',
  BLOOD_GROUP: 'BLOOD_GROUP',
} as const satisfies { [Name in SummaryItem['item']]: Name };

const valuesOf = ({ data }: SummaryItem) => Object.values(data ?? {});
const isKnown = (value: unknown) => value !== null;

const isBlank = (item: SummaryItem) => !valuesOf(item).some(isKnown);
/** For body measurements, all values are needed. For the other parts, one answer is enough. */
const isFilled = (item: SummaryItem) =>
  Boolean(item.data) &&
  (item.item === 'BODY_MEASUREMENT' ? valuesOf(item).every(isKnown) : valuesOf(item).some(isKnown));

/** The banners that invite to the health profile, by the names that pages outside this repository use. */
const banners = { allNull: HP_BANNER_TYPE.CREATE, someNull: HP_BANNER_TYPE.PARTIAL, '': '' } as const;

type Condition = keyof typeof banners;
type OptionalSummary = HealthProfileSummary | null;

/** How much of a health profile is filled in: nothing, some parts, or everything (""). */
export function checkConditions(summary?: OptionalSummary, forBanner?: false): Condition;
export function checkConditions(
  summary: OptionalSummary | undefined,
  forBanner: true,
): (typeof banners)[Condition];
export function checkConditions(summary?: OptionalSummary, forBanner = false) {
  const condition = summary?.every(isBlank) ? 'allNull' : summary?.every(isFilled) ? '' : 'someNull';
  return forBanner ? banners[condition] : condition;
}

/** Body measurements may come from the laboratory, so they aren't answers. */
const withoutBodyMeasurements = (summary?: OptionalSummary) =>
  summary?.filter(({ item }) => item !== 'BODY_MEASUREMENT');

/**
 * Whether some questions aren't answered yet.
 * @public
 */
export const conditionalCheck = ({ summary }: { summary?: OptionalSummary; loggedInUserData?: unknown }) =>
  checkConditions(withoutBodyMeasurements(summary)) !== '';

/** Whether the user hasn't answered anything. Body measurements from the laboratory aren't answers. */
export function isNewToProfile(summary: HealthProfileSummary) {
  const isFromLaboratory = summary.some(({ data }) => data?.syncStatus === true);
  return (
    checkConditions(summary) === 'allNull' ||
    (isFromLaboratory && checkConditions(withoutBodyMeasurements(summary)) === 'allNull')
  );
}

/** Body measurements are answered if the body mass index is known, and the blood group as soon as there is any data. */
const isUnanswered = (part: SummaryItem) => {
  if (!part.data) return true;
  if (part.item === 'BODY_MEASUREMENT') return part.data.bmi === null;
  return part.item !== 'BLOOD_GROUP' && isBlank(part);
};

/**
 * The query of a link to the first unanswered part, such as "?allergies".
 * @public
 */
export function formatDeeplink(summary: HealthProfileSummary) {
  const unanswered = summary.find(isUnanswered);
  return unanswered ? `?${unanswered.item.toLowerCase()}` : '';
}
