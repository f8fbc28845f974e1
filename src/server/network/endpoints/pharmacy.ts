/*
 * Builds the shop's URLs from one section of base URLs. Many entries are relative paths that need
 * a base URL from the caller, while those made from `products`, `reviews`, the in-store base or
 * the dynamic search base already begin with one and must not get a second. The bases are fixed
 * when buildEndpoints runs, but cart and order ids are filled in at each call, so a function kept
 * from before a change of market still returns its old paths.
 */
import type { Bases } from './bases.ts';

/**
 * Both members are optional and can be numbers or strings, so a caller can pass a cart line before
 * its ids are known.
 */
type CartLine = { cartId?: string | number; sku?: string | number };

/** The shop: catalogue, cart, payment, orders, prescriptions, delivery zones. */
export const pharmacy = (bases: Bases) => {
  const { DYNAMIC_SEARCH_BASE_URL, SEARCH_SERVICE_BASE_URL } = bases;
  const products = `${SEARCH_SERVICE_BASE_URL}v1/products`;
  // Serves as the URL for posting a review and as the prefix of the two other review URLs, so a
  // change here moves all three.
  const reviews = `${bases.API_PELLIO_URL}review-service/v1/reviews`;
  return {
    ADD_ITEMS_TO_CART: 'cart/v2/items',
    MERGE_CART_DETAILS: 'cart/v2/merge',
    MERGE_CART: 'cart/v2/merge/both',
    NEW_MERGE_CART: 'cart/v2/merge/new',
    CANCEL_MERGE_CART: 'cart/v2/merge/former',
    CREATE_RX_CART: 'cart/v1/checkout/rx',
    GET_CART_DETAILS: (cartId = '') => `cart/v2/${cartId}`,
    UPDATE_ITEMS_IN_CART: (cartId: string) => `cart/v2/${cartId}/items`,
    // A missing id becomes 0 instead of the text "undefined": a line with only the sku 15 gives
    // cart/v2/0/items/15. The defaults cover missing members, not a missing argument, so an object
    // is required.
    REMOVE_ITEM_FROM_CART: ({ cartId = 0, sku = 0 }: CartLine) => `cart/v2/${cartId}/items/${sku}`,
    REMOVE_MULTIPLE_ITEMS_FROM_CART: ({ cartId = 0 }: CartLine) => `/cart/v2/${cartId}/items`,
    // Coupon, order and payment mode use v1 of the cart service, whereas reading and changing the
    // items uses v2, so the two prefixes cannot be merged into one.
    COUPONS_ACTION: (cartId = '') => `cart/v1/${cartId}/coupon`,
    CREATE_ORDER: (cartId = '') => `cart/v1/${cartId}/order`,
    SET_PAYMENT_MODE: (cartId = '') => `cart/v1/${cartId}/payment-mode`,
    CART_FILLERS: 'product-service/v1/cart-filler',
    CART_WISH_LIST: 'epharmacy-service/v1/wishlist',
    LIST_OF_COUPON_CODE_URL: 'epharmacy-service/v1/coupons',

    PAYMENT_OPTIONS: 'payment-service/v1/options',
    EPHARMACY_PAYMENT_CONFIRMATION_V3: 'payment-service/v3/epharmacy/confirmation',

    MY_ORDER_LIST: 'order-service/v1/orders',
    ORDER_DETAILS_URL: (orderId = '') => `order-service/v1/orders/${orderId}`,
    ORDER_INVOICE: (orderId = '') => `order-service/v1/orders/${orderId}/invoice`,
    INSTORE_ORDERS: `${bases.INSTORE_ORDER_BASE_URL}/v2/orders`,
    CANCEL_REASONS: 'order-service/v1/cancel-reasons',
    CANCEL_ORDER_URL: 'order-service/v1/cancellations',
    // The path names only the order, so it cannot tell which items are meant. It differs from the
    // next one just in its last word: order 12 gives orders/12/items/cancel here and
    // orders/12/items/cancelled there.
    CANCEL_ORDER_ITEM: (orderId = '') => `order-service/v1/orders/${orderId}/items/cancel`,
    CANCELLED_ORDER_DETAILS: (orderId = '') => `order-service/v1/orders/${orderId}/items/cancelled`,
    CREATE_RETURN: 'order-service/v2/returns',
    REORDER: 'order-service/v1/reorders',
    TRACK_ORDERS: 'order-service/v1/tracking',
    PRESCRIPTION_ORDER: 'order-service/v1/prescription-orders/',

    UPLOAD_RX_PATIENT_DOCUMENT_API: 'prescription-service/v1/documents',
    UPLOAD_RX_PATIENT_DOCUMENT_API_V1: '/v1/documents',
    UPLOAD_RX_ALL_DOCUMENT_API: 'prescription-service/v1/bundles',
    UPLOAD_RX_SUPPORT_TICKET_API: 'prescription-service/v1/orders',

    PRODUCT_DETAILS_VENDURE: 'product-service/v3/products/',
    PRODUCT_BY_FILTER: 'product-service/v1/lists',
    PRODUCT_PROMOTION_RULES: 'product-service/v1/promotions/products',
    NOTIFY_ME: 'product-service/v1/stock-notices',
    VENDURE_CATEGORY_TREE: 'product-service/v3/categories/tree',
    COMMERCE_BRAND: 'product-service/v1/promotions/brands/',
    COMMERCE_CATEGORY: 'product-service/v1/promotions/categories/',
    CROSS_MODULE_COMPONENT: `${DYNAMIC_SEARCH_BASE_URL}product-service/v1/cross/module`,

    GET_LANDING_PAGE_DATA: 'cms/v1/pharmacy/pages/',
    GET_CART_MARKETING_BANNER: 'cms/v1/pharmacy/cart-banners',

    NEW_BRANDS_API: 'v1/brands',
    PRODUCTS_BY_SEARCH: `${products}/search`,
    PRODUCTS_BY_BRAND: `${products}/brand`,
    PRODUCTS_BY_CATEGORY: `${products}/category`,
    RE_PRODUCTS_FOR_CAROUSEL: `${products}/recommended`,
    RE_COMMON_CAROUSEL_PRODUCTS: `${products}/carousel`,
    FBT_PRODUCTS_BY_SEARCH: `${products}/bought-together`,
    SEARCH_TERM_PRODUCT_ENDPOINT: '/api/product-terms',

    GET_ALL_PRODUCT_REVIEWS: `${reviews}/products`,
    POST_PRODUCT_REVIEWS: reviews,
    ADD_LIKE_TO_PRODUCT_REVIEW: `${reviews}/likes`,

    GET_USER_ADDRESS_API: 'address-service/v1/addresses',
    GET_USER_ZONE: 'zone-service/v1/user-zone',
    GET_USER_ZONE_FOR_LAT_LONG: 'zone-service/v1/zones/lookup',
    UPDATE_ZONE: 'zone-service/v1/zones',
  };
};
