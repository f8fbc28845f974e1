import * as Sentry from '@sentry/react-native';
import { Platform } from 'react-native';
import { serviceOf } from '../analytics/serviceOf';
import { settings } from '../settings';
import type { CrashReports } from './types';

const navigationIntegration = Sentry.reactNavigationIntegration({
  enableTimeToInitialDisplay: true,
  routeChangeTimeoutMs: Platform.OS === 'ios' ? 9000 : 20_000,
  ignoreEmptyBackNavigationTransactions: false,
});

/** Whole addresses, and the paths that a browser writes in their place. */
const addresses = /(\w+:\/\/[^\s/?#]*|(?<!\S)(?=\/))([/?#]\S*)/g;

/** Names only the service of each address in a text: the rest says whose records were read. */
const withServices = (text: string) =>
  text.replace(addresses, (_, site: string, path: string) => `${site}/${serviceOf(path)}`);

/** Behind the "?" stand telephone numbers, e-mail addresses and the codes of links. */
const clean = (text: unknown) => withServices(String(text)).split('?')[0]!;

const cleanTexts = (fields: Record<string, unknown> = {}) => {
  for (const [name, value] of Object.entries(fields))
    if (typeof value === 'string') fields[name] = clean(value);
};

/**
 * What may be noted on the way to an error: where somebody was, which service was asked, how the phone was. What is
 * logged, typed or touched can name a person and what ails them.
 */
const notes = new Set(['navigation', 'xhr', 'fetch', 'app.lifecycle', 'device.event', 'network.event']);

function cleanNote(note: Sentry.Breadcrumb) {
  if (!notes.has(note.category ?? '')) return null;
  if (note.message) note.message = withServices(note.message);
  cleanTexts(note.data);
  return note;
}

/** A browser adds the page that it shows, and a phone what its own library has noted. */
function cleanEvent<Event extends Sentry.Event>(event: Event) {
  if (event.message) event.message = withServices(event.message);
  if (event.transaction) event.transaction = withServices(event.transaction);
  for (const thrown of event.exception?.values ?? [])
    if (thrown.value) thrown.value = withServices(thrown.value);
  cleanTexts(event.request as Record<string, unknown>);
  cleanTexts(event.request?.headers);
  event.breadcrumbs = event.breadcrumbs?.filter(cleanNote);
  return event;
}

/** A failed request that nobody has caught arrives as a record, with the server's words about the patient in it. */
const harmless = ({ errorCode, traceId, reqURL = '' }: Record<string, unknown>) => ({
  errorCode,
  traceId,
  reqURL: clean(reqURL),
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
      // An iPhone's library notes whole addresses, and the fields that are touched with what stands in them. When the
      // application itself crashes, its report doesn't come past the filters below.
      enableNetworkBreadcrumbs: false,
      enableAutoBreadcrumbTracking: false,
      beforeBreadcrumb: cleanNote,
      beforeSendSpan(span) {
        cleanTexts(span.data);
        if (span.description) span.description = clean(span.description);
        return span;
      },
      beforeSendTransaction: cleanEvent,
      beforeSend(event) {
        const thrown = event.extra?.__serialized__;
        if (thrown) event.extra!.__serialized__ = harmless(thrown as Record<string, unknown>);
        return cleanEvent(event);
      },
      integrations: [navigationIntegration],
    }),
  message: (text, extra) => void Sentry.captureMessage(text, { extra }),
  error: (error, extra) => void Sentry.captureException(error, { extra }),
  watchNavigation: container => navigationIntegration.registerNavigationContainer(container),
  wrap: root => Sentry.wrap(root as never) as typeof root,
};
