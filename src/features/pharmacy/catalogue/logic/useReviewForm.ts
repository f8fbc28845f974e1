import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { StackNavigation } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { addProductReview, type ProductReviews } from '../../data/reviews';
import type { ReviewedProduct } from '../../logic/reviewedProduct';

/** The form for a review of a product. It starts with the user's previous review, if there is one. */
export function useReviewForm(
  product: ReviewedProduct,
  response: ProductReviews,
  onSent?: (writeReview: boolean) => void,
) {
  const { userId, name = '', email = '' } = useSelector(signedInAccount);
  const { isFocused, replace } = useNavigation<StackNavigation>();
  const previousReview = response.reviews?.[0];
  const initialFields = {
    stars: previousReview?.ratingReview.ratingValue ?? 0,
    title: previousReview?.comments?.title ?? '',
    text: previousReview?.comments?.description ?? '',
    // Everybody can read a review of a medicine, so its author decides whether to be named.
    isAnonymous: previousReview ? !!previousReview.anonymous : true,
  };
  const [fields, setFields] = useRestorableState('review', initialFields);
  const [isSubmitted, setIsSubmitted] = useState(false);
  const title = fields.title.trim();
  const errors = { stars: fields.stars < 1, title: !title };

  const submission = useMutation(async () => {
    const params = {
      name: product.productName ?? product.name ?? '',
      entity: 'product' as const,
      productId: product.productId ?? product.sku,
      anonymous: fields.isAnonymous,
      skuId: product.sku,
      id: previousReview?.id ?? '',
      userPatientId: userId,
      reviews: {
        ratingReview: { ratingValue: fields.stars, bestRating: '5' as const },
        comments: { title, description: fields.text.trim() || null },
        author: { userId, name, emailId: email, nickname: name },
      },
    };
    try {
      const newResponse = await sendRequest(addProductReview, { params });
      // Don't open another page if the user has left this one.
      if (isFocused()) replace('ReviewAckScreen', { response: newResponse });
    } catch (error) {
      // A user who hasn't bought the product can't review it, and sees this on the next page. Otherwise the form stays
      // filled in.
      if (response.bought) return errorToast(error);
      return isFocused() ? replace('ReviewAckScreen', { response }) : undefined;
    }
    onSent?.(false);
  });
  return {
    fields,
    change: (change: Partial<typeof fields>) => setFields({ ...fields, ...change }),
    isChanged: JSON.stringify(fields) !== JSON.stringify(initialFields),
    errors: isSubmitted ? errors : { stars: false, title: false },
    isSending: submission.isPending,
    /** Returns the first missing field, so that the page can scroll to it. */
    submit(): keyof typeof errors | undefined {
      setIsSubmitted(true);
      if (errors.stars) return 'stars';
      if (errors.title) return 'title';
      void submission.mutateAsync();
    },
  };
}
