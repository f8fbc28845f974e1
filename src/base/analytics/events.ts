import { GA_LOGIN } from '@/base/analytics/names/loginEvents';
import { deepCopy, isEmpty } from '@/base/helpers/json';
import { appAnalytics } from '@/platform/analytics/appAnalytics';
import { marketing } from '@/platform/analytics/marketing';
import { sessionRecording } from '@/platform/analytics/sessionRecording';
import { updateAnalyticsData } from './commonParameters';
import { catchAndLog } from './guard';
import { SCREEN_VIEW, trackMoeEvent } from './marketing';
import { moeEvents } from './moeEvents';
import type { AnalyticsEventParams } from './params';
import { removeInvisibleCharacters } from './removeInvisibleCharacters';
import { objectToSmartlookProperties, startNewSessionAndUser } from './sessionRecording';

type Params = AnalyticsEventParams | null;

/** Sets attributes of the user that belong to an event. */
function setMarketingAttribute(name: string, params?: Params) {
  if (name === 'confirm_appointment') marketing.setUserAttribute('appointment_booking', 1);
  if (name === 'search') marketing.setUserAttribute('search_query', params?.search_term);
}

function toAppAnalytics(name: string, params: AnalyticsEventParams = {}) {
  const sent = updateAnalyticsData(deepCopy(params));
  console.log('LogEvent: Event Name :: ', name, ' \nEvent Values :: ', sent);
  return appAnalytics.logEvent(name, sent);
}

export type Receiver = 'marketing' | 'sessionRecording' | 'appAnalytics';
const allReceivers: readonly Receiver[] = ['marketing', 'sessionRecording', 'appAnalytics'];

interface Options {
  /** The services that get the event. Without this option, all of them do. */
  to?: readonly Receiver[];
  /** Replaces the parameters for the marketing service. */
  forMarketing?: Params;
}

/** Pages outside this repository pass the parameters for marketing themselves, in place of the options. */
const optionsOf = (argument: Options | Params): Options =>
  (argument && ('to' in argument || 'forMarketing' in argument)
    ? argument
    : { forMarketing: argument }) as Options;

/**
 * Reports what the user does or sees: to the marketing service if `moeEvents` lists the event, then to session
 * recording and app analytics.
 *
 * It never fails and never waits for a service, so callers can ignore the promise. It works on copies, and if one
 * service fails, the others still get the event.
 */
export const createEvent = (name: string, params?: Params, options: Options | Params = {}): Promise<void> =>
  catchAndLog(() => {
    const { to = allReceivers, forMarketing } = optionsOf(options);
    const sent = removeInvisibleCharacters(params) ?? undefined;
    if (to.includes('marketing') && moeEvents.has(name)) {
      void catchAndLog(() => setMarketingAttribute(name, sent));
      // Without `forMarketing`, this adds the common parameters to `sent`, so session recording gets them, too.
      void catchAndLog(() =>
        trackMoeEvent(
          name,
          updateAnalyticsData(isEmpty(forMarketing) ? sent : removeInvisibleCharacters(forMarketing)),
        ),
      );
    }
    if (to.includes('sessionRecording'))
      void catchAndLog(() => sessionRecording.trackEvent(name, objectToSmartlookProperties(sent)));
    if (to.includes('appAnalytics')) void catchAndLog(() => toAppAnalytics(name, sent));
    if (name === GA_LOGIN.LOGOUT) void catchAndLog(() => startNewSessionAndUser(true));
  });

/** Reports the view of a screen. Session recording notices screens by itself. */
export const createScreenView = (params: AnalyticsEventParams) =>
  createEvent(SCREEN_VIEW, params, { to: ['marketing', 'appAnalytics'] });
