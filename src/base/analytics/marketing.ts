import { isEmpty } from '@/base/helpers/json';
import { marketing, type MarketingProperties } from '@/platform/analytics/marketing';
import type { AnalyticsEventParams } from './params';

/** The marketing service's name of a screen view. */
export const SCREEN_VIEW = 'screen_view';

const isDate = (value: unknown): value is Date => value instanceof Date && !Number.isNaN(value.getTime());

/**
 * Sends one event to the marketing service. Events with properties don't count as use of the app, unless `interactive`
 * is set.
 */
export function trackMoeEvent(name: string, params?: AnalyticsEventParams | null, interactive = false) {
  if (isEmpty(params)) return marketing.trackEvent(name);
  const properties: MarketingProperties = {
    attributes: {},
    dateAttributes: {},
    nonInteractive: !interactive,
  };
  for (const [key, value] of Object.entries(params!))
    if (isDate(value)) properties.dateAttributes[key] = value;
    else properties.attributes[key] = value;
  marketing.trackEvent(name, properties);
}
