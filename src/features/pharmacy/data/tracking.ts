import { recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put } from '@/server/network/send';
import { settle } from './settledOrders';

/** How far a delivery has come. */
export interface TrackingStep {
  title: string;
  /** Whether it is reached. */
  status: boolean;
  formattedDate?: string;
}

/** A package on its way, and who brings it. */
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

/** A product of an order of which the warehouse lacks something. */
export interface OrderedItem {
  sku: string;
  name: string;
  quantity: number;
}

/** What can't be sent, and what still can. */
export interface CancelledOrder {
  cancelledItems?: OrderedItem[];
  remainingItems?: OrderedItem[];
}

const at = (path: string) => EndpointConst.BASE_URL + path;

/** What happens to an order once it is placed. */
export const tracking = defineRequests('epharmacy', {
  trackNow: {
    command: 'TRACK_NOW',
    slot: 'trackProductReducer',
    showsLoader: true,
    send: (params: { orderNumbers: { orderNo: string; qmxOrderId: string }[] }, token): Promise<Tracking> =>
      post(at(EndpointConst.TRACK_ORDERS), token, params),
    selectForSender: ({ data }: Tracking): TrackedOrder => data?.[0] ?? {},
  },
  getPrescriptionOrderDetails: {
    command: 'GET_PRESCRIPTION_ORDER_DETAILS',
    slot: 'getPrescriptionOrderDetails',
    showsLoader: true,
    send: (erxId: string, token): Promise<PrescriptionOrder> =>
      get(recordUrl(at(EndpointConst.PRESCRIPTION_ORDER), erxId), token),
  },
  getCancelledOrderDetails: {
    command: 'GET_CANCELLED_ORDER_DETAILS',
    slot: 'getCancelledOrderDetails',
    showsLoader: true,
    send: ({ orderId }: { orderId: string }, token): Promise<{ body?: CancelledOrder }> =>
      get(at(EndpointConst.CANCELLED_ORDER_DETAILS(recordUrl('', orderId))), token),
  },
  CancelledOrderItem: {
    command: 'CANCEL_ORDER_ITEM',
    slot: 'cancelOrderItem',
    showsLoader: true,
    send: (
      { orderId, items }: { orderId: string; items: { sku: string; quantity: number }[] },
      token,
    ): Promise<{ message?: string }> =>
      put(at(EndpointConst.CANCEL_ORDER_ITEM(recordUrl('', orderId))), token, items),
    onStored: settle,
  },
});

export const {
  trackNow,
  getPrescriptionOrderDetails,
  getCancelledOrderDetails,
  CancelledOrderItem: cancelOrderItemAPI,
} = tracking.commands;
