import { GA_OPTION } from '@/base/analytics/names/eventValues';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import { userArea, userZoneValueSendToAnalytics } from '@/base/helpers/zones';
import { processValues } from '@/base/store/singletons/processValues';

/** Sets every `currency` inside a record or list, at any depth, to the currency of the market. */
export function updateCurrency(value: unknown) {
  if (value === null || typeof value !== 'object') return;
  for (const [name, inner] of Object.entries(value)) {
    if (inner !== null && typeof inner === 'object') updateCurrency(inner);
    else if (name === 'currency') Object.assign(value, { currency: getMarketCurrency() });
  }
}

/** Some services can't handle fields without a value. */
function removeMissingFields(record: Record<string, unknown>) {
  for (const [name, inner] of Object.entries(record)) {
    if (inner === undefined) delete record[name];
    else if (inner !== null && typeof inner === 'object')
      removeMissingFields(inner as Record<string, unknown>);
  }
}

/**
 * Adds the parameters that every event has: market, language and, if `send_area_and_zone` is set, area and zone.
 * Removes fields without a value. This changes `params` itself, so never pass a record of the store.
 */
export function updateAnalyticsData<Params>(params: Params): Params {
  try {
    const record = params as Record<string, unknown>;
    removeMissingFields(record);
    record[GA_VELMO_HOME.EVENT_SELECTED_COUNTRY] = GA_OPTION[processValues.countryCode.toUpperCase()];
    record.content_language = GA_OPTION[processValues.languageCode.toUpperCase()];
    if (record.send_area_and_zone) {
      record.user_area = userArea();
      record.user_pharmacy_zone = userZoneValueSendToAnalytics();
      delete record.send_area_and_zone;
    }
    updateCurrency(record);
  } catch {
    // The event is sent with the parameters added so far.
  }
  return params;
}
