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
  waitingForProductStock: { initial: [] as string[] },
} as const;
