import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { ERROR_ANALYTICS, errorType } from '@/base/constants/errors';
import { handleErrorMessage } from '@/server/network/errorTexts';
import type { ApiError } from '@/server/network/send';
import { concernsNobody, failureToast } from '@/server/network/toasts';

/** Says that an answer isn't saved, and reports why. A lost connection is no fault of the questions. */
export function entryFailed(error: unknown, screenName: string) {
  failureToast(error);
  const { errorCode } = error as ApiError;
  if (concernsNobody(error) || errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
  analyticsHealthProfile(GA_HEALTH_PROFILE.ONBOARDING_ERROR, {
    screenName,
    error: handleErrorMessage(error as ApiError),
    value: { err_type: errorType[errorCode] ?? errorType.default },
  });
}
