import { useNavigation } from '@react-navigation/native';
import { analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import { useCarousel } from '@/features/pharmacy/shared/useCarousel';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

/** Products of the pharmacy beside each other. Without any it takes no room. */
export function Products({ data }: BlockProps) {
  const { title, products, whole } = useCarousel(data);
  const { push } = useNavigation<any>();
  const page = useBlockAnalytics();
  if (!products.length) return null;

  const { showViewAllLink, mobileLink } = data.viewAll ?? {};
  const viewAll = { ...data.viewAll, showViewAllLink: showViewAllLink && !!(mobileLink || whole) };
  function openWhole() {
    analyticsViewAllLinkClick({
      ...page,
      pellio_category: 'epharmacy',
      section_name: title ?? '',
      type: 'product carousel',
    });
    push('EpharmacySearchResult', { ...whole, title, referrerPage: page.screen_name });
  }
  return (
    <BlockFrame data={{ ...data, title, viewAll }} onViewAll={openWhole}>
      <ProductRow
        products={products}
        around={{ section: title, page }}
        isSmall={data.displayType !== 'Large'}
      />
    </BlockFrame>
  );
}
