import { useRef } from 'react';
import { analyticsViewItemList } from '@/base/analytics/events/pharmacy';
import type { PharmacyProduct } from '../data/types';
import type { AnalyticsContext } from './analyticsContext';

/** Returns a function for an `InViewPort` that reports once that the user has seen these products. */
export function useReportListView(
  products: readonly PharmacyProduct[] = [],
  { section, page }: AnalyticsContext,
) {
  const wasSeen = useRef(false);
  return (isVisible: boolean) => {
    if (!isVisible || wasSeen.current) return;
    wasSeen.current = true;
    analyticsViewItemList({ section, products, page: { ...page, pellio_category: 'epharmacy' } });
  };
}
