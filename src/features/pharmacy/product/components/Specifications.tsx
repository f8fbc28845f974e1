/*
 * Lists the attributes of a product that aren't among its highlights, and below them a line for
 * the legal disclaimer. Attributes come from the product itself, the disclaimer from a policy
 * hook, and either can be missing. With neither, the whole section disappears.
 */
import Scale from 'lucide-react-native/icons/scale';
import { StyleSheet, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ProductAutomationIds } from '@/components/automation/productIds';
import type { ProductDetails } from '../../data/types';
import { useProductPolicy } from '../logic/useProductPolicy';
import { FactRows } from './FactRows';
import { PolicyLine } from './PolicyLine';
import { ProductPageSection } from './ProductPageSection';

const scaleIcon = lineIcon(Scale);

/** The other facts about a product, and the legal disclaimer. */
export function Specifications({
  product: { attributes = [], highlights = [] },
}: {
  product: ProductDetails;
}) {
  const t = useText();
  const { border } = useTokenizedTheme();
  const title = t('ProductDetail.legaldisclaimer');
  // Has to stay above the early return, since React needs the same hooks in the same order at each
  // render.
  const policy = useProductPolicy('legal_disclaimer_content', title, ProductAutomationIds.POLICY.LEGAL_TEXT);
  // The highlights have their own section above.
  const facts = attributes.filter(
    ({ attributeLabel }) => !highlights.some(highlight => highlight.attributeLabel === attributeLabel),
  );
  // An empty list of facts isn't enough to hide the section, because the disclaimer can stand
  // alone. In that case it also gets no line above it.
  if (!facts.length && !policy) return null;
  return (
    <ProductPageSection title={t('ProductPage.specifications')} frame="rows">
      <FactRows title={t('ProductPage.specifications')} facts={facts} />
      {policy && (
        <View style={facts.length > 0 && [styles.divided, { borderTopColor: border.border_default }]}>
          <PolicyLine picture={scaleIcon} text={title} policy={policy} />
        </View>
      )}
    </ProductPageSection>
  );
}

/**
 * Only the width is fixed here. The colour depends on the theme and is added while rendering.
 */
const styles = StyleSheet.create({ divided: { borderTopWidth: 1 } });
