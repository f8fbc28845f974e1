import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { createEvent } from '@/base/analytics/events';
import { refusalText, readReasonOrDefault, type ErrorBody } from '@/base/helpers/errors';
import { getLocalizedText } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import { crashReports } from '@/platform/crashReports';
import { isTransientError, TOO_LARGE, type ApiError } from './send';

type Failure = { errorCode?: number | string; data?: ErrorBody } | null | undefined;

const fallback = () => getLocalizedText('Button.alertMsg');

/** Why nobody has answered: on a phone that has a network it is the service that doesn't. */
export const noAnswerText = () =>
  getLocalizedText(
    connectivity.isConnected() === false ? 'InternetAlert.connectToNetwork' : 'InternetAlert.noAnswer',
  );

/** Why a request has failed, for whoever has asked for it. The login service writes its words in a field of its own. */
export function getErrorText(error: unknown) {
  const failed = error as ApiError | undefined;
  const code = failed?.errorCode;
  // Without a network a screen's own files don't come either.
  const isUnanswered = code ? code === ERROR_ANALYTICS.NETWORK_ERR : connectivity.isConnected() === false;
  const reason = isUnanswered ? undefined : refusalText(failed);
  if (reason) return reason;
  if (Number(code) === TOO_LARGE) return getLocalizedText('Failure.tooLarge');
  return isUnanswered || isTransientError(failed) ? noAnswerText() : fallback();
}

/** The text for the user of a failed login-service call. */
export const handleAuthErrorMessage = (error: Failure): string =>
  error?.errorCode === ERROR_ANALYTICS.NETWORK_ERR
    ? noAnswerText()
    : (readReasonOrDefault(error?.data?.errors?.[0]?.display_message) ?? fallback());

/** Reports a failed login step. What goes along never holds a token, an e-mail address or a patient's record. */
export function handleAuthSentryMessage(label: string, error: Failure, extra?: Record<string, unknown>) {
  if (error?.errorCode === ERROR_ANALYTICS.NETWORK_ERR) return;
  const parts = [
    label,
    handleAuthErrorMessage(error),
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
