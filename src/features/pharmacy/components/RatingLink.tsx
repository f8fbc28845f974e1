/*
 * Shows the stars and the review count of a product as one pressable row that leads to its
 * reviews. A product without these figures shows zero for both and can still be pressed.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Stars } from '@/components/ratings/Stars';
import type { Product, ProductDetails } from '../data/types';

/** A product as its own page has it knows what people think of it. */
export type RatedProduct = Product &
  Partial<Pick<ProductDetails, 'avgRating' | 'reviewCount' | 'productName'>>;

/** What people give a product, and the way to what they say. */
export function RatingLink({ product }: { product: RatedProduct }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // `push` adds a new screen even if the same one is already in the stack. With `any`, the
  // compiler checks neither the screen name nor the params, so a change to either has to be made
  // here by hand.
  const { push } = useNavigation<any>();
  // The defaults replace undefined but not null.
  const { avgRating = 0, reviewCount = 0, sku, productId, name, productName, small_image } = product;
  // Just the fields that identify the product travel with the navigation. The rating and the count
  // stay behind, so the next screen can't take them from these params.
  const productData = { sku, productId, name, productName, small_image };
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={`${t('Rating.given', { value: avgRating, count: 5 })}, ${t('Reviews.count', { count: reviewCount })}`}
      onPress={() => push('RatingReviewScreen', { productData })}
      heldOpacity={0.6}
      style={styles.link}
    >
      <View>
        <Stars value={avgRating} size={16} />
      </View>
      <Text style={styles.count}>{t('Reviews.count', { count: reviewCount })}</Text>
    </Press>
  );
}

/**
 * The stars are 16 high, so the minimum height is what makes the row large enough for a finger.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
    count: { ...typography.content_semibold, color: text.action },
  });
