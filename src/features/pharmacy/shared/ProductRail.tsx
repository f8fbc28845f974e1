import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import type { StyleProp, ViewStyle } from 'react-native';
import { analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import type { CarouselRecord } from '../logic/readCarousel';
import { useIsNew } from '../logic/useIsNew';
import { Rail } from './Rail';
import type { Surroundings } from './surroundings';
import { useCarousel } from './useCarousel';

interface Props {
  record: CarouselRecord;
  page: Surroundings['page'];
  /** What is put into the cart leaves the row, as does what can't be had. */
  isBesideCart?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Products that are recommended, under their title and with the way to all of them. */
export function ProductRail({ record, page, isBesideCart, style }: Props) {
  const { push } = useNavigation<StackNavigation>();
  const { title, products, whole, showViewAll } = useCarousel(record);
  const isNew = useIsNew();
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
    <Rail
      title={title}
      products={isBesideCart ? products.filter(isNew) : products}
      page={page}
      isBesideCart={isBesideCart}
      style={style}
      onOpenWhole={whole && showViewAll ? openWhole : undefined}
    />
  );
}
