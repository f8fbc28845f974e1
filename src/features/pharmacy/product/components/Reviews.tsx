import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { isRoute } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { RatingSummary } from '../../components/RatingSummary';
import { ReviewCard } from '../../components/ReviewCard';
import type { ProductDetails } from '../../data/types';
import { useReviews } from '../../logic/useReviews';
import { Section } from './Section';

/** The others stand on a page of their own. */
const FEW = 3;

interface Props extends Pick<ViewProps, 'onLayout'> {
  product: ProductDetails;
}

/** What others think of a product, and the way to say what one thinks oneself. */
export function Reviews({ product, onLayout }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation<any>();
  const { read, rating, reviews, isGuest, like, write, isWriting } = useReviews(product);
  const canWrite = !isGuest && isRoute('AddEditReviewScreen');
  if (!read.data || (!reviews.length && !canWrite)) return null;
  return (
    <Section title={t('Review.title')} onLayout={onLayout}>
      {reviews.length ? (
        <RatingSummary rating={rating} />
      ) : (
        <Text style={styles.none}>{t('Review.none')}</Text>
      )}
      <View>
        {reviews.slice(0, FEW).map(review => (
          <ReviewCard key={review.id} review={review} onLike={isGuest ? undefined : () => like(review)} />
        ))}
      </View>
      {reviews.length > FEW && isRoute('RatingReviewScreen') && (
        <Press
          accessibilityRole="link"
          onPress={() => navigate('RatingReviewScreen', { productData: product })}
          heldOpacity={0.6}
          style={styles.all}
        >
          <Text style={styles.link}>{t('Review.all', { count: reviews.length })}</Text>
        </Press>
      )}
      {canWrite && (
        <ThemedTransparentButton
          theme={theme}
          title={t('Review.write')}
          disabled={isWriting}
          onPress={write}
        />
      )}
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    none: { ...typography.content_regular, color: text.text_body },
    all: { minHeight: 44, alignSelf: 'center', justifyContent: 'center' },
    link: { ...typography.content_bold, color: text.action },
  });
