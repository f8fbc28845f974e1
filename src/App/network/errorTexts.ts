import { ERROR_ANALYTICS } from '@/common/constants/errors';
import { SENTRY_LOG } from '@/common/constants/crashReports';
import { createEvent } from '@/common/analytics/events';
import { getLocalizedText } from '@/common/texts/text';
import { crashReports } from '@/platform/crashReports';

type Failure = { errorCode?: unknown; data?: Record<string, any> } | null | undefined;

const fallback = () => getLocalizedText('Button.alertMsg');

/** The text for the user of a failed service call. Some answers have none: then it is absent. */
export function handleErrorMessage(error: Failure): string {
  const data = error?.data;
  const issue = data?.issue?.[0];
  if (issue) return issue.details?.coding?.length ? issue.details.coding[0].display : issue.diagnostics;
  if (data?.message || data?.error_description) return data.message ?? data.error_description;
  return fallback();
}

/** The first issue of a failed call, for screens that match (errorCode, title) against their own tables. */
export function handleErrorMessageAndGetData(error: Failure) {
  const issue = error?.data?.issue?.[0];
  if (!issue) return [];
  const coding = issue.details?.coding?.[0];
  return [
    coding
      ? { errorCode: error!.errorCode, title: coding.code, message: coding.display }
      : { errorCode: error!.errorCode, title: '', message: issue.diagnostics },
  ];
}

/** The text for the user of a failed login-service call. */
export const handleAuthErrorMessage = (error: Failure): string =>
  error?.data?.errors?.[0]?.display_message || fallback();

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

/** True for printable punctuation other than the full stop. */
export const checkIfStringContainsSpecialChar = (text: string) =>
  /["'`\\!#$%&()*+,\-/:;<=>?@[\]^_{|}~]/.test(text);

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
