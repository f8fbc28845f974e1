import type { AppConfigEntry } from '@/base/helpers/appConfig';
import type { TextKey } from '@/base/texts/text';

/** The events after which the satisfaction survey may open, as the survey service names them. */
export const NPS_SHOW_FROM = {
  AE_ORDER_DELIVERED_NATIVE: 'AE_ORDER_DELIVERED_NATIVE',
  AT_VIDEO_APP_BOOKED_NATIVE: 'AT_VIDEO_APP_BOOKED_NATIVE',
  AT_VIDEO_APP_COMPLETED_NATIVE: 'AT_VIDEO_APP_COMPLETED_NATIVE',
} as const;

/** The keys of the error texts. */
export const NPS_ERROR = { RATING_TO_10_ERROR: 'NPS.ratingTo10Error' } as const satisfies Record<
  string,
  TextKey
>;

/**
 * Returns the value if the configuration enables the survey, and otherwise 0.
 *
 * @public
 */
export const NpsCheck = <Value>(configuration: readonly AppConfigEntry[] | null | undefined, value: Value) =>
  configuration?.some(({ name, value: setting }) => name === 'npsEnabled' && setting && setting !== 'false')
    ? value
    : 0;

const relations: Record<string, (answer: number, value: number) => boolean> = {
  '<': (answer, value) => answer < value,
  '<=': (answer, value) => answer <= value,
  '=': (answer, value) => answer === value,
  '>=': (answer, value) => answer >= value,
  '>': (answer, value) => answer > value,
};

/** Whether an answer fulfils the condition of a follow-up page. Always false for an unknown relation. */
export const evaluateRelation = (relation: string, answer: number, value: number) =>
  Object.hasOwn(relations, relation) && relations[relation]!(answer, value);
