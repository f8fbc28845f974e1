import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { addLikeToReview, getProductReviews, type ProductReview } from '../data/reviews';
import type { ProductDetails } from '../data/types';

/** What people think of a product. Somebody with an account can like it, and say what they think themselves. */
export function useReviews(product: Pick<ProductDetails, 'sku' | 'productId' | 'productName'>) {
  const { userId: userPatientId } = useSelector(loggedInUserSelector());
  const { navigate } = useNavigation<any>();
  const wanted = { skuId: product.sku, userPatientId };
  const read = useRead(wanted, params => ask(getProductReviews, { params, showLoader: false }));
  // Somebody may come back from writing one.
  useWhenSeen(read.readAgain);

  // Until the list is read anew.
  const [liked, setLiked] = useState<{ in?: object; reviews: Record<string, boolean> }>({ reviews: {} });
  const likes = liked.in === read.data ? liked.reviews : {};
  const like = useAct(async ({ id, currentUserlikeFlag }: ProductReview) => {
    const isLiked = !currentUserlikeFlag;
    try {
      await ask(addLikeToReview, { params: { id, isLiked, userPatientId }, showLoader: false });
      setLiked({ in: read.data, reviews: { ...likes, [id]: isLiked } });
    } catch (error) {
      failureToast(error);
    }
  });
  const write = useAct(async () => {
    try {
      const params = { ...wanted, writeReview: true };
      const response = await ask(getProductReviews, { params });
      navigate('AddEditReviewScreen', { productData: product, response });
    } catch (error) {
      failureToast(error);
    }
  });

  const reviews = (read.data?.reviews ?? []).map(review => {
    const isLiked = likes[review.id] ?? review.currentUserlikeFlag;
    const change = Number(isLiked) - Number(review.currentUserlikeFlag);
    return { ...review, currentUserlikeFlag: isLiked, likesCount: review.likesCount + change };
  });
  return {
    read,
    rating: read.data?.aggregateRating,
    reviews,
    isGuest: !userPatientId,
    like: (review: ProductReview): void => void like.run(review),
    isWriting: write.isActing,
    write: (): void => void write.run(),
  };
}
