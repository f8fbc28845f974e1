import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post } from '@/server/network/send';
import { dataOf } from './answerParts';
import { itemAt } from './catalogueAddress';

export interface ProductReview {
  id: string;
  anonymous?: boolean;
  author?: { nickname?: string };
  ratingReview: { ratingValue: number };
  comments?: { title?: string; description?: string | null };
  reviewDate?: string;
  likesCount?: number;
  /** The signed-in person likes it. */
  currentUserlikeFlag?: boolean;
}

export interface ProductReviews {
  aggregateRating?: {
    ratingValue?: number;
    reviewCount?: number;
    /** The share of each number of stars, in percent. */
    ratingsPercent?: Partial<Record<'star1' | 'star2' | 'star3' | 'star4' | 'star5', number>>;
  };
  reviews?: ProductReview[];
  /** Whether somebody may write one, and else what to tell them. */
  bought?: boolean;
  headOneText?: string;
  headTwoText?: string;
}

/** What somebody writes. With the id of their former review it takes its place. */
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

/** Requests for reviews. The answers aren't kept in the store. */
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
      return get((skuId ? itemAt(`${address}/`, skuId) : address) + query, token);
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
      return get((id ? `${itemAt(`${address}/`, id)}/${isLiked}` : address) + query, token);
    },
    selectForSender: dataOf,
  },
});

export const { getProductReviews, addProductReview, addLikeToReview } = reviews.commands;
