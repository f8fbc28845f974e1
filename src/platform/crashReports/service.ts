import * as Sentry from '@sentry/react-native';
import { Platform } from 'react-native';
import { getServicePath } from '../analytics/getServicePath';
import { settings } from '../settings';
import type { CrashReports } from './types';

const navigationIntegration = Sentry.reactNavigationIntegration({
  enableTimeToInitialDisplay: true,
  routeChangeTimeoutMs: Platform.OS === 'ios' ? 9000 : 20_000,
  ignoreEmptyBackNavigationTransactions: false,
});

/** Matches complete URLs, and paths, which browsers report instead. */
const urlPattern = /(\w+:\/\/[^\s/?#]*|(?:^|\s)(?=\/))([/?#]\S*)/g;

/** Shortens each URL in a text to the name of its service, since the rest shows whose records were requested. */
const shortenUrls = (text: string) =>
  text.replace(urlPattern, (_, site: string, path: string) => `${site}/${getServicePath(path)}`);

/** Also removes the query, which may contain phone numbers, e-mail addresses and secret codes. */
const cleanText = (text: unknown) => shortenUrls(String(text)).split('?')[0]!;

const cleanTexts = (fields: Record<string, unknown> = {}) => {
  for (const [name, value] of Object.entries(fields))
    if (typeof value === 'string') fields[name] = cleanText(value);
};

/**
 * The allowed categories of breadcrumbs: the user's way through the app, requests, and the state of the phone. Logs,
 * inputs and touches are left out, since they can reveal the user's identity and health.
 */
const allowedCategories = new Set([
  'navigation',
  'xhr',
  'fetch',
  'app.lifecycle',
  'device.event',
  'network.event',
]);

function cleanBreadcrumb(breadcrumb: Sentry.Breadcrumb) {
  if (!allowedCategories.has(breadcrumb.category ?? '')) return null;
  if (breadcrumb.message) breadcrumb.message = shortenUrls(breadcrumb.message);
  cleanTexts(breadcrumb.data);
  return breadcrumb;
}

/** Cleans a report, to which browsers add the current page, and phones the breadcrumbs of the native library. */
function cleanEvent<Event extends Sentry.Event>(event: Event) {
  if (event.message) event.message = shortenUrls(event.message);
  if (event.transaction) event.transaction = shortenUrls(event.transaction);
  for (const exception of event.exception?.values ?? [])
    if (exception.value) exception.value = shortenUrls(exception.value);
  cleanTexts(event.request as Record<string, unknown>);
  cleanTexts(event.request?.headers);
  event.breadcrumbs = event.breadcrumbs?.filter(cleanBreadcrumb);
  return event;
}

/**
 * Keeps only harmless fields of a failed request. If no code catches its error, the report would otherwise contain the
 * server's message about the patient.
 */
const cleanFailure = ({ errorCode, traceId, reqURL = '' }: Record<string, unknown>) => ({
  errorCode,
  traceId,
  reqURL: cleanText(reqURL),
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
      // On iPhones, the native library would record complete URLs, and the touched inputs with their content. If the
      // app itself crashes, the report doesn't pass the filters below.
      enableNetworkBreadcrumbs: false,
      enableAutoBreadcrumbTracking: false,
      beforeBreadcrumb: cleanBreadcrumb,
      beforeSendSpan(span) {
        cleanTexts(span.data);
        if (span.description) span.description = cleanText(span.description);
        return span;
      },
      beforeSendTransaction: cleanEvent,
      beforeSend(event) {
        const failure = event.extra?.__serialized__;
        if (failure) event.extra!.__serialized__ = cleanFailure(failure as Record<string, unknown>);
        return cleanEvent(event);
      },
      integrations: [navigationIntegration],
    }),
  message: (text, extra) => void Sentry.captureMessage(text, { extra }),
  error: (error, extra) => void Sentry.captureException(error, { extra }),
  watchNavigation: container => navigationIntegration.registerNavigationContainer(container),
  wrap: root => Sentry.wrap(root as never) as typeof root,
};
