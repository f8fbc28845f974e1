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
