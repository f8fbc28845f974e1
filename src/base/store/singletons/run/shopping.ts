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
} as const;
