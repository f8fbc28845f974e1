import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, type TokenRecord } from '@/server/network/send';
import { getQuery } from '@/server/network/url';
import { customerHeader, encodePathId, itemUrl } from './catalogueAddress';
import type { Order, OrderPackage, OrderSummary } from './order';
import { rememberCancellation } from './settledOrders';

interface CustomerParams {
  userId?: string;
}

/** The products to return and the reasons, grouped by the packages in which they arrived. */
interface ReturnParams {
  cartOrderId: string;
  customerId: string;
  partialReturn: boolean;
  returnList: {
    consignmentId: string;
    consignmentProducts: { sku: string; quantity: number; returnReason: string[] }[];
  }[];
}

export interface ReturnRequest {
  id: string;
  consignmentId: string;
  sku: string;
  name: string;
  itemName: string;
  image?: string;
  quantity: number;
  /** For one unit: the paid price, and the price without discounts. */
  sellingPrice: number;
  originalPrice: number;
  /** The refund for the product: money, on the card or in cash, and points. */
  given_back?: { money: number; points: number };
}

/** A product to order again. */
export interface ReorderedItem {
  sku: string;
  quantity: number;
}

interface ReorderParams extends CustomerParams {
  page: 'ORDER_LISTING' | 'ORDER_DETAILS';
  cart_type: string;
  order_id: string;
  /** Adds to the products in the cart instead of replacing them. */
  merge_cart: boolean;
  cart_id: string;
  /** If it is missing, all products of the order are ordered again. */
  reorder_items?: readonly ReorderedItem[];
  zones?: unknown;
}

/** A product of an earlier order that is sold out now. */
export interface SoldOutProduct {
  name: string;
  image?: string;
}

