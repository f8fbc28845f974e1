type Price = number | string | null;
type Category = { name?: string; categoryName?: string; isCategoryHierarchy?: boolean } | null;
type Path = readonly Category[] | null;
type Brand = { brandId?: string; brandName?: string } | null;

/**
 * A product, or a line of a cart or an order, as any of the services writes it: each has names of its own. Reports read
 * what they find.
 */
export interface ReportedProduct {
  sku?: string;
  name?: string;
  /** The name of a suggestion. */
  matching?: string;
  price?: Price;
  specialPrice?: Price;
  special_price?: Price;
  sale_price?: Price;
  base_price?: Price;
  currency?: string;
  quantity?: number;
  qty?: number;
  availableStock?: number;
  inStock?: boolean;
  outOfStock?: boolean;
  position?: number;
  brand?: string;
  brandDetails?: Brand;
  brand_details?: Brand;
  customAttribute?: readonly { attributeCode?: string; value?: string }[];
  categoryDetails?: Path;
  categoryPathDetail?: Path;
  categoryPathDetails?: Path;
  category_path_detail?: Path;
  /** The list in which it was seen. */
  itemListName?: string;
  itemListId?: string;
  itemVariant?: string;
  express?: boolean;
  express_bool?: boolean;
  deliverBy?: string;
  deliverByV2?: string;
  delivery_by_V2?: string;
  badgeDetails?: { offerBadge?: number | string; velmoBadge?: Badges } | null;
  lowestPriceLabel?: string | null;
  isBundled?: boolean;
  /** Its options are chosen on its page. */
  showViewDetails?: boolean;
  mediaGalleryEntries?: readonly { file?: string }[];
  media_gallery_entries?: readonly { url?: string }[];
  extensionAttributes?: { variantData?: readonly { variants?: readonly ReportedVariant[] }[] };
  /** A line's product. */
  product?: ReportedProduct | null;
  item?: ReportedProduct | null;
}

/** A lens of one power. */
export interface ReportedVariant {
  productData: Omit<ReportedProduct, 'name'> & { name: { localizedValue: string } };
}
export type Badges = readonly ({ content?: string } | string)[] | null;
export type Reported = ReportedProduct | null | undefined;
export type ReportedList = readonly Reported[] | null | undefined;

export const skuOf = (product?: Reported): string | undefined => product?.sku || product?.product?.sku;
