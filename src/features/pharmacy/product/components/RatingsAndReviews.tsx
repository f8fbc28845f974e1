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
import { ProductPageSection } from './ProductPageSection';

/** The other reviews are on a separate page. */
const MAX_REVIEWS = 3;

/** The placeholders of the summary and the reviews. */
const skeletonShapes = [{ height: 128 }, ...Array.from({ length: MAX_REVIEWS }, () => ({ height: 132 }))];

interface Props extends Pick<ViewProps, 'onLayout'> {
  product: ProductDetails;
}

/** The reviews of a product, with a button to write one. */
export function RatingsAndReviews({ product, onLayout }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { sku, productId, name, productName, avgRating, reviewCount } = product;
  const small_image = smallPicture(product);
  const productData = { sku, productId, name, productName, small_image, avgRating, reviewCount };
  const reviews = useReviews(productData);
  const { data } = reviews.query;
  const reviewList = data?.reviews ?? [];
  // A product with a rating has reviews, so their space is reserved.
  if (!data && avgRating)
    return (
      <ProductPageSection title={t('Reviews.title')} onLayout={onLayout}>
        {reviews.query.isFetching ? (
          <Skeleton shapes={skeletonShapes} gap={16} />
        ) : (
          <SectionError message={t('ProductPage.reviewsUnread')} onRetry={reviews.query.refetch} />
        )}
      </ProductPageSection>
    );
  if (!data || (!reviewList.length && reviews.isGuest)) return null;
  return (
    <ProductPageSection title={t('Reviews.title')} onLayout={onLayout}>
      {reviewList.length ? (
        <RatingSummary reviews={data} product={productData} />
      ) : (
        <Text style={styles.none}>{t('Reviews.none')}</Text>
      )}
      <View>
        {reviewList.slice(0, MAX_REVIEWS).map(review => (
          <ReviewItem key={review.id} review={review} reviews={reviews} />
        ))}
      </View>
      {reviewList.length > MAX_REVIEWS && (
        <Press
          accessibilityRole="link"
          onPress={() => navigate('RatingReviewScreen', { productData })}
          pressedOpacity={0.6}
          style={styles.all}
        >
          <Text style={styles.link}>{t('ProductPage.allReviews', { count: reviewList.length })}</Text>
        </Press>
      )}
      {!reviews.isGuest && (
        <ThemedTransparentButton
          title={t('Reviews.write')}
          disabled={reviews.isFormOpening}
          onPress={reviews.openForm}
        />
      )}
    </ProductPageSection>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    none: { ...typography.content_regular, color: text.text_body },
    all: { minHeight: 44, alignSelf: 'center', justifyContent: 'center' },
    link: { ...typography.content_bold, color: text.action },
  });
