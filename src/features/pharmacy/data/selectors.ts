/*
 * Builds functions that read values from the store by dotted paths. They come in two shapes: those
 * made by `selectPath` take the state directly, while those made by `selectorFor` or
 * `answerSelector` must be called first to get the selector. Paths are plain strings, so the
 * compiler doesn't notice when a slot is renamed, and the reader then just gets undefined or the
 * fallback.
 */
import { getValueAtPath } from '@/base/store/parts';
import type { RequestState } from '@/base/store/signals';
import type { RootState } from '@/base/store/state';
import { cartOperationsPart } from './localCart';
import type { PharmacyProduct } from './types';

/**
 * The fallbacks are shared constants, so that repeated reads of a missing value return the same
 * reference. An array literal inside a selector would be new at each read and look like a change
 * to code that compares by reference. They are typed as readonly because all readers share them.
 */
const emptyList: readonly object[] = [];
/**
 * A separate constant gives the recommended products their own element type.
 */
const noProducts: readonly PharmacyProduct[] = [];
/**
 * Serves as the fallback where readers expect an object, such as the body of a cart.
 */
const emptyRecord: object = {};

/** Returns a selector for a path in the store. Without a state it returns undefined. */
function selectPath<Value>(path: string) {
  // The path is split once, when the selector is created, and not at each read. List positions are
  // keys too: 'getVendureCategoryTree.data.0.children' leads to the children of the first entry. A
  // key that itself contains a dot can't be reached.
  const keys = path.split('.');
  // The cast isn't checked at run time: `Value` is what the caller claims the path holds.
  return (state?: RootState) => getValueAtPath(state ?? {}, keys) as Value | undefined;
}

/** Creates selectors for a path in the store. If the value is missing or empty, they return `fallback`. */
function selectorFor<Value>(path: string, fallback: Value) {
  // The outer function takes no arguments and returns a new selector at each call, but the
  // selectors share `select` and `fallback`, so their results are the same for the same state.
  const select = selectPath<Value>(path);
  // `||` replaces every falsy value, not only a missing one: null, 0, '' and false also give the
  // fallback. A cart quantity of 0 stays 0 only because its fallback is 0 as well. An empty array
  // or object is truthy and is returned as stored.
  return () => (state: RootState) => select(state) || fallback;
}
/**
 * The first part of the path is the slot of a request, which can differ from the name of its
 * command: the answer to `trackNow` is stored under `trackProductReducer`.
 */
const answerSelector = <Value>(path: string, fallback: Value) => selectorFor(`epharmacy.${path}`, fallback);

/** @public */
export const selectCartFillersDataReducer = selectPath<{ data: unknown }>(
  'epharmacyReducer.cartFillersReducer',
);

/**
 * Checks the type of the value instead of using `selectorFor`, whose fallback would let any truthy
 * value through, such as an object where a list is expected. `cartFillersSelector` hands out this
 * one function at each call, so its identity is stable too.
 */
const fillers = (state: RootState): readonly PharmacyProduct[] => {
  // The slot may be missing from the state, in which case `data` is undefined and the shared empty
  // list is returned.
  const data = selectCartFillersDataReducer(state)?.data;
  return Array.isArray(data) ? data : noProducts;
};
/** The products that the shop last recommended for the cart. */
export const cartFillersSelector = () => fillers;

// Selectors with which pages outside this repository read the shop's answers.

