/*
 * Defines the requests that lead from a cart with a coupon to a paid order. Coupons and the
 * payment mode change the cart, `createOrder` turns it into a `PlacedOrder`, and the payment
 * requests continue with a `transactionId`. The `send` functions for a cart divide their
 * parameters: the cart's id goes into the path, the user's id into a header, and the rest into the
 * query or the body. Where a rest parameter collects what is left, a new field goes wherever that
 * rest goes.
 */
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put, remove, type TokenRecord } from '@/server/network/send';
import { getQuery } from '@/server/network/url';
import { bodyOf } from './answerParts';
import { customerHeader, encodePathId } from './catalogueAddress';
import type { NewOrder } from './orderPayload';
import type { PaymentOption, PharmacyCart } from './pharmacyCart';
import type { PharmacyBanner } from './types';

/** The cart and its owner. */
interface CartParams {
  /**
   * Becomes part of the path, so an id with a slash or two dots is refused before anything is
   * sent.
   */
  cartId: string;
  /**
   * Missing for a guest, whose requests then go out without the customer header.
   */
  userId?: string;
}

/** A refusal can be a successful answer whose `status` isn't 200. */
interface Answer<Body> {
  status?: number;
  statusCode?: string;
  body?: Body;
  /** "false" after a failed payment, if the shop doesn't accept cash. */
  showCod?: string;
}

export interface Coupon {
  /** The coupon's code. */
  title: string;
  couponCode?: string;
  subTitle?: string;
  description?: string;
  /** HTML. */
  fullDescription?: string;
  notApplicableText?: string;
  deepLinkUrlApp?: string;
  deepLinkText?: string;
  isReferral: boolean;
  isApplicable: boolean;
  errorMessage?: string;
}

export interface PromoBanner extends PharmacyBanner {
  banner_id?: string;
  /** Text between two pairs of asterisks is bold. */
  title?: string;
  subTitle?: string;
  iconImage?: string;
  fullImageBanner?: string;
  couponCode?: string;
  deepLinkUrl?: string;
  deepLinkUrlApp?: string | null;
  ruleId?: number | string;
}

/**
 * Every part can be missing, so readers need a fallback for each list and text.
 */
export interface Coupons {
  coupons?: Coupon[];
  rules?: Coupon[];
  promoBanners?: PromoBanner[];
  defaultErrorTitle?: string;
  defaultErrorMessage?: string;
}

/** The products that the coupons should fit. They are sent in the body, like the user's personal data. */
interface CouponParams {
  /**
   * Only `sku` is required of a product. Its other fields are accepted as they are and sent along.
   */
  items?: { product: { sku: string; [field: string]: unknown }; quantity: number }[];
  total?: number;
  shipments?: string[];
  userEmail?: string;
  userMobile?: string;
}

/**
 * The answer both to placing an order and to starting a payment with any of the `initiatePayment`
 * requests.
 */
export interface PlacedOrder {
  order_id: string;
  /** PENDING until the order is paid. */
  order_status: 'SUCCESS' | 'PENDING' | 'FAILED';
  /**
   * Optional here but required by `PaymentParams`, so it must be checked before a payment is
   * started or confirmed.
   */
  transactionId?: string;
  /** The payment page, and the page that completes a payment made on the phone. */
  payment_url?: string;
  payment_processing_url?: string;
  /** The order's record at the payment service, as text. */
  payment_meta?: string;
  errorMessage?: string | null;
}

/** If `transactionStatus` is FAILED although the payment hasn't failed, the result isn't known yet. */
export interface Confirmation {
  transactionStatus: string;
  /** The state at the payment service. */
  niStatus?: string;
  order_status?: string;
  errorMessage?: string | null;
}

/**
 * What a payment needs to be started or confirmed. The whole object is sent as the body, under
 * these names.
 */
