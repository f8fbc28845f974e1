import { useRef } from 'react';
import { analyticsViewItemList } from '@/base/analytics/events/pharmacy';
import type { PharmacyProduct } from '../data/types';
import type { Surroundings } from './surroundings';

/** Tells the reports, once, that somebody has all of these products before them. For an `InViewPort`. */
export function useListSeen(products: readonly PharmacyProduct[] = [], { section, page }: Surroundings) {
  const wasSeen = useRef(false);
  return (isVisible: boolean) => {
    if (!isVisible || wasSeen.current) return;
    wasSeen.current = true;
    analyticsViewItemList(section, products, '', '', { ...page, pellio_category: 'epharmacy' });
  };
}
