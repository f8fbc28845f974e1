import {
  GA_EVENT_PAGE_TYPE_EPHARMACY,
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
  GA_LOG_EVENT_VELMO_CATEGORY,
} from '@/base/analytics/names/pharmacyNames';

/** What every report of the pharmacy's prescriptions says. */
export const common = {
  screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.RX_UPLOAD,
  page_type: GA_EVENT_PAGE_TYPE_EPHARMACY.RX_PAGE,
  pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
} as const;