interface PaymentParams {
  transactionId: string;
  paymentTransactionId?: string;
  paymentSignature?: '';
  zoneIdList?: unknown;
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;
/**
 * The id is encoded before the endpoint's function inserts it into the path, so every request for
 * a cart has the same check.
 */
const getCartUrl = (path: (cartId: string) => string, cartId: string) => getUrl(path(encodePathId(cartId)));

/**
 * Makes the `send` function of the requests that start or confirm a payment. The type of the
 * answer's body is given by hand, because nothing in the arguments reveals it. Unlike
 * `createOrder`, these requests send no customer header.
 */
const sendPayment =
  <Body>(path: () => string) =>
  (payment: PaymentParams, token: TokenRecord): Promise<Answer<Body>> =>
    post(getUrl(path()), token, payment);

/** Requests from the coupon to the paid order. */
export const checkout = defineRequests('epharmacy', {
  applyCouponCode: {
    command: 'APPLY_COUPON_CODE',
    slot: 'appliedCoupon',
    showsLoader: true,
    // `zones` is taken out by name because it belongs in the body. Whatever isn't named here, such
    // as `page` and `cart_type`, ends up in the query. The body contains `coupon_code` even if no
    // code was given.
    send: (
      {
        cartId,
        userId,
        couponCode,
        zones,
        ...query
      }: CartParams & { couponCode?: string; zones?: unknown; page?: string; cart_type?: string },
      token,
    ): Promise<Answer<PharmacyCart>> =>
      put(
        getCartUrl(EndpointConst.COUPONS_ACTION, cartId) + getQuery(query),
        token,
        { coupon_code: couponCode ?? '', zones },
        customerHeader(userId),
      ),
  },
  deleteCouponCode: {
    command: 'DELETE_COUPON_CODE',
    slot: 'deleteCoupon',
    showsLoader: true,
    // Has no body, so the zones go into the query here, unlike when a coupon is applied.
    // `cartType` is renamed on the way: { page: 'cart', cartType: 'quick' } becomes page=cart and
    // cart_type=quick.
    send: (
      {
        cartId,
        userId,
        page,
        cartType,
        ...rest
      }: CartParams & { page: string; cartType: string; zones?: unknown },
      token,
    ): Promise<Answer<PharmacyCart>> =>
      remove(
        getCartUrl(EndpointConst.COUPONS_ACTION, cartId) + getQuery({ page, cart_type: cartType, ...rest }),
        token,
        undefined,
        customerHeader(userId),
      ),
  },
  /** Several parts of a page can ask for the coupons at the same time. */
  listOfCouponCode: {
    command: 'LIST_OF_COUPON_CODE',
    slot: 'listOfCoupon',
    showsLoader: true,
    take: 'every',
    // The five fields named before `userId` go into the body, and all others into the URL. A new
    // personal field must therefore be named here and added to the body, or it would appear in the
    // address.
    send: (
      {
        items,
        total,
        shipments,
        userEmail,
        userMobile,
        userId,
        ...query
      }: CouponParams & {
        userId?: string;
        moduleName?: string;
        onlyApplicable?: boolean;
        promoBannerType?: string[];
        couponSubType?: string[];
      },
      token,
    ): Promise<Answer<Coupons>> =>
      post(
        getUrl(EndpointConst.LIST_OF_COUPON_CODE_URL) + getQuery(query),
        token,
        { items, total, shipments, userEmail, userMobile },
        customerHeader(userId),
      ),
  },
  getPaymentMethods: {
    command: 'GET_PAYMENT_METHODS',
    // Here the user's id is part of the query and not a header, unlike in the requests for a cart.
    send: (
      {
        platform,
        businessUnitCode,
        userId = '',
      }: { platform: string; businessUnitCode: string; userId?: string },
      token,
    ): Promise<Answer<{ options: PaymentOption[] }>> =>
      get(getUrl(EndpointConst.PAYMENT_OPTIONS) + getQuery({ platform, businessUnitCode, userId }), token),
  },
  setPaymentMode: {
    command: 'SET_PAYMENT_MODE',
    slot: 'setPaymentMode',
    showsLoader: false,
    // What remains after the cart, the user and the page is the body. Its fields are sent under
    // the names they have here, so renaming one changes the request.
    send: (
      {
        cartId,
        userId,
        page,
        ...mode
      }: CartParams & {
        page: string;
        payment_mode: string;
        atp_check?: boolean;
        merge_shipment?: boolean;
        zones?: unknown;
      },
      token,
    ): Promise<Answer<PharmacyCart>> =>
      put(
        getCartUrl(EndpointConst.SET_PAYMENT_MODE, cartId) + getQuery({ page }),
        token,
        mode,
        customerHeader(userId),
      ),
    selectForSender: bodyOf,
  },
  createOrder: {
    command: 'CREATE_ORDER',
    slot: 'createOrder',
    showsLoader: true,
    // The ids of the cart and the user are taken out, since the path and the header already carry
    // them. The rest is the order, sent unchanged.
    send: (
      { cartId, userId, ...order }: CartParams & NewOrder & { zones?: unknown; zoneIdList?: unknown },
      token,
    ): Promise<Answer<PlacedOrder>> =>
      post(getCartUrl(EndpointConst.CREATE_ORDER, cartId), token, order, customerHeader(userId)),
    // The answer isn't stored: the URL of the payment page is for this order only.
    selectForStore: () => ({}),
  },
  PaymentConfirmationV3: {
    command: 'PAYMENT_CONFIRMATION_V3',
    signal: 'PAYMENT_CONFIRMATION_API_V3',
    slot: 'PaymentConfirmationV3',
    showsLoader: false,
    send: sendPayment<Confirmation>(() => EndpointConst.EPHARMACY_PAYMENT_CONFIRMATION_V3),
  },
  PaymentConfirmation: {
    command: 'PAYMENT_CONFIRMATION',
    slot: 'PaymentConfirmation',
    showsLoader: true,
    send: sendPayment<Confirmation>(() => EndpointConst.EPHARMACY_PAYMENT_CONFIRMATION),
  },
  initiatePayment: {
    command: 'EPHARMACY_INITIATE_PAYMENT',
    slot: 'initiatePayment',
    showsLoader: true,
    send: sendPayment<PlacedOrder>(() => EndpointConst.EPHARMACY_INITIATE_PAYMENT),
  },
  initiatePaymentV3: {
    command: 'EPHARMACY_INITIATE_PAYMENT_V3',
    signal: 'EPHARMACY_INITIATE_PAYMENT_API_V3',
    send: sendPayment<PlacedOrder>(() => EndpointConst.EPHARMACY_INITIATE_PAYMENT_V3),
  },
  initiatePaymentV4: {
    command: 'EPHARMACY_INITIATE_PAYMENT_V4',
    signal: 'EPHARMACY_INITIATE_PAYMENT_API_V4',
    send: sendPayment<PlacedOrder>(() => EndpointConst.EPHARMACY_INITIATE_PAYMENT_V4),
  },
  initiatePaymentV5: {
    command: 'EPHARMACY_INITIATE_PAYMENT_V5',
    signal: 'EPHARMACY_INITIATE_PAYMENT_API_V5',
    send: sendPayment<PlacedOrder>(() => EndpointConst.EPHARMACY_INITIATE_PAYMENT_V5),
  },
  setPaymentMethod: {
    command: 'SET_PAYMENT_METHOD',
    slot: 'setPaymentMethod',
    showsLoader: true,
    send: (params: { addressId: string; paymentMethod: string }, token): Promise<unknown> => {
      const { addressId: deliveryAddress, paymentMethod: paymentMethodType } = params;
      // Each value is sent under two names: address "a1" and method "card" give `deliveryAddress`
      // and `addressId` with "a1", and `paymentMethodType` and `paymentMethod` with "card". The
      // spread comes last, so a field in `params` would win over one of the same name.
      const query = getQuery({ deliveryAddress, paymentMethodType, ...params });
      return get(getUrl(EndpointConst.SET_PAYMENT_METHOD_URL) + query, token);
    },
  },
});

/**
 * These names must match the keys above. The commands that aren't listed, such as those that start
 * a payment, are reached through `checkout`.
 */
export const {
  applyCouponCode,
  deleteCouponCode,
  listOfCouponCode,
  getPaymentMethods,
  setPaymentMode,
  createOrder,
  PaymentConfirmationV3,
} = checkout.commands;
