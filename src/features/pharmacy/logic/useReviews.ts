import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { StackNavigation } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { addLikeToReview, getProductReviews, type ProductReview } from '../data/reviews';
import type { ReviewedProduct } from './reviewedProduct';

/** The reviews of a product, the user's likes, and a function that opens the form for the user's own review. */
export function useReviews(productData: ReviewedProduct) {
  const { sku: skuId } = productData;
  const { userId: userPatientId } = useSelector(signedInAccount);
  const { push, isFocused } = useNavigation<StackNavigation>();
  const query = { skuId, userPatientId };
  const reviewsQuery = useQuery(query, params => sendRequest(getProductReviews, { params }));
  // The user may have written a review meanwhile.
  useOnReturn(reviewsQuery.refetch);

  // The likes that the user has changed since the reviews were read.
  const [changedLikes, setChangedLikes] = useState<Record<string, boolean>>({});
  const isLiked = ({ id, currentUserlikeFlag }: ProductReview) => changedLikes[id] ?? !!currentUserlikeFlag;

  async function like(review: ProductReview) {
    const likeParams = { id: review.id, isLiked: !isLiked(review), userPatientId };
    // If the request fails, the review stays unchanged.
    await sendRequest(addLikeToReview, { params: likeParams }).then(
      () => setChangedLikes(before => ({ ...before, [review.id]: likeParams.isLiked })),
      () => {},
    );
  }
  const openForm = useMutation(async () => {
    try {
      const response = await sendRequest(getProductReviews, { params: { ...query, writeReview: true } });
      if (isFocused()) push('AddEditReviewScreen', { productData, response });
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    query: reviewsQuery,
    isGuest: !userPatientId,
    isLiked,
    countLikes: (review: ProductReview) =>
      (review.likesCount ?? 0) + Number(isLiked(review)) - Number(!!review.currentUserlikeFlag),
    like,
    isFormOpening: openForm.isPending,
    openForm: (): void => void openForm.mutateAsync(),
  };
}
export type Reviews = ReturnType<typeof useReviews>;