interface Answer<Body> {
  body?: Body;
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;

const readFrom =
  <Body>(path: () => string) =>
  (_: void, token: TokenRecord): Promise<Answer<Body>> =>
    get(getUrl(path()), token);

/** Requests for the user's orders. The answers are deleted when the user signs out. */
export const orders = defineRequests('epharmacy', {
  getMyOrderJson: {
    command: 'GET_MY_ORDER_JSON',
    slot: 'getMyOrderJson',
    showsLoader: true,
    send: (
      { userId, ...query }: CustomerParams & Record<string, unknown> = {},
      token,
    ): Promise<Answer<{ orders: OrderSummary[] }>> =>
      get(
        getUrl(EndpointConst.MY_ORDER_LIST) + getQuery({ ...query, showLoader: undefined }),
        token,
        undefined,
        customerHeader(userId),
      ),
    onStored({ body }: Answer<{ orders: OrderSummary[] }>) {
      if (body?.orders?.length) store.dispatch(userPreferencesCreators.setIsFirstOrder(false));
    },
  },
  getOrderDetails: {
    command: 'GET_ORDER_DETAILS',
    slot: 'orderDetailsReducer',
    showsLoader: true,
    send: (
      {
        orderId,
        userId,
        ...kind
      }: CustomerParams & { orderId: string; isRxOrder: boolean; isFlash: boolean },
      token,
    ): Promise<Answer<{ orders: Order }>> =>
      get(
        getUrl(EndpointConst.ORDER_DETAILS_URL(encodePathId(orderId))) + getQuery(kind),
        token,
        undefined,
        customerHeader(userId),
      ),
  },
  /** Purchases in the group's pharmacies. Dates are written as in "2026-01-31"; the first page is 1. */
  getMyInStoreOrder: {
    command: 'GET_MY_INSTORE_ORDER',
    slot: 'getMyInStoreOrder',
    showsLoader: true,
    send: (
      params: { fromDate: string; toDate: string; mobile: string; page: number; pageSize: number },
      token,
    ): Promise<{ data?: { orders: OrderSummary[] } }> => post(EndpointConst.INSTORE_ORDERS, token, params),
  },
  getInStoreOrderDetails: {
    command: 'GET_INSTORE_ORDER_DETAILS',
    slot: 'inStoreOrderDetails',
    showsLoader: true,
    send: (orderId: string, token): Promise<{ data?: { orders?: Order } }> =>
      get(itemUrl(`${EndpointConst.INSTORE_ORDERS}/`, orderId), token),
    selectForSender: ({ data }: { data?: { orders?: Order } }) => data?.orders ?? {},
    select: ({ data }: { data?: { orders?: Order } }) => data?.orders,
  },
  /** A PDF in Base64. The sender writes the file, so the answer isn't stored. */
  downloadInvoice: {
    command: 'DOWNLOAD_INVOICE',
    slot: 'downloadInvoiceReducer',
    showsLoader: true,
    send: ({ orderId }: { orderId: string }, token): Promise<Answer<{ invoice: string }>> =>
      get(getUrl(EndpointConst.ORDER_INVOICE(encodePathId(orderId))), token),
    selectForStore: () => ({}),
  },
  getCancelReason: {
    command: 'GET_CANCEL_REASON',
    send: readFrom<{ value: string; en: string; ar?: string }[]>(() => EndpointConst.CANCEL_REASONS),
  },
  cancelOrder: {
    command: 'CANCEL_ORDER',
    slot: 'cancelOrderReducer',
    showsLoader: true,
    send: (
      // Without items, the whole order is cancelled.
      {
        userId,
        ...order
      }: CustomerParams & { orderId: string; reason: string; items?: { sku: string; quantity: number }[] },
      token,
    ): Promise<{ data?: { message?: string } }> =>
      post(getUrl(EndpointConst.CANCEL_ORDER_URL), token, order, customerHeader(userId)),
    onStored: rememberCancellation,
    selectForSender: ({ data }: { data?: { message?: string } }) => data,
  },
  createReturnItem: {
    command: 'CREATE_RETURN_ITEM',
    slot: 'createReturnItem',
    showsLoader: true,
    send: ({ body }: { body: CustomerParams & ReturnParams }, token): Promise<Answer<{ message: string }>> =>
      post(getUrl(EndpointConst.CREATE_RETURN), token, body),
  },
  /** The older request. */
  returnItem: {
    command: 'RETURN_ITEM',
    slot: 'returnOrderReducer',
    showsLoader: true,
    send: (
      { body: { userId, ...request } }: { body: CustomerParams & ReturnParams },
      token,
    ): Promise<Answer<{ message: string }>> =>
      post(getUrl(EndpointConst.RETURN_ORDER), token, request, customerHeader(userId)),
  },
  getReturnDetails: {
    command: 'GET_RETURN_DETAILS',
    slot: 'getReturnDetails',
    showsLoader: true,
    send: (
      { reqId, consignmentId }: { reqId: string; consignmentId: string },
      token,
    ): Promise<Answer<ReturnRequest>> =>
      get(getUrl(EndpointConst.GET_RETURN_DETAILS(encodePathId(reqId), encodePathId(consignmentId))), token),
  },
  getReturnStatus: {
    command: 'GET_RETURN_STATUS',
    slot: 'getReturnStatus',
    showsLoader: true,
    send: (
      { cartOrderId }: { cartOrderId: string },
      token,
    ): Promise<Answer<{ returnDetails: { returnStatus: string; returnRequestList: ReturnRequest[] }[] }>> =>
      get(itemUrl(getUrl(`${EndpointConst.CREATE_RETURN}/`), cartOrderId), token),
  },
  /** Puts the products of an earlier order into the cart, and returns those that are sold out. */
  reorder: {
    command: 'REORDER',
    slot: 'reorder',
    showsLoader: true,
    send: (
      { page, userId, ...request }: ReorderParams,
      token,
    ): Promise<Answer<{ productOOSList?: SoldOutProduct[]; message?: string }>> =>
      post(getUrl(EndpointConst.REORDER) + getQuery({ page }), token, request, customerHeader(userId)),
  },
  getPharmacyOrdersCount: {
    command: 'GET_PHARMACY_COUNT',
    slot: 'getPharmacyOrdersCount',
    showsLoader: true,
    // Sent in the body: phone numbers must not be part of a URL.
    send: (person: { mobileNumber: string }, token): Promise<Answer<{ count: number }>> =>
      post(getUrl(EndpointConst.ORDER_COUNT), token, person),
  },
  getOrdersByShipment: {
    command: 'GET_ORDERS_BY_SHIPMENT',
    send: readFrom<{ shipments: (OrderPackage & { order_id: string })[] }>(
      () => EndpointConst.ORDERS_BY_SHIPMENT,
    ),
  },
});

export const {
  getMyOrderJson,
  getOrderDetails,
  getMyInStoreOrder,
  getInStoreOrderDetails,
  downloadInvoice,
  getCancelReason,
  cancelOrder,
  createReturnItem,
  getReturnStatus,
  reorder,
  getPharmacyOrdersCount,
} = orders.commands;
