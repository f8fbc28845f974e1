import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { createScreenView } from '../events';

/** Reports a pop-up or form of the pharmacy, which has no route of its own. */
export const analyticsScreenView = (screenName?: string, pageType?: string) =>
  void createScreenView({
    screen_name: screenName,
    page_type: pageType,
    pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
  });
