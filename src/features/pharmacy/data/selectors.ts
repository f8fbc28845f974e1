import { valueAt } from '@/base/store/parts';
import type { RootState } from '@/base/store/state';
import type { PharmacyProduct } from './types';

const list: readonly object[] = [];
const noProducts: readonly PharmacyProduct[] = [];
const record: object = {};

/** What goes well with the cart, as the shop last said. */
export const cartFillersSelector = (state: RootState): readonly PharmacyProduct[] => {
  const { data } = state.epharmacyReducer.cartFillersReducer;
  return Array.isArray(data) ? data : noProducts;
};

/** Makes selectors for a place in the store. What is missing or empty there reads as `missing`. */
function reads<Value>(path: string, missing: Value) {
  const place = path.split('.');
  return () => (state: RootState) => (valueAt(state, place) as Value | undefined) || missing;
}
const answer = <Value>(path: string, missing: Value) => reads(`epharmacy.${path}`, missing);

/** @public What pages outside this repository read of the shop's answers. */
export const pharmacySelectors = {
  appointmentDetailsSelector: answer('getUserAddress.data', null),
  getAddressSelector: answer('getUserAddress.data.data', list),
  addAddressSelector: answer('addUserAddress', null),
  updateZoneSelector: answer('updateUserZone.data', null),

  getAllBrandsSelector: answer('getAllBrands.data.data', list),
  getCategoryTreeSelector: answer('getCategoryTree.data.data', list),
  getVendureCategoryTreeSelector: answer('getVendureCategoryTree.data.0.children', list),
  getPopularCategoriesSelector: answer('getPopularCategories.data.data', list),
  getTopDealsSelector: answer('getTopDeals.data.data.productList', list),
  getOfferTypeSelector: answer('getTopDeals.data.data.offerType', ''),
  getrewardixpointsSelector: answer('getRewaridixpoints.data.data', ''),

  getTrendingProductsBySearchSelector: answer('getTrendingProductsBySearch.data.data', list),
  getCommonProductCarouselBySearchSelector: answer('getCommonProductCarouselBySearch.data.data', list),
  // The same answer.
  getTopDealsProductsBySearchSelector: answer('getCommonProductCarouselBySearch.data.data', list),
  getEssentialProductsBySearchSelector: answer('getEssentialProductsBySearch.data.data', list),
  getNewArrivalsProductsBySearchSelector: answer('getNewArrivalsProductsBySearch.data.data', list),
  getBestSellerProductsBySearchSelector: answer('getBestSellerProductsBySearch.data.data', list),

  erxCartDataReducerSelector: answer('createRxCart.data.body', record),
  cartMarketBannerSelector: answer('getCartMarketBanner.data.data', list),
  topSellingDataSelector: answer('topSellingProducts.data.data.productList', list),
  topSellingProductReducerSelector: answer('topSellingProducts.data.data.productList', null),
  serviceCartDataReducerSelector: answer('getCommonServiceCartData.data.data', record),
  serviceCartDataReducerFetchingStateSelector: answer('getCommonServiceCartData.isFetching', false),
  addToCartDataSelector: answer('addToCart.data.data', null),
  updateCartDataSelector: answer('updateCart.data.data', null),
  getCartDataSelector: answer('getCart.data.data', null),
  cartItemsSelector: reads('epharmacyReducer.cartReducer.data', record),
  localCartItemsSelector: reads('epharmacyReducer.cartReducer.arr', list),
  cartOperationSelector: reads('epharmacyNotPersist.cartOperationData', record),

  trackPackageSelector: answer('trackProductReducer.data.data.0', record),
};
