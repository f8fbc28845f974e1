import type { Asset } from './assets';

/** A label on a product's picture. */
export interface Badge {
  content: string;
  backgroundColor?: string;
  background_color?: string;
  foregroundColor?: string;
  foreground_color?: string;
}

/** A discount for buying several units of a product. */
export interface PriceTier {
  quantity: number;
  price?: number;
  discountPercentage: number;
  amountSaved: number;
}

/** A product in a list. */
export interface PharmacyProduct {
  sku: string;
  productId?: string;
  name: string;
  /** The price before discounts. */
  price?: number;
  /** The price as a text. If it is set, it is used instead of the number. */
  price_str?: string;
  /** The current price, if it is lower. */
  specialPrice?: number;
  /** If it is missing, the price is in the market's currency. */
  currency?: string;
  small_image: string;
  /** The picture in lists without `small_image`. */
  imageUrl?: string;
  brandDetails?: { brandId: string; brandName: string };
  /** The categories from the outermost to the innermost. */
  categoryPathDetail?: { id: string; name: string }[];
  categoryDetails?: { categoryName: string; isCategoryHierarchy: boolean }[];
  /** How many units are available in the user's delivery zone. Some lists don't say it. */
  availableStock?: number;
  /** The stock, under the catalogue's name for it. */
  quantity?: number;
  /** Whether it is in stock. Records without this field have one of the next two: `isInStock` reads all. */
  inStock?: boolean;
  outOfStock?: boolean;
  /** The same in the list of saved products. */
  out_of_stock?: boolean;
  lowStock?: boolean;
  /** The user can ask for a notice when the product is back in stock. */
  notifyMe?: boolean;
  /** Delivered within hours. */
  express_bool?: boolean;
  express?: boolean;
  /** Delivered within the hour. */
  isFlash?: boolean;
  /** The delivery time, under one of two names. */
  deliverByV2?: string;
  delivery_by_V2?: string;
  /** Sold only on prescription, under one of two names: `needsPrescription` reads both. */
  isRxRequired?: boolean;
  isRxProduct?: boolean;
  badgeDetails?: { offerBadge?: number; velmoBadge?: (Badge | string)[] };
  tierPrices?: PriceTier[];
  isBundled?: boolean;
  /** The product's options are chosen on its page. A lens, for example, needs a power. */
  showViewDetails?: boolean;
  isOpticalProduct?: boolean;
  /** The points that a purchase earns. */
  loyaltyPoints?: number;
  /** Also contains the picture, under the code "small_image". */
  customAttribute?: { attributeCode: string; value: string }[];
  /** The size of the pack. */
  packSize?: string;
  /** The position in the list from which the product comes, for the reports. */
  position?: number;
}

/** A value by which a list can be filtered. */
export interface ProductBucket {
  /** For a category, its path in the tree. */
  key: string;
  displayName: string;
  count: number;
  /** For a category, its depth in the tree. */
  level?: number;
  isSelected?: boolean;
}

export interface FilterFacet {
  key: string;
  name: string;
  dataType: 'single_select' | 'multi_select' | 'range';
  facetBuckets: ProductBucket[];
  min?: number;
  max?: number;
  currency?: string;
}

/** A page of products, with information about the whole list. */
export interface ProductSearchResult {
  data?: PharmacyProduct[];
  totalItems?: number;
  totalPages?: number;
  facetList?: FilterFacet[];
  categoryPath?: string;
  /** The category or the brand that is listed. */
  metaData?: { name?: string };
  filterText?: string;
  /** Matching products that are sold out. */
  oosData?: PharmacyProduct[];
  /** Other search texts, if nothing was found. */
  didYouMeanData?: { title: string; url?: string }[];
  recommendationData?: ProductCarousel;
  scheduledDeliveryMessage?: string;
  /** A page that is opened instead of the list. */
  redirectionUrl?: string;
}

/** A row of products. */
export interface ProductCarousel {
  data?: PharmacyProduct[];
  id?: string;
  type?: string;
  title?: string;
  metaData?: { name?: string };
  showViewAll?: boolean;
}

/** A fact about a product, and its name. */
export interface ProductFact {
  attributeLabel: string;
  label: string | number;
}

export interface ProductMedia {
  id: string;
  mediaType: string;
  /** The picture, or the preview of a video. */
  file: string;
  url?: string;
  position: number;
  /** Set for a YouTube video. */
  videoId?: string;
}

/** A lens of one power. Its index in the list is the id of the option that chooses it. */
export interface ProductVariant {
  productId: string;
  sku: string;
  productData: Omit<PharmacyProduct, 'name'> & { name: { en: string; ar: string; localizedValue: string } };
}

/** A product with all details, as the catalogue returns it for the product's page. */
export interface ProductDetails extends PharmacyProduct {
  productName?: string;
  productType?: string;
  /** Each of these texts is HTML or plain text. */
  shortDescription?: string;
  description?: string;
  benefits?: string;
  howToUse?: string;
  /** The highlights, and all facts. */
  highlights?: ProductFact[];
  attributes?: ProductFact[];
  mediaGalleryEntries?: ProductMedia[];
  /** Videos. */
  richMedia?: ProductMedia[];
  /** All sizes of the product, including this one. */
  sizes?: { sku: string; name?: string; price: number }[];
  /** Products that are often bought together with this one. */
  productLink?: (PharmacyProduct & { special_price?: number })[];
  /** A doctor can prescribe the product in a video visit. */
  isShowConsultNow?: boolean;
  avgRating?: number;
  reviewCount?: number;
  /** When the discount ends. */
  specialToDate?: string;
  lowestPriceLabel?: string;
  /** "1" means yes. */
  isReturnable?: string;
  isCancellable?: string;
  deliveryTextV2?: string;
  /** The product is delivered on certain days only, which the message names. */
  isScheduled?: boolean;
  scheduledDeliveryMessage?: string;
  orderWithin?: string;
  extensionAttributes?: {
    groups?: { code: string; options: { id: number; value: string }[] }[];
    variantData?: { variants: ProductVariant[] }[];
  };
}

/** A picture with a link. */
export interface PharmacyBanner {
  id: string;
  name: string;
  mobile: string;
  redirectionUrl: string;
  /** The same fields by the names that rows of banners read. */
  appImage?: string;
  ctaAppDeepLink?: string;
  ctaWebLink?: string;
  priority?: number;
  bannerName?: string;
  bannerId?: number | string;
}

/** A category in the catalogue's tree. */
export interface CategoryNode {
  id: string;
  name: string;
  slug: string;
  level: number;
  position: number;
  assets?: Asset[];
  children: CategoryNode[];
  customFields: { appNavigationURL?: string; featuredBrands?: CatalogueBrand[] };
}

export interface CatalogueBrand {
  id: string;
  name: string;
  assets?: Asset[];
  /** The page that it opens, in either spelling. */
  customFields: { appNavigationURL?: string; appNavigationUrl?: string; promoted?: boolean };
}

export interface Brand {
  id: string;
  title: string;
  brandName: string;
  image: string;
  appNavigationURL: string;
}

export interface Category {
  id: string;
  name: string;
  level: number;
  image: string;
  parentId?: string;
  subCategories?: Category[];
}
