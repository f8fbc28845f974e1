import type { AppConfigEntry } from '@/base/helpers/appConfig';
import type { TextKey } from '@/base/texts/text';

/** The events after which the satisfaction survey may open, as its service knows them. */
export const NPS_SHOW_FROM = {
  AE_ORDER_DELIVERED_NATIVE: 'AE_ORDER_DELIVERED_NATIVE',
  AT_VIDEO_APP_BOOKED_NATIVE: 'AT_VIDEO_APP_BOOKED_NATIVE',
  AT_VIDEO_APP_COMPLETED_NATIVE: 'AT_VIDEO_APP_COMPLETED_NATIVE',
} as const;

/** Keys of the texts to show. */
export const NPS_ERROR = { RATING_TO_10_ERROR: 'NPS.ratingTo10Error' } as const satisfies Record<
  string,
  TextKey
>;

/**
 * The value while the configuration lets the survey open, else 0.
 *
 * @public
 */
export const NpsCheck = <Value>(configuration: readonly AppConfigEntry[] | null | undefined, value: Value) =>
  configuration?.some(({ name, value: set }) => name === 'npsEnabled' && set && set !== 'false') ? value : 0;

const relations: Record<string, (answer: number, value: number) => boolean> = {
  '<': (answer, value) => answer < value,
  '<=': (answer, value) => answer <= value,
  '=': (answer, value) => answer === value,
  '>=': (answer, value) => answer >= value,
  '>': (answer, value) => answer > value,
};

/** Whether an answer fulfils the condition of a follow-up page; never for a relation that isn't known. */
export const evaluateRelation = (relation: string, answer: number, value: number) =>
  Object.hasOwn(relations, relation) && relations[relation]!(answer, value);
