import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { addProductReview, type ProductReviews } from '../../data/reviews';
import type { ReviewedProduct } from '../../logic/reviewed';

/** What somebody writes about a product. It begins with what they have written before. */
export function useReviewForm(
  product: ReviewedProduct,
  response: ProductReviews,
  onSent?: (writeReview: boolean) => void,
) {
  const { userId, name = '', email = '' } = useSelector(signedInAccount);
  const { isFocused, replace } = useNavigation<StackNavigation>();
  const before = response.reviews?.[0];
  const first = {
    stars: before?.ratingReview.ratingValue ?? 0,
    title: before?.comments?.title ?? '',
    text: before?.comments?.description ?? '',
    isAnonymous: !!before?.anonymous,
  };
  const [fields, setFields] = useRestorableState('review', first);
  const [isChecked, setIsChecked] = useState(false);
  const title = fields.title.trim();
  const faults = { stars: fields.stars < 1, title: !title };

  const sending = useMutation(async () => {
    const params = {
      name: product.productName ?? product.name ?? '',
      entity: 'product' as const,
      productId: product.productId ?? product.sku,
      anonymous: fields.isAnonymous,
      skuId: product.sku,
      id: before?.id ?? '',
      userPatientId: userId,
      reviews: {
        ratingReview: { ratingValue: fields.stars, bestRating: '5' as const },
        comments: { title, description: fields.text.trim() || null },
        author: { userId, name, emailId: email, nickname: name },
      },
    };
    try {
      const sent = await sendRequest(addProductReview, { params });
      // Whoever has left meanwhile stays where they are.
      if (isFocused()) replace('ReviewAckScreen', { response: sent });
    } catch (error) {
      // Who hasn't bought it can't review it in any case, and hears that. Otherwise what was written is still there.
      if (response.bought) return errorToast(error);
      return isFocused() ? replace('ReviewAckScreen', { response }) : undefined;
    }
    onSent?.(false);
  });
  return {
    fields,
    change: (change: Partial<typeof fields>) => setFields({ ...fields, ...change }),
    isChanged: JSON.stringify(fields) !== JSON.stringify(first),
    faults: isChecked ? faults : { stars: false, title: false },
    isSending: sending.isPending,
    /** Returns what is missing, to lead there. */
    send(): keyof typeof faults | undefined {
      setIsChecked(true);
      if (faults.stars) return 'stars';
      if (faults.title) return 'title';
      void sending.mutate();
    },
  };
}
