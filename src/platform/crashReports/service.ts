import * as Sentry from '@sentry/react-native';
import { Platform } from 'react-native';
import { settings } from '../settings';
import type { CrashReports } from './types';

const navigationIntegration = Sentry.reactNavigationIntegration({
  enableTimeToInitialDisplay: true,
  routeChangeTimeoutMs: Platform.OS === 'ios' ? 9000 : 20_000,
  ignoreEmptyBackNavigationTransactions: false,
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
      integrations: [navigationIntegration],
    }),
  message: (text, extra) => void Sentry.captureMessage(text, { extra }),
  error: (error, extra) => void Sentry.captureException(error, { extra }),
  watchNavigation: container => navigationIntegration.registerNavigationContainer(container),
  wrap: root => Sentry.wrap(root as never) as typeof root,
};
