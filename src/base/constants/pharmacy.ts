/** The server's delivery methods, in lower case. */
export const DELIVERY_METHOD = { EXPRESS: 'express', FLASH: 'flash' } as const;

/** @public The position of a banner in the cart. */
export const CART_BANNER_FILTER_TYPE = { TOP: 'Top', BOTTOM: 'Bottom' } as const;

/** @public Where promotions are shown. */
export const PROMOTION_CASE = { HOME: 'home', CART: 'cart', CHECKOUT: 'checkout' } as const;

/** @public What the user has pressed after a search. */
export const SEARCH_TERM_CLICKTYPE = {
  GLOBAL_SUGGESTION: 'GLOBAL_SUGGESTION',
  SUGGESTION: 'SUGGESTION',
  PRODUCT: 'PRODUCT',
  ADD_TO_CART: 'ADD_TO_CART',
} as const;

/** @public English labels for the status of a prescription's order. This app uses translated texts instead. */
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
