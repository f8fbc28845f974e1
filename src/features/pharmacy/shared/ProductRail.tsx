import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { useRef } from 'react';
import { analyticsViewAllLinkClick } from '@/base/analytics/events/content';
import { analyticsViewItemList } from '@/base/analytics/events/pharmacy';
import { HeaderView } from '@/components/headers/HeaderView';
import { InViewPort } from '@/components/visibility/InViewPort';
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
  const { push } = useNavigation<StackNavigation>();
  const { title, products, whole } = useCarousel(record);
  const isReported = useRef(false);
  if (!products.length) return null;

  function report(isVisible: boolean) {
    if (!isVisible || isReported.current) return;
    isReported.current = true;
    analyticsViewItemList(title, products, '', '', { ...page, pellio_category: 'epharmacy' });
  }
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
    <InViewPort onChange={report}>
      <HeaderView title={title} viewAll={!!whole} onPressViewAll={openWhole} />
      <ProductRow products={products} around={{ section: title, page }} />
    </InViewPort>
  );
}
