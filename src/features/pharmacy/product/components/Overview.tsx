import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { RenderHTML } from '@/components/html/RenderHTML';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import type { ProductDetails } from '../../data/types';
import { ProductPart } from './ProductPart';

const texts = [
  ['shortDescription', 'ProductDetail.Information'],
  ['description', 'ProductDetail.ShortDescription'],
  ['benefits', 'ProductDetail.benefits'],
  ['howToUse', 'ProductDetail.howToUse'],
] as const;

/** Links of the catalogue lead to the application's own screens where there is one. */
const open = (linkMobile: string) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile, notToMoveOnHome: true });

/** What a product is for, and how it is used. */
export function Overview({ product }: { product: ProductDetails }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <ProductPart title={t('ProductDetail.Overview')}>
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
              <RenderHTML text={product[field]} isRenderNode onLink={open} />
            </View>
          ),
      )}
    </ProductPart>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    title: { ...typography.content_bold, color: text.text_heading },
  });
