/** The fields of a product that its reviews need. */
export interface ReviewedProduct {
  sku: string;
  productId?: string;
  name?: string;
  productName?: string;
  small_image?: string;
  avgRating?: number;
  reviewCount?: number;
}
