/*
 * Translates a screen's camel-case fields into the report's parameter names and sends them as a
 * screen view, without waiting for the result.
 */
import { createScreenView } from './events';

interface ScreenView {
  screenName?: string;
  pageType?: string;
  category?: string;
  referrerPage?: string;
  pageId?: string | number;
  option?: string;
  /**
   * Sent as `number_of_doctors`; 0 becomes '', just like a missing number.
   */
  number?: number;
  tabName?: string;
  /**
   * Only true is sent as such; false and undefined both become ''.
   */
  isReportInProgress?: boolean;
  /**
   * Passed on unchanged, so 0 stays 0.
   */
  available_in_minutes?: unknown;
}

/** Reports a screen view for a screen whose route doesn't do so by itself. */
export const analyticsScreenView = (view: ScreenView) =>
  void createScreenView({
    screen_name: view.screenName,
    page_type: view.pageType,
    pellio_category: view.category,
    referrer_page: view.referrerPage || '',
    page_id: view.pageId || '',
    option: view.option || '',
    number_of_doctors: view.number || '',
    tab_name: view.tabName || '',
    is_report_in_progress: view.isReportInProgress || '',
    available_in_minutes: view.available_in_minutes,
  });
