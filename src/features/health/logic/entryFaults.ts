import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/base/helpers/errors';
import type { ApiError } from '@/server/network/send';
import { isSilentError, errorToast } from '@/server/network/toasts';

/** The first questions have an event of their own. */
const events = { questions: GA_HEALTH_PROFILE.ONBOARDING_ERROR, details: GA_HEALTH_PROFILE.HP_ERROR };

/** Where somebody answers, as reports call it. */
export interface EntryContext {
  kind: keyof typeof events;
  screenName: string;
  /** From where they have come. */
  pageRef?: string;
}

/** Says that an answer or a reading isn't saved, and reports why, unless the connection was lost. */
export function entryFailed(error: unknown, { kind, ...place }: EntryContext) {
  errorToast(error, place.screenName);
  const { errorCode } = error as ApiError;
  if (isSilentError(error) || errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
  analyticsHealthProfile({
    eventName: events[kind],
    ...place,
    error: handleErrorMessage(error as ApiError),
    value: { err_type: errorType[errorCode] ?? errorType.default },
  });
}

/** Reports an entry that was refused before it was sent, with the text that the person has seen. */
export const entryRefused = (error: string, { kind, ...place }: EntryContext, about?: object) =>
  analyticsHealthProfile({
    eventName: events[kind],
    ...place,
    error,
    value: { ...about, err_type: 'validation' },
  });
