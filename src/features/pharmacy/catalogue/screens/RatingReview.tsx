import { FlatList, StyleSheet } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { RatingSummary } from '../../components/RatingSummary';
import { ReviewItem } from '../../components/ReviewItem';
import { useReviews } from '../../logic/useReviews';

/** All reviews of a product. */
export function RatingReview({ route: { params } }: ScreenProps<'RatingReviewScreen'>) {
  const t = useText();
  const reviews = useReviews(params.productData);
  return (
    <Screen
      scrolls={false}
      header={<WithIconsContainer title={t('Reviews.title')} handleNavigation={goBackOrHome} />}
      footer={
        reviews.isGuest ? (
          <SignInButton referrerPage="RatingReviewScreen" />
        ) : (
          <ThemedSubmitButton
            title={t('Reviews.write')}
            isBusy={reviews.isFormOpening}
            onPress={reviews.openForm}
          />
        )
      }
    >
      <QueryBody query={reviews.query}>
        {data => (
          <FlatList
            data={data.reviews}
            keyExtractor={({ id }) => id}
            contentContainerStyle={styles.list}
            ListHeaderComponent={
              data.reviews?.length ? <RatingSummary reviews={data} product={params.productData} /> : undefined
            }
            ListEmptyComponent={
              <PlaceholderView
                image={PharmacyImages.EMPTY_LIST}
                title={t('Reviews.none')}
                description={t('Reviews.beFirst')}
              />
            }
            renderItem={({ item }) => <ReviewItem review={item} reviews={reviews} />}
          />
        )}
      </QueryBody>
      <BiometricOffer />
    </Screen>
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 1, paddingHorizontal: 16, paddingBottom: 24 } });
