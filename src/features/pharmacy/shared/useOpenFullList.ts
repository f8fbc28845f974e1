import { useNavigation } from '@react-navigation/native';
import { analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import type { StackNavigation } from '@/base/navigation/routes';
import type { CarouselRecord, ProductRowData } from '../logic/readCarousel';
import type { AnalyticsContext } from './analyticsContext';
import { openCatalogueLink } from './openCatalogueLink';

/**
 * Returns a function that opens all products of a row, or the page that editors have set for it. `onViewAll` opens the
 * products of a row that isn't from the catalogue.
 */
export function useOpenFullList(page: AnalyticsContext['page'], onViewAll?: () => void) {
  const { push } = useNavigation<StackNavigation>();
  return (
    { title, listParams }: Pick<ProductRowData, 'title' | 'listParams'>,
    { secondaryTitle, linkMobileViewAll }: Pick<CarouselRecord, 'secondaryTitle' | 'linkMobileViewAll'>,
  ) => {
    analyticsViewAllLinkClick({
      ...page,
      pellio_category: 'epharmacy',
      section_name: title ?? '',
      type: 'product carousel',
    });
    if (linkMobileViewAll) openCatalogueLink(linkMobileViewAll);
    else if (onViewAll) onViewAll();
    else
      push('EpharmacySearchResult', { ...listParams, title, secondaryTitle, referrerPage: page.screen_name });
  };
}
