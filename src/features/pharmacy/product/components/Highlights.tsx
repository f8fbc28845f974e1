import { useText } from '@/base/texts/text';
import type { ProductFact } from '../../data/types';
import { FactRows } from './FactRows';
import { ProductPageSection } from './ProductPageSection';

/** The highlights of a product. */
export function Highlights({ facts = [] }: { facts?: readonly ProductFact[] }) {
  const t = useText();
  if (!facts.length) return null;
  return (
    <ProductPageSection title={t('ProductDetail.highlights')} frame="rows">
      <FactRows title={t('ProductDetail.highlights')} facts={facts} />
    </ProductPageSection>
  );
}
