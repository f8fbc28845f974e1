import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { appAnalytics, appAnalyticsId } from '@/platform/analytics/appAnalytics';
import { updateAnalyticsData } from './commonParameters';
import { createEvent, createScreenView } from './events';
import { catchAndLog } from './guard';
import { SCREEN_VIEW } from './marketing';
import type { AnalyticsEventParams } from './params';

/** The routes whose screen has a name of its own in reports. */
const screenNames: Partial<Record<string, TextKey>> = {
  Home: 'GAScreenName.velmoHome',
  EpharmacySearchResult: 'GAScreenName.ePharmacySearchResult',
  Pharmacy: 'GAScreenName.pharmacyHome',
};

interface Route {
  name?: string;
  params?: object;
}

/**
 * The screen view of a route; nothing while it isn't complete. A parameter that is there but empty counts as complete.
 */
function screenViewOf(route?: Route | null): AnalyticsEventParams | undefined {
  const params = route?.params as AnalyticsEventParams | undefined;
  if (!params) return undefined;
  const setByScreen = Boolean(params.should_use_dynamicProps);
  const required = ['screen_name', 'page_type', 'pellio_category', ...(setByScreen ? ['dynamic_props'] : [])];
  if (!required.every(name => name in params)) return undefined;

  const { screen_name, page_type, pellio_category, referrer_page, send_area_and_zone } = params;
  const view: AnalyticsEventParams = { screen_name, page_type, pellio_category, referrer_page };
  if (send_area_and_zone) updateAnalyticsData(Object.assign(view, { send_area_and_zone }));
  if (setByScreen) Object.assign(view, params.dynamic_props);
  // Values that are missing disappear, dates become texts.
  return JSON.parse(JSON.stringify(view));
}

/** The app-analytics service. Some of it only pages outside this repository call. Nothing here ever fails towards the caller, waited for or not. */
export const Analytics = {
  /** Called once at the start, before the first event. Test laboratories aren't counted as users. */
  init: () => catchAndLog(() => appAnalytics.setCollectionEnabled(!appAnalyticsId.includes('testlab'))),

  analyticsInstance: appAnalytics,

  /** An event for app analytics alone. */
  logEvent: (name: string, params: AnalyticsEventParams = {}) =>
    createEvent(name, params, { to: ['appAnalytics'] }),
  logScreenView: createScreenView,

  /** Tells app analytics alone that a screen is in front. */
  setCurrentScreen: (screenName: string) =>
    Analytics.logEvent(SCREEN_VIEW, { screen_name: screenName, screen_class: screenName }),

  /** Reports the view of a route, once its parameters for it are complete. */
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
