/** Where a product stands, as the reports on it say. */
export interface Surroundings {
  /** The title of the list. */
  section?: string;
  page: {
    screen_name?: string;
    page_type?: string;
    page_id?: string | null;
    referrer_page?: string | null;
  };
}
