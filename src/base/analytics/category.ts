import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { navigationRef } from '@/base/navigation/ref';

interface Named {
  pellio_category?: string;
  /** What the page has found out of itself. */
  dynamic_props?: { pellio_category?: string };
}

/**
 * A page that belongs to no business line has this category, and is reported under the line from which it was opened.
 */
const PLACEHOLDER = 'PellioCategoryPlaceholder';

/** The business line of an event: the one given, else that of the screen in front, else the core. */
export function getSelectedCategoryName(category?: string | null): string {
  if (category && category !== PLACEHOLDER) return category;
  const params = (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.params : undefined) as
    | Named
    | undefined;
  return params?.dynamic_props?.pellio_category || params?.pellio_category || GA_TABBAR_EVENT.CATEGORY_ZEKO;
}

const landingPages = new Map([
  ['rx_navigation', { screen_name: 'rx navigation', page_type: 'rx page' }],
  ['express', { screen_name: 'express delivery products page', page_type: 'express delivery' }],
]);

/**
 * How a landing page of the content service is reported.
 *
 * @public
 */
export const getDynamicScreenParams = (screenName: string, category?: string) => ({
  ...(landingPages.get(screenName) ?? { screen_name: screenName, page_type: 'landing page' }),
  pellio_category: getSelectedCategoryName(category),
});
