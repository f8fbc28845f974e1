/** In which list a product was seen last, and where in it, counted from 0. */
export interface SeenList {
  itemListName?: string;
  itemListId?: string;
  position?: number;
}

/** How somebody has come to a product, and what the shop has shown them. */
export const shoppingValues = {
  isFromRecentSearch: { initial: false, set: 'setIsFromRecentSearch' },
  isFromSuggestion: { initial: false, get: 'getIsFromSuggestion', set: 'setIsFromSuggestion' },
  clickRequestFrom: { initial: '', get: 'getClickRequestFrom', set: 'setClickRequestFrom' },
  referrerCode: { initial: '', get: 'getReferrerCode', set: 'setReferrerCode' },
  shouldHitCouponApiOnReferral: { initial: false, set: 'setShouldHitCouponApi' },
  isReviveFlow: { initial: false, get: 'getIsReviveFlow', set: 'setIsReviveFlow' },
  shownUpSellOnCart: { initial: false, get: 'getShownUpSellOnCart', set: 'setShownUpSellOnCart' },
  callOrderDetailsAPI: { initial: false, get: 'getCallOrderDetailsAPi', set: 'setCallOrderDetailsApi' },
  /** By the number of the product. */
  seenLists: { initial: {} as Readonly<Record<string, SeenList>>, get: 'getSeenLists', set: 'setSeenLists' },
  waitingForProductStock: { initial: [] as string[] },

  // What one page of the pharmacy leaves for another. Pages outside this repository read and set these, too.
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
  /** The next reading of the cart shows it again. */
  setShimmerFalse: { initial: false, get: 'shouldShimmerSetFalse', set: 'setShimmeringFalse' },
  /** The next reading of the cart lets its icon wobble. */
  shouldWobble: { initial: false, get: 'getShouldWobble', set: 'setShouldWobble' },
  couponAnalyticsObj: { initial: {} as object, get: 'getCouponAnalyticsData', set: 'setCouponAnalyticsData' },
  isPushRequired: { initial: false, get: 'getPushRequired', set: 'setPushRequired' },
  /** The steps with the cart since it was last read. */
  cartErrorLogArray: { initial: [] as string[], get: 'getCartErrorLogArray', set: 'setCartErrorLogArray' },
  dontCallCartApi: { initial: false, get: 'getDontCallCartApi', set: 'setDontCallCartApi' },
  /** The cart into which that of a guest has gone who signed in to order. */
  mergeCartResponse: {
    initial: {} as { cart_id?: string },
    get: 'getMergeCartResponse',
    set: 'setMergeCartResponse',
    isOptional: true,
  },
  /** What was put into the cart from the leaflet, by the number of the product. */
  iPaperItemsList: {
    initial: {} as Readonly<Record<string, true>>,
    get: 'getIPaperItems',
    set: 'setIPaperItems',
    isOptional: true,
  },
} as const;
