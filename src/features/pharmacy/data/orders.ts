import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { getQuery } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, type TokenRecord } from '@/server/network/send';
import { customer, idInPath, itemAt } from './catalogueAddress';
import type { Order, OrderPackage, OrderSummary } from './order';
import { settle } from './settledOrders';

interface Customer {
  userId?: string;
}

/** Products with the reason why they go back, by the package in which they came. */
interface Return {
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
  /** What has come back for it, to the card or at the door, and in points. */
  given_back?: { money: number; points: number };
}

/** How many of a product are ordered again. */
export interface ReorderedItem {
  sku: string;
  quantity: number;
}

interface Reorder extends Customer {
  page: 'ORDER_LISTING' | 'ORDER_DETAILS';
  cart_type: string;
  order_id: string;
  /** Adds to the products in the cart instead of replacing them. */
  merge_cart: boolean;
  cart_id: string;
  /** Left out, it is all that was ordered. */
  reorder_items?: readonly ReorderedItem[];
  zones?: unknown;
}

/** A product of a former order that can't be had now. */
export interface SoldOut {
  name: string;
  image?: string;
}

interface Answer<Body> {
  body?: Body;
}

const at = (path: string) => EndpointConst.BASE_URL + path;

const read =
  <Body>(path: () => string) =>
  (_: void, token: TokenRecord): Promise<Answer<Body>> =>
    get(at(path()), token);

/** Requests for somebody's orders. The answers are deleted when they sign out. */
export const orders = defineRequests('epharmacy', {
  getMyOrderJson: {
    command: 'GET_MY_ORDER_JSON',
    slot: 'getMyOrderJson',
    showsLoader: true,
    send: (
      { userId, ...wanted }: Customer & Record<string, unknown> = {},
      token,
    ): Promise<Answer<{ orders: OrderSummary[] }>> =>
      get(
        at(EndpointConst.MY_ORDER_LIST) + getQuery({ ...wanted, showLoader: undefined }),
        token,
        undefined,
        customer(userId),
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
      { orderId, userId, ...kind }: Customer & { orderId: string; isRxOrder: boolean; isFlash: boolean },
      token,
    ): Promise<Answer<{ orders: Order }>> =>
      get(
        at(EndpointConst.ORDER_DETAILS_URL(idInPath(orderId))) + getQuery(kind),
        token,
        undefined,
        customer(userId),
      ),
  },
  /** What was bought in one of the pharmacies. Days are written as in "2026-01-31"; the first page is 1. */
  getMyInStoreOrder: {
    command: 'GET_MY_INSTORE_ORDER',
    slot: 'getMyInStoreOrder',
    showsLoader: true,
    send: (
      wanted: { fromDate: string; toDate: string; mobile: string; page: number; pageSize: number },
      token,
    ): Promise<{ data?: { orders: OrderSummary[] } }> => post(EndpointConst.INSTORE_ORDERS, token, wanted),
  },
  getInStoreOrderDetails: {
    command: 'GET_INSTORE_ORDER_DETAILS',
    slot: 'inStoreOrderDetails',
    showsLoader: true,
    send: (orderId: string, token): Promise<{ data?: { orders?: Order } }> =>
      get(itemAt(`${EndpointConst.INSTORE_ORDERS}/`, orderId), token),
    selectForSender: ({ data }: { data?: { orders?: Order } }) => data?.orders ?? {},
    select: ({ data }: { data?: { orders?: Order } }) => data?.orders,
  },
  /** A PDF in Base64. The file itself is written by whoever has asked for it, so the slot goes without. */
  downloadInvoice: {
    command: 'DOWNLOAD_INVOICE',
    slot: 'downloadInvoiceReducer',
    showsLoader: true,
    send: ({ orderId }: { orderId: string }, token): Promise<Answer<{ invoice: string }>> =>
      get(at(EndpointConst.ORDER_INVOICE(idInPath(orderId))), token),
    selectForStore: () => ({}),
  },
  getCancelReason: {
    command: 'GET_CANCEL_REASON',
    send: read<{ value: string; en: string; ar?: string }[]>(() => EndpointConst.CANCEL_REASONS),
  },
  cancelOrder: {
    command: 'CANCEL_ORDER',
    slot: 'cancelOrderReducer',
    showsLoader: true,
    send: (
      // Without items it is the whole order.
      {
        userId,
        ...order
      }: Customer & { orderId: string; reason: string; items?: { sku: string; quantity: number }[] },
      token,
    ): Promise<{ data?: { message?: string } }> =>
      post(at(EndpointConst.CANCEL_ORDER_URL), token, order, customer(userId)),
    onStored: settle,
    selectForSender: ({ data }: { data?: { message?: string } }) => data,
  },
  createReturnItem: {
    command: 'CREATE_RETURN_ITEM',
    slot: 'createReturnItem',
    showsLoader: true,
    send: ({ body }: { body: Customer & Return }, token): Promise<Answer<{ message: string }>> =>
      post(at(EndpointConst.CREATE_RETURN), token, body),
  },
  /** The former request. */
  returnItem: {
    command: 'RETURN_ITEM',
    slot: 'returnOrderReducer',
    showsLoader: true,
    send: (
      { body: { userId, ...wanted } }: { body: Customer & Return },
      token,
    ): Promise<Answer<{ message: string }>> =>
      post(at(EndpointConst.RETURN_ORDER), token, wanted, customer(userId)),
  },
  getReturnDetails: {
    command: 'GET_RETURN_DETAILS',
    slot: 'getReturnDetails',
    showsLoader: true,
    send: (
      { reqId, consignmentId }: { reqId: string; consignmentId: string },
      token,
    ): Promise<Answer<ReturnRequest>> =>
      get(at(EndpointConst.GET_RETURN_DETAILS(idInPath(reqId), idInPath(consignmentId))), token),
  },
  getReturnStatus: {
    command: 'GET_RETURN_STATUS',
    slot: 'getReturnStatus',
    showsLoader: true,
    send: (
      { cartOrderId }: { cartOrderId: string },
      token,
    ): Promise<Answer<{ returnDetails: { returnStatus: string; returnRequestList: ReturnRequest[] }[] }>> =>
      get(itemAt(at(`${EndpointConst.CREATE_RETURN}/`), cartOrderId), token),
  },
  /** Puts what was ordered before into the cart, and names what can't be had now. */
  reorder: {
    command: 'REORDER',
    slot: 'reorder',
    showsLoader: true,
    send: (
      { page, userId, ...wanted }: Reorder,
      token,
    ): Promise<Answer<{ productOOSList?: SoldOut[]; message?: string }>> =>
      post(at(EndpointConst.REORDER) + getQuery({ page }), token, wanted, customer(userId)),
  },
  getPharmacyOrdersCount: {
    command: 'GET_PHARMACY_COUNT',
    slot: 'getPharmacyOrdersCount',
    showsLoader: true,
    // Sent in the body: somebody's number belongs into no address.
    send: (person: { mobileNumber: string }, token): Promise<Answer<{ count: number }>> =>
      post(at(EndpointConst.ORDER_COUNT), token, person),
  },
  getOrdersByShipment: {
    command: 'GET_ORDERS_BY_SHIPMENT',
    send: read<{ shipments: (OrderPackage & { order_id: string })[] }>(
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
