import type { Asset } from './assets';

/** A text that stands on a product's picture. */
export interface Badge {
  content: string;
  backgroundColor?: string;
  background_color?: string;
  foregroundColor?: string;
  foreground_color?: string;
}

/** Several of one product for less. */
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
  /** Before any reduction. */
  price?: number;
  /** The price as a text, which counts before the number. */
  price_str?: string;
  /** What it costs now, where that is less. */
  specialPrice?: number;
  /** Where it is missing, the price is in the market's. */
  currency?: string;
  small_image: string;
  /** The picture in lists without `small_image`. */
  imageUrl?: string;
  brandDetails?: { brandId: string; brandName: string };
  /** The categories from the outermost to the innermost. */
  categoryPathDetail?: { id: string; name: string }[];
  categoryDetails?: { categoryName: string; isCategoryHierarchy: boolean }[];
  /** How many can be had where somebody is. Not every list knows. */
  availableStock?: number;
  /** The stock, by its name in the catalogue. */
  quantity?: number;
  /** Whether it is in stock. Records without it have one of the next two: `isInStock` reads all. */
  inStock?: boolean;
  outOfStock?: boolean;
  /** The same in the list of saved products. */
  out_of_stock?: boolean;
  lowStock?: boolean;
  /** One can ask to hear when it is back. */
  notifyMe?: boolean;
  /** Comes within hours. */
  express_bool?: boolean;
  express?: boolean;
  /** Comes within the hour. */
  isFlash?: boolean;
  /** When it comes, by either name. */
  deliverByV2?: string;
  delivery_by_V2?: string;
  /** Only on a doctor's prescription, by either name: `needsPrescription` reads both. */
  isRxRequired?: boolean;
  isRxProduct?: boolean;
  badgeDetails?: { offerBadge?: number; velmoBadge?: (Badge | string)[] };
  tierPrices?: PriceTier[];
  isBundled?: boolean;
  /** Its options are chosen on its page: a lens needs a power. */
  showViewDetails?: boolean;
  isOpticalProduct?: boolean;
  /** The points that a purchase earns. */
  loyaltyPoints?: number;
  /** The picture stands under "small_image" too. */
  customAttribute?: { attributeCode: string; value: string }[];
  /** The size of the pack. */
  packSize?: string;
  /** Its place in the list from which it comes, for the reports. */
  position?: number;
}

/** A value by which a list can be narrowed. */
export interface ProductBucket {
  /** For a category, its path in the tree. */
  key: string;
  displayName: string;
  count: number;
  /** Of a category: how deep it lies. */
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

/** A page of products, and what there is to say about all of them. */
export interface ProductSearchResult {
  data?: PharmacyProduct[];
  totalItems?: number;
  totalPages?: number;
  facetList?: FilterFacet[];
  categoryPath?: string;
  /** The category or the brand that is listed. */
  metaData?: { name?: string };
  filterText?: string;
  /** What fits but can't be had. */
  oosData?: PharmacyProduct[];
  /** What somebody may have meant who finds nothing. */
  didYouMeanData?: { title: string; url?: string }[];
  recommendationData?: ProductCarousel;
  scheduledDeliveryMessage?: string;
  /** A page that is opened instead of the list. */
  redirectionUrl?: string;
}

/** Products in a row. */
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
  label: string;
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

/** A product on its own page, as the catalogue keeps it. */
export interface ProductDetails extends PharmacyProduct {
  productName?: string;
  productType?: string;
  /** Each HTML or plain. */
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
  /** All sizes in which it comes, this one among them. */
  sizes?: { sku: string; name?: string; price: number }[];
  /** What is often bought with it. */
  productLink?: (PharmacyProduct & { special_price?: number })[];
  /** A doctor can prescribe it by video. */
  isShowConsultNow?: boolean;
  avgRating?: number;
  reviewCount?: number;
  /** When its reduction ends. */
  specialToDate?: string;
  lowestPriceLabel?: string;
  /** "1" means yes. */
  isReturnable?: string;
  isCancellable?: string;
  deliveryTextV2?: string;
  /** It comes on certain days only, of which the message tells. */
  isScheduled?: boolean;
  scheduledDeliveryMessage?: string;
  orderWithin?: string;
  extensionAttributes?: {
    groups?: { code: string; options: { id: number; value: string }[] }[];
    variantData?: { variants: ProductVariant[] }[];
  };
}

/** A picture that leads somewhere. */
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
