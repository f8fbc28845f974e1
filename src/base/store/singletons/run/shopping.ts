/** The list in which the user last saw a product, and the product's position there, counted from 0. */
export interface SeenList {
  itemListName?: string;
  itemListId?: string;
  position?: number;
}

/** How the user has found a product, and what the shop has shown. */
export const shoppingValues = {
  isFromRecentSearch: { initial: false, set: 'setIsFromRecentSearch' },
  isFromSuggestion: { initial: false, get: 'getIsFromSuggestion', set: 'setIsFromSuggestion' },
  clickRequestFrom: { initial: '', get: 'getClickRequestFrom', set: 'setClickRequestFrom' },
  referrerCode: { initial: '', get: 'getReferrerCode', set: 'setReferrerCode' },
  shouldHitCouponApiOnReferral: { initial: false, set: 'setShouldHitCouponApi' },
  isReviveFlow: { initial: false, get: 'getIsReviveFlow', set: 'setIsReviveFlow' },
  shownUpSellOnCart: { initial: false, get: 'getShownUpSellOnCart', set: 'setShownUpSellOnCart' },
  callOrderDetailsAPI: { initial: false, get: 'getCallOrderDetailsAPi', set: 'setCallOrderDetailsApi' },
  /** By the product's SKU. */
  seenLists: { initial: {} as Readonly<Record<string, SeenList>>, get: 'getSeenLists', set: 'setSeenLists' },
  waitingForProductStock: { initial: [] as string[] },

  // Values that one page of the pharmacy leaves for another. Pages outside this repository read and set them, too.
  appliedCoupon: { initial: null as object | null, get: 'getAppliedCoupon', set: 'setAppliedCoupon' },
  isUserOnCheckoutPage: {
    initial: false,
    get: 'getIsUserOnCheckoutPage',
    set: 'setIsUserOnCheckoutPage',
  },
  mergeShipmentOpted: { initial: false, get: 'getIsMergeShipmentOpted', set: 'setMergeShipmentOpted' },
  callCartAPI: { initial: false, get: 'getIsCallCartAPI', set: 'setcallCartAPI' },
  atpCheckOpted: { initial: false, get: 'getIsAtpCheckOpted', set: 'setIsAtpCheckOpted' },
  cartId: { initial: null as string | null, get: 'getCartId', set: 'setCartId' },
  /** The next request of the cart hides the cart's loading placeholder. */
  setShimmerFalse: { initial: false, get: 'shouldShimmerSetFalse', set: 'setShimmeringFalse' },
  /** The next request of the cart lets the cart's icon wobble. */
  shouldWobble: { initial: false, get: 'getShouldWobble', set: 'setShouldWobble' },
  couponAnalyticsObj: { initial: {} as object, get: 'getCouponAnalyticsData', set: 'setCouponAnalyticsData' },
  isPushRequired: { initial: false, get: 'getPushRequired', set: 'setPushRequired' },
  /** What has happened to the cart since it was last requested. */
  cartErrorLogArray: { initial: [] as string[], get: 'getCartErrorLogArray', set: 'setCartErrorLogArray' },
  dontCallCartApi: { initial: false, get: 'getDontCallCartApi', set: 'setDontCallCartApi' },
  /** The cart that has taken over a guest's cart, after the guest signed in to order. */
  mergeCartResponse: {
    initial: {} as { cart_id?: string },
    get: 'getMergeCartResponse',
    set: 'setMergeCartResponse',
    isOptional: true,
  },
  /** The products that were added to the cart from the leaflet, by their SKU. */
  iPaperItemsList: {
    initial: {} as Readonly<Record<string, true>>,
    get: 'getIPaperItems',
    set: 'setIPaperItems',
    isOptional: true,
  },
} as const;
