import { createEvent } from '@/base/analytics/events';
import { removeInvisibleCharacters } from '@/base/analytics/removeInvisibleCharacters';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { getRefusalText, readReasonOrDefault, type ErrorBody } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import { crashReports } from '@/platform/crashReports';
import { isTransientError, TOO_LARGE, type ApiError } from './send';

type Failure = { errorCode?: number | string; data?: ErrorBody } | null | undefined;

const getGeneralText = () => getLocalizedText('Button.alertMsg');

/**
 * The text for a request that wasn't answered, or only by an overloaded server. A phone can have a network without
 * internet, for example after its prepaid data is used up.
 */
function getNoAnswerText(error: Failure) {
  if (connectivity.isConnected() === false) return getLocalizedText('InternetAlert.connectToNetwork');
  const hasNoAnswer = error?.errorCode === ERROR_ANALYTICS.NETWORK_ERR;
  return getLocalizedText(hasNoAnswer ? 'InternetAlert.noAnswer' : 'InternetAlert.serviceFailed');
}

/** The text that tells the user why a request has failed. For the login service, use `handleAuthErrorMessage`. */
export function getErrorText(error: unknown) {
  const apiError = error as ApiError | undefined;
  const code = apiError?.errorCode;
  // Without a network, the screen's own files can't be loaded either, and their errors have no code.
  const isUnanswered = code ? code === ERROR_ANALYTICS.NETWORK_ERR : connectivity.isConnected() === false;
  const reason = isUnanswered ? undefined : getRefusalText(apiError);
  if (reason) return reason;
  if (Number(code) === TOO_LARGE) return getLocalizedText('Failure.tooLarge');
  return isUnanswered || isTransientError(apiError) ? getNoAnswerText(apiError) : getGeneralText();
}

/** The text that tells the user why a request to the login service has failed. */
export const handleAuthErrorMessage = (error: Failure): string =>
  error?.errorCode === ERROR_ANALYTICS.NETWORK_ERR
    ? getNoAnswerText(error)
    : (readReasonOrDefault(error?.data?.errors?.[0]?.display_message) ?? getGeneralText());

/** Reports a failed login step. Never pass tokens, e-mail addresses or patient records in `extra`. */
export function handleAuthSentryMessage(label: string, error: Failure, extra?: Record<string, unknown>) {
  if (error?.errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
  const parts = [
    label,
    removeInvisibleCharacters(handleAuthErrorMessage(error)),
    error?.errorCode ?? '',
    extra ? JSON.stringify(extra) : '',
  ];
  crashReports.message(`${SENTRY_LOG.AUTH_SERVICE_LOGIN}: ${parts.join(', ')}`);
}

export const commonAnalyticsBarcode = (eventName: string, fields: Record<string, string | undefined> = {}) =>
  void createEvent(
    eventName,
    Object.fromEntries(
      ['screen_name', 'page_type', 'pellio_category', 'error', 'err_type'].map(name => [
        name,
        fields[name] ?? '',
      ]),
    ),
  );
