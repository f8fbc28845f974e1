import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import {
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
  GA_LOG_EVENT_VELMO_CATEGORY,
} from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { ProductReviews } from '../data/reviews';
import type { ReviewedProduct } from '../logic/reviewedProduct';

interface ShopParams extends ScreenViewParams {
  referrer_page?: string;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    /** A page with offers, which is identified by its name. */
    EpharmacyLandingPage: (ShopParams & { landingPageName?: string }) | undefined;
    FeaturedBrands: ShopParams | undefined;
    /** The tab and its screen share the name. */
    Categories: (ShopParams & { screen?: string; params?: object }) | undefined;
    /** Finds a product by its barcode. */
    VelmoLens: ScreenViewParams | undefined;
    /** The current leaflet with offers. */
    LeafLedWebView: ScreenViewParams | undefined;
    RatingReviewScreen: ScreenViewParams & { productData: ReviewedProduct };
    /** `response` contains the user's own review, if there is one, and whether the user may write one. */
    AddEditReviewScreen: ScreenViewParams & {
      productData: ReviewedProduct;
      response: ProductReviews;
      /** Reads the reviews on the previous page again. With `false`, it only reads them. */
      callReview?: (writeReview: boolean) => void;
    };
    ReviewAckScreen: ScreenViewParams & { response: ProductReviews };
  }
}

const pellio_category = GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY;

export const categoriesPage: ScreenEntry = {
  name: 'Categories',
  screen: async () => (await import('./screens/Categories')).Categories,
  initialParams: {
    screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.CATEGORY_SCREEN,
    page_type: GA_EVENT_PAGE_TYPE.CATEGORY_LISTING_PAGE,
    pellio_category,
  },
};

/** The shop's pages, except the lists of products and the products themselves. */
export const shopScreens: readonly ScreenEntry[] = [
  {
    name: 'EpharmacyLandingPage',
    screen: async () => (await import('./screens/LandingPage')).LandingPage,
    initialParams: {
      screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.PHARMACY_LANDING_PAGE,
      page_type: GA_EVENT_PAGE_TYPE.DEALS_PAGE,
      pellio_category,
    },
  },
  {
    name: 'FeaturedBrands',
    screen: async () => (await import('./screens/FeaturedBrands')).FeaturedBrands,
    initialParams: {
      screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.BRAND_LISTING,
      page_type: GA_EVENT_PAGE_TYPE.BRAND_LISTING_PAGE,
      pellio_category,
    },
  },
  {
    name: 'RatingReviewScreen',
    screen: async () => (await import('./screens/RatingReview')).RatingReview,
  },
  {
    name: 'AddEditReviewScreen',
    screen: async () => (await import('./screens/AddEditReview')).AddEditReview,
  },
  { name: 'ReviewAckScreen', screen: async () => (await import('./screens/ReviewAck')).ReviewAck },
];

/** Pages that cover the whole screen, including the tab bar. */
export const shopWindows: readonly ScreenEntry[] = [
  { name: 'VelmoLens', screen: async () => (await import('./screens/VelmoLens')).VelmoLens },
  { name: 'LeafLedWebView', screen: async () => (await import('./screens/Leaflet')).Leaflet },
];
