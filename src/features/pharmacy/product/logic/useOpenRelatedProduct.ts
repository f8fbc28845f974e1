import { analyticsProductClick } from '@/base/analytics/events/pharmacy';
import type { PharmacyProduct } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { useOpenProduct } from '../../shared/useOpenProduct';

interface Options {
  /** The product of this page. */
  product: PharmacyProduct;
  analyticsContext: AnalyticsContext;
  /** Called if the user presses the product of this page, to scroll to the top. */
  onPressCurrent: () => void;
}

/** Returns a function that opens another product from the page of a product. */
export function useOpenRelatedProduct({
  product: currentProduct,
  analyticsContext,
  onPressCurrent,
}: Options) {
  const openProduct = useOpenProduct();
  return (section: string, item: PharmacyProduct, position: number) => {
    if (item.sku === currentProduct.sku) return onPressCurrent();
    const { page_type, screen_name, referrer_page } = analyticsContext.page;
    openProduct({ item, referrer_page: screen_name }, () => {
      const clickedProduct = { ...item, position };
      analyticsProductClick({
        section,
        product: clickedProduct,
        pageType: page_type,
        screenName: currentProduct.name,
        referrer: referrer_page,
        pageId: currentProduct.sku,
      });
    });
  };
}
export type OpenRelatedProduct = ReturnType<typeof useOpenRelatedProduct>;
