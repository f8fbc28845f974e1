import { useNavigation } from '@react-navigation/native';
import { analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { CardRow } from '@/components/carousel/CardRow';
import { BrandItem } from '@/features/pharmacy/shared/BrandItem';
import { useFeaturedBrands } from '@/features/pharmacy/shared/useFeaturedBrands';
import { useOpenBrand } from '@/features/pharmacy/shared/useOpenBrand';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

/** A row of the pharmacy's selected brands. */
export function ShopByBrand({ data }: BlockProps) {
  const brands = useFeaturedBrands();
  const open = useOpenBrand(data.title);
  const { navigate } = useNavigation();
  const { screen_name, page_type, page_id } = useBlockAnalytics();
  if (!brands.length) return null;

  const reportAll = () =>
    analyticsViewAllLinkClick({
      screen_name,
      page_type,
      page_id,
      ...AE_CATEGORY,
      section_name: data.title ?? '',
      type: 'Brand Carousel',
    });
  return (
    <BlockFrame
      data={data}
      reportViewAll={reportAll}
      onViewAll={() => navigate('FeaturedBrands', { referrer_page: screen_name })}
    >
      <CardRow
        hasLinks
        data={brands}
        keyExtractor={({ id }) => id}
        renderItem={({ item: { id, title, image, appNavigationURL: link }, index }) => (
          <BrandItem title={title} image={image} onPress={() => open({ id, title, link }, index)} />
        )}
      />
    </BlockFrame>
  );
}
