import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { RenderHTML } from '@/components/html/RenderHTML';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import type { ProductDetails } from '../../data/types';
import { ProductPageSection } from './ProductPageSection';

const texts = [
  ['shortDescription', 'ProductDetail.Information'],
  ['description', 'ProductDetail.ShortDescription'],
  ['benefits', 'ProductDetail.benefits'],
  ['howToUse', 'ProductDetail.howToUse'],
] as const;

/** Links in the catalogue's texts open the app's own screens if possible. */
const openLink = (linkMobile: string) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile, notToMoveOnHome: true });

/** The description of a product and its use. */
export function Overview({ product }: { product: ProductDetails }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <ProductPageSection title={t('ProductDetail.Overview')}>
      {texts.map(
        ([field, title]) =>
          !!product[field] && (
            <View key={field}>
              <Text
                accessibilityRole="header"
                style={styles.title}
                {...renderAutomationIDs(ProductAutomationIds.OVERVIEW.HEADER)}
              >
                {t(title)}
              </Text>
              <RenderHTML text={product[field]} isRenderNode onLink={openLink} />
            </View>
          ),
      )}
    </ProductPageSection>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: { ...typography.content_bold, color: text.text_heading },
  });
