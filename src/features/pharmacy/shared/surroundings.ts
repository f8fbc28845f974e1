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
    /** What has led to it, such as the leaflet: reports on the cart say it too. */
    initiation_source?: string;
    /** The place of a row in the cart, which has several. */
    location?: string;
  };
  /** The visit with which the product is offered. */
  visit?: { speciality?: string; mode?: string; doctor?: string; facility?: string };
}

/** A page by the parameters of its route. What the screen has set itself counts first. */
export const pageOf = (params?: ScreenViewParams & { referrer_page?: string }): AnalyticsContext['page'] => ({
  screen_name: params?.dynamic_props?.screen_name ?? params?.screen_name,
  page_type: params?.dynamic_props?.page_type ?? params?.page_type,
  pellio_category: params?.pellio_category,
  page_id: params?.dynamic_props?.page_id ?? null,
  referrer_page: params?.referrer_page ?? null,
});
