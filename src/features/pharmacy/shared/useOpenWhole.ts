import { useNavigation } from '@react-navigation/native';
import { analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import type { StackNavigation } from '@/base/navigation/routes';
import type { ProductRow } from '../logic/readCarousel';
import type { Surroundings } from './surroundings';

/** Leads from a row on this page to the whole list of which it is the beginning. */
export function useOpenWhole(page: Surroundings['page']) {
  const { push } = useNavigation<StackNavigation>();
  return ({ title, whole }: Pick<ProductRow, 'title' | 'whole'>, secondaryTitle?: string) => {
    analyticsViewAllLinkClick({
      ...page,
      pellio_category: 'epharmacy',
      section_name: title ?? '',
      type: 'product carousel',
    });
    push('EpharmacySearchResult', { ...whole, title, secondaryTitle, referrerPage: page.screen_name });
  };
}
