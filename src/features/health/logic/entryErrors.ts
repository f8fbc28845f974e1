import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/base/helpers/errors';
import type { ApiError } from '@/server/network/send';
import { isSilentError, errorToast } from '@/server/network/toasts';

/** The first questions have their own event. */
const events = { questions: GA_HEALTH_PROFILE.ONBOARDING_ERROR, details: GA_HEALTH_PROFILE.HP_ERROR };

/** The screen on which the user enters an answer or a reading, for analytics. */
export interface EntryContext {
  kind: keyof typeof events;
  screenName: string;
  /** The previous screen. */
  pageRef?: string;
}

/** Tells the user that an answer or a reading wasn't saved. Also reports the reason, unless the network failed. */
export function showEntryError(error: unknown, { kind, ...screen }: EntryContext) {
  errorToast(error, screen.screenName);
  const { errorCode } = error as ApiError;
  if (isSilentError(error) || errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
  analyticsHealthProfile({
    eventName: events[kind],
    ...screen,
    error: handleErrorMessage(error as ApiError),
    value: { err_type: errorType[errorCode] ?? errorType.default },
  });
}

/** Reports an entry that the app refused before sending it. `error` is the text that the user has seen. */
export const reportInvalidEntry = (error: string, { kind, ...screen }: EntryContext, details?: object) =>
  analyticsHealthProfile({
    eventName: events[kind],
    ...screen,
    error,
    value: { ...details, err_type: 'validation' },
  });
