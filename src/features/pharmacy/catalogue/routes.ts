import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import {
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
  GA_LOG_EVENT_VELMO_CATEGORY,
} from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { ProductReviews } from '../data/reviews';
import type { ReviewedProduct } from '../logic/reviewed';

interface InShop extends ScreenViewParams {
  referrer_page?: string;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    /** A page of offers, by its name. */
    EpharmacyLandingPage: (InShop & { landingPageName?: string }) | undefined;
    FeaturedBrands: InShop | undefined;
    /** The tab and its screen share the name. */
    Categories: (InShop & { screen?: string; params?: object }) | undefined;
    /** Looks for a product by the code on its pack. */
    VelmoLens: ScreenViewParams | undefined;
    /** The leaflet with the offers of the week. */
    LeafLedWebView: ScreenViewParams | undefined;
    RatingReviewScreen: ScreenViewParams & { productData: ReviewedProduct };
    /** `response` has one's own review, if there is one, and says whether there may be any. */
    AddEditReviewScreen: ScreenViewParams & {
      productData: ReviewedProduct;
      response: ProductReviews;
      /** Reads the reviews of the page below anew. With `false` it asks for nothing more. */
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

/** Pages on which one walks through the shop. */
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

/** What takes the whole screen, the tabs too. */
export const shopWindows: readonly ScreenEntry[] = [
  { name: 'VelmoLens', screen: async () => (await import('./screens/VelmoLens')).VelmoLens },
  { name: 'LeafLedWebView', screen: async () => (await import('./screens/Leaflet')).Leaflet },
];
