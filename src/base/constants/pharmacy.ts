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

/** @public What the state of a prescription's order is made of, in English words. Here texts stand for them. */
export const PRESCRIPTION_PROGRESS_MODAL = {
  deliveryAddress: 'Delivery Address',
  pharmacy: 'Pharmacy',
  call: 'Call',
  whatsApp: 'WhatsApp',
  orderSummary: 'Order Summary',
  orderValue: 'Order Value',
  coPay: 'CoPay',
  paymentDetails: 'Payment Details',
  outForDelivery: 'out for delivery',
  processing: 'processing',
  PharmacyAddress: 'Pharmacy Address',
} as const;
