import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { getQuery } from '@/server/network/url';
import { dataOf } from './answerParts';
import { itemUrl } from './catalogueAddress';

export interface ProductReview {
  id: string;
  anonymous?: boolean;
  author?: { nickname?: string };
  ratingReview: { ratingValue: number };
  comments?: { title?: string; description?: string | null };
  reviewDate?: string;
  likesCount?: number;
  /** Whether the signed-in user likes the review. */
  currentUserlikeFlag?: boolean;
}

export interface ProductReviews {
  aggregateRating?: {
    ratingValue?: number;
    reviewCount?: number;
    /** The percentage of reviews with each number of stars. */
    ratingsPercent?: Partial<Record<'star1' | 'star2' | 'star3' | 'star4' | 'star5', number>>;
  };
  reviews?: ProductReview[];
  /** Whether the user may write a review, and the texts that explain why not. */
  bought?: boolean;
  headOneText?: string;
  headTwoText?: string;
}

/** A review that the user has written. With the id of an earlier review it replaces that one. */
interface WrittenReview {
  name: string;
  entity: 'product';
  productId: string;
  anonymous: boolean;
  skuId: string;
  id: string;
  userPatientId: string;
  reviews: {
    ratingReview: { ratingValue: number; bestRating: '5' };
    comments: { title: string; description: string | null };
    author: { userId: string; name: string; emailId: string; nickname: string };
  };
}

/** Requests for reviews. The answers aren't stored. */
export const reviews = defineRequests('epharmacy', {
  getProductReviews: {
    command: 'GET_ALL_PRODUCT_REVIEWS',
    take: 'every',
    // For the review form, only the person's own review is read.
    send: (
      {
        skuId,
        userPatientId = '',
        writeReview = false,
      }: { skuId?: string; userPatientId?: string; writeReview?: boolean },
      token,
    ): Promise<ProductReviews> => {
      const address = EndpointConst.GET_ALL_PRODUCT_REVIEWS;
      const query = `?userPatientId=${encodeURIComponent(userPatientId)}&writeReview=${writeReview}`;
      return get((skuId ? itemUrl(`${address}/`, skuId) : address) + query, token);
    },
    requiredFields: 'reviews[].ratingReview.ratingValue',
  },
  addProductReview: {
    command: 'ADD_PRODUCT_REVIEWS',
    send: (review: WrittenReview, token): Promise<ProductReviews> =>
      post(EndpointConst.POST_PRODUCT_REVIEWS, token, review),
  },
  addLikeToReview: {
    command: 'ADD_LIKE_TO_REVIEW',
    send: (
      { id, isLiked, userPatientId }: { id?: string; isLiked: boolean; userPatientId?: string },
      token,
    ): Promise<{ data?: object }> => {
      const address = EndpointConst.ADD_LIKE_TO_PRODUCT_REVIEW;
      const query = userPatientId ? getQuery({ userPatientId: encodeURIComponent(userPatientId) }) : '';
      return get((id ? `${itemUrl(`${address}/`, id)}/${isLiked}` : address) + query, token);
    },
    selectForSender: dataOf,
  },
});

export const { getProductReviews, addProductReview, addLikeToReview } = reviews.commands;
