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
