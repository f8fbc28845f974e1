/** What a review has to know of its product. */
export interface ReviewedProduct {
  sku: string;
  productId?: string;
  name?: string;
  productName?: string;
  small_image?: string;
  avgRating?: number;
  reviewCount?: number;
}
