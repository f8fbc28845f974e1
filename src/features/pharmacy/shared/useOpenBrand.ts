import { useNavigation, useRoute } from '@react-navigation/native';
import { analyticsBrandItemClick } from '@/base/analytics/events/content';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import type { StackNavigation } from '@/base/navigation/routes';
import { getAnalyticsPage } from './analyticsContext';
import { openCatalogueLink } from './openCatalogueLink';

interface Brand {
  id?: string | number;
  title?: string;
  link?: string;
}

/** Returns a function that opens a brand's own page, or else its products. */
export function useOpenBrand(section = '') {
  const { push } = useNavigation<StackNavigation>();
  const { page_id: _, ...page } = getAnalyticsPage(useRoute().params);
  return ({ id = '', title = '', link }: Brand, index: number) => {
    analyticsBrandItemClick({
      ...page,
      ...AE_CATEGORY,
      section_name: section,
      brand_name: title,
      brand_id: String(id),
      position: index + 1,
    });
    if (link) openCatalogueLink(link);
    else push('EpharmacySearchResult', { brandId: id, title, referrer_page: page.screen_name });
  };
}
