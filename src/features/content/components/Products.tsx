import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import { useCarousel } from '@/features/pharmacy/shared/useCarousel';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

/** Products of the pharmacy beside each other. Without any it takes no room. */
export function Products({ data }: BlockProps) {
  const { title, products } = useCarousel(data);
  const page = useBlockAnalytics();
  if (!products.length) return null;
  return (
    <BlockFrame data={{ ...data, title }}>
      <ProductRow
        products={products}
        around={{ section: title, page }}
        isSmall={data.displayType !== 'Large'}
      />
    </BlockFrame>
  );
}
