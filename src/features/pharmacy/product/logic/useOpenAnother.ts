import { analyticsProductClick } from '@/base/analytics/events/pharmacy';
import type { PharmacyProduct } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { useOpenProduct } from '../../shared/useOpenProduct';

interface Given {
  /** The product of this page. */
  product: PharmacyProduct;
  around: AnalyticsContext;
  /** Called for the page's own product: scrolls to the top. */
  onPressOwn: () => void;
}

/** Opens a product that stands on the page of another one. */
export function useOpenAnother({ product: own, around, onPressOwn }: Given) {
  const openProduct = useOpenProduct();
  return (section: string, item: PharmacyProduct, position: number) => {
    if (item.sku === own.sku) return onPressOwn();
    const { page_type, screen_name, referrer_page } = around.page;
    openProduct({ item, referrer_page: screen_name }, () => {
      const pressed = { ...item, position };
      analyticsProductClick({
        section,
        product: pressed,
        pageType: page_type,
        screenName: own.name,
        referrer: referrer_page,
        pageId: own.sku,
      });
    });
  };
}
export type OpenAnother = ReturnType<typeof useOpenAnother>;
