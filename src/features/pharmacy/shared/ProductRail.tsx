import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import { HeaderView } from '@/components/headers/HeaderView';
import type { CarouselRecord } from '../logic/readCarousel';
import { ProductRow } from './ProductRow';
import type { Surroundings } from './surroundings';
import { useCarousel } from './useCarousel';

interface Props {
  record: CarouselRecord;
  page: Surroundings['page'];
}

/** Products that are recommended, under their title and with the way to all of them. Without any it takes no room. */
export function ProductRail({ record, page }: Props) {
  const { push } = useNavigation<any>();
  const { title, products, whole } = useCarousel(record);
  if (!products.length) return null;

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
    <View>
      <HeaderView title={title} viewAll={!!whole} onPressViewAll={openWhole} />
      <ProductRow products={products} around={{ section: title, page }} isReported />
    </View>
  );
}
