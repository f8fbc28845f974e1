import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SectionError } from '@/components/screen/SectionError';
import { RatingSummary } from '../../components/RatingSummary';
import { ReviewItem } from '../../components/ReviewItem';
import type { ProductDetails } from '../../data/types';
import { smallPicture } from '../../logic/smallPicture';
import { useReviews } from '../../logic/useReviews';
import { ProductPart } from './ProductPart';

/** The others stand on a page of their own. */
const FEW = 3;

/** The summary and the reviews below it. */
const outlines = [{ height: 128 }, ...Array.from({ length: FEW }, () => ({ height: 132 }))];

interface Props extends Pick<ViewProps, 'onLayout'> {
  product: ProductDetails;
}

/** What others think of a product, and the way to say what one thinks oneself. */
export function RatingsAndReviews({ product, onLayout }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { sku, productId, name, productName, avgRating, reviewCount } = product;
  const small_image = smallPicture(product);
  const productData = { sku, productId, name, productName, small_image, avgRating, reviewCount };
  const reviews = useReviews(productData);
  const { data } = reviews.read;
  const written = data?.reviews ?? [];
  // A product with a rating has reviews, so their room is kept.
  if (!data && avgRating)
    return (
      <ProductPart title={t('Reviews.title')} onLayout={onLayout}>
        {reviews.read.isLoading ? (
          <Skeleton shapes={outlines} gap={16} />
        ) : (
          <SectionError message={t('ProductPage.reviewsUnread')} onRetry={reviews.read.refetch} />
        )}
      </ProductPart>
    );
  if (!data || (!written.length && reviews.isGuest)) return null;
  return (
    <ProductPart title={t('Reviews.title')} onLayout={onLayout}>
      {written.length ? (
        <RatingSummary reviews={data} product={productData} />
      ) : (
        <Text style={styles.none}>{t('Reviews.none')}</Text>
      )}
      <View>
        {written.slice(0, FEW).map(review => (
          <ReviewItem key={review.id} review={review} reviews={reviews} />
        ))}
      </View>
      {written.length > FEW && (
        <Press
          accessibilityRole="link"
          onPress={() => navigate('RatingReviewScreen', { productData })}
          pressedOpacity={0.6}
          style={styles.all}
        >
          <Text style={styles.link}>{t('ProductPage.allReviews', { count: written.length })}</Text>
        </Press>
      )}
      {!reviews.isGuest && (
        <ThemedTransparentButton
          title={t('Reviews.write')}
          disabled={reviews.isOpening}
          onPress={reviews.write}
        />
      )}
    </ProductPart>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    none: { ...typography.content_regular, color: text.text_body },
    all: { minHeight: 44, alignSelf: 'center', justifyContent: 'center' },
    link: { ...typography.content_bold, color: text.action },
  });
