import type { ScreenViewParams } from '@/base/navigation/routes';

/** The page and section in which a product is shown, for reports. */
export interface AnalyticsContext {
  /** The title of the list. */
  section?: string;
  page: {
    screen_name?: string;
    page_type?: string;
    pellio_category?: string;
    page_id?: string | null;
    referrer_page?: string | null;
    /** The recommendation that has led to the page, such as the leaflet. Reports about the cart contain it too. */
    initiation_source?: string;
    /** The position of a row of products in the cart, which has several. */
    location?: string;
  };
  /** The visit for which the product is recommended. */
  visit?: { speciality?: string; mode?: string; doctor?: string; facility?: string };
}

/** The page for reports, from the parameters of its route. Values that the screen has set itself come first. */
export const getAnalyticsPage = (
  params?: ScreenViewParams & { referrer_page?: string },
): AnalyticsContext['page'] => ({
  screen_name: params?.dynamic_props?.screen_name ?? params?.screen_name,
  page_type: params?.dynamic_props?.page_type ?? params?.page_type,
  pellio_category: params?.pellio_category,
  page_id: params?.dynamic_props?.page_id ?? null,
  referrer_page: params?.referrer_page ?? null,
});
