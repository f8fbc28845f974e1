import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import {
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
  GA_LOG_EVENT_VELMO_CATEGORY,
} from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { PharmacyProduct } from './data/types';
import type { ProductListParams } from './logic/productSource';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** A list of products: a category, a brand, or the results of a search. */
    EpharmacySearchResult: ProductListParams | undefined;
    ProductDetails: ScreenViewParams & {
      /** The data of the product's card, which the page shows until the details are read. */
      item: Partial<PharmacyProduct> & {
        sku: string;
        /** The product whose page is opened instead, if this is a variant. */
        parent_sku?: string;
        initiation_source?: string;
        navigationParams?: { referrer_page?: string };
      };
      referrer_page?: string;
    };
    ProductImageGallery: {
      productImages?: readonly { url: string; videoId?: string }[];
      selectedIndex?: number;
    };
  }
}

export const productScreens: readonly ScreenEntry[] = [
  {
    name: 'EpharmacySearchResult',
    getContentId: ({ item, brandId, search, q, offerType }) =>
      [item?.categoryId, item?.id, brandId, search, q, offerType].join(),
    screen: async () => (await import('./catalogue/screens/ProductList')).ProductList,
    initialParams: {
      screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.PHARMA_SEARCH_RESULT,
      page_type: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
    },
  },
  {
    name: 'ProductDetails',
    screen: async () => (await import('./product/screens/ProductDetails')).ProductDetails,
    initialParams: {
      screen_name: 'product details',
      page_type: 'product details page',
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
    },
  },
  {
    name: 'ProductImageGallery',
    screen: async () => (await import('./product/screens/ProductImageGallery')).ProductImageGallery,
  },
];
