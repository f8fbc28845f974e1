import { useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { analyticsBrandItemClick } from '@/base/analytics/events/content';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { openCatalogueLink } from './openCatalogueLink';
import { pageOf } from './surroundings';

interface Brand {
  id?: string | number;
  title?: string;
  link?: string;
}

/** Opens what a brand makes, or the page that it has of its own. */
export function useOpenBrand(section = '') {
  const { push } = useNavigation<StackNavigation>();
  const { page_id: _, ...page } = pageOf(useRoute().params);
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
