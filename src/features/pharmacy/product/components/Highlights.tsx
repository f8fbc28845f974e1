import { useText } from '@/base/texts/text';
import type { ProductFact } from '../../data/types';
import { FactRows } from './FactRows';
import { Section } from './Section';

/** What stands out about a product. */
export function Highlights({ facts = [] }: { facts?: readonly ProductFact[] }) {
  const t = useText();
  if (!facts.length) return null;
  return (
    <Section title={t('ProductDetail.highlights')} isFramed>
      <FactRows title={t('ProductDetail.highlights')} facts={facts} />
    </Section>
  );
}