/** @public */
export const appointmentDetailsSelector = answerSelector<object | null>('getUserAddress.data', null);
/** @public */
export const getAddressSelector = answerSelector('getUserAddress.data.data', emptyList);
/** @public */
export const addAddressSelector = answerSelector<object | null>('addUserAddress', null);
/** @public */
export const updateZoneSelector = answerSelector<object | null>('updateUserZone.data', null);
/** @public */
export const getAllBrandsSelector = answerSelector('getAllBrands.data.data', emptyList);
/** @public */
export const getCategoryTreeSelector = answerSelector('getCategoryTree.data.data', emptyList);
/** @public */
export const getVendureCategoryTreeSelector = answerSelector(
  'getVendureCategoryTree.data.0.children',
  emptyList,
);
/** @public */
export const getPopularCategoriesSelector = answerSelector('getPopularCategories.data.data', emptyList);
/** @public */
export const getTopDealsSelector = answerSelector('getTopDeals.data.data.productList', emptyList);
/** @public */
export const getOfferTypeSelector = answerSelector('getTopDeals.data.data.offerType', '');
/** @public */
export const getrewardixpointsSelector = answerSelector('getRewaridixpoints.data.data', '');
/** @public */
export const getTrendingProductsBySearchSelector = answerSelector(
  'getTrendingProductsBySearch.data.data',
  emptyList,
);
/** @public */
export const getCommonProductCarouselBySearchSelector = answerSelector(
  'getCommonProductCarouselBySearch.data.data',
  emptyList,
);
/** @public The same answer. */
export const getTopDealsProductsBySearchSelector = answerSelector(
  'getCommonProductCarouselBySearch.data.data',
  emptyList,
);
/** @public */
export const getEssentialProductsBySearchSelector = answerSelector(
  'getEssentialProductsBySearch.data.data',
  emptyList,
);
/** @public */
export const getNewArrivalsProductsBySearchSelector = answerSelector(
  'getNewArrivalsProductsBySearch.data.data',
  emptyList,
);
/** @public */
export const getBestSellerProductsBySearchSelector = answerSelector(
  'getBestSellerProductsBySearch.data.data',
  emptyList,
);
/** @public */
export const getREProductsForCarouselSelector = answerSelector(
  'getREProductsForCarousel.data.data',
  emptyList,
);
/** @public */
export const getProductsFromCommonCarouselSelector = answerSelector(
  'getProductsFromCommonCarousel.data.data',
  emptyList,
);
/** @public */
export const cartDataReducer = selectPath<RequestState>('epharmacy.getCartDetails');
/** @public */
export const cartDataReducerSelector = answerSelector('getCartDetails.data.body', emptyRecord);
/** @public */
export const erxCartDataReducer = selectPath<RequestState>('epharmacy.createRxCart');
/** @public */
export const erxCartDataReducerSelector = answerSelector('createRxCart.data.body', emptyRecord);
/** @public */
export const cartMarketBannerSelector = answerSelector('getCartMarketBanner.data.data', emptyList);
/** @public */
export const topSellingDataSelector = answerSelector('topSellingProducts.data.data.productList', emptyList);
/** @public */
export const topSellingProductReducerSelector = answerSelector<object | null>(
  'topSellingProducts.data.data.productList',
  null,
);
/** @public */
export const serviceCartDataReducer = selectPath<RequestState>('epharmacy.getCommonServiceCartData');
/** @public */
export const serviceCartDataReducerSelector = answerSelector(
  'getCommonServiceCartData.data.data',
  emptyRecord,
);
/** @public */
export const serviceCartDataReducerFetchingStateSelector = answerSelector(
  'getCommonServiceCartData.isFetching',
  false,
);
/** @public */
export const addToCartDataSelector = answerSelector<object | null>('addToCart.data.data', null);
/** @public */
export const updateCartDataSelector = answerSelector<object | null>('updateCart.data.data', null);
/** @public */
export const getCartDataSelector = answerSelector<object | null>('getCart.data.data', null);
/** @public */
export const cartQuantitySelector = selectorFor('epharmacyReducer.cartReducer.cartQuantity', 0);
/** @public */
export const cartInfoSelector = selectorFor('epharmacyReducer.cartReducer.cartArr', emptyList);
/** @public */
export const wholeCartShimmer = selectorFor('epharmacyReducer.cartReducer.wholeCartShimmer', false);
/** @public */
export const cartItemsSelector = selectorFor('epharmacyReducer.cartReducer.data', emptyRecord);
/** @public */
export const localCartItemsSelector = selectorFor('epharmacyReducer.cartReducer.arr', emptyList);
/** @public */
export const cartOperationSelector = selectorFor(
  'epharmacyNotPersist.cartOperationData',
  cartOperationsPart.initial,
);
/** @public */
export const trackPackageSelector = answerSelector('trackProductReducer.data.data.0', emptyRecord);
