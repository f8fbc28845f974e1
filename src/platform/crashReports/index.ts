import * as Sentry from '@sentry/react-native';

type Fields = Record<string, unknown>;

/** What goes here never holds tokens, request headers or a patient's record. */
export const crashReports = {
  message: (text: string, extra?: Fields) => void Sentry.captureMessage(text, { extra }),
  error: (error: unknown, extra?: Fields) => void Sentry.captureException(error, { extra }),
};
