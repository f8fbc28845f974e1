import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { appAnalytics, appAnalyticsId } from '@/platform/analytics/appAnalytics';
import { updateAnalyticsData } from './commonParameters';
import { createEvent, createScreenView } from './events';
import { catchAndLog } from './guard';
import { SCREEN_VIEW } from './marketing';
import type { AnalyticsEventParams } from './params';

/** Routes whose screen has another name in reports. */
const screenNames: Partial<Record<string, TextKey>> = {
  Home: 'GAScreenName.velmoHome',
  EpharmacySearchResult: 'GAScreenName.ePharmacySearchResult',
  Pharmacy: 'GAScreenName.pharmacyHome',
};

interface Route {
  name?: string;
  params?: object;
}

/** The fields of a route's screen view. Undefined if a required parameter is missing; empty ones are allowed. */
function screenViewOf(route?: Route | null): AnalyticsEventParams | undefined {
  const params = route?.params as AnalyticsEventParams | undefined;
  if (!params) return undefined;
  const hasDynamicProps = Boolean(params.should_use_dynamicProps);
  const required = [
    'screen_name',
    'page_type',
    'pellio_category',
    ...(hasDynamicProps ? ['dynamic_props'] : []),
  ];
  if (!required.every(name => name in params)) return undefined;

  const { screen_name, page_type, pellio_category, referrer_page, send_area_and_zone } = params;
  const view: AnalyticsEventParams = { screen_name, page_type, pellio_category, referrer_page };
  if (send_area_and_zone) updateAnalyticsData(Object.assign(view, { send_area_and_zone }));
  if (hasDynamicProps) Object.assign(view, params.dynamic_props);
  // This removes missing values, and turns dates into texts.
  return JSON.parse(JSON.stringify(view));
}

/**
 * The app-analytics service. Only pages outside this repository call some of these functions. None of them ever fails,
 * whether the caller waits or not.
 */
export const Analytics = {
  /** Call this once at start-up, before the first event. Devices of test laboratories don't count as users. */
  init: () => catchAndLog(() => appAnalytics.setCollectionEnabled(!appAnalyticsId.includes('testlab'))),

  analyticsInstance: appAnalytics,

  /** Sends an event only to app analytics. */
  logEvent: (name: string, params: AnalyticsEventParams = {}) =>
    createEvent(name, params, { to: ['appAnalytics'] }),
  logScreenView: createScreenView,

  /** Reports the current screen, only to app analytics. */
  setCurrentScreen: (screenName: string) =>
    Analytics.logEvent(SCREEN_VIEW, { screen_name: screenName, screen_class: screenName }),

  /** Reports the view of a route, if the parameters that this needs are complete. */
  hitScreenViewAnalytics: (route?: Route | null) =>
    catchAndLog(() => {
      const view = screenViewOf(route);
      return view && createScreenView(view);
    }),

  setUserId: (id: string) => catchAndLog(() => appAnalytics.setUserId(id)),
  setUserProperty: (name: string, value: string | undefined) =>
    catchAndLog(() => appAnalytics.setUserProperties({ [name]: value })),

  getScreenName(routeName: string) {
    const key = screenNames[routeName];
    return key ? getLocalizedText(key) : routeName;
  },
};
