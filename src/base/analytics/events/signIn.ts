import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { createEvent } from '../events';
import type { AnalyticsEventParams } from '../params';

/** Reports an event of the sign-in. */
export const reportLoginEvent = (name: string, params: AnalyticsEventParams) =>
  void createEvent(name, {
    page_type: GA_SCREEN_NAME.Login_Page,
    pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    ...params,
  });
