import { GA_LOGIN } from '@/base/analytics/names/loginEvents';
import { deepCopy, isEmpty } from '@/base/helpers/json';
import { marketing } from '@/platform/analytics/marketing';
import { sessionRecording } from '@/platform/analytics/sessionRecording';
import { Analytics } from './appAnalytics';
import { updateAnalyticsData } from './commonParameters';
import { guarded } from './guard';
import { trackMoeEvent } from './marketing';
import { moeEvents } from './moeEvents';
import type { AnalyticsEventParams } from './params';
import { objectToSmartlookProperties, startNewSessionAndUser } from './sessionRecording';

type Params = AnalyticsEventParams | null;

/** User attributes that go with an event. */
function setMarketingAttribute(name: string, params?: Params) {
  if (name === 'confirm_appointment') marketing.setUserAttribute('appointment_booking', 1);
  if (name === 'search') marketing.setUserAttribute('search_query', params?.search_term);
}

/**
 * Reports what the user has done: to marketing when the event is on its list, then to session recording and to app
 * analytics. `forMarketing` replaces the parameters for the first of them.
 *
 * It never fails and never waits for a service. It works on copies, one service's failure doesn't keep the event from
 * the others, and the caller need not look at the promise.
 */
export const createEvent = (name: string, params?: Params, forMarketing?: Params): Promise<void> =>
  guarded(() => {
    const sent = deepCopy(params) ?? undefined;
    if (moeEvents.has(name)) {
      void guarded(() => setMarketingAttribute(name, sent));
      // This completes the parameters; session recording gets them as they are by then.
      void guarded(() =>
        trackMoeEvent(name, updateAnalyticsData(isEmpty(forMarketing) ? sent : deepCopy(forMarketing))),
      );
    }
    void guarded(() => sessionRecording.trackEvent(name, objectToSmartlookProperties(sent)));
    void Analytics.logEvent(name, sent);
    if (name === GA_LOGIN.LOGOUT) void guarded(() => startNewSessionAndUser(true));
  });
