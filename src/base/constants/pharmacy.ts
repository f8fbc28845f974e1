/** In lower case. */
export const DELIVERY_METHOD = { EXPRESS: 'express', FLASH: 'flash' } as const;

/** @public Where in the cart a banner stands. */
export const CART_BANNER_FILTER_TYPE = { TOP: 'Top', BOTTOM: 'Bottom' } as const;

/** @public Where promotions are shown. */
export const PROMOTION_CASE = { HOME: 'home', CART: 'cart', CHECKOUT: 'checkout' } as const;

/** @public What somebody has done after a search. */
export const SEARCH_TERM_CLICKTYPE = {
  GLOBAL_SUGGESTION: 'GLOBAL_SUGGESTION',
  SUGGESTION: 'SUGGESTION',
  PRODUCT: 'PRODUCT',
  ADD_TO_CART: 'ADD_TO_CART',
} as const;
