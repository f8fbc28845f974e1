/** What an event carries: a flat record, its names in lower snake case. */
export interface AnalyticsEventParams {
  screen_name?: string | null;
  page_type?: string | null;
  pellio_category?: string | null;
  referrer_page?: string | null;
  /** Asks for `user_area` and `user_pharmacy_zone`; it isn't sent itself. */
  send_area_and_zone?: boolean;
  [name: string]: unknown;
}

const isPlain = (value: object) =>
  Array.isArray(value) || [Object.prototype, null].includes(Object.getPrototypeOf(value));

/**
 * A copy down to the last record and list. Parameters are completed on their way out, and what a screen has put into
 * them may belong to the store.
 */
export function copyOf<Value>(value: Value): Value {
  if (value === null || typeof value !== 'object' || !isPlain(value)) return value;
  if (Array.isArray(value)) return value.map(copyOf) as Value;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, copyOf(inner)])) as Value;
}

export const isEmpty = (params?: object | null) => !params || Object.keys(params).length === 0;
