import { useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { analyticsViewItemList } from '@/base/analytics/events/pharmacy';
import { HeaderView } from '@/components/headers/HeaderView';
import { InViewPort } from '@/components/visibility/InViewPort';
import type { Product } from '../data/types';
import { ProductRow } from './ProductRow';
import type { Surroundings } from './surroundings';

interface Props {
  title?: string;
  products: readonly Product[];
  page: Surroundings['page'];
  isSmall?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Leads to all of which these are the first. */
  onOpenWhole?: () => void;
}

/** Products beside each other under their title, from one edge of the screen to the other. Without any it takes no room. */
export function Rail({ title, products, page, isSmall, style, onOpenWhole }: Props) {
  const isReported = useRef(false);
  if (!products.length) return null;

  function report(isVisible: boolean) {
    if (!isVisible || isReported.current) return;
    isReported.current = true;
    analyticsViewItemList(title, products, '', '', { ...page, pellio_category: 'epharmacy' });
  }
  return (
    <InViewPort onChange={report} style={style}>
      <HeaderView title={title} viewAll={!!onOpenWhole} onPressViewAll={onOpenWhole} />
      <ProductRow products={products} around={{ section: title, page }} isSmall={isSmall} />
    </InViewPort>
  );
}
