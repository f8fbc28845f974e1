import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { navigationRef } from '@/base/navigation/ref';

interface RouteParams {
  pellio_category?: string;
  /** Fields that the screen itself has set. */
  dynamic_props?: { pellio_category?: string };
}

/**
 * The category of pages that belong to no business line. They are reported under the line from which they were opened.
 */
const PLACEHOLDER = 'PellioCategoryPlaceholder';

/** The business line of an event: `category`, else that of the current screen, else the core of the app. */
export function getSelectedCategoryName(category?: string | null): string {
  if (category && category !== PLACEHOLDER) return category;
  const params = (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.params : undefined) as
    | RouteParams
    | undefined;
  return params?.dynamic_props?.pellio_category || params?.pellio_category || GA_TABBAR_EVENT.CATEGORY_ZEKO;
}

const landingPages = new Map([
  ['rx_navigation', { screen_name: 'rx navigation', page_type: 'rx page' }],
  ['express', { screen_name: 'express delivery products page', page_type: 'express delivery' }],
]);

/**
 * The names that reports use for a landing page of the content service.
 *
 * @public
 */
export const getDynamicScreenParams = (screenName: string, category?: string) => ({
  ...(landingPages.get(screenName) ?? { screen_name: screenName, page_type: 'landing page' }),
  pellio_category: getSelectedCategoryName(category),
});
