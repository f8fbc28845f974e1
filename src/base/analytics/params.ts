/** The fields of an event: a flat record with names in lower snake case. */
export interface AnalyticsEventParams {
  screen_name?: string | null;
  page_type?: string | null;
  pellio_category?: string | null;
  referrer_page?: string | null;
  /** Replaced by `user_area` and `user_pharmacy_zone` for marketing and app analytics. */
  send_area_and_zone?: boolean;
  [name: string]: unknown;
}
