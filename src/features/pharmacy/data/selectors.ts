import { valueAt } from '@/base/store/parts';
import type { RequestState } from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import { cartOperationsPart } from './localCart';
import type { PharmacyProduct } from './types';

const list: readonly object[] = [];
const noProducts: readonly PharmacyProduct[] = [];
const record: object = {};

/** Reads a place in the store. Without a state there is nothing. */
function part<Value>(path: string) {
  const place = path.split('.');
  return (state?: RootState) => valueAt(state ?? {}, place) as Value | undefined;
}

/** Makes selectors for a place in the store. What is missing or empty there reads as `missing`. */
function reads<Value>(path: string, missing: Value) {
  const read = part<Value>(path);
  return () => (state: RootState) => read(state) || missing;
}
const answer = <Value>(path: string, missing: Value) => reads(`epharmacy.${path}`, missing);

/** @public */
export const selectCartFillersDataReducer = part<{ data: unknown }>('epharmacyReducer.cartFillersReducer');

const fillers = (state: RootState): readonly PharmacyProduct[] => {
  const data = selectCartFillersDataReducer(state)?.data;
  return Array.isArray(data) ? data : noProducts;
};
/** What goes well with the cart, as the shop last said. */
export const cartFillersSelector = () => fillers;

// What pages outside this repository read of the shop's answers.

/** @public */
export const appointmentDetailsSelector = answer<object | null>('getUserAddress.data', null);
/** @public */
export const getAddressSelector = answer('getUserAddress.data.data', list);
/** @public */
export const addAddressSelector = answer<object | null>('addUserAddress', null);
/** @public */
export const updateZoneSelector = answer<object | null>('updateUserZone.data', null);
/** @public */
export const getAllBrandsSelector = answer('getAllBrands.data.data', list);
/** @public */
export const getCategoryTreeSelector = answer('getCategoryTree.data.data', list);
/** @public */
export const getVendureCategoryTreeSelector = answer('getVendureCategoryTree.data.0.children', list);
/** @public */
export const getPopularCategoriesSelector = answer('getPopularCategories.data.data', list);
/** @public */
export const getTopDealsSelector = answer('getTopDeals.data.data.productList', list);
/** @public */
export const getOfferTypeSelector = answer('getTopDeals.data.data.offerType', '');
/** @public */
export const getrewardixpointsSelector = answer('getRewaridixpoints.data.data', '');
/** @public */
export const getTrendingProductsBySearchSelector = answer('getTrendingProductsBySearch.data.data', list);
/** @public */
export const getCommonProductCarouselBySearchSelector = answer(
  'getCommonProductCarouselBySearch.data.data',
  list,
);
/** @public The same answer. */
export const getTopDealsProductsBySearchSelector = answer('getCommonProductCarouselBySearch.data.data', list);
/** @public */
export const getEssentialProductsBySearchSelector = answer('getEssentialProductsBySearch.data.data', list);
/** @public */
export const getNewArrivalsProductsBySearchSelector = answer(
  'getNewArrivalsProductsBySearch.data.data',
  list,
);
/** @public */
export const getBestSellerProductsBySearchSelector = answer('getBestSellerProductsBySearch.data.data', list);
/** @public */
export const getREProductsForCarouselSelector = answer('getREProductsForCarousel.data.data', list);
/** @public */
export const getProductsFromCommonCarouselSelector = answer('getProductsFromCommonCarousel.data.data', list);
/** @public */
export const cartDataReducer = part<RequestState>('epharmacy.getCartDetails');
/** @public */
export const cartDataReducerSelector = answer('getCartDetails.data.body', record);
/** @public */
export const erxCartDataReducer = part<RequestState>('epharmacy.createRxCart');
/** @public */
export const erxCartDataReducerSelector = answer('createRxCart.data.body', record);
/** @public */
export const cartMarketBannerSelector = answer('getCartMarketBanner.data.data', list);
/** @public */
export const topSellingDataSelector = answer('topSellingProducts.data.data.productList', list);
/** @public */
export const topSellingProductReducerSelector = answer<object | null>(
  'topSellingProducts.data.data.productList',
  null,
);
/** @public */
export const serviceCartDataReducer = part<RequestState>('epharmacy.getCommonServiceCartData');
/** @public */
export const serviceCartDataReducerSelector = answer('getCommonServiceCartData.data.data', record);
/** @public */
export const serviceCartDataReducerFetchingStateSelector = answer(
  'getCommonServiceCartData.isFetching',
  false,
);
/** @public */
export const addToCartDataSelector = answer<object | null>('addToCart.data.data', null);
/** @public */
export const updateCartDataSelector = answer<object | null>('updateCart.data.data', null);
/** @public */
export const getCartDataSelector = answer<object | null>('getCart.data.data', null);
/** @public */
export const cartQuantitySelector = reads('epharmacyReducer.cartReducer.cartQuantity', 0);
/** @public */
export const cartInfoSelector = reads('epharmacyReducer.cartReducer.cartArr', list);
/** @public */
export const wholeCartShimmer = reads('epharmacyReducer.cartReducer.wholeCartShimmer', false);
/** @public */
export const cartItemsSelector = reads('epharmacyReducer.cartReducer.data', record);
/** @public */
export const localCartItemsSelector = reads('epharmacyReducer.cartReducer.arr', list);
/** @public */
export const cartOperationSelector = reads(
  'epharmacyNotPersist.cartOperationData',
  cartOperationsPart.initial,
);
/** @public */
export const trackPackageSelector = answer('trackProductReducer.data.data.0', record);
