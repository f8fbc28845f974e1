type Price = number | string | null;
type Category = { name?: string; categoryName?: string; isCategoryHierarchy?: boolean } | null;
type Path = readonly Category[] | null;
type Brand = { brandId?: string; brandName?: string } | null;

/**
 * A product, or a line of a cart or an order. Each service has its own names for the fields, and reports read those
 * that are there.
 */
export interface ReportedProduct {
  sku?: string;
  name?: string;
  /** The name of a search suggestion. */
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
  /** The list in which the user saw the product. */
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
  /** The buyer has to choose options on the product's page. */
  showViewDetails?: boolean;
  mediaGalleryEntries?: readonly { file?: string }[];
  media_gallery_entries?: readonly { url?: string }[];
  extensionAttributes?: { variantData?: readonly { variants?: readonly ReportedVariant[] }[] };
  /** The product of a cart line. */
  product?: ReportedProduct | null;
  item?: ReportedProduct | null;
}

/** A contact lens of one power. */
export interface ReportedVariant {
  productData: Omit<ReportedProduct, 'name'> & { name: { localizedValue: string } };
}
export type Badges = readonly ({ content?: string } | string)[] | null;
export type OptionalProduct = ReportedProduct | null | undefined;
export type OptionalProducts = readonly OptionalProduct[] | null | undefined;

export const skuOf = (product?: OptionalProduct): string | undefined => product?.sku || product?.product?.sku;
