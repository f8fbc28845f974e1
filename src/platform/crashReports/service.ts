import * as Sentry from '@sentry/react-native';
import { Platform } from 'react-native';
import { settings } from '../settings';
import type { CrashReports } from './types';

const navigationIntegration = Sentry.reactNavigationIntegration({
  enableTimeToInitialDisplay: true,
  routeChangeTimeoutMs: Platform.OS === 'ios' ? 9000 : 20_000,
  ignoreEmptyBackNavigationTransactions: false,
});

/** Behind the "?" stand telephone numbers, e-mail addresses and the codes of links. */
const withoutQuery = (address: unknown) => String(address).split('?')[0]!;

/** A failed request that nobody has caught arrives as a record, with the server's words about the patient in it. */
const harmless = ({ errorCode, traceId, reqURL = '' }: Record<string, unknown>) => ({
  errorCode,
  traceId,
  reqURL: withoutQuery(reqURL),
});

export const service: CrashReports = {
  start: release =>
    Sentry.init({
      dsn: settings.crashReportsAddress,
      enabled: Boolean(settings.crashReportsAddress),
      environment: 'PROD',
      release,
      enableAutoSessionTracking: true,
      sampleRate: 0.5,
      tracesSampleRate: 0.2,
      maxValueLength: 750,
      debug: false,
      sendDefaultPii: false,
      beforeBreadcrumb(crumb) {
        if (crumb.data?.url) crumb.data.url = withoutQuery(crumb.data.url);
        return crumb;
      },
      beforeSendSpan(span) {
        for (const [name, value] of Object.entries(span.data))
          if (typeof value === 'string') span.data[name] = withoutQuery(value);
        return span;
      },
      beforeSend(event) {
        const thrown = event.extra?.__serialized__;
        if (thrown) event.extra!.__serialized__ = harmless(thrown as Record<string, unknown>);
        return event;
      },
      integrations: [navigationIntegration],
    }),
  message: (text, extra) => void Sentry.captureMessage(text, { extra }),
  error: (error, extra) => void Sentry.captureException(error, { extra }),
  watchNavigation: container => navigationIntegration.registerNavigationContainer(container),
  wrap: root => Sentry.wrap(root as never) as typeof root,
};
