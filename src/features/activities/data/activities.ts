import type { RootState } from '@/base/store/state';
import { recordAt } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { requests } from '@/server/network/requests';
import { get, post, put } from '@/server/network/send';

/** How far a delivery has come. */
export interface TrackingStep {
  title: string;
  /** Whether it is reached. */
  status: boolean;
  formattedDate?: string;
}

interface Tracking {
  data?: { orderStatus?: TrackingStep[] }[];
}

/** What the pharmacy fills against an electronic prescription. */
export interface PrescriptionOrder {
  /** Missing while there is nothing to show. */
  type?: string;
  delivery_details?: { addressType?: string; address?: string };
  pharmacy_details?: { address?: string; phoneNumber?: string; whatsappNumber?: string };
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
  orderId: string;
  cancelledItems: OrderedItem[];
  remainingItems: OrderedItem[];
}

/** How many results of each visit to the laboratory are there. */
export interface LabSummary {
  body?: {
    patientId: string;
    appointments?: {
      encounterId?: string;
      doctorId?: string;
      doctorName?: string;
      speciality?: string;
      labResults: {
        userRecordId: string;
        summary: {
          availableLabRecordsCount: number;
          totalLabRecordsCount: number;
          isLabReportsViewed?: boolean;
        };
      };
    }[];
  }[];
}

const at = (path: string) => EndpointConst.BASE_URL + path;
const labsOf = (patientId: string) =>
  `${recordAt(at(`${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/`), patientId)}/${EndpointConst.LAB_REPORT_HOME}/`;

const orders = requests('epharmacy', {
  trackNow: {
    command: 'TRACK_NOW',
    signal: 'TRACK_NOW_API',
    send: (params: { orderNumbers: { orderNo: string; qmxOrderId: string }[] }, token): Promise<Tracking> =>
      post(at(EndpointConst.TRACK_ORDERS), token, params),
    gives: ({ data }: Tracking) => data?.[0]?.orderStatus ?? [],
  },
  getPrescriptionOrderDetails: {
    command: 'GET_PRESCRIPTION_ORDER_DETAILS',
    signal: 'GET_PRESCRIPTION_ORDER_DETAILS_API',
    showsLoader: true,
    send: (erxId: string, token): Promise<PrescriptionOrder> =>
      get(recordAt(at(EndpointConst.PRESCRIPTION_ORDER), erxId), token),
  },
  getCancelledOrderDetails: {
    command: 'GET_CANCELLED_ORDER_DETAILS',
    signal: 'GET_CANCELLED_ORDER_DETAILS_API',
    slot: 'getCancelledOrderDetails',
    send: ({ orderId }: { orderId: string }, token): Promise<{ body?: CancelledOrder }> =>
      get(at(EndpointConst.CANCELLED_ORDER_DETAILS(recordAt('', orderId))), token),
  },
  CancelledOrderItem: {
    command: 'CANCEL_ORDER_ITEM',
    signal: 'CANCEL_ORDER_ITEM_API',
    slot: 'cancelOrderItem',
    send: (
      { orderId, items }: { orderId: string; items: { sku: string; quantity: number }[] },
      token,
    ): Promise<{ message?: string }> =>
      put(at(EndpointConst.CANCEL_ORDER_ITEM(recordAt('', orderId))), token, items),
  },
});

const labs = requests('teleconsultant', {
  getLabsOnHomeSummary: {
    command: 'LABS_ON_HOME_SUMMARY',
    signal: 'LABS_ON_HOME_SUMMARY_API',
    slot: 'labsOnHomeSummary',
    owner: 'patient',
    keepsLast: true,
    send: ({ patientId }: { patientId: string }, token): Promise<LabSummary> =>
      get(`${labsOf(patientId)}summary`, token),
  },
  updateLabsOnHomeMarkReport: {
    command: 'LABS_ON_HOME_MARK_REPORT',
    signal: 'LABS_ON_HOME_MARK_REPORT_API',
    serve: 'every',
    send: (
      { patientId, userRecordId }: { patientId: string; userRecordId: string },
      token,
    ): Promise<unknown> => put(recordAt(labsOf(patientId), userRecordId), token, {}),
  },
});

export const {
  trackNow,
  getPrescriptionOrderDetails,
  getCancelledOrderDetails,
  CancelledOrderItem: cancelOrderItemAPI,
} = orders.commands;
export const { getLabsOnHomeSummary, updateLabsOnHomeMarkReport } = labs.commands;

export const labSummarySelector = (state: RootState) => labs.slots.getLabsOnHomeSummary(state).data;
export const cancelledOrderSelector = (state: RootState) =>
  orders.slots.getCancelledOrderDetails(state).data?.body;
