import { useState } from 'react';
import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { addLikeToReview, getProductReviews, type ProductReview } from '../data/reviews';
import type { ReviewedProduct } from './reviewed';

/** What people think of a product, what somebody likes of it, and the way to a review of their own. */
export function useReviews(productData: ReviewedProduct) {
  const { sku: skuId } = productData;
  const { userId: userPatientId } = useSelector(signedInAccount);
  const { push, isFocused } = useNavigation<StackNavigation>();
  const wanted = { skuId, userPatientId };
  const read = useQuery(wanted, params => sendRequest(getProductReviews, { params }));
  // One's own review may have come meanwhile.
  useOnReturn(read.refetch);

  // What somebody has liked since the reviews were read.
  const [liked, setLiked] = useState<Record<string, boolean>>({});
  const isLiked = ({ id, currentUserlikeFlag }: ProductReview) => liked[id] ?? !!currentUserlikeFlag;

  async function like(review: ProductReview) {
    const params = { id: review.id, isLiked: !isLiked(review), userPatientId };
    // Without an answer the review stays as it is.
    await sendRequest(addLikeToReview, { params }).then(
      () => setLiked(before => ({ ...before, [review.id]: params.isLiked })),
      () => {},
    );
  }
  const write = useMutation(async () => {
    try {
      const response = await sendRequest(getProductReviews, { params: { ...wanted, writeReview: true } });
      if (isFocused()) push('AddEditReviewScreen', { productData, response });
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    read,
    isGuest: !userPatientId,
    isLiked,
    likesOf: (review: ProductReview) =>
      (review.likesCount ?? 0) + Number(isLiked(review)) - Number(!!review.currentUserlikeFlag),
    like,
    isOpening: write.isPending,
    write: (): void => void write.mutate(),
  };
}
export type Reviews = ReturnType<typeof useReviews>;
