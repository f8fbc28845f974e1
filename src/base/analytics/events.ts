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
import { asPlain } from './plain';
import { objectToSmartlookProperties, startNewSessionAndUser } from './sessionRecording';

type Params = AnalyticsEventParams | null;

/** User attributes that go with an event. */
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
const everybody: readonly Receiver[] = ['marketing', 'sessionRecording', 'appAnalytics'];

interface Options {
  /** Who hears of it, where that isn't everybody. */
  to?: readonly Receiver[];
  /** Takes the place of the parameters for marketing. */
  forMarketing?: Params;
}

/** Pages outside this repository hand over the parameters for marketing themselves. */
const optionsOf = (given: Options | Params): Options =>
  (given && ('to' in given || 'forMarketing' in given) ? given : { forMarketing: given }) as Options;

/**
 * Reports what the user has done or looks at: to marketing when the event is on its list, then to session recording and
 * to app analytics.
 *
 * It never fails and never waits for a service. It works on copies, one service's failure doesn't keep the event from
 * the others, and the caller need not look at the promise.
 */
export const createEvent = (name: string, params?: Params, options: Options | Params = {}): Promise<void> =>
  catchAndLog(() => {
    const { to = everybody, forMarketing } = optionsOf(options);
    const sent = asPlain(params) ?? undefined;
    if (to.includes('marketing') && moeEvents.has(name)) {
      void catchAndLog(() => setMarketingAttribute(name, sent));
      // This completes the parameters; session recording gets them as they are by then.
      void catchAndLog(() =>
        trackMoeEvent(name, updateAnalyticsData(isEmpty(forMarketing) ? sent : asPlain(forMarketing))),
      );
    }
    if (to.includes('sessionRecording'))
      void catchAndLog(() => sessionRecording.trackEvent(name, objectToSmartlookProperties(sent)));
    if (to.includes('appAnalytics')) void catchAndLog(() => toAppAnalytics(name, sent));
    if (name === GA_LOGIN.LOGOUT) void catchAndLog(() => startNewSessionAndUser(true));
  });

/** The view of a screen. Session recording sees it by itself. */
export const createScreenView = (params: AnalyticsEventParams) =>
  createEvent(SCREEN_VIEW, params, { to: ['marketing', 'appAnalytics'] });
