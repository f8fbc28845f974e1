import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put } from '@/server/network/send';
import { recordUrl } from '@/server/network/url';
import { rememberCancellation } from './settledOrders';

/** A step of a delivery. */
export interface TrackingStep {
  title: string;
  /** Whether the delivery has reached this step. */
  status: boolean;
  formattedDate?: string;
}

/** A package that is being delivered, and its driver. */
export interface TrackedOrder {
  orderStatus?: TrackingStep[];
  trackingDetails?: { employeeName?: string; employeeContact?: string };
}
interface Tracking {
  data?: TrackedOrder[];
}

/** An order for an electronic prescription. */
export interface PrescriptionOrder {
  /** Missing for an order without details. */
  type?: string;
  delivery_details?: { addressType?: string; address?: string };
  pharmacy_details?: { name?: string; address?: string; phoneNumber?: string; whatsappNumber?: string };
  payments?: { method?: string; currency?: string; amount?: string | number; copay?: string | number }[];
}

/** An ordered product of which the warehouse has too few units. */
export interface OrderedItem {
  sku: string;
  name: string;
  quantity: number;
}

/** The products that can't be sent, and those that still can. */
export interface CancelledOrder {
  cancelledItems?: OrderedItem[];
  remainingItems?: OrderedItem[];
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;

/** Requests for orders that were placed. */
export const tracking = defineRequests('epharmacy', {
  trackNow: {
    command: 'TRACK_NOW',
    slot: 'trackProductReducer',
    showsLoader: true,
    send: (params: { orderNumbers: { orderNo: string; qmxOrderId: string }[] }, token): Promise<Tracking> =>
      post(getUrl(EndpointConst.TRACK_ORDERS), token, params),
    selectForSender: ({ data }: Tracking): TrackedOrder => data?.[0] ?? {},
  },
  getPrescriptionOrderDetails: {
    command: 'GET_PRESCRIPTION_ORDER_DETAILS',
    slot: 'getPrescriptionOrderDetails',
    showsLoader: true,
    send: (erxId: string, token): Promise<PrescriptionOrder> =>
      get(recordUrl(getUrl(EndpointConst.PRESCRIPTION_ORDER), erxId), token),
  },
  getCancelledOrderDetails: {
    command: 'GET_CANCELLED_ORDER_DETAILS',
    slot: 'getCancelledOrderDetails',
    showsLoader: true,
    send: ({ orderId }: { orderId: string }, token): Promise<{ body?: CancelledOrder }> =>
      get(getUrl(EndpointConst.CANCELLED_ORDER_DETAILS(recordUrl('', orderId))), token),
  },
  CancelledOrderItem: {
    command: 'CANCEL_ORDER_ITEM',
    slot: 'cancelOrderItem',
    showsLoader: true,
    send: (
      { orderId, items }: { orderId: string; items: { sku: string; quantity: number }[] },
      token,
    ): Promise<{ message?: string }> =>
      put(getUrl(EndpointConst.CANCEL_ORDER_ITEM(recordUrl('', orderId))), token, items),
    onStored: rememberCancellation,
  },
});

export const {
  trackNow,
  getPrescriptionOrderDetails,
  getCancelledOrderDetails,
  CancelledOrderItem: cancelOrderItemAPI,
} = tracking.commands;
