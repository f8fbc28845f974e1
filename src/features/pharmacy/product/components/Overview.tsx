import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RenderHTML } from '@/components/html/RenderHTML';
import type { ProductDetails } from '../../data/types';
import { Section } from './Section';

const texts = [
  ['shortDescription', 'ProductDetail.Information'],
  ['description', 'ProductDetail.ShortDescription'],
  ['benefits', 'ProductDetail.benefits'],
  ['howToUse', 'ProductDetail.howToUse'],
] as const;

/** What a product is for, and how it is used. */
export function Overview({ product }: { product: ProductDetails }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  return (
    <Section title={t('ProductDetail.Overview')}>
      {texts.map(
        ([field, title]) =>
          !!product[field] && (
            <View key={field} style={styles.part}>
              <Text accessibilityRole="header" style={styles.title}>
                {t(title)}
              </Text>
              <RenderHTML theme={theme} text={product[field]} isRenderNode />
            </View>
          ),
      )}
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    part: { gap: 4 },
    title: { ...typography.content_bold, color: text.text_heading },
  });
